/*
 * Puts the travellers of one ticket above the payment for its whole purchase. The tables that give
 * names to discounts and companies are read here with hooks and passed on, which lets
 * travellerLines be a plain function that can run without React.
 */
import { t } from '#core/texts/translations';
import type { Ticket } from '#records/tickets/ticket';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { discounts, railwayCompanies, saleDiscounts } from '#store/tables/reference-tables';
import { useRows } from '#store/use-rows';
import { paidAmount } from '#tickets/texts/price-texts';
import { TicketRow } from '#wallet/ticket/ticket-row';
import { Payment } from './payment';
import styles from './ticket-details.module.css';
import { travellerLines } from './traveller-lines';

interface Props {
  ticket: Ticket;
  purchase: TicketGroup;
}

/** Who travels and what was paid. */
export function TicketDetails({ ticket, purchase }: Props) {
  const known = {
    saleDiscounts: useRows(saleDiscounts),
    discounts: useRows(discounts),
    railwayCompanies: useRows(railwayCompanies),
  };
  // A season ticket whose purchase cost nothing gets no payment row. Tickets of other variants
  // keep it at a price of 0, where Payment says that they are free.
  const isPaid = ticket.variant !== 'season' || paidAmount(purchase.tickets).gross > 0;
  return (
    <div className={styles.details}>
      <TicketRow
        icon="person"
        title={ticket.travelerName || t('bearerTicket')}
        details={travellerLines(ticket, known)}
      />
      {isPaid && <Payment purchase={purchase} />}
    </div>
  );
}
