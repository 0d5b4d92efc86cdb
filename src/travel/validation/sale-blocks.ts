import { configuration } from '#core/operator/remote-configuration';
import { t } from '#core/texts/translations';
import { formatHourMinute, isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import type { Connection } from '#records/connections/connection';
import { isKnown, isSameStation } from '#records/stations/station-code';
import { type Journey, travelsOf } from '#travel/journey';

/** Why the chosen trains can't be bought, in the traveller's words. The clock counts for both ways. */
export function saleBlocks(journey: Journey, now: VxcDateTime): readonly string[] {
  const connections = travelsOf(journey).flatMap(({ connection }) => connection ?? []);
  const texts = connections.flatMap((connection) => [
    ...(endsWhereItBegins(connection) ? [t('validationStationFromToAglomerationWarning')] : []),
    ...tooLateText(connection, now),
  ]);
  return [...new Set(texts)];
}

/** Two stations of one city can stand for the same one. */
function endsWhereItBegins({ legs }: Connection): boolean {
  const [first, last] = [legs.at(0)?.fromStation, legs.at(-1)?.toStation];
  return first !== undefined && last !== undefined && isKnown(first) && isSameStation(first, last);
}

function tooLateText({ departure }: Connection, now: VxcDateTime): readonly string[] {
  const minutes = configuration().buyTicketTime;
  if (!isBefore(departure, now.add({ minutes }))) return [];
  const time = formatHourMinute(departure);
  return [t('validationMinumumTransactionTimeWarning', { minutes, time })];
}
