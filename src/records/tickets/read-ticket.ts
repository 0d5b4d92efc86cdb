import * as v from 'valibot';
import { isEmailAddress } from '#records/email-address';
import { type Money, money, moneyAtRate } from '#records/money';
import { additionalFee } from '#records/offers/additional-fee';
import { fromLanguageMap, polishOnly } from '#records/services/localized-names';
import { descriptions, listOf, optionalDate, wholeNumber } from '#records/services/read-values';
import { text, whole } from '#records/services/reference-values';
import { invoicesOf } from './invoice-document';
import type { RegisteredTicket, Ticket, TicketTransaction } from './ticket';
import { ticketSection } from './ticket-section';
import { ticketTraveler, travelerAbroad } from './ticket-traveler';
import { classifyTicket, isInternational } from './ticket-variant';

/** A flag is 1 or 0; what its absence means differs. */
const flag = v.optional(v.unknown());

function isSet(flag: unknown, absent = false): boolean {
  return flag == null ? absent : flag === 1;
}

const textInLanguages = descriptions('tresc');

/** What is paid by a number of its own. */
export const ticketTransaction = v.pipe(
  v.object({ transakcjaNr: whole, cena: whole, nazwaOferty: text }),
  v.transform(
    (answer): TicketTransaction => ({
      transactionNo: answer.transakcjaNr,
      price: money({ gross: answer.cena }),
      offerName: answer.nazwaOferty,
    }),
  ),
);

const answer = v.object({
  biletRodzaj: v.nullish(wholeNumber),
  ofertaKod: whole,
  ofertaNazwa: text,
  transakcjaNr: whole,
  transakcjeNr: v.nullish(v.array(ticketTransaction)),
  biletSeria: text,
  biletNr: whole,
  biletPodstawowySeria: text,
  biletPodstawowyNr: whole,
  biletZrodloKod: whole,
  sprzedazData: optionalDate,
  poziomCenowy: text,
  cena: whole,
  ptuProcent: whole,
  ptuKwota: whole,
  cenaBilet: v.nullish(wholeNumber),
  ptuBiletProcent: whole,
  ptuBiletKwota: whole,
  cenaRezerwacja: whole,
  ptuRezerwacjaProcent: whole,
  ptuRezerwacjaKwota: whole,
  cenaEuro: whole,
  cenaBazowa: whole,
  liczbaPsow: whole,
  cenaPsy: whole,
  liczbaBagazy: whole,
  cenaBagaze: whole,
  liczbaRowerow: whole,
  cenaRowery: whole,
  ptuRoweryProcent: whole,
  ptuRoweryKwota: whole,
  podroznyNazwa: text,
  podrozni: listOf(ticketTraveler),
  odcinki: listOf(ticketSection),
  kod2D: text,
  kodKontrolny: text,
  waznoscBiletuOd: optionalDate,
  waznoscBiletuDo: optionalDate,
  stacjaKoncowa: text,
  komunikaty: listOf(v.string()),
  informacjeDodatkowe: v.fallback(
    v.union([textInLanguages, v.pipe(v.unknown(), v.transform(fromLanguageMap))]),
    [],
  ),
  sladWeglowy: v.fallback(v.union([v.string(), textInLanguages]), []),
  oplataDodatkowa: listOf(additionalFee),
  czasNaOplacenie: optionalDate,
  platnoscSposobKod: whole,
  platnoscNr: whole,
  identyfikatorZamowienia: text,
  kodKorelacji: text,
  fakturaSeria: text,
  fakturaNr: text,
  fakturaKorektaSeria: text,
  fakturaKorektaNr: text,
  notaKorygujacaSeria: text,
  notaKorygujacaNr: text,
  zwrotData: optionalDate,
  zwrotKwota: whole,
  zwrotOpis: text,
  zwrotRozpoczety: flag,
  zwrotSrodkowData: optionalDate,
  czyMozliwyZwrot: flag,
  czyMozliwaWymiana: flag,
  zmianaPasazeraMozliwa: flag,
  czyBylaKontrola: flag,
});

const classifiedAnswer = v.pipe(
  answer,
  v.rawTransform(({ dataset: { value }, addIssue, NEVER }) => {
    try {
      const { type, variant } = classifyTicket({
        type: value.biletRodzaj ?? undefined,
        offerCode: value.ofertaKod,
        transactionNo: value.transakcjaNr,
        ticketNo: value.biletNr,
      });
      return { ...value, type, variant };
    } catch (error) {
      const { message } = error as Error;
      addIssue({ message, expected: message });
      return NEVER;
    }
  }),
);

type Answer = v.InferOutput<typeof classifiedAnswer>;

/** One entry of the list `bilety`. */
export const registeredTicket = v.pipe(
  classifiedAnswer,
  v.transform(
    (answer): RegisteredTicket => ({
      ...ticketOf(answer),
      transactions: answer.transakcjeNr ?? [
        { transactionNo: answer.transakcjaNr, price: money({ gross: answer.cena }), offerName: '' },
      ],
      paymentDeadline: answer.czasNaOplacenie,
      basePrice: moneyAtRate(answer.cenaBazowa, answer.ptuProcent),
      bikePrice: money({
        gross: answer.cenaRowery,
        vat: answer.ptuRoweryKwota,
        vatRate: answer.ptuRoweryProcent,
      }),
      additionalPrice: money({ gross: answer.cenaRowery + answer.cenaBagaze + answer.cenaPsy }),
      includedTickets: [
        ...includedTickets(21, answer.liczbaPsow, answer.cenaPsy),
        ...includedTickets(23, answer.liczbaBagazy, answer.cenaBagaze),
        ...includedTickets(20, answer.liczbaRowerow, answer.cenaRowery),
      ],
    }),
  ),
);

/** What is counted on a ticket, as tickets without a number. Their shares of the price, in whole grosze, add up to it. */
function includedTickets(type: number, count: number, price: number): Ticket[] {
  const priceOfFirst = (tickets: number) => Math.round((price * tickets) / count);
  return Array.from({ length: count }, (_, place) => {
    const share = { biletRodzaj: type, cenaBilet: priceOfFirst(place + 1) - priceOfFirst(place) };
    return ticketOf(v.parse(classifiedAnswer, share));
  });
}

function ticketOf(answer: Answer): Ticket {
  const price = priceOf(answer);
  const reservationPrice = reservationPriceOf(answer);
  return {
    variant: answer.variant,
    type: answer.type,
    transactionNo: answer.transakcjaNr,
    ticketSeries: answer.biletSeria,
    ticketNo: answer.biletNr,
    parentTicketSeries: answer.biletPodstawowySeria,
    parentTicketNo: answer.biletPodstawowyNr,
    ticketSourceCode: answer.biletZrodloKod,
    saleDate: answer.sprzedazData,
    offerCode: answer.ofertaKod,
    offerName: answer.ofertaNazwa,
    priceLevelName: answer.poziomCenowy,
    price,
    euroPrice: money({ gross: answer.cenaEuro, currency: '€' }),
    reservationPrice,
    travelerName: isEmailAddress(answer.podroznyNazwa) ? '' : answer.podroznyNazwa,
    sections: answer.odcinki,
    travelers: isInternational(answer) ? answer.podrozni.map(travelerAbroad) : answer.podrozni,
    qrCode64: answer.kod2D,
    checksum: answer.kodKontrolny,
    validFrom: answer.waznoscBiletuOd,
    validTo: answer.waznoscBiletuDo,
    endStation: answer.stacjaKoncowa,
    messages: answer.komunikaty,
    informations: answer.informacjeDodatkowe,
    ...carbonFootprintOf(answer),
    additionalPayments: answer.oplataDodatkowa,
    paymentType: answer.platnoscSposobKod,
    paymentNumber: answer.platnoscNr,
    orderId: answer.identyfikatorZamowienia,
    correlationId: answer.kodKorelacji,
    // The price of all has the bicycles and the luggage in it, as an invoice has.
    invoices: invoicesOf(answer, answer.cena || price.gross + reservationPrice.gross),
    returnedDate: answer.zwrotData,
    refund: moneyAtRate(answer.zwrotKwota, answer.ptuProcent),
    refundReason: answer.zwrotOpis,
    refundDate: answer.zwrotSrodkowData,
    refundStarted: isSet(answer.zwrotRozpoczety),
    refundPossible: isSet(answer.czyMozliwyZwrot),
    wasControlled: isSet(answer.czyBylaKontrola),
    ...allowedActions(answer),
  };
}

function priceOf(answer: Answer): Money {
  return answer.cenaBilet == null
    ? money({ gross: answer.cena, vat: answer.ptuKwota, vatRate: answer.ptuProcent })
    : money({ gross: answer.cenaBilet, vat: answer.ptuBiletKwota, vatRate: answer.ptuBiletProcent });
}

/** Without a price of the ticket alone, the price of all includes the places. */
function reservationPriceOf(answer: Answer): Money {
  if (answer.cenaBilet == null) return money();
  const { cenaRezerwacja: gross, ptuRezerwacjaKwota: vat, ptuRezerwacjaProcent: vatRate } = answer;
  return money({ gross, vat, vatRate });
}

/** The service tells it in several languages, or as a note in Polish. */
function carbonFootprintOf({ sladWeglowy: told }: Answer) {
  return typeof told === 'string'
    ? { carbonFootprint: [], carbonFootprintNote: polishOnly(told) }
    : { carbonFootprint: told, carbonFootprintNote: told };
}

/** Tickets abroad of this offer are neither returned nor exchanged, whatever else the service says. */
const finalOffer = 4;

function allowedActions(
  answer: Answer,
): Pick<Ticket, 'canReturn' | 'canExchange' | 'canChangePassengerName'> {
  const canExchange = isSet(answer.czyMozliwaWymiana);
  switch (answer.variant) {
    case 'international':
      return answer.ofertaKod === finalOffer
        ? { canReturn: false, canExchange: false }
        : { canReturn: isSet(answer.czyMozliwyZwrot, true), canExchange };
    case 'internationalReservation':
      return { canReturn: isSet(answer.czyMozliwyZwrot), canExchange };
    case 'season':
      return { canChangePassengerName: isSet(answer.zmianaPasazeraMozliwa, true) };
    default:
      return {};
  }
}
