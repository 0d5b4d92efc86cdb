import * as v from 'valibot';
import { request } from '#core/gateway/request';
import { postSale } from '#core/gateway/sale-api';
import { addDays, formatApiDate, now, startOfDay } from '#core/time/warsaw-time';
import { foundConnections } from '#records/connections/connection';
import type { WygenerujBiletRequest } from '#records/sale-requests/registration-requests';
import { registeredTicket } from '#records/tickets/read-ticket';
import type { RegisteredTicket } from '#records/tickets/ticket';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { listedPurchases } from './update/listed-purchases';
import { renewPurchase } from './update/renew-purchase';

const warsaw = 242;
const cracow = 40;

/** For tests and the gallery: buys a ticket for tomorrow's first train to Cracow, for whoever is signed in. */
export async function buyTicket(exchanged?: RegisteredTicket): Promise<RegisteredTicket> {
  const ticket = await postSale(await ticketRequest(exchanged), registeredTicket);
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

async function ticketRequest(exchanged?: RegisteredTicket): Promise<WygenerujBiletRequest> {
  const search = {
    metoda: 'wyszukajPolaczenia',
    dataWyjazdu: formatApiDate(startOfDay(addDays(now(), 1))),
    dataPrzyjazdu: '',
    stacjaWyjazdu: warsaw,
    stacjaPrzyjazdu: cracow,
    liczbaPolaczen: 0,
    polaczeniaNajszybsze: 0,
    polaczeniaBezposrednie: 1,
    czasNaPrzesiadkeMin: 0,
    czasNaPrzesiadkeMax: 600,
    liczbaPrzesiadekMax: 0,
    braille: 0,
  } as const;
  const [connection] = await postSale(search, foundConnections);
  const train = connection?.legs[0];
  if (!train) throw new Error('No train leaves tomorrow');
  const place = {
    miejsceTypKod: 0,
    usytowanieKod: 0,
    wyborMiejscaRodzaj: 0,
    wagonNr: 0,
    miejsceNr: 0,
    plecKod: 0,
  } as const;
  return {
    metoda: 'wygenerujBilet',
    biletTyp: 1,
    ofertaKod: 1,
    liczbaRowerow: 0,
    biletPodstawowySeria: '',
    biletPodstawowyNr: 0,
    jezyk: 'PL',
    odcinki: [
      {
        wyjazdData: formatApiDate(train.departure),
        stacjaOdKod: warsaw,
        stacjaDoKod: cracow,
        pociagNr: train.trainNumber,
        klasa: 2,
        miejsca: [place],
        kilometry: train.distanceKm,
      },
    ],
    podrozni: [{ kodZakupowyZnizki: 1010, spolkaKolejowaKod: 0 }],
    rodzajOperacji: exchanged ? 1 : 0,
    wymianaTransakcjaNr: exchanged?.transactionNo ?? null,
  };
}

/** For tests: brings the season tickets into the wallet that whoever is signed in has from the start. */
export async function downloadSeasonTickets(): Promise<readonly TicketGroup[]> {
  const purchases: TicketGroup[] = [];
  for await (const listed of listedPurchases({ kind: 'seasonTickets' }, { pages: 9 })) {
    const purchase = await renewPurchase(listed);
    if (purchase) purchases.push(purchase);
  }
  return purchases;
}
