import type { Roads } from '#rooms';

let roads: Roads | undefined;

/** Tells the core which roads there are, as `giveRooms` does with the screens. */
export function giveRoads(list: Roads): void {
  roads = list;
}

/** Takes a road that leads through several screens of another feature. Its code is loaded when it is first taken. */
export async function takeRoad<Name extends keyof Roads>(
  name: Name,
  ...step: Parameters<Awaited<ReturnType<Roads[Name]>>>
): Promise<Awaited<ReturnType<Awaited<ReturnType<Roads[Name]>>>>> {
  if (!roads) throw new Error('No roads were given');
  const road = (await roads[name]()) as (...step: unknown[]) => never;
  return road(...step);
}
