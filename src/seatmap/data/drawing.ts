import * as v from 'valibot';
import { malformedAnswer } from '#core/gateway/api-error';
import { readableOnes, wholeNumber, wholeOr } from '#records/services/read-values';
import type { CarriageLayout } from './layout';
import type { DrawnCarriage, DrawnPlace } from './seat-map-source';

/** What the services say about places, and the types that these then have in the operator's tables. */
const placeTypes: Readonly<Record<number, number>> = {
  1: 24,
  2: 6,
  3: 53,
  4: 51,
  5: 4,
  6: 3,
  7: 52,
  8: 50,
  11: 5,
};

const facing: Readonly<Record<string, DrawnPlace['facing']>> = { R: 'right', L: 'left', U: 'up' };

const unavailable = '3';

const extent = v.pipe(v.number(), v.minValue(1));

const place = v.pipe(
  v.object({
    number: v.pipe(wholeNumber, v.minValue(1)),
    x: v.number(),
    y: v.number(),
    width: extent,
    height: extent,
    status: v.nullable(v.string()),
    /** Such as "7-img-14-R": carriage, form, number, and where one looks. */
    id: v.string(),
    special: wholeOr(0),
    description: v.array(v.object({ language: v.string(), text: v.string() })),
  }),
  v.transform(
    ({ status, id, ...drawn }): DrawnPlace => ({
      ...drawn,
      isFree: status !== unavailable,
      facing: facing[id.split('-')[3] ?? ''],
      placeType: placeTypes[drawn.special] ?? 0,
    }),
  ),
);

/**
 * Reads the places of a carriage from its drawing. That comes from outside and has scripts of its own, but a parser neither runs
 * nor loads anything. Where there is a layout, it says where the places lie.
 */
export function readDrawing(drawing: string, layout?: CarriageLayout): DrawnCarriage {
  // Read as HTML, for a strict reader refuses the drawings: they don't always declare the namespaces that they use.
  const page = new DOMParser().parseFromString(drawing, 'text/html');
  const size = layout?.size ?? sizeOf(page.querySelector('svg'));
  const drawn = [...page.querySelectorAll('.place')].map((element) => valuesOf(element, layout));
  const read = v.safeParse(placesIn(size), drawn);
  if (!read.success) throw malformedAnswer('drawing', read.issues[0], drawing);
  return { drawing: sceneryOf(page), ...size, places: read.output };
}

/** What changes while others choose, and what no drawing needs. */
const leftOut = '.place, .seatNum, script, foreignObject';

/** The drawing alone, without its places, and without whatever was sent beside it. */
function sceneryOf(page: Document): string {
  const svg = page.querySelector('svg');
  for (const part of svg?.querySelectorAll(leftOut) ?? []) part.remove();
  return svg?.outerHTML ?? '';
}

/** More than any carriage has. They would only keep the phone busy. */
const mostPlaces = 500;

type Size = Pick<DrawnCarriage, 'length' | 'height'>;

function placesIn(size: Size) {
  const isInside = ({ x, y, width, height }: DrawnPlace) =>
    x >= 0 && y >= 0 && x + width <= size.length && y + height <= size.height;
  return v.pipe(
    readableOnes(v.pipe(place, v.check(isInside, 'outside the drawing')), 'Seat map place'),
    v.minLength(1),
    v.check(({ length }) => length <= mostPlaces),
    // Some are drawn twice, as a picture and as a rectangle: the first one counts.
    v.transform((places) => [...new Map(places.toReversed().map((one) => [one.number, one])).values()]),
    v.transform((places) => places.toSorted((one, other) => one.number - other.number)),
  );
}

/** What the drawing says of a place. Its number and what is special about it stand beside it. */
function valuesOf(element: Element, layout?: CarriageLayout) {
  const number = Number(element.parentElement?.querySelector('.seatNum')?.textContent);
  const special = element.parentElement?.querySelector('vxb\\:special');
  const measure = (name: string) => Number(element.getAttribute(name));
  return {
    number,
    x: measure('x'),
    y: measure('y'),
    ...layout?.positions.get(number),
    width: measure('width'),
    height: measure('height'),
    status: element.getAttribute('status'),
    id: element.id,
    special: Number(special?.getAttribute('ref')),
    description: ['pl', 'en', 'de'].flatMap((language) => {
      const text = special?.getAttribute(language)?.replaceAll('*', '').trim();
      return text ? [{ language, text }] : [];
    }),
  };
}

/** The places are measured by the view box, whatever size the whole is shown in. */
function sizeOf(svg: Element | null): Size {
  const viewBox = svg?.getAttribute('viewBox')?.match(/[\d.]+/g) ?? [];
  const length = Number(viewBox[2] ?? svg?.getAttribute('width'));
  const height = Number(viewBox[3] ?? svg?.getAttribute('height'));
  return length > 0 && height > 0 ? { length, height } : { length: 1600, height: 200 };
}
