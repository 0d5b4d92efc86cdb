import { crc32, deflateSync } from 'node:zlib';
import encodeQR from 'qr';
import { isSeasonTicket, type Ticket } from '../sale/ticket.ts';

/** What the staff on the train read from the code of a ticket. */
export function codeText(ticket: Ticket): string {
  const { biletSeria, biletNr, podroznyNazwa, odcinki } = ticket;
  const trains = odcinki.map(({ wyjazdData, pociagNr, stacjaOdKod, stacjaDoKod, klasa, miejsca }) => {
    const places = miejsca.map(({ wagonNr, miejsceNr }) => `${wagonNr}/${miejsceNr}`);
    return [wyjazdData, pociagNr, stacjaOdKod, stacjaDoKod, klasa, ...places].join(' ');
  });
  const validity = isSeasonTicket(ticket) ? [`${ticket.waznoscBiletuOd} ${ticket.waznoscBiletuDo}`] : [];
  return [`${biletSeria} ${biletNr}`, podroznyNazwa, ...validity, ...trains].join('\n');
}

/** Tells staff who type a number whether it belongs to such a ticket. */
export function controlCode(text: string): string {
  return crc32(Buffer.from(text)).toString(36).toUpperCase().padStart(4, '0').slice(-4);
}

/** The dark and light squares of a code, with the light margin that readers need. */
export function codeSquares(text: string): boolean[][] {
  return encodeQR(text, 'raw', { border: 4 });
}

/** How many pixels wide a square is. */
const scale = 8;

/** The picture of a code, as a PNG in Base64: black and white, a bit a pixel. */
export function ticketCode(text: string): string {
  const rows = codeSquares(text);
  const width = rows.length * scale;
  // Each line of a PNG begins with a byte that says how it is written.
  const line = Math.ceil(width / 8) + 1;
  const pixels = Buffer.alloc(line * width);
  for (let y = 0; y < width; y++) {
    for (let x = 0; x < width; x++) {
      const isDark = rows[Math.floor(y / scale)]?.[Math.floor(x / scale)];
      const byte = y * line + 1 + (x >> 3);
      if (!isDark) pixels.writeUInt8(pixels.readUInt8(byte) | (128 >> (x & 7)), byte);
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(width, 4);
  header.writeUInt8(1, 8);
  const signature = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]);
  const parts = [
    signature,
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(pixels)),
    chunk('IEND', Buffer.alloc(0)),
  ];
  return Buffer.concat(parts).toString('base64');
}

/** A part of a PNG: its length, name, content and check sum. */
function chunk(name: string, content: Buffer): Buffer {
  const named = Buffer.concat([Buffer.from(name), content]);
  const whole = Buffer.alloc(named.length + 8);
  whole.writeUInt32BE(content.length);
  named.copy(whole, 4);
  whole.writeUInt32BE(crc32(named), named.length + 4);
  return whole;
}
