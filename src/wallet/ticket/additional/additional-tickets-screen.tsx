/*
 * Shows those tickets of one kind in a purchase that have a code of their own: a single one as a
 * plain page, several as tabs. The purchase is filtered and sorted into a list on each render, and
 * the ticket in view is remembered by its key, not by its place in that list. Each page also looks
 * up the owner of its ticket among the main tickets or reservations, to fill in trains and
 * payment.
 */
import { useEffect, useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t, translatePlural } from '#core/texts/translations';
import { Tabs } from '#design/choices/tabs';
import { Page } from '#design/frame/page';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import { isGivenBack, isReturned, type Ticket } from '#records/tickets/ticket';
import {
  mainTicketsOrReservations,
  type PurchaseNumbers,
  purchaseKey,
  type TicketGroup,
} from '#records/tickets/ticket-group';
import { isIncluded } from '#records/tickets/ticket-variant';
import { luggageOf } from '#tickets/luggage-of';
import { luggageTickets } from '#travel/texts/luggage-texts';
import type { AdditionalTicket } from '#travel/travel';
import { TicketActions } from '#wallet/actions/ticket-actions';
import { ChangeRemark } from '#wallet/ticket/change-remark';
import { TicketCode } from '#wallet/ticket/code/ticket-code';
import { Payment } from '#wallet/ticket/details/payment';
import { useShownPurchase } from '#wallet/ticket/shown-purchase';
import frameStyles from '#wallet/ticket/ticket-screen.module.css';
import { TicketTrains } from '#wallet/ticket/ticket-trains';
import ticketStyles from '#wallet/ticket/ticket-view.module.css';
import styles from './additional-tickets-screen.module.css';

interface Props {
  numbers: PurchaseNumbers;
  kind: AdditionalTicket;
  /**
   * Takes no value: it is called only to leave the screen, by the back button or because there is
   * no such purchase.
   */
  answer: Answer<never>;
}

/** The tickets of all dogs of a purchase, or of all bicycles, each with its own code. */
export function AdditionalTicketsScreen({ numbers, kind, answer }: Props) {
  const purchase = useShownPurchase(numbers);
  // Only null closes the screen; with undefined it stays open and the list is empty. Leaving has
  // to wait for an effect, as a render must not navigate.
  useEffect(() => {
    if (purchase === null) answer();
  }, [purchase, answer]);
  const [chosen, setChosen] = useState('');
  const tickets = purchase ? withOwnCode(purchase, kind) : [];
  // The first ticket steps in where the chosen key isn't in the list, as on the first render with
  // tickets. Its key is then stored while rendering, which makes React render again at once; the
  // keys match by then, so this doesn't loop.
  const shown = tickets.find((ticket) => purchaseKey(ticket) === chosen) ?? tickets[0];
  // It stays in view when the tickets change places because one was given back.
  if (shown && purchaseKey(shown) !== chosen) setChosen(purchaseKey(shown));
  const { icon, count } = luggageTickets[kind];
  return (
    <Page
      title={shown && isReturned(shown) ? t('ticketReturned') : translatePlural(count, tickets.length)}
      onBack={() => answer()}
    >
      {purchase && shown && tickets.length === 1 && <TicketPage ticket={shown} purchase={purchase} />}
      {purchase && shown && tickets.length > 1 && (
        <div className={frameStyles.tabs}>
          <Tabs
            label={t('additionalTickets')}
            value={purchaseKey(shown)}
            onChange={setChosen}
            tabs={tickets.map((ticket, place) => ({
              id: purchaseKey(ticket),
              title: (
                <span className={styles.tab} data-pale={isGivenBack(ticket)}>
                  {place + 1} <Icon name={icon} />
                  {isReturned(ticket) && <VisuallyHidden>{t('ticketReturned')}</VisuallyHidden>}
                </span>
              ),
              page: <TicketPage ticket={ticket} purchase={purchase} />,
            }))}
          />
        </div>
      )}
    </Page>
  );
}

/** Those that are still of use first. */
function withOwnCode(purchase: TicketGroup, kind: AdditionalTicket): readonly Ticket[] {
  // Included tickets are dropped, so neither the tabs nor the number in the title count them.
  // Given back is 1 and still of use is 0, which sorts the former to the end. The sort is stable
  // and makes a new array: tickets in the same state keep their order, and the purchase stays as
  // it was.
  return luggageOf(purchase)
    .filter((luggage) => luggage.kind === kind)
    .flatMap(({ tickets }) => tickets.filter((ticket) => !isIncluded(ticket)))
    .toSorted((one, other) => Number(isGivenBack(one)) - Number(isGivenBack(other)));
}

function TicketPage({ ticket, purchase }: { ticket: Ticket; purchase: TicketGroup }) {
  const owner = ownerOf(ticket, purchase);
  // Payment gets a purchase with this ticket alone, and the copy names as its parent the owner
  // found above. That can be another one than the ticket itself names, where ownerOf had to fall
  // back. The code and the actions still get the unchanged ticket and the whole purchase.
  const paid = { ...ticket, parentTicketSeries: owner.ticketSeries, parentTicketNo: owner.ticketNo };
  return (
    <div className={ticketStyles.ticket}>
      <TicketCode ticket={ticket} purchase={purchase} />
      <ChangeRemark purchase={purchase} />
      <div className={ticketStyles.content} data-pale={isGivenBack(ticket)}>
        <TicketTrains ticket={ticket.sections.length > 0 ? ticket : owner} />
        <Payment purchase={{ ...purchase, tickets: [paid] }} />
      </div>
      <TicketActions ticket={ticket} purchase={purchase} />
    </div>
  );
}

/** The ticket that it is valid with. What has no place of its own is where its owner is. */
function ownerOf(ticket: Ticket, purchase: TicketGroup): Ticket {
  // If no ticket has the parent's number, the first of the list is taken, and with an empty list
  // the ticket is its own owner. So the caller gets a ticket in every case and needs no check.
  const tickets = mainTicketsOrReservations(purchase);
  return tickets.find(({ ticketNo }) => ticketNo === ticket.parentTicketNo) ?? tickets[0] ?? ticket;
}
