import { mainTicketsOrReservations, type PurchaseNumbers } from '#records/tickets/ticket-group';
import { MissingPurchase } from './missing-purchase';
import { useRenewal } from './renewal';
import { useShownPurchase } from './shown-purchase';
import { TicketView } from './ticket-view';

interface Props {
  purchase: PurchaseNumbers;
  onHideCode: (picture: HTMLElement | undefined) => void;
}

/** The season ticket that a reservation is for. It is fetched where it isn't on the phone yet. */
export function SeasonTicketTab({ purchase, onHideCode }: Props) {
  const group = useShownPurchase(purchase);
  const renewal = useRenewal(purchase);
  const [ticket] = group ? mainTicketsOrReservations(group) : [];
  if (group === undefined) return null;
  if (!group || !ticket) return <MissingPurchase renewal={renewal} />;
  return <TicketView ticket={ticket} group={group} failure={renewal.error} isGuest onHideCode={onHideCode} />;
}
