/*
 * Renders what travels along with a purchase as one row for each kind of luggage that luggageOf
 * finds, and nothing at all when it finds none. A row is built first and then either shown bare or
 * wrapped in a button that opens AdditionalTicketsScreen. That screen is given the purchase's
 * numbers and the kind, not the tickets this list was drawn from.
 */
import { openScreen } from '#core/navigation/screens';
import { t, translatePlural } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import { purchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import { isIncluded } from '#records/tickets/ticket-variant';
import { type Luggage, luggageOf } from '#tickets/luggage-of';
import { returnStateOf } from '#tickets/purchase-facts';
import { paidAmount } from '#tickets/texts/price-texts';
import { luggageTickets } from '#travel/texts/luggage-texts';
import { TicketRow } from '#wallet/ticket/ticket-row';
import styles from './additional-tickets.module.css';
import { AdditionalTicketsScreen } from './additional-tickets-screen';

/** Dogs, bicycles and luggage: a card for each kind leads to their codes, unless the ticket's own code is good for them. */
export function AdditionalTickets({ purchase }: { purchase: TicketGroup }) {
  const luggage = luggageOf(purchase);
  if (luggage.length === 0) return null;
  return (
    <section className={styles.tickets} aria-label={t('additionalTickets')}>
      {luggage.map((tickets) => (
        <Card key={tickets.kind} purchase={purchase} luggage={tickets} />
      ))}
    </section>
  );
}

function Card({ purchase, luggage: { kind, tickets } }: { purchase: TicketGroup; luggage: Luggage }) {
  const { icon, count } = luggageTickets[kind];
  // One ticket that isn't included is enough: of two bicycles with one included, every gives false
  // and the row can be opened.
  const hasCodes = !tickets.every(isIncluded);
  // A return state takes the place of the hint about codes and makes the button pale, but the
  // codes can still be opened.
  const state = returnStateOf(tickets);
  const row = (
    <TicketRow
      icon={icon}
      title={translatePlural(count, tickets.length)}
      details={[t(state ?? (hasCodes ? 'hasOwnCode' : 'isOnSameTicket'))]}
      price={paidAmount(tickets)}
    />
  );
  if (!hasCodes) return row;
  const open = () =>
    openScreen<never>((answer) => (
      <AdditionalTicketsScreen numbers={purchaseNumbers(purchase)} kind={kind} answer={answer} />
    ));
  return (
    <button type="button" data-pale={state !== undefined} onClick={open}>
      {row}
      <Icon name="right" />
    </button>
  );
}
