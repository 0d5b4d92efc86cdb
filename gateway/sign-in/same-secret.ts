import { createHash, timingSafeEqual } from 'node:crypto';

/** Compares in a time that tells nothing of where two secrets differ, or of their lengths. */
export function sameSecret(given: string, expected: string): boolean {
  return timingSafeEqual(digest(given), digest(expected));
}

function digest(text: string): Buffer {
  return createHash('sha256').update(text).digest();
}
