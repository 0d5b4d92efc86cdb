/** The 100-nanosecond steps from the beginning of the Gregorian calendar to that of the epoch. */
const gregorianOffset = 122_192_928_000_000_000n;

/** A version-1 UUID: made of the time, with random numbers in place of the device's address. */
export function newInstallationId(): string {
  const time = (BigInt(Date.now()) * 10_000n + gregorianOffset).toString(16).padStart(15, '0');
  const random = crypto.getRandomValues(new Uint8Array(8));
  random[0] = ((random[0] ?? 0) & 0x3f) | 0x80;
  random[2] = (random[2] ?? 0) | 0x01;
  const tail = [...random].map((byte) => byte.toString(16).padStart(2, '0')).join('');
  return [time.slice(7), time.slice(3, 7), `1${time.slice(0, 3)}`, tail.slice(0, 4), tail.slice(4)].join('-');
}
