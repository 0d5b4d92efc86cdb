import { environment } from '#core/environment';
import type { DrawnCarriage } from '#seatmap/data/seat-map-source';

const tags = /<[^<>]*>/g;

/** What changes in a drawing while others choose. The app draws the places itself. */
const ofPlace = /\sclass=["'][^"']*\bplace\b/;

const style = `
body { margin: 0 }
body > svg { display: block; width: 100vw; height: 100vh }
body > svg > svg { width: 100%; height: 100% }
.seatNum { display: none !important }`;

/**
 * A page with the operator's drawing of a carriage, for a frame in which nothing runs. It is the same for every answer as long
 * as nothing but the places has changed.
 */
export function sceneryPage({ drawing, length, height }: DrawnCarriage): string {
  const pictures = new URL(environment.seatMapPictures, location.href).origin;
  const policy = `default-src 'none'; style-src 'unsafe-inline'; img-src ${pictures}`;
  const scenery = drawing.replace(tags, (tag) => (ofPlace.test(tag) ? '' : tag));
  return `<!doctype html>
<meta http-equiv="Content-Security-Policy" content="${policy}">
<style>${style}</style>
<svg viewBox="0 0 ${length} ${height}">${scenery}</svg>`;
}
