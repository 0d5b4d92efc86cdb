/*
 * Renders one section for each example purchase: the details of its first ticket, then what was
 * paid, then the additional tickets. A purchase without tickets still gets a section, because only
 * the ticket details depend on `tickets[0]`. An empty description is titled 'Ohne Namen', but the
 * key stays the bare description, so descriptions have to differ from one another.
 */
import './example-sales';
import { AdditionalTickets } from '#wallet/ticket/additional/additional-tickets';
import { PaymentDetails } from '#wallet/ticket/details/payment-details';
import { TicketDetails } from '#wallet/ticket/details/ticket-details';
import styles from './choices-gallery.module.css';
import { purchases } from './example-purchases';
import { Section } from './section';

/** Who travels on purchases of all kinds, with what, and what was paid for it. */
export function PaymentsGallery() {
  return (
    <div className={styles.gallery}>
      {purchases.map((purchase) => (
        <Section key={purchase.description} title={purchase.description || 'Ohne Namen'}>
          {purchase.tickets[0] && <TicketDetails ticket={purchase.tickets[0]} purchase={purchase} />}
          <PaymentDetails purchase={purchase} />
          <AdditionalTickets purchase={purchase} />
        </Section>
      ))}
    </div>
  );
}
