import * as v from 'valibot';
import { expect, test } from 'vitest';
import { fileBytes } from './file-bytes';

const mark = [37, 80, 68, 70, 45];

test.each([
  [
    [...mark, 0, 128, 255],
    [...mark, 0, 128, 255],
  ],
  [
    [...mark, 0, -128, -1],
    [...mark, 0, 128, 255],
  ],
  [[...mark, 256], 'refused'],
  [[...mark, 'A'], 'refused'],
  [mark.slice(1), 'refused'],
])('the bytes %j are the document %j', (sent, document) => {
  const read = v.safeParse(fileBytes, sent);
  expect(read.success ? [...read.output] : 'refused').toEqual(document);
});
