/**
 * Makes a call that mustn't be made twice, and notes how it ends. Another window that takes the app meanwhile waits for that by asking
 * for the same name.
 */
export function whileCalling<Result>(name: string, call: () => Promise<Result>): Promise<Result> {
  return navigator.locks.request(`call ${name}`, call);
}
