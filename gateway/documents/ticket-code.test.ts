import { inflateSync } from 'node:zlib';
import decodeQR from 'qr/decode.js';
import { expect, test } from 'vitest';
import { ticketCode } from './ticket-code.ts';

/** The pixels of a black and white picture with a single part of data. */
function readPicture(picture: Buffer) {
  const width = picture.readUInt32BE(16);
  const height = picture.readUInt32BE(20);
  const data = picture.indexOf('IDAT');
  const lines = inflateSync(picture.subarray(data + 4, data + 4 + picture.readUInt32BE(data - 4)));
  const pixels = Array.from({ length: width * height }, (_, place) => {
    const x = place % width;
    const byte = lines.readUInt8(Math.floor(place / width) * (Math.ceil(width / 8) + 1) + 1 + (x >> 3));
    return byte & (128 >> (x & 7)) ? 255 : 0;
  });
  return { width, height, data: Uint8Array.from(pixels.flatMap((light) => [light, light, light])) };
}

const train = '2026-12-31 08:17:00 5302 242 40 2 7/25 7/27';

test.each([
  ['a short text', 'WN 7000123'],
  ['a family with many trains', ['WN 7000124', 'Łucja Źródło, Їжак', ...Array(6).fill(train)].join('\n')],
])('a phone reads the code of %s', (_, text) => {
  const picture = Buffer.from(ticketCode(text), 'base64');
  expect(decodeQR(readPicture(picture))).toBe(text);
});
