import type { Temporal } from 'temporal-polyfill';
import type { Language } from '../language.ts';
import { seatSharedUntil } from '../reference/international-discounts.ts';
import { type Ride, warsawTimeOf } from '../timetable/trains.ts';
import { dateTimeText, warsawNow } from '../warsaw-time.ts';
import { fullFare, type Place, placesOn, supplement } from './fares.ts';
import { priceLine } from './price-line.ts';
import type { Traveller } from './price-question.ts';
import { priceTexts } from './price-texts.ts';

const [thereAndBack, dayTrain, nightTrain, saver] = [1, 2, 3, 4];
const [flexible, halfFlexible, bound] = [1, 2, 3];

interface Terms {
  offer: number;
  flexibility: number;
  /** Of the full fare. */
  share: number;
}

/** Grosze for a euro cent. Tickets abroad are priced in euros. */
export const exchangeRate = 4.25;

/** The prices of a party, one for each place that the trains have and each offer. */
export function internationalPrices(
  rides: readonly Ride[],
  isReturn: boolean,
  party: readonly Traveller[],
  language: Language,
) {
  const start = warsawTimeOf(rides[0]?.from.departure ?? 0).toPlainDateTime();
  const offered = termsFor(rides, start, isReturn);
  return placesOn(rides).flatMap((place) => {
    return offered.map((terms) => {
      const euroCents = party.reduce((sum, traveller) => {
        return sum + euroPrice(rides, place, terms.share * shareToPay(traveller, start, terms));
      }, 0);
      const proposal = [terms.offer, terms.flexibility, place.kind, place.travelClass].join('-');
      return {
        ...priceLine(place, Math.round(euroCents * exchangeRate)),
        cenaEuro: euroCents,
        oferta: terms.offer,
        elastycznosc: terms.flexibility,
        zwrotInfo: refundInfo(terms, language),
        kodPropozycji: proposal,
        // The app sends them back with the registration, so they tell by which terms the ticket is sold.
        kodyOfert: [proposal],
        czyPropozycjaZwrotna: terms.flexibility !== bound,
        czyPropozycjaWymienialna: terms.flexibility !== bound,
        dataWaznosciPropozycji: dateTimeText(start),
      };
    });
  });
}

function termsFor(
  rides: readonly Ride[],
  start: Temporal.PlainDateTime,
  isReturn: boolean,
): readonly Terms[] {
  const cheapest = { offer: saver, flexibility: bound, share: 0.6 };
  // On the day of the journey nothing is paid back any more, so nobody can pay for that.
  if (start.toPlainDate().equals(warsawNow().toPlainDate())) return isReturn ? [] : [cheapest];
  if (isReturn) return [{ offer: thereAndBack, flexibility: flexible, share: 0.9 }];
  const isByNight = rides.some(({ train }) => train.hasBerths);
  const offer = isByNight ? nightTrain : dayTrain;
  return [
    cheapest,
    { offer, flexibility: halfFlexible, share: 0.8 },
    { offer, flexibility: flexible, share: 1 },
  ];
}

/** In euro cents, rounded up to ten. */
function euroPrice(rides: readonly Ride[], place: Place, share: number): number {
  if (share === 0) return 0;
  return 10 * Math.ceil((fullFare(rides, place) * share + supplement(rides, place)) / exchangeRate / 10);
}

/** Children pay half until they are 15, and small ones nothing on the seat of somebody else. */
function shareToPay(
  { dataUrodzenia, wspolneMiejsce }: Traveller,
  start: Temporal.PlainDateTime,
  { offer }: Terms,
): number {
  const isUnder = (years: number) => {
    return dataUrodzenia !== undefined && dataUrodzenia > start.toPlainDate().subtract({ years }).toString();
  };
  if (isUnder(seatSharedUntil(offer)) && wspolneMiejsce === 1) return 0;
  return isUnder(15) ? 0.5 : 1;
}

/** What comes back of the price until the day before the journey, in percent. */
export function refundShare(flexibility: number): number {
  if (flexibility === bound) return 0;
  return flexibility === flexible ? 100 : 50;
}

function refundInfo({ flexibility }: Terms, language: Language): string {
  if (flexibility === bound) return '';
  const { refundInFull, refundInPart } = priceTexts[language];
  return flexibility === flexible ? refundInFull : refundInPart;
}
