import { environment } from '#core/environment';
import type { DrawnCarriage } from '#seatmap/data/seat-map-source';

const tags = /<[^<>]*>/g;
const ofPlace = /\sclass=["'][^"']*\bplace\b/;

/**
 * A page with the operator's drawing of a carriage, for a frame in which nothing runs. It lacks the places, which are all
 * that changes in a drawing, so the frame can stay as it is while travellers choose.
 */
export function sceneryPage({ drawing, length, height }: DrawnCarriage): string {
  const pictures = new URL(environment.seatMapPictures, location.href).origin;
  const scenery = drawing.replace(tags, (tag) => (ofPlace.test(tag) ? '' : tag));
  return `<!doctype html>
<meta http-equiv="Content-Security-Policy" content="default-src 'none'; style-src 'unsafe-inline'; img-src ${pictures}">
<style>body { margin: 0 } body > svg { display: block; width: 100vw; height: 100vh } .seatNum { display: none !important }</style>
<svg viewBox="0 0 ${length} ${height}">${scenery}</svg>`;
}
