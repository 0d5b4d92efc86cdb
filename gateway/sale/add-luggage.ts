import type { Account } from '../accounts/account.ts';
import type { Language } from '../language.ts';
import type { Books } from './books.ts';
import { luggagePrice, vatIn, vatRate } from './luggage-prices.ts';
import { offerNames } from './offer-names.ts';
import { refusedSale } from './refusals.ts';
import { emptyTicket, type Ticket, ticketKinds } from './ticket.ts';
import { transactionAnswer } from './ticket-answer.ts';

interface LuggageQuestion {
  liczbaPsow: number;
  liczbaPsowPrzewodnikow: number;
  liczbaBagazy: number;
  transakcjaNr: number;
}

const guideDogOffer = 9998;

/** Dogs and luggage are counted on the ticket, and each kind has a price of its own. A guide dog gets a ticket, free of charge. */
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

  const dogs = luggagePrice('dog', liczbaPsow);
  const baggage = luggagePrice('baggage', liczbaBagazy);
  const [dogVat, baggageVat] = [vatIn(dogs, vatRate), vatIn(baggage, vatRate)];
  const added = [
    { isFee: false, name: offerNames.dogs[language], price: dogs },
    { isFee: false, name: offerNames.baggage[language], price: baggage },
  ]
    .filter(({ price }) => price > 0)
    .map((part) => books.addTo(transaction, part));
  const guideDogs = Array.from(
    { length: liczbaPsowPrzewodnikow },
    (): Ticket => ({
      ...emptyTicket,
      biletRodzaj: ticketKinds.guideDog,
      ofertaKod: guideDogOffer,
      ofertaNazwa: offerNames.guideDog[language],
      transakcjaNr,
      biletSeria: ticket.biletSeria,
      biletNr: books.nextNumber(),
      biletPodstawowySeria: ticket.biletSeria,
      biletPodstawowyNr: ticket.biletNr,
      sprzedazData: ticket.sprzedazData,
      waznoscBiletuOd: ticket.waznoscBiletuOd,
      waznoscBiletuDo: ticket.waznoscBiletuDo,
    }),
  );
  books.addGuideDogs(transakcjaNr, guideDogs);
  books.changeTicket(transakcjaNr, {
    cena: ticket.cena + dogs + baggage,
    ptuKwota: ticket.ptuKwota + dogVat + baggageVat,
    liczbaPsow: ticket.liczbaPsow + liczbaPsow,
    cenaPsy: ticket.cenaPsy + dogs,
    liczbaBagazy: ticket.liczbaBagazy + liczbaBagazy,
    cenaBagaze: ticket.cenaBagaze + baggage,
  });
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
