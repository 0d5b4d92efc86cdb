import { environment } from '#core/environment';
import type { DrawnCarriage } from '#seatmap/data/seat-map-source';

const style = `
body { margin: 0 }
body > svg { display: block; width: 100vw; height: 100vh }
body > svg > svg { width: 100%; height: 100% }`;

/**
 * A page with the operator's drawing of a carriage, for a frame in which nothing runs. It is the same for every answer as long
 * as nothing but the places has changed.
 */
export function sceneryPage({ drawing, length, height }: DrawnCarriage): string {
  // Without the slash, and without an origin, it would allow more than these pictures, or none.
  const pictures = new URL(`${environment.seatMapPictures}/`, location.href);
  const policy = `default-src 'none'; style-src 'unsafe-inline'; img-src ${pictures}`;
  return `<!doctype html>
<meta http-equiv="Content-Security-Policy" content="${policy}">
<style>${style}</style>
<svg viewBox="0 0 ${length} ${height}">${drawing}</svg>`;
}
