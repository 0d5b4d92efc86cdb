import { Hono } from 'hono';
import * as v from 'valibot';
import { faultRule } from './fault-rule.ts';
import type { Faults } from './faults.ts';

const ruleList = v.pipe(v.string(), v.parseJson(), v.array(faultRule));

export function faultCalls(faults: Faults) {
  return new Hono().put('/', async (c) => {
    const rules = v.safeParse(ruleList, await c.req.text());
    if (!rules.success) return c.json({ message: v.summarize(rules.issues) }, 400);
    faults.replace(c.req.raw, rules.output);
    return c.body(null, 204);
  });
}
