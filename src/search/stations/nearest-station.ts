import { t } from '#core/texts/translations';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { explainLocation } from '#design/feedback/location-dialog';
import { currentPosition, type Position, PositionError } from '#platform/position';
import type { Station } from '#records/stations/station';

/**
 * The one of these stations that is nearest to the traveller, or none when they don't say where they are. Rejects when the
 * device doesn't know it.
 */
export async function findNearestStation(stations: readonly Station[]): Promise<Station | undefined> {
  try {
    return nearestTo(await withLoadingOverlay(currentPosition), stations);
  } catch (error) {
    if (!(error instanceof PositionError) || error.kind === 'unknown') throw error;
    if (error.kind === 'refused' || !(await explainLocation(t('geolocationDisabledForever'))))
      return undefined;
    return findNearestStation(stations);
  }
}

/** The first of several that are equally near. */
export function nearestTo(position: Position, stations: readonly Station[]): Station | undefined {
  let nearest: Station | undefined;
  let least = Number.POSITIVE_INFINITY;
  for (const station of stations) {
    const distance = haversine(position, station);
    if (distance < least) [nearest, least] = [station, distance];
  }
  return nearest;
}

/** Grows with the distance of two points on the globe, and costs less than that itself. */
function haversine(one: Position, other: Position): number {
  const north = sineSquare((other.latitude - one.latitude) / 2);
  const east = sineSquare((other.longitude - one.longitude) / 2);
  return north + cosine(one.latitude) * cosine(other.latitude) * east;
}

function sineSquare(degrees: number): number {
  return Math.sin((degrees * Math.PI) / 180) ** 2;
}

function cosine(degrees: number): number {
  return Math.cos((degrees * Math.PI) / 180);
}
