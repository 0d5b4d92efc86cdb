import { chance } from '../availability/occupancy.ts';
import { lines } from './lines.ts';
import { type Call, isPolish, type Train } from './trains.ts';

const numerals = ['I', 'II', 'III', 'IV', 'V', 'VI'];

const trainsByStation = new Map<number, number>();
for (const { stops, departures } of lines) {
  for (const { station } of stops) {
    trainsByStation.set(station, (trainsByStation.get(station) ?? 0) + departures.length);
  }
}

/** From where a train leaves, as the signs of the station write it: "IVa", "3" or, for a bus, "BUS". */
export function platformOf({ number, category }: Train, { station }: Call) {
  if (category === 'ZKA') return { platform: 'BUS', track: '1' };
  const platforms = 1 + Math.floor(Math.sqrt(trainsByStation.get(station) ?? 0) / 4);
  const place = Math.floor(platforms * chance(`platform ${station} ${number}`));
  // Trains there and back stand on either side.
  const track = String(2 * place + 1 + (number % 2));
  const hasArabicSigns = !isPolish(station) || station % 4 === 0;
  const platform = (!hasArabicSigns && numerals[place]) || String(place + 1);
  const isLong = platforms > 3 && number % 3 === 0;
  return { platform: isLong ? `${platform}a` : platform, track };
}
