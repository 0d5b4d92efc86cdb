/**
 * Makes any call slow, failing or malformed. Of the rules that fit a call, the first is applied.
 *
 * In the same process:
 *
 *   gateway.faults.add({ path: '/gateway/zlm/*', status: 503, times: 1 });
 *   gateway.faults.add({ path: '/gateway/zlm/configuration/pl', merge: { minimumVersion: '9.0.0' } });
 *
 * Over HTTP, `PUT /stand-in/faults` replaces the rules by a JSON list of the same. Sent with a cookie
 * `stand-in`, they touch only requests with the same cookie, so tests can share a server.
 */
import { parse } from 'hono/utils/cookie';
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

export function createFaults(): Faults {
  const rulesByCookie = new Map<string, RuleInUse[]>();

  function nextRule(request: Request): FaultRule | undefined {
    const found = rulesByCookie
      .get(cookieOf(request))
      ?.find(({ rule, timesLeft }) => timesLeft > 0 && fits(rule, request));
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
      const rule = nextRule(request);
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

function fits(rule: FaultRule, request: Request): boolean {
  const { pathname } = new URL(request.url);
  // A rule for "*" must not lock out the call that removes it.
  if (pathname.startsWith('/stand-in/')) return false;
  const pattern = rule.path.replace(/[.+?^${}()|[\]\\]/g, '\\$&').replaceAll('*', '.*');
  return (!rule.method || rule.method === request.method) && new RegExp(`^${pattern}$`).test(pathname);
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
  if (!rule.merge) return response;
  return Response.json({ ...(await response.json()), ...rule.merge }, { status: response.status });
}
