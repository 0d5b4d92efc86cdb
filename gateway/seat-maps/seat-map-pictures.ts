import { readdirSync, readFileSync } from 'node:fs';
import { Hono } from 'hono';

const folder = new URL('pictures/', import.meta.url);

/** By their paths: each place that is free (1), chosen (2) or taken (3), and the services of a carriage by their codes. */
const pictures = new Map(
  readdirSync(folder, { encoding: 'utf8', recursive: true })
    .filter((path) => path.endsWith('.png'))
    .map((path) => [`/${path}`, readFileSync(new URL(path, folder))]),
);

/** What a browser fetches for the seat map, without any header of the app. */
export function seatMapPictures() {
  const service = new Hono();
  for (const [path, picture] of pictures) {
    service.get(path, (c) =>
      c.body(picture, 200, { 'Content-Type': 'image/png', 'Cache-Control': 'max-age=86400' }),
    );
  }
  return service;
}
