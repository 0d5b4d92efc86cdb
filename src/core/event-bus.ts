/**
 * What happened in the app, told to whoever listens. State doesn't travel here: it lives in stores.
 * A feature adds its own kinds by declaring them: `declare module '#core/event-bus' { interface AppEvents { … } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: every owner of an event declares its kind here
export interface AppEvents {}

type Listener = (payload: never) => void;

const listeners = new Map<keyof AppEvents, Set<Listener>>();

/** Tells the listeners soon, never before this call has returned. */
export function eventBusFire<Kind extends keyof AppEvents>(
  kind: Kind,
  ...[payload]: AppEvents[Kind] extends undefined ? [] : [AppEvents[Kind]]
): void {
  for (const listener of listeners.get(kind) ?? []) queueMicrotask(() => listener(payload as never));
}

/** Calls the listener for every event of the kind; the answer ends that. */
export function onEvent<Kind extends keyof AppEvents>(
  kind: Kind,
  listener: (payload: AppEvents[Kind]) => void,
): () => void {
  const ofKind = listeners.get(kind) ?? new Set();
  listeners.set(kind, ofKind.add(listener));
  return () => ofKind.delete(listener);
}
