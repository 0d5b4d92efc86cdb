import * as v from 'valibot';
import { wholeNumber } from './read-values';

/** A file in an answer of the sale service, which lists its bytes. An empty one is none. */
export const fileBytes = v.pipe(
  v.array(
    v.pipe(
      wholeNumber,
      v.check((byte) => byte >= 0 && byte <= 255),
    ),
  ),
  v.nonEmpty(),
  v.transform((bytes) => Uint8Array.from(bytes)),
);
