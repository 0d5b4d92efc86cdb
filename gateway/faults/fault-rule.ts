import * as v from 'valibot';

const tokenSeconds = v.strictObject({
  access: v.optional(v.pipe(v.number(), v.integer())),
  refresh: v.optional(v.pipe(v.number(), v.integer())),
});

export const faultRule = v.strictObject({
  /** The whole path, `/gateway/…`; `*` stands for any text. */
  path: v.pipe(v.string(), v.regex(/^[/*]/, 'must begin with "/" or "*"')),
  method: v.optional(v.pipe(v.string(), v.toUpperCase())),
  /** What the body calls `metoda`: it tells the calls of one service apart. */
  metoda: v.optional(v.string()),
  /** How often the rule applies; always when left out. */
  times: v.optional(v.pipe(v.number(), v.integer(), v.minValue(1))),
  /** Milliseconds before anything else happens. */
  delay: v.optional(v.pipe(v.number(), v.minValue(0))),
  /** Cuts the connection before the call does anything; in process, the promise is rejected. */
  drop: v.optional(v.boolean()),
  /** Cuts it when all is done, so that only the answer is lost. */
  dropAnswer: v.optional(v.boolean()),
  status: v.optional(v.pipe(v.number(), v.integer(), v.minValue(200), v.maxValue(599))),
  /** Answered as JSON. */
  body: v.optional(v.unknown()),
  /** Answered as it is, though called JSON. */
  text: v.optional(v.string()),
  /** Fields laid over the object that the call really answers. */
  merge: v.optional(v.record(v.string(), v.unknown())),
  /** Lifetimes of the tokens that the call issues; a negative one has already ended. */
  tokenSeconds: v.optional(tokenSeconds),
});

export type FaultRule = v.InferInput<typeof faultRule>;
export type TokenSeconds = v.InferOutput<typeof tokenSeconds>;
