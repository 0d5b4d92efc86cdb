/*
 * Shows the screen after a payment for several sales, and the progress of the tasks still open
 * afterwards. Loading the module opens the database, fetches the place types and stores the
 * tickets of the sales; the gallery waits for all of that before it renders. `orderOf` derives a
 * matching payment order from a sale, so tickets, amounts and numbers agree between the two.
 */
import { use } from 'react';
import { ApiError } from '#core/gateway/api-error';
import { noInvoiceData } from '#records/invoice-data';
import type { OpenTask } from '#sale/payment/paid-tickets';
import type { PaymentOrder } from '#sale/payment/payment-state';
import { type RegisteredSale, ticketsOf } from '#sale/registration/registered-sale';
import { PurchaseProgress } from '#sale/success/purchase-progress';
import { PurchaseSuccessScreen } from '#sale/success/purchase-success-screen';
import { connectInBrowser } from '#store/connection/browser-connection';
import { openDatabase } from '#store/connection/database';
import { fetchTables } from '#store/fetch-tables';
import { placesTypes } from '#store/tables/reference-tables';
import { storeTicketGroup } from '#store/ticket-store';
import { byNight, monthly, thereAndBack } from './example-sales';
import { Section } from './section';

/**
 * The keys serve as section titles and React keys; the values are also the source of the tickets
 * stored below.
 */
const sales = {
  'There and back': thereAndBack,
  'Abroad on one ticket': byNight,
  'A season ticket': monthly,
};

// The gallery starts without the app, and nothing was bought.
const ready = openDatabase(() => connectInBrowser(() => undefined)).then(async () => {
  // Comes before the tickets are stored, and a failure here rejects `ready`, so none of them would
  // be.
  await fetchTables([placesTypes]);
  for (const ticket of Object.values(sales).flatMap(ticketsOf)) {
    // Each ticket is stored as a group of its own, and the next waits until it is done. The user
    // is 0, the same as in the orders.
    await storeTicketGroup({ userId: 0, tickets: [ticket] });
  }
});

/**
 * The items and the list of purchases come from the same tickets, so each transaction number is in
 * both, with the gross price as its amount. `differences` is spread last and replaces the
 * defaults, which have no invoice and nothing exchanged.
 */
function orderOf(sale: RegisteredSale, differences: Partial<PaymentOrder> = {}): PaymentOrder {
  const tickets = ticketsOf(sale);
  return {
    id: 'example',
    userId: 0,
    items: tickets.map(({ transactionNo, price }) => ({
      transactionNo,
      amount: price.gross,
      type: 'ticket',
    })),
    purchases: tickets.map(({ transactionNo }) => transactionNo),
    clientName: '',
    clientEmail: '',
    deviceId: '',
    language: 'pl',
    domestic: true,
    deadline: 0,
    invoice: undefined,
    exchanged: [],
    ...differences,
  };
}
const noConnection = new ApiError('noConnection', 'Example');
/**
 * One order serves all the stages below. It holds both an invoice and an exchanged ticket, so the
 * tasks for either have something to refer to.
 */
const exchange = orderOf(thereAndBack, {
  invoice: { ...noInvoiceData, kind: 'personal' },
  exchanged: [{ transactionNo: 1, ticketSeries: 'WN', ticketNo: 1 }],
});
/**
 * A task without `failure` is still open; the last stage repeats two of the tasks with one, so
 * that both faces of the progress can be seen.
 */
const stages: Record<string, readonly OpenTask[]> = {
  'While the tickets are on their way': [{ task: 'download' }],
  'An exchange, with an invoice': [{ task: 'invoices' }, { task: 'exchange' }],
  'When something has failed': [
    { task: 'download', failure: noConnection },
    { task: 'exchange', failure: noConnection },
  ],
};

/** What a traveller sees once a journey is paid. */
export function SuccessGallery() {
  // Suspends until the tickets are stored, so a Suspense boundary is needed above; a failure is
  // thrown to the nearest error boundary. The promise has to live outside the component, as one
  // made while rendering would be new each time.
  use(ready);
  return (
    <>
      {Object.entries(sales).map(([title, sale]) => (
        <Section key={title} title={title}>
          <PurchaseSuccessScreen sale={sale} order={orderOf(sale)} answer={() => undefined} />
        </Section>
      ))}
      {Object.entries(stages).map(([title, tasks]) => (
        <Section key={title} title={title}>
          <PurchaseProgress order={exchange} tasks={tasks} bought={[]} />
        </Section>
      ))}
    </>
  );
}
