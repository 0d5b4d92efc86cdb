import { expect, test } from 'vitest';
import { createGateway } from '../../app.ts';
import { placeTypes } from '../../reference/place-types.ts';
import { carriageHeight } from '../carriage-plan.ts';
import { type CarriageKind, carriagePlans } from './carriages.ts';
import { drawCarriage } from './drawing.ts';
import { layoutOf } from './layout.ts';

const kinds = Object.entries(carriagePlans);
const gateway = createGateway();

/** Reads a drawing as strictly as a reader of XML: what is opened gets closed, and no text could pass for an element. */
function isWellFormed(drawing: string): boolean {
  const tag = /<(\/?)([\w:]+)(?:\s+[\w:-]+="[^"<&]*")*\s*(\/?)>/g;
  const open: (string | undefined)[] = [];
  for (const [, closes, name, isEmpty] of drawing.matchAll(tag)) {
    if (closes && open.pop() !== name) return false;
    if (!closes && !isEmpty) open.push(name);
  }
  return open.length === 0 && !/[<&]/.test(drawing.replace(/^<\?xml .*\?>/, '').replace(tag, ''));
}

test.each(kinds)(
  'in the carriage "%s" each place has room and a number of its own',
  (_, { length, places }) => {
    expect(places.length).toBeGreaterThan(0);
    expect(new Set(places.map(({ number }) => number)).size).toBe(places.length);
    const [wall, size] = [6, 40];
    const outside = places.filter(
      ({ x, y }) => x < wall || y < wall || x + size > length - wall || y + size > carriageHeight - wall,
    );
    expect(outside).toEqual([]);
    const overlapping = places.filter((one) =>
      places.some(
        (other) => other !== one && Math.abs(one.x - other.x) < size && Math.abs(one.y - other.y) < size,
      ),
    );
    expect(overlapping).toEqual([]);
  },
);

test.each(kinds)(
  'the places of the carriage "%s" are of types that travellers can ask for',
  (_, { places }) => {
    const unknown = places.filter(
      ({ kind, type, travelClass }) =>
        !placeTypes.entries.some(
          ({ kod, rodzajeMiejsc, klasy }) =>
            kod === type && rodzajeMiejsc.includes(kind) && klasy.includes(travelClass),
        ),
    );
    expect(unknown).toEqual([]);
  },
);

const [first, second] = [1, 2];

test.each<[CarriageKind, travelClass: number, number[]]>([
  ['mixedVT161', first, [11, 55]],
  ['mixedVT161', second, [56, 71]],
  ['mixedVT84', first, [11, 16, 21, 26]],
  ['mixedVT84', second, [31, 70, 101, 102]],
])('in the carriage "%s" class %i has the seats from and to %j', (kind, travelClass, ends) => {
  const numbers = carriagePlans[kind].places
    .filter((place) => place.travelClass === travelClass)
    .map(({ number }) => number);
  expect(numbers.filter((number) => !numbers.includes(number - 1) || !numbers.includes(number + 1))).toEqual(
    ends,
  );
});

test.each(kinds)(
  'the carriage "%s" is drawn with what is free by now, in pictures that are there',
  async (_, plan) => {
    const drawing = drawCarriage(plan, { carriage: 7, isFree: ({ number }) => number % 2 === 0 });
    expect(isWellFormed(drawing)).toBe(true);
    const drawn = drawing.matchAll(/id="7-img-(\d+)-[RLUN]" status="(\d)".* xlink:href="([^"]+)"/g);
    const [numbers, pictures] = [new Map<number, number>(), new Set<string>()];
    for (const [, number, status, picture = ''] of drawn) {
      numbers.set(Number(number), Number(status));
      pictures.add(picture);
    }
    expect(numbers).toEqual(new Map(plan.places.map(({ number }) => [number, number % 2 === 0 ? 1 : 3])));
    for (const picture of pictures) {
      const answer = await gateway.fetch(new Request(`http://localhost${picture}`));
      expect(answer.headers.get('Content-Type'), picture).toBe('image/png');
    }
  },
);

test('special places say what they are, in the drawing and in the layout', () => {
  const drawing = drawCarriage(carriagePlans.compartments, { carriage: 14, isFree: () => true });
  const family =
    /id="14-text-11-R"[^>]*>11<\/text>\s*<vxb:special ref="5" pl="Przedział rodzinny\*" en="Family/;
  expect(drawing).toMatch(family);
  const { items } = layoutOf(carriagePlans.compartments);
  expect(items.place[0]).toMatchObject({
    nb: '11',
    specialType: { id: 5, descriptionEn: 'Family compartment*' },
  });
});
