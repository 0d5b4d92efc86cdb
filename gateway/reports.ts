import { Hono } from 'hono';
import * as v from 'valibot';

const kept = 100;
const json = v.pipe(v.string(), v.parseJson());

/** Takes the app's error reports or analytics events, and shows the latest to whoever asks. */
export function reports() {
  const latest: unknown[] = [];
  return new Hono()
    .get('/', (c) => c.json(latest))
    .post('/', async (c) => {
      const report = v.safeParse(json, await c.req.text());
      if (!report.success) return c.json({ message: 'The body is not JSON' }, 400);
      latest.push(report.output);
      latest.splice(0, latest.length - kept);
      return c.body(null, 204);
    });
}
