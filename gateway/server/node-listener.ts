import type { IncomingMessage, ServerResponse } from 'node:http';
import { getRequestListener } from '@hono/node-server';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { ConnectionCut } from '../faults/connection-cut.ts';

/** Lets a `fetch` function answer Node's own requests, where a connection can really be cut. */
export function nodeListener(
  fetch: (request: Request) => Response | Promise<Response>,
): (incoming: IncomingMessage, outgoing: ServerResponse) => Promise<void> {
  return getRequestListener(
    async (request, { outgoing }) => {
      try {
        // The limit for bodies puts one of unknown length into a new Request, which takes it only from a genuine one.
        const isLengthKnown = !request.body || request.headers.has('Content-Length');
        return await fetch(isLengthKnown ? request : request.clone());
      } catch (error) {
        if (!(error instanceof ConnectionCut)) throw error;
        // A browser that has got no byte of an answer sends the call once more by itself, even a payment.
        (outgoing as ServerResponse).flushHeaders();
        outgoing.socket?.destroySoon();
        return RESPONSE_ALREADY_SENT;
      }
    },
    { overrideGlobalObjects: false },
  );
}
