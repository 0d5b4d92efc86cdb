import { configuration } from '#core/operator/remote-configuration';
import { t } from '#core/texts/translations';
import { formatHourMinute, isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import type { Connection } from '#records/connections/connection';
import { isKnown, isSameStation } from '#records/stations/station-code';
import { placeTypeCodes } from '#records/trains/place';
import { hasPlaceIn } from '#travel/composition/places';
import { type Journey, travelsOf } from '#travel/journey';
import { needsNothing } from '#travel/only-seat';
import { bikePlacesNeeded } from '#travel/seats/train-seats';
import type { Travel } from '#travel/travel';

/** Why the chosen trains can't be bought, in the traveller's words. The clock counts for both ways. */
export function saleBlocks(journey: Journey, now: VxcDateTime): readonly string[] {
  const texts = travelsOf(journey).flatMap(({ kind, connection }) => {
    if (!connection) return [];
    return [
      ...(endsWhereItBegins(connection) ? [t('validationStationFromToAglomerationWarning')] : []),
      ...tooLateText(connection, kind === 'reservationOnly', now),
    ];
  });
  if (travelsOf(journey).some(lacksBikePlaces)) texts.push(t('validationExchangeNoBikes'));
  if (needsNothing(journey)) texts.push(t('busWithoutSeats'));
  return [...new Set(texts)];
}

/** Two stations of one city can stand for the same one. */
function endsWhereItBegins({ legs }: Connection): boolean {
  const [first, last] = [legs.at(0)?.fromStation, legs.at(-1)?.toStation];
  return first !== undefined && last !== undefined && isKnown(first) && isSameStation(first, last);
}

/** The bicycles of an exchange come along, whatever the train. */
function lacksBikePlaces(travel: Travel): boolean {
  const legs = travel.connection?.legs ?? [];
  return bikePlacesNeeded(travel) > 0 && !legs.every((leg) => hasPlaceIn(leg, [placeTypeCodes.bicycle]));
}

function tooLateText({ departure }: Connection, isOnlySeat: boolean, now: VxcDateTime): readonly string[] {
  const { buyTicketTime, buyReservationTime } = configuration();
  const minutes = isOnlySeat ? buyReservationTime : buyTicketTime;
  if (!isBefore(departure, now.add({ minutes }))) return [];
  const time = formatHourMinute(departure);
  return [t(isOnlySeat ? 'tooLateForSeat' : 'validationMinumumTransactionTimeWarning', { minutes, time })];
}
