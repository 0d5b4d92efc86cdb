interface Group<APassenger> {
  readonly first: APassenger;
  readonly count: number;
}

/** Counts those with the same key, in the order in which the keys first appear. */
export function groupPassengers<APassenger>(
  passengers: readonly APassenger[],
  keyOf: (passenger: APassenger) => string,
): readonly Group<APassenger>[] {
  const groups = new Map<string, Group<APassenger>>();
  for (const passenger of passengers) {
    const key = keyOf(passenger);
    const { first, count } = groups.get(key) ?? { first: passenger, count: 0 };
    groups.set(key, { first, count: count + 1 });
  }
  return [...groups.values()];
}
