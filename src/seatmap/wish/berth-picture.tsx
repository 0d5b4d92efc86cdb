import { compartments, placeKindCodes } from '#records/trains/place';
import styles from './berth-picture.module.css';

/** How high the berths lie one above another, by their number. */
const heights: Readonly<Record<number, readonly number[]>> = { 1: [18], 2: [10, 19], 3: [7.5, 14, 20.5] };

/** The berths of a compartment as one sees them from its door: they are counted faster than words are read. */
export function BerthPicture({ placeType }: { placeType: number }) {
  const { kind, berths } = compartments[placeType] ?? { kind: 0, berths: 0 };
  const levels = heights[berths] ?? heights[berths / 2] ?? [];
  const hasTwoSides = berths > levels.length;
  const isBed = kind === placeKindCodes.bed;
  const width = isBed && !hasTwoSides ? 18 : 7;
  const pillow = (x: number, y: number) => (isBed ? `M${x} ${y - 3}h${hasTwoSides ? 2 : 4}` : '');
  const berth = (y: number) =>
    `M3 ${y}h${width}${pillow(hasTwoSides ? 5 : 7, y)}` +
    (hasTwoSides ? `M21 ${y}h-${width}${pillow(17, y)}` : '');
  return (
    <svg className={styles.picture} viewBox="0 0 24 24" aria-hidden="true">
      <path d={`M3 2v20M21 2v20${levels.map(berth).join('')}`} />
    </svg>
  );
}
