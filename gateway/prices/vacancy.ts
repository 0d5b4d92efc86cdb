import { takenShare } from '../availability/occupancy.ts';
import type { Language } from '../language.ts';
import type { Ride } from '../timetable/trains.ts';
import type { Place } from './fares.ts';
import type { priceLine } from './price-line.ts';
import { priceTexts } from './price-texts.ts';

/** With the first code the price stands, and there is something to add. With any other the place can't be had. */
const [remark, soldOut] = [999, 30];

/** A place without a price. */
const noPrice = -1;

/** Of twenty places, the last one is worth a remark. */
const nearlyFull = 0.95;

/** Says of a price that its places are running out, or takes it away where they have. */
export function withVacancy<Line extends ReturnType<typeof priceLine>>(
  line: Line,
  rides: readonly Ride[],
  now: number,
  language: Language,
): Line {
  const place: Place = { kind: line.rodzajMiejscaKod, travelClass: line.klasa };
  const taken = Math.max(...rides.map(({ train }) => takenShare(train, place, now) ?? 0));
  const texts = priceTexts[language];
  const name = texts.place(place);
  if (taken === 1) {
    return {
      ...line,
      cena: noPrice,
      cenaEuro: 0,
      komunikatKod: soldOut,
      komunikatTekst: texts.soldOut(name),
    };
  }
  if (taken < nearlyFull || line.komunikatKod > 0) return line;
  return { ...line, komunikatKod: remark, komunikatTekst: texts.lastPlaces(name) };
}
