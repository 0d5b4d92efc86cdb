import type { IconName } from './icons';

/** Types of places by their codes; all others are plain seats. */
const icons: Readonly<Record<number, IconName>> = {
  1: 'compartment',
  2: 'openCarriage',
  3: 'table',
  4: 'family',
  5: 'business',
  6: 'wheelchair',
  12: 'bunk',
  13: 'bunk',
  14: 'bunk',
  24: 'bike',
  50: 'table',
  51: 'family',
  52: 'quietZone',
  101: 'bed',
  102: 'bed',
  103: 'bed',
  104: 'bed',
  108: 'bed',
  109: 'bed',
  170101: 'bed',
  170102: 'bed',
  170103: 'bed',
};

/** Only where travellers choose a type is a seat in a compartment told apart from one in an open carriage. */
export function placeTypeIcon(code: number, { forChoice = false } = {}): IconName {
  if (!forChoice && (code === 1 || code === 2)) return 'seat';
  return icons[code] ?? 'seat';
}
