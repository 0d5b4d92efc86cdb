import type { DrawnPlace } from '#seatmap/data/seat-map-source';

/** A step to another column counts as much as so many across the carriage. */
const columnWeight = 4;

/**
 * The place to which a key leads from another one. Left and right go through row after row, so that every place can be
 * reached; up and down stay in the column as long as it has places.
 */
export function stepFrom(
  from: DrawnPlace,
  key: string,
  places: readonly DrawnPlace[],
): DrawnPlace | undefined {
  const rows = inRows(places);
  const inOrder = rows.flat();
  const ownRow = rows.findIndex((row) => row.includes(from));
  switch (key) {
    case 'ArrowLeft':
      return inOrder[inOrder.indexOf(from) - 1];
    case 'ArrowRight':
      return inOrder[inOrder.indexOf(from) + 1];
    case 'ArrowUp':
      return nearest(from, rows.slice(0, ownRow).flat());
    case 'ArrowDown':
      return nearest(from, rows.slice(ownRow + 1).flat());
    case 'Home':
      return inOrder.toSorted((one, other) => one.x - other.x)[0];
    case 'End':
      return inOrder.toSorted((one, other) => other.x - one.x)[0];
    default:
      return undefined;
  }
}

/** The rows along the carriage. Places in one may be drawn at slightly different heights. */
function inRows(places: readonly DrawnPlace[]): DrawnPlace[][] {
  const rows: [DrawnPlace, ...DrawnPlace[]][] = [];
  for (const place of places.toSorted((one, other) => one.y - other.y)) {
    const row = rows.at(-1);
    if (row && place.y - row[0].y < row[0].height / 2) row.push(place);
    else rows.push([place]);
  }
  return rows.map((row) => row.toSorted((one, other) => one.x - other.x));
}

function nearest(from: DrawnPlace, places: readonly DrawnPlace[]): DrawnPlace | undefined {
  const way = ({ x, y }: DrawnPlace) => columnWeight * Math.abs(x - from.x) + Math.abs(y - from.y);
  return places.toSorted((one, other) => way(one) - way(other))[0];
}
