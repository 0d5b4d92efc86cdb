/** Whether the traveller's browser lets no page, or not this one, keep anything. */
export function isStorageBlocked(): boolean {
  try {
    return !localStorage;
  } catch {
    return true;
  }
}
