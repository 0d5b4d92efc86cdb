import type { HonoRequest } from 'hono';
import * as v from 'valibot';

const json = v.pipe(v.string(), v.parseJson());

/** Reads what a call sends as JSON. What doesn't fit the schema is thrown, and so refused. */
export async function requestBody<const Schema extends v.GenericSchema>(
  request: HonoRequest,
  schema: Schema,
): Promise<v.InferOutput<Schema>> {
  return v.parse(schema, v.parse(json, await request.text()));
}
