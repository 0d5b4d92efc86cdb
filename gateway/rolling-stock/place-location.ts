import type { CarriagePlace } from './carriage-plan.ts';
import { levelOf } from './carriages/berths.ts';

const [window, aisle, middle] = [1, 2, 3];
const berthLocations = { lower: 4, middle: 5, upper: 6 };

/** Where in the carriage a place lies, by the operator's code. */
export function locationOf(place: CarriagePlace): number {
  const level = place.kind === 1 ? undefined : levelOf(place);
  if (level) return berthLocations[level];
  // In a compartment for six, this is the row between the window and the corridor.
  if (place.y === 60) return middle;
  return place.y < 30 || place.y > 150 ? window : aisle;
}
