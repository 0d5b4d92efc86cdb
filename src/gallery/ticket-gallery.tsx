/*
 * Shows one section for each main ticket or reservation of the example purchases. The inner lists
 * stay nested, so a ticket number needs to be unique only within its purchase. Tickets of one
 * purchase share its description as their title.
 */
import './example-sales';
import { mainTicketsOrReservations } from '#records/tickets/ticket-group';
import { TicketView } from '#wallet/ticket/ticket-view';
import styles from './choices-gallery.module.css';
import { purchases } from './example-purchases';
import { Section } from './section';

/** Tickets of all kinds, from top to bottom. */
export function TicketGallery() {
  return (
    <div className={styles.gallery}>
      {purchases.map((purchase) =>
        mainTicketsOrReservations(purchase).map((ticket) => (
          <Section key={ticket.ticketNo} title={purchase.description || 'Ticket'}>
            <TicketView
              ticket={ticket}
              purchase={purchase}
              failure={undefined}
              onHideCode={() => undefined}
            />
          </Section>
        )),
      )}
    </div>
  );
}
