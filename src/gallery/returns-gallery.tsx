/*
 * Shows the question asked before tickets are given back, once for each example purchase, and then
 * the result for several mixed outcomes. The outcomes are laid over copies of the first purchase's
 * first ticket, so `ends` needs to hold only what differs. For each title the same list yields the
 * tickets as they stand afterwards and the answers to the attempts, which keeps the two in step.
 */
import { ApiError } from '#core/gateway/api-error';
import { now } from '#core/time/warsaw-time';
import { money } from '#records/money';
import type { Ticket } from '#records/tickets/ticket';
import { ReturnQuestion } from '#sale/returns/return-question';
import { ReturnResult } from '#sale/returns/return-result';
import type { ReturnAnswer } from '#sale/returns/return-tickets';
import './example-sales';
import { purchases } from './example-purchases';
import { Section } from './section';

/**
 * The service did respond here, hence a status, whereas `lost` below has none because no
 * connection came about.
 */
const refused = { failure: new ApiError('service', 'Example', { status: 200 }) };
const lost = { failure: new ApiError('noConnection', 'Example') };
/**
 * The amount equals the gross refund on the returned ticket in `ends`, so answer and ticket tell
 * the same sum.
 */
const refund = { refund: { amount: 10_874, hasOnlyBegun: false } };

/** How the tickets of a journey may have ended. */
const ends: Readonly<Record<string, readonly [ReturnAnswer, Partial<Ticket>][]>> = {
  'Eines gilt noch': [
    [refund, { returnedDate: now(), refund: money({ gross: 10_874 }) }],
    [refused, {}],
  ],
  'Alles ist auf dem Weg': [
    [refused, { returnedDate: now() }],
    [refund, { refundStarted: true }],
  ],
};

/** What a traveller reads before and after they give tickets back. */
export function ReturnsGallery() {
  // Without a purchase, or with a first one that has no tickets, `ticket` is undefined and the
  // results are left out; the empty list keeps the destructuring from failing.
  const [journey] = purchases;
  const [ticket] = journey?.tickets ?? [];
  return (
    <>
      {purchases.map((purchase) => (
        <Section key={purchase.description} title={purchase.description || 'Ohne Namen'}>
          <ReturnQuestion
            purchase={purchase}
            tickets={purchase.tickets}
            terms={[]}
            answer={() => undefined}
          />
        </Section>
      ))}
      {journey &&
        ticket &&
        Object.entries(ends).map(([title, ended]) => {
          // The copies come from one ticket and need numbers of their own: places 0 and 1 become
          // 11 and 12. `end` is spread last, so it could replace even the number.
          const tickets = ended.map(([, end], place) => ({ ...ticket, transactionNo: place + 11, ...end }));
          // Both lists come from `ended` and match place by place, so the fallback to `ticket` is
          // never taken; it only satisfies the type of an indexed access.
          const tried = ended.map(([answer], place) => ({ ticket: tickets[place] ?? ticket, answer }));
          // The last one isn't found in the purchase, as if that couldn't be read.
          tried.push({ ticket, answer: lost });
          return (
            <Section key={title} title={title}>
              <ReturnResult
                purchase={{ ...journey, tickets }}
                tickets={tickets}
                terms={[]}
                tried={tried}
                reservations={[]}
                answer={() => undefined}
              />
            </Section>
          );
        })}
    </>
  );
}
