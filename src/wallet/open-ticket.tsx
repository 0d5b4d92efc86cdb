import { openScreenWhile } from '#core/navigation/own-screen';
import { Room } from '#core/navigation/rooms';
import { walletOfNow } from '#core/session/session-store';
import type { PurchaseNumbers } from '#records/tickets/ticket-group';

/** Opens a purchase of whoever the phone shows the tickets of. It closes when that is somebody else, not when a session ends. */
export async function openTicket(numbers: PurchaseNumbers, showsParent = true): Promise<void> {
  await openScreenWhile<never>(walletOfNow(), (answer) => (
    <Room name="TicketScreen" numbers={numbers} showsParent={showsParent} answer={answer} />
  ));
}
