import { mainTicketsOrReservations, type PurchaseNumbers } from '#records/tickets/ticket-group';
import { MissingPurchase } from './missing-purchase';
import { useRenewal } from './renewal';
import { useShownPurchase } from './shown-purchase';
import { TicketView } from './ticket-view';

interface Props {
  numbers: PurchaseNumbers;
  onHideCode: (picture: HTMLElement | undefined) => void;
}

/** The season ticket that a reservation is for. It is fetched where it isn't on the phone yet. */
export function SeasonTicketTab({ numbers, onHideCode }: Props) {
  const purchase = useShownPurchase(numbers);
  const renewal = useRenewal(numbers);
  const [ticket] = purchase ? mainTicketsOrReservations(purchase) : [];
  if (purchase === undefined) return null;
  if (!purchase || !ticket) return <MissingPurchase renewal={renewal} />;
  return (
    <TicketView ticket={ticket} purchase={purchase} failure={renewal.error} isGuest onHideCode={onHideCode} />
  );
}
