import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import type { Station } from '#records/stations/station';
import { countryOf } from '#records/stations/station-code';

/** By the countries of the first and the last station. */
const warnings: Readonly<Record<string, TextKey>> = {
  pl_lt: 'ticketWarningPlLt',
  lt_pl: 'ticketWarningLtPl',
};

/** What travellers between two countries have to know; empty where there is nothing. */
export function borderWarningText(from: Station, to: Station): string {
  const warning = warnings[`${countryOf(from.evaCode)}_${countryOf(to.evaCode)}`];
  return warning ? t(warning) : '';
}
