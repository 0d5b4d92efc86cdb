import * as v from 'valibot';

/** A file in an answer of the sale service, which lists its bytes. An empty one is none. */
export const fileBytes = v.pipe(
  v.array(v.pipe(v.number(), v.integer(), v.minValue(0), v.maxValue(255))),
  v.nonEmpty(),
  v.transform((bytes) => Uint8Array.from(bytes)),
);
