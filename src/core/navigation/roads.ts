import type { Roads } from '#rooms';

let roads: Roads | undefined;

/** Tells the core which roads there are, as `giveRooms` does with the screens. */
export function giveRoads(list: Roads): void {
  roads = list;
}

/** Has the code of a road fetched that may be taken soon. Where that fails, taking it tries again. */
export async function fetchRoad(name: keyof Roads): Promise<void> {
  await roads?.[name]().catch(() => undefined);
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
