import { onUserChange } from './user-change';

/**
 * Keeps what a traveller types for things, each by its name, for as long as the app is open. It outlives the screen and their session, but
 * whoever comes next finds nothing of it.
 */
export function typedByTraveller<Value>(): Map<string, Value> {
  const typed = new Map<string, Value>();
  onUserChange((former) => {
    if (former !== 'known') typed.clear();
  });
  return typed;
}
