import { openScreenWhile } from '#core/navigation/own-screen';
import { Room } from '#core/navigation/rooms';
import { walletOfNow } from '#core/session/session-store';
import type { PurchaseNumbers } from '#records/tickets/ticket-group';

interface Options {
  /** Whether a reservation also shows the season ticket that it is for. */
  readonly showsParent?: boolean;
  /** The train to begin with, by its `trainKey`. */
  readonly train?: string;
}

/** Opens a purchase of whoever the phone shows the tickets of. It closes when that is somebody else, not when a session ends. */
export async function openTicket(numbers: PurchaseNumbers, options: Options = {}): Promise<void> {
  await openScreenWhile<never>(walletOfNow(), (answer) => (
    <Room name="TicketScreen" numbers={numbers} {...options} answer={answer} />
  ));
}
