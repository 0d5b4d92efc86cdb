import { onEvent } from '#core/event-bus';
import { isSameValue } from '#core/same-value';
import { currentWalletUserId, session } from '#core/session/session-store';
import { ticketGroups } from '#store/tables/ticket-tables';
import { findTicketPage, type TicketPage, type TicketPageQuestion } from '#store/ticket-lists';

interface PageAhead {
  readonly question: TicketPageQuestion;
  readonly page: TicketPage;
  /** In milliseconds since 1970. */
  readonly readAt: number;
}

/** What the wallet begins with, read before somebody opens it. */
let ahead: PageAhead | undefined;

/** How often a purchase has changed. */
let changes = 0;

onEvent('TableReplacedEvent', (table) => {
  if (table !== ticketGroups.name) return;
  changes += 1;
  ahead = undefined;
});

/** Has the first tickets at hand for the tap that leads to them. */
export async function readTicketsAhead(): Promise<void> {
  const userId = currentWalletUserId(session());
  if (userId === 0) return;
  const question = { userId, kind: 'journeys', isHistory: false, search: '', offset: 0 } as const;
  const changesBefore = changes;
  // Whoever opens the wallet asks again, and is told what is wrong.
  const page = await findTicketPage(question).catch(() => undefined);
  if (page && changes === changesBefore) ahead = { question, page, readAt: Date.now() };
}

/** In milliseconds. Later than that, the wallet could begin with journeys that are long over. */
const usefulFor = 3_600_000;

/** The answer to this question, if it was read ahead and no purchase has changed since. */
export function pageAhead(question: TicketPageQuestion): PageAhead | undefined {
  if (!ahead || Date.now() > ahead.readAt + usefulFor) return undefined;
  return isSameValue(ahead.question, question) ? ahead : undefined;
}
