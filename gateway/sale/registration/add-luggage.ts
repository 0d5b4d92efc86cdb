import type { Account } from '../../accounts/account.ts';
import type { Language } from '../../language.ts';
import type { Books, Transaction } from '../books.ts';
import { offerNames } from '../offer-names.ts';
import { refusedSale } from '../refusals.ts';
import { emptyTicket, isReservation, ticketKinds } from '../ticket.ts';
import { transactionAnswer } from '../ticket-answer.ts';
import { luggagePrice, vatIn, vatRate } from './luggage-prices.ts';

interface LuggageQuestion {
  liczbaPsow: number;
  liczbaPsowPrzewodnikow: number;
  liczbaBagazy: number;
  transakcjaNr: number;
}

const offers = { dog: 10, guideDog: 9998 };

/** Each dog gets a ticket, a guide dog free of charge. Luggage is counted on the ticket that it is added to. */
export function addLuggage(
  books: Books,
  { liczbaPsow, liczbaPsowPrzewodnikow, liczbaBagazy, transakcjaNr }: LuggageQuestion,
  language: Language,
  { id: owner }: Account,
) {
  const sold = books.ownTicket(owner, transakcjaNr);
  if (!sold) return refusedSale('unknownTicket');
  const { transaction, ticket } = sold;
  if (transaction.state !== 'reserved') return refusedSale(transaction.state);

  const isWanted = liczbaPsow + liczbaPsowPrzewodnikow + liczbaBagazy > 0;
  if (isReservation(ticket) && isWanted) return refusedSale('oneSeatOnly');

  const addDog = (kind: keyof typeof offers, price: number): Transaction => {
    const vat = vatIn(price, vatRate);
    return books.addTicketTo(transaction, {
      ...emptyTicket,
      biletRodzaj: ticketKinds[kind],
      ofertaKod: offers[kind],
      ofertaNazwa: offerNames[kind][language],
      transakcjaNr: books.nextNumber(),
      biletSeria: ticket.biletSeria,
      biletNr: books.nextNumber(),
      biletPodstawowySeria: ticket.biletSeria,
      biletPodstawowyNr: ticket.biletNr,
      sprzedazData: ticket.sprzedazData,
      cena: price,
      ptuProcent: vatRate,
      ptuKwota: vat,
      cenaBilet: price,
      ptuBiletProcent: vatRate,
      ptuBiletKwota: vat,
      // It is where its owner is.
      odcinki: ticket.odcinki,
      waznoscBiletuOd: ticket.waznoscBiletuOd,
      waznoscBiletuDo: ticket.waznoscBiletuDo,
    });
  };

  const added = Array.from({ length: liczbaPsow }, () => addDog('dog', luggagePrice('dog', 1)));
  const dogs = luggagePrice('dog', liczbaPsow);
  const dogVat = liczbaPsow * vatIn(luggagePrice('dog', 1), vatRate);
  for (let guideDog = 0; guideDog < liczbaPsowPrzewodnikow; guideDog++) addDog('guideDog', 0);

  const baggage = luggagePrice('baggage', liczbaBagazy);
  const baggageVat = vatIn(baggage, vatRate);
  if (baggage > 0) {
    added.push(
      books.addTo(transaction, { isFee: false, name: offerNames.baggage[language], price: baggage }),
    );
    books.changeTicket(transakcjaNr, {
      cena: ticket.cena + baggage,
      ptuKwota: ticket.ptuKwota + baggageVat,
      liczbaBagazy: ticket.liczbaBagazy + liczbaBagazy,
      cenaBagaze: ticket.cenaBagaze + baggage,
    });
  }
  return {
    bledy: [],
    piesCena: dogs,
    piesPtuKwota: dogVat,
    piesPtuProcent: vatRate,
    piesPrzewodnikCena: 0,
    piesPrzewodnikPtuKwota: 0,
    piesPrzewodnikPtuProcent: vatRate,
    bagazCena: baggage,
    bagazPtuKwota: baggageVat,
    bagazPtuProcent: vatRate,
    transakcjeNr: added.map(transactionAnswer),
  };
}
