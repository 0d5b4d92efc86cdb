/** A ticket as the sale service tells it, with all that it needs to be shown, printed and checked. Amounts are in grosze. */
export interface Ticket {
  /** One of `ticketKinds`. */
  readonly biletRodzaj: number;
  readonly ofertaKod: number;
  readonly ofertaNazwa: string;
  readonly poziomCenowy: string;
  /** Of this ticket alone, though others may have been bought with it. */
  readonly transakcjaNr: number;
  readonly biletSeria: string;
  readonly biletNr: number;
  /** One of `ticketSources`. */
  readonly biletZrodloKod: number;
  /** The ticket with which this one is valid: a season ticket, or that of a guide dog's owner. */
  readonly biletPodstawowySeria: string;
  readonly biletPodstawowyNr: number;
  readonly sprzedazData: string;
  /** What is paid for all of it: the way, the berths, and whatever is counted below. */
  readonly cena: number;
  readonly ptuProcent: number;
  readonly ptuKwota: number;
  /** The way alone. */
  readonly cenaBilet: number;
  readonly ptuBiletProcent: number;
  readonly ptuBiletKwota: number;
  /** The berths. */
  readonly cenaRezerwacja: number;
  readonly ptuRezerwacjaProcent: number;
  readonly ptuRezerwacjaKwota: number;
  /** In euro cents; 0 at home. */
  readonly cenaEuro: number;
  /** Before discounts. */
  readonly cenaBazowa: number;
  readonly liczbaPsow: number;
  readonly cenaPsy: number;
  readonly liczbaBagazy: number;
  readonly cenaBagaze: number;
  readonly liczbaRowerow: number;
  readonly cenaRowery: number;
  readonly ptuRoweryProcent: number;
  readonly ptuRoweryKwota: number;
  /** Who travels, as told at the payment; empty until then. */
  readonly podroznyNazwa: string;
  /** How it was paid, and the number of the payment; 0 until then. */
  readonly platnoscSposobKod: number;
  readonly platnoscNr: number;
  /** When it was returned, and what the traveller got for it. */
  readonly zwrotData: string;
  readonly zwrotKwota: number;
  /** What was kept, or which ticket it was exchanged for. */
  readonly zwrotOpis: string;
  /** 0 once the traveller has been changed on a ticket that allows it a single time. */
  readonly zmianaPasazeraMozliwa: 0 | 1;
  readonly podrozni: readonly TicketTraveller[];
  /** The trains. A season ticket has its route instead, without stations where it holds everywhere. */
  readonly odcinki: readonly TicketSection[];
  readonly waznoscBiletuOd: string;
  readonly waznoscBiletuDo: string;
  /** For the traveller, in the language that the ticket was bought in. */
  readonly komunikaty: readonly string[];
}

export interface TicketTraveller {
  readonly kodZakupowyZnizki: number;
  readonly spolkaKolejowaKod: number;
  readonly imie?: string;
  readonly nazwisko?: string;
  readonly dataUrodzenia?: string | null;
  /** 1 for a child on the place of somebody else. */
  readonly wspolneMiejsce?: number;
}

/** One train, or the route of a season ticket, which has neither times nor a train. Times are written as "2026-03-04 10:15:00". */
export interface TicketSection {
  readonly wyjazdData: string;
  readonly przyjazdData: string;
  readonly stacjaOdKod: number;
  readonly stacjaDoKod: number;
  readonly pociagStacjaKoncowaKod: number;
  readonly pociagNr: number;
  readonly pociagNazwa: string;
  readonly pociagKategoriaNazwa: string;
  readonly klasa: number;
  readonly kilometry: number;
  /** Empty where the train had none to give. */
  readonly miejsca: readonly TicketPlace[];
}

/** The names are in the language that the ticket was bought in. */
export interface TicketPlace {
  readonly wagonNr: number;
  readonly miejsceNr: number;
  readonly usytuowanieKod: number;
  readonly usytuowanieNazwa: string;
  readonly plecKod: number;
  readonly miejsceTypKod: number;
  readonly miejsceTypNazwa: string;
}

/** What a ticket is. The reservations are places for a season ticket, and for the operator's card. */
export const ticketKinds = {
  atHome: 1,
  dog: 21,
  guideDog: 22,
  abroad: 24,
  reservation: 30,
  cardReservation: 32,
  season: 1001,
} as const;

export function isSeasonTicket({ biletRodzaj }: Ticket): boolean {
  return biletRodzaj === ticketKinds.season;
}

/** Whether it is only a place for the holder of a season ticket. */
export function isReservation({ biletRodzaj }: Ticket): boolean {
  return biletRodzaj === ticketKinds.reservation || biletRodzaj === ticketKinds.cardReservation;
}

/** Whether it is for a dog, which travels with somebody else's ticket. */
export function isForAnimal({ biletRodzaj }: Ticket): boolean {
  return biletRodzaj === ticketKinds.dog || biletRodzaj === ticketKinds.guideDog;
}

/** Where a ticket was sold. */
export const ticketSources = { app: 0, webShop: 1, ticketOffice: 2 } as const;

/** Tickets of a ticket office lie on a card or on paper. */
export function hasCode({ biletZrodloKod }: Ticket): boolean {
  return biletZrodloKod !== ticketSources.ticketOffice;
}

/** What counts where a ticket says nothing else. */
export const emptyTicket: Ticket = {
  biletRodzaj: 0,
  ofertaKod: 0,
  ofertaNazwa: '',
  poziomCenowy: '',
  transakcjaNr: 0,
  biletSeria: '',
  biletNr: 0,
  biletZrodloKod: ticketSources.app,
  biletPodstawowySeria: '',
  biletPodstawowyNr: 0,
  sprzedazData: '',
  cena: 0,
  ptuProcent: 0,
  ptuKwota: 0,
  cenaBilet: 0,
  ptuBiletProcent: 0,
  ptuBiletKwota: 0,
  cenaRezerwacja: 0,
  ptuRezerwacjaProcent: 0,
  ptuRezerwacjaKwota: 0,
  cenaEuro: 0,
  cenaBazowa: 0,
  liczbaPsow: 0,
  cenaPsy: 0,
  liczbaBagazy: 0,
  cenaBagaze: 0,
  liczbaRowerow: 0,
  cenaRowery: 0,
  ptuRoweryProcent: 0,
  ptuRoweryKwota: 0,
  podroznyNazwa: '',
  platnoscSposobKod: 0,
  platnoscNr: 0,
  zwrotData: '',
  zwrotKwota: 0,
  zwrotOpis: '',
  zmianaPasazeraMozliwa: 1,
  podrozni: [],
  odcinki: [],
  waznoscBiletuOd: '',
  waznoscBiletuDo: '',
  komunikaty: [],
};
