/**
 * Makes any call slow, failing or malformed. Of the rules that fit a call, the first is applied.
 *
 * In the same process:
 *
 *   gateway.faults.add({ path: '/gateway/zlm/*', status: 503, times: 1 });
 *   gateway.faults.add({ path: '/gateway/zlm/configuration/pl', merge: { minimumVersion: '9.0.0' } });
 *   gateway.faults.add({ path: '/gateway/*Sprzedaz', metoda: 'sprawdzCene', delay: 5000 });
 *
 * The calls of one service share its path, so a rule can name the `metoda` that the body tells. All that a rule can do
 * stands in `fault-rule.ts`.
 *
 * Over HTTP, `PUT /stand-in/faults` replaces the rules by a JSON list of the same. Sent with a cookie
 * `stand-in`, they touch only requests with the same cookie, so tests can share a server.
 */
import { parse } from 'hono/utils/cookie';
import * as v from 'valibot';
import { serverError } from '../server-error.ts';
import { ConnectionCut } from './connection-cut.ts';
import type { FaultRule, TokenSeconds } from './fault-rule.ts';
import { pause } from './pause.ts';

/** What a rule changes inside a call instead of around it. */
export interface FaultBindings {
  tokenSeconds?: TokenSeconds | undefined;
}

type Answer = (bindings: FaultBindings) => Response | Promise<Response>;

export interface Faults {
  /** Adds rules for requests without a cookie, before those that there are. */
  add: (...rules: FaultRule[]) => void;
  /** Removes the rules for requests without a cookie. */
  clear: () => void;
  /** Replaces the rules for requests with the same cookie as this one. */
  replace: (request: Request, rules: FaultRule[]) => void;
  /** Answers a request as the rules want it. */
  around: (request: Request, answer: Answer) => Promise<Response>;
}

interface RuleInUse {
  rule: FaultRule;
  timesLeft: number;
}

const withoutCookie = '';

const serviceCall = v.pipe(v.string(), v.parseJson(), v.object({ metoda: v.string() }));

export function createFaults(): Faults {
  const rulesByCookie = new Map<string, RuleInUse[]>();

  async function nextRule(request: Request): Promise<FaultRule | undefined> {
    const metoda = await metodaOf(request);
    const found = rulesByCookie
      .get(cookieOf(request))
      ?.find(({ rule, timesLeft }) => timesLeft > 0 && fits(rule, request, metoda));
    if (found) found.timesLeft -= 1;
    return found?.rule;
  }

  return {
    add: (...rules) => {
      const earlier = rulesByCookie.get(withoutCookie) ?? [];
      rulesByCookie.set(withoutCookie, [...rules.map(unused), ...earlier]);
    },
    clear: () => {
      rulesByCookie.delete(withoutCookie);
    },
    replace: (request, rules) => {
      rulesByCookie.set(cookieOf(request), rules.map(unused));
    },
    around: async (request, answer) => {
      const rule = await nextRule(request);
      return rule ? answerBy(rule, request, answer) : answer({});
    },
  };
}

function unused(rule: FaultRule): RuleInUse {
  return { rule, timesLeft: rule.times ?? Number.POSITIVE_INFINITY };
}

function cookieOf(request: Request): string {
  return parse(request.headers.get('Cookie') ?? '', 'stand-in')['stand-in'] ?? withoutCookie;
}

async function metodaOf(request: Request): Promise<string | undefined> {
  const call = v.safeParse(serviceCall, await request.clone().text());
  return call.success ? call.output.metoda : undefined;
}

function fits(rule: FaultRule, request: Request, metoda: string | undefined): boolean {
  const { pathname } = new URL(request.url);
  // A rule for "*" must not lock out the call that removes it.
  if (pathname.startsWith('/stand-in/')) return false;
  return (
    (!rule.method || rule.method === request.method) &&
    (!rule.metoda || rule.metoda === metoda) &&
    hasForm(pathname, rule.path)
  );
}

/** Looks for what stands between the stars, one after the other: as quick with thirty stars as with one. */
function hasForm(path: string, pattern: string): boolean {
  const [start = '', ...parts] = pattern.split('*');
  const end = parts.pop();
  if (end === undefined) return path === pattern;
  let position = path.startsWith(start) ? start.length : Number.POSITIVE_INFINITY;
  for (const part of parts) {
    const found = path.indexOf(part, position);
    position = found < 0 ? Number.POSITIVE_INFINITY : found + part.length;
  }
  return path.endsWith(end) && position + end.length <= path.length;
}

async function answerBy(rule: FaultRule, request: Request, answer: Answer): Promise<Response> {
  if (rule.delay) await pause(rule.delay, request.signal);
  if (rule.drop) throw new ConnectionCut();

  const status = rule.status ?? 200;
  if (rule.text !== undefined) {
    return new Response(rule.text, { status, headers: { 'Content-Type': 'application/json' } });
  }
  if (rule.body !== undefined) return Response.json(rule.body, { status });
  if (status >= 500) return serverError(request, status);
  if (rule.status) return new Response(null, { status });

  const response = await answer({ tokenSeconds: rule.tokenSeconds });
  if (rule.dropAnswer) throw new ConnectionCut();
  if (!rule.merge) return response;
  return Response.json({ ...(await response.json()), ...rule.merge }, { status: response.status });
}
