import { currentLanguage, t } from '#core/texts/translations';
import { withinLine } from '#core/texts/within-line';
import type { TicketSeat } from '#records/tickets/ticket-section';
import { placeLocationName } from '#records/trains/place';
import { placeName } from '#records/trains/place-name';
import { placeLocations, placesTypes } from '#store/tables/reference-tables';
import { useRows } from '#store/use-rows';
import { isOrdinaryPlace } from '#travel/seats/train-seats';

interface SeatTexts {
  /** Where in the compartment or the carriage they lie. */
  readonly locations: readonly string[];
  /** What is special about their compartment or their part of the carriage, and for whom that is. */
  readonly compartments: readonly string[];
}

/** What there is to say about seats, each told once. A ticket names them in the language in which it was bought. */
export function useSeatTexts(): (seats: readonly TicketSeat[]) => SeatTexts {
  const types = useRows(placesTypes);
  const locations = useRows(placeLocations);
  const typeOf = ({ typeCode }: TicketSeat) => types.find(({ code }) => code === typeCode);
  const nameOfType = (seat: TicketSeat) => {
    if (isOrdinaryPlace(seat.typeCode)) return '';
    const type = typeOf(seat);
    return withinLine(type ? placeName(type) : seat.typeName);
  };
  const nameOfLocation = (seat: TicketSeat) => {
    if (seat.seatCode <= 0) return '';
    const kinds = typeOf(seat)?.placesKindsIdsList ?? [];
    const location = locations.find(
      ({ code, placeKindCode }) => code === seat.seatCode && kinds.includes(placeKindCode),
    );
    return location ? placeLocationName(location, currentLanguage()) : seat.seatName;
  };
  // Where only some have a special place, such as that of a bicycle, one is told which.
  const kindText = (seat: TicketSeat, _: number, seats: readonly TicketSeat[]) => {
    const alike = seats.filter(({ typeCode }) => typeCode === seat.typeCode);
    const name = nameOfType(seat);
    return alike.length === seats.length || !name
      ? name
      : `${alike.map(({ seatNo }) => seatNo).join(', ')}: ${name}`;
  };
  return (seats) => ({
    locations: once(seats.map(nameOfLocation)),
    compartments: once([...seats.map(kindText), ...seats.map(({ sexCode }) => genderText(sexCode))]),
  });
}

/** Of a carriage or a seat. One that isn't known, or can't be read, is none to look for. */
export function numberText(number = 0): string {
  return number > 0 ? String(number) : '–';
}

function once(texts: readonly string[]): readonly string[] {
  return [...new Set(texts)].filter((text) => text !== '');
}

function genderText(sexCode: number | undefined): string {
  return sexCode === 1 || sexCode === 2 ? withinLine(t(`compartmentGender${sexCode}`)) : '';
}
