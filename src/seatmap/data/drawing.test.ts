/*
 * Checks how readDrawing turns a carriage's SVG into places, scenery and a size. The helpers write
 * small drawings: place makes one seat with its number beside it, and drawing wraps seats in an
 * SVG of 1040 by 208 with a wall. Cases then bend one detail at a time, to tell a single bad
 * place, which is dropped, from an answer that fails as a whole.
 */
import '#test-document';
import { expect, test } from 'vitest';
import { logged } from '#test-device';
import { readDrawing } from './drawing';

interface Drawn {
  number?: string;
  attributes?: string;
  special?: string;
  form?: 'image' | 'rect';
}

/**
 * The attributes stand before the defaults because an HTML parser keeps the first of two with the
 * same name: status="3" given here wins over status="1".
 */
function place({ number = '14', attributes = '', special = '', form = 'image' }: Drawn = {}) {
  return `<g>
    <${form} ${attributes} class="place" id="7-img-${number}-R" status="1" x="120" y="40" width="40" height="40"/>
    <text class="seatNum" id="7-text-${number}-R">${number}</text>${special}
  </g>`;
}

function drawing(content: string, size = 'viewBox="0 0 1040 208"') {
  return `<?xml version="1.0" encoding="UTF-8"?>
    <svg xmlns="http://www.w3.org/2000/svg" ${size}><rect id="wall" width="1040" height="208"/>${content}</svg>`;
}

test('a place is told by its drawing, and what is special about it by what stands beside it', () => {
  const quiet =
    '<vxb:special ref="7" pl="Strefa ciszy*" en="Quiet zone*" de="Ruhebereich*" ru="Зона тишины*"/>';
  // Seat 3 is written last but expected first, as places are sorted by number. Reference 7 becomes
  // type 52, the asterisks go, and the Russian text is not taken over.
  const read = readDrawing(
    drawing(place({ special: quiet }) + place({ number: '3', attributes: 'status="3"' })),
  );
  expect(read).toMatchObject({ length: 1040, height: 208 });
  expect(read.places).toEqual([
    {
      ...{ number: 3, x: 120, y: 40, width: 40, height: 40, isFree: false, facing: 'right' },
      ...{ placeType: 0, special: 0, description: [] },
    },
    {
      ...{ number: 14, x: 120, y: 40, width: 40, height: 40, isFree: true, facing: 'right' },
      ...{ placeType: 52, special: 7 },
      description: [
        { language: 'pl', text: 'Strefa ciszy' },
        { language: 'en', text: 'Quiet zone' },
        { language: 'de', text: 'Ruhebereich' },
      ],
    },
  ]);
});

test('two drawings of one seat are one place', () => {
  const twice = drawing(place() + place({ form: 'rect' }) + place({ number: '15' }));
  expect(readDrawing(twice).places.map(({ number }) => number)).toEqual([14, 15]);
});

test('of what is sent only the drawing is shown, without its places', () => {
  // The script and the foreignObject lie inside the SVG and must be removed from it; the form
  // added below lies beside it and is lost because the SVG alone is kept.
  const sent = drawing(`${place()}<script>alert(1)</script><foreignObject><input/></foreignObject>`);
  const shown = readDrawing(`${sent}<form><input autofocus></form>`).drawing;
  expect(shown).toMatch(/^<svg.*<rect id="wall".*<\/svg>$/s);
  expect(shown).not.toMatch(/place|seatNum|script|input|form/);
});

test.each([
  ['number', { number: '&quot;&gt;&lt;img src=x onerror=alert(1)&gt;' }],
  ['position', { attributes: 'x="1020"' }],
  ['size', { attributes: 'width="100%"' }],
])('a place with a nonsensical %s is logged and left out', (_, nonsense) => {
  // Seat 16 is the bad one and 15 remains. At x 1020 with a width of 40 it would end at 1060,
  // beyond 1040; "100%" is no number at all.
  expect(
    readDrawing(drawing(place({ number: '15' }) + place({ number: '16', ...nonsense }))).places,
  ).toHaveLength(1);
  expect(logged()).toContain('Seat map place exception');
});

/**
 * One more than the 500 places that are accepted.
 */
const endless = Array.from({ length: 501 }, (_, index) => place({ number: String(index + 1) })).join('');

test.each([
  ['an error', '{"error": 500}'],
  ['nothing', ''],
  ['a drawing without places', drawing('')],
  ['a drawing with a nameless place', drawing(place({ number: '' }))],
  ['more places than a carriage has', drawing(endless)],
])('%s can’t be read', (_, text) => {
  expect(() => readDrawing(text)).toThrow('malformed');
});

// The view box wins over a width of 100%, plain width and height serve without one, and 1600 by
// 200 is the last resort.
test.each([
  ['viewBox="0 0 1040 208" width="100%"', 1040, 208],
  ['width="1040" height="208"', 1040, 208],
  ['', 1600, 200],
])('a drawing with %j measures %i by %i', (size, length, height) => {
  expect(readDrawing(drawing(place(), size))).toMatchObject({ length, height });
});
