import { validator } from 'hono/validator';
import * as v from 'valibot';

/** Reads a form, or refuses it as the token service does. */
export function form<const Schema extends v.GenericSchema>(schema: Schema) {
  return validator('form', (fields, c) => {
    const result = v.safeParse(schema, fields);
    if (result.success) return result.output;
    return c.json({ error: 'invalid_request', error_description: v.summarize(result.issues) }, 400);
  });
}
