import { translatePlural } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import { type InvoiceDocument, ticketNumberOf } from '#records/tickets/invoice-document';
import styles from './ticket-numbers.module.css';

interface Props {
  /** Tickets, or what was issued for them: each number is shown once. */
  tickets: readonly Pick<InvoiceDocument, 'ticketSeries' | 'ticketNo'>[];
}

/** Which tickets something is about: how many, and the number of each as it stands on the ticket. */
export function TicketNumbers({ tickets }: Props) {
  const numbers = [...new Set(tickets.map(ticketNumberOf))];
  return (
    <div className={styles.block}>
      <Icon name="qrCode" />
      <dl>
        <dt>{translatePlural('ticketNumbers.amount', numbers.length)}</dt>
        {numbers.map((number) => (
          <dd key={number}>{number}</dd>
        ))}
      </dl>
    </div>
  );
}
