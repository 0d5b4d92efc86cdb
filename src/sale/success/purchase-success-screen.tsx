import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Page } from '#design/frame/page';
import { WeatherAtEnds } from '#extras/weather/weather';
import type { Ticket } from '#records/tickets/ticket';
import {
  isSamePurchase,
  mainTicketsOrReservations,
  type PurchaseNumbers,
  type TicketGroup,
} from '#records/tickets/ticket-group';
import { arePaidBack } from '#sale/payment/exchanged-tickets';
import { useOpenTasks } from '#sale/payment/paid-tickets';
import type { PaymentOrder } from '#sale/payment/payment-state';
import type { RegisteredSale } from '#sale/registration/registered-sale';
import { returnState } from '#tickets/purchase-facts';
import { useStoredPurchase } from '#tickets/stored-purchases';
import { textAbout } from '#tickets/texts/text-about';
import { waysOf } from '#tickets/ticket-ways';
import { ExchangeRefusal } from '#wallet/ticket/exchange-refusal';
import { BoughtTicket } from './bought-ticket';
import { type BoughtTickets, useBoughtTickets } from './bought-tickets';
import { CorrectedInvoice } from './corrected-invoice';
import { PurchaseProgress } from './purchase-progress';
import styles from './purchase-success-screen.module.css';
import { TicketActions } from './ticket-actions';

interface Props {
  sale: RegisteredSale;
  order: PaymentOrder;
  answer: Answer<never>;
}

/** Tells that the tickets are paid, and brings them onto the device. */
export function PurchaseSuccessScreen({ sale, order, answer }: Props) {
  const tasks = useOpenTasks(order.id);
  const isDone = (name: string) => tasks.every(({ task }) => task !== name);
  const hasFailed = tasks.some(({ task, failure }) => task === 'download' && failure !== undefined);
  const bought = useBoughtTickets(order, isDone('download'));
  const { data: old } = useStoredPurchase(order.exchangedPurchase ?? noPurchase);
  const { isExchange } = sale.journey.outbound;
  const isExchanged = isExchange && isDone('exchange') && (!old || arePaidBack(order, old));
  const titleOfTicket = textAbout(sale.exchanged, isExchanged ? 'yourTicketWasExchanged' : 'yourNewTicket');
  const isNewJourney = !isExchange && sale.travels[0].travel.kind !== 'season';
  const title = isNewJourney ? 'thankYouForTicketsPayment' : titleOfTicket;
  return (
    <Page title={t(refundTitle(bought) ?? title)} onClose={() => answer()}>
      <PurchaseProgress order={order} tasks={tasks} bought={bought} old={exchangedOf(order, old)} />
      {old && <ExchangeRefusal purchase={old} />}
      <div className={styles.tickets}>
        {sale.travels.map((registered, place) => {
          if (!registered) return null;
          const { travel, ticket } = registered;
          const way = sale.travels[1] && (place === 0 ? 'there' : 'back');
          const purchase = bought.find(({ transactionNo }) => transactionNo === ticket.transactionNo);
          return (
            <BoughtTicket key={ticket.transactionNo} ticket={ticket} way={way}>
              {!hasFailed && <TicketActions travel={travel} way={way} bought={purchase} />}
            </BoughtTicket>
          );
        })}
      </div>
      {isExchanged && <CorrectedInvoice exchanged={sale.exchanged} />}
      {bought.length > 0 && <WeatherOnWayThere ticket={sale.travels[0].ticket} />}
    </Page>
  );
}

/** Nobody is wished a good journey once nothing is left of it. */
function refundTitle(bought: readonly BoughtTickets[]) {
  const tickets = bought.flatMap((purchase) => purchase.tickets);
  const state = tickets.length > 0 ? returnState({ tickets }) : undefined;
  if (!state || state === 'ticketReturnStarted') return state;
  const title = bought.length === 1 ? 'ticketReturned' : 'ticketsReturned';
  return textAbout(mainTicketsOrReservations({ tickets }), title);
}

function WeatherOnWayThere({ ticket }: { ticket: Ticket }) {
  const [way] = ticket.variant === 'season' ? [] : waysOf(ticket);
  const [first, last] = [way?.[0], way?.at(-1)];
  if (!first?.dateStart || !last?.dateEnd) return null;
  return (
    <WeatherAtEnds
      from={{ station: first.stationFromCode, time: first.dateStart }}
      to={{ station: last.stationToCode, time: last.dateEnd }}
    />
  );
}

const noPurchase: PurchaseNumbers = { transactionNo: 0, ticketSeries: '', ticketNo: 0 };

/** The tickets that an order takes the place of. Others of their purchase may have been given back before. */
function exchangedOf({ exchanged }: PaymentOrder, purchase: TicketGroup | null | undefined) {
  const tickets = purchase?.tickets ?? [];
  return tickets.filter((ticket) => exchanged.some((old) => isSamePurchase(old, ticket)));
}
