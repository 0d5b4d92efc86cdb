import * as v from 'valibot';
import { request } from '#core/gateway/request';
import { postSale } from '#core/gateway/sale-api';
import { formatApiDate, now } from '#core/time/warsaw-time';
import { registeredTicket } from '#records/tickets/read-ticket';
import type { RegisteredTicket } from '#records/tickets/ticket';
import { toCracow } from '../../gateway/sale/example-sale.ts';

/** For tests: buys a ticket from the stand-in gateway, for whoever is signed in. */
export async function buyTicket(exchanged?: RegisteredTicket): Promise<RegisteredTicket> {
  const exchange =
    exchanged && ({ rodzajOperacji: 1, wymianaTransakcjaNr: exchanged.transactionNo } as const);
  const ticket = await postSale({ ...toCracow(), ...exchange }, registeredTicket);
  const payment = { p24_methodRefId: '', p24_sdkVersion: '', p24_method: 0, p24_t6_code_blik: '' };
  const { paymentToken, paymentId } = await request(
    {
      service: 'payments',
      path: '/payment/register/VANTU',
      token: 'AccessToken',
      body: {
        client_email: 'anna.nowak@example.com',
        client_name: 'Anna Nowak',
        device_uuid: 'test',
        language: 'pl',
        domestic: true,
        timeForPayment: formatApiDate(now()).replace(' ', 'T'),
        number_of_device: 900,
        paymentOperator: 'P24',
        paymentRegisterRequests: ticket.transactions.map(({ transactionNo, price }) => ({
          item_amount: price.gross,
          item_id: String(transactionNo),
          item_type: 0,
          paymentRegisterP24Request: payment,
        })),
      },
    },
    v.object({ paymentToken: v.string(), paymentId: v.number() }),
  );
  const answer = new URLSearchParams({ answer: 'pay' });
  await fetch(`/gateway/p24/pay/${paymentToken}`, { method: 'POST', body: answer });
  const confirmation = {
    metoda: 'oplacBilet',
    transakcjeNr: ticket.transactions.map(({ transactionNo }) => transactionNo),
    podroznyNazwa: 'Anna Nowak',
    platnoscData: formatApiDate(now()),
    platnoscSposobKod: 8,
    platnoscNr: paymentId,
  } as const;
  await postSale(confirmation, v.object({}));
  return ticket;
}
