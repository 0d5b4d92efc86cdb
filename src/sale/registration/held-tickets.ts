import * as v from 'valibot';
import { isRefusal } from '#core/gateway/api-error';
import { postSale } from '#core/gateway/sale-api';
import { logException } from '#core/reports/log';
import { session } from '#core/session/session-store';
import { isBeingPaid } from '#sale/payment/stored-payments';

interface Held {
  /** Who holds it: nobody else can give it up. */
  readonly userId: number;
  readonly hasOnlyPlaces: boolean;
}

/** What was registered since the app was opened and hasn't been given up, by its number. */
const held = new Map<number, Held>();

export function rememberHeld(transactionNo: number, ticket: Held): void {
  held.set(transactionNo, ticket);
}

/** Gives up what is held under a number. Places that were taken by themselves have a call of their own. */
export async function cancelTicket(transakcjaNr: number, hasOnlyPlaces = false): Promise<void> {
  const metoda = hasOnlyPlaces ? 'anulujRezerwacje' : 'anulujBilet';
  try {
    await postSale({ metoda, transakcjaNr }, v.object({}));
  } catch (error) {
    if (isRefusal(error)) held.delete(transakcjaNr);
    throw error;
  }
  held.delete(transakcjaNr);
}

/**
 * Gives up what the traveller still holds of an earlier try, as when their session had ended by then. It would keep them from the
 * very seats that they have picked.
 */
export async function giveUpEarlierTries(): Promise<void> {
  const { userId } = session();
  const theirs = [...held].filter(([number, ticket]) => ticket.userId === userId && !isBeingPaid([number]));
  await Promise.all(
    theirs.map(([number, { hasOnlyPlaces }]) => cancelTicket(number, hasOnlyPlaces).catch(logException)),
  );
}
