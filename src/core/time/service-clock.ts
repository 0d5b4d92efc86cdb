/** Clocks that differ by less count as the same, in milliseconds. */
const tolerance = 30_000;

/** By how much this phone's clock is ahead of the gateway's, in milliseconds. Until the gateway has answered, it counts as right. */
let lead = 0;

const clockChanged = new EventTarget();

/**
 * Learns how wrong this phone's clock is, from the time at which the gateway has given an answer. That lies between the question
 * and now, which may be minutes where the phone has slept meanwhile.
 */
export function compareClocks(answeredAt: string | null, askedAt: number): void {
  const time = Date.parse(answeredAt ?? '');
  const least = askedAt - time;
  const most = Date.now() - time;
  if (Number.isNaN(time) || (lead >= least - tolerance && lead <= most + tolerance)) return;
  const seemed = serviceTime();
  lead = Math.min(Math.max(0, least), most);
  clockChanged.dispatchEvent(new CustomEvent('change', { detail: seemed }));
}

/** What the gateway's clock shows now, or when this phone's showed another time, in milliseconds since 1970. */
export function serviceTime(phoneTime = Date.now()): number {
  return phoneTime - lead;
}

/**
 * Calls the listener whenever the phone's clock turns out to be wrong by more or less than it seemed, with the time that it seemed to
 * be; the answer ends that.
 */
export function onClockChange(listener: (seemed: number) => void): () => void {
  const tell = (event: Event) => listener((event as CustomEvent<number>).detail);
  clockChanged.addEventListener('change', tell);
  return () => clockChanged.removeEventListener('change', tell);
}
