import * as v from 'valibot';
import { wholeNumber } from './read-values';

/** Stands near the beginning of each PDF, as bytes. */
const pdfMark = [...'%PDF-'].map((letter) => letter.charCodeAt(0)).join();

/** A document in an answer of the sale service, which lists the bytes of its PDF. With a sign, those from 128 on are below 0. */
export const fileBytes = v.pipe(
  v.array(
    v.pipe(
      wholeNumber,
      v.check((byte) => byte >= -128 && byte <= 255),
    ),
  ),
  v.check((bytes) => bytes.slice(0, 1024).join().includes(pdfMark), 'No PDF'),
  v.transform((bytes) => Uint8Array.from(bytes)),
);
