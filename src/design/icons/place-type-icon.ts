import { compartments, placeKindCodes, placeTypeCodes as types } from '#records/trains/place';
import type { IconName } from './icons';

/** Those that aren't plain seats. */
const icons: Readonly<Record<number, IconName>> = {
  [types.inCompartment]: 'compartment',
  [types.openCarriage]: 'openCarriage',
  [types.tableInCompartment]: 'table',
  [types.familyCompartment]: 'family',
  [types.business]: 'business',
  [types.wheelchair]: 'wheelchair',
  [types.bicycle]: 'bike',
  [types.table]: 'table',
  [types.familyZone]: 'family',
  [types.quietZone]: 'quietZone',
};

/** Only where travellers choose a type is a seat in a compartment told apart from one in an open carriage. */
export function placeTypeIcon(code: number, { forChoice = false } = {}): IconName {
  const berth = compartments[code];
  if (berth) return berth.kind === placeKindCodes.bed ? 'bed' : 'bunk';
  if (!forChoice && (code === types.inCompartment || code === types.openCarriage)) return 'seat';
  return icons[code] ?? 'seat';
}
