import * as v from 'valibot';
import { listOf } from '#records/services/read-values';

const measure = v.pipe(v.number(), v.minValue(1));
const position = v.nullish(v.number());

const item = v.object({ nb: v.nullish(v.string(), '0'), x: position, y: position });

/** Where the places of a carriage lie, as the first service tells it beside the drawing. */
export const carriageLayout = v.pipe(
  v.object({
    layoutNT: v.object({
      items: v.object({ place: listOf(item) }),
      gridSize: v.nullish(v.object({ x: measure, y: measure })),
    }),
  }),
  v.transform(({ layoutNT: { items, gridSize } }) => ({
    size: gridSize ? { length: gridSize.x, height: gridSize.y } : undefined,
    /** By the number of the place. */
    positions: new Map(
      items.place.flatMap(({ nb, x, y }) =>
        typeof x === 'number' && typeof y === 'number' ? [[Number(nb), { x, y }] as const] : [],
      ),
    ),
  })),
);

export type CarriageLayout = v.InferOutput<typeof carriageLayout>;
