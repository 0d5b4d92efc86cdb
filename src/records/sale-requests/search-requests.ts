import type {
  CodeOf,
  carerCodes,
  carerTicketCodes,
  childCarerCodes,
  childSharedPlaceCodes,
  ticketTypeCodes,
} from '#records/sale-codes';

/** The lists are left out where they would be empty. */
export interface ConnectionSearchRequest {
  readonly metoda: 'wyszukajPolaczenia';
  readonly dataWyjazdu: string;
  readonly dataPrzyjazdu: '';
  readonly stacjaWyjazdu: number;
  readonly stacjaPrzyjazdu: number;
  /** How many connections are wanted; 0 for all of the day. */
  readonly liczbaPolaczen: number;
  readonly polaczeniaNajszybsze: 0;
  readonly polaczeniaBezposrednie: 0 | 1;
  /** In minutes, from 0 to 600 where the traveller sets no limit. */
  readonly czasNaPrzesiadkeMin: number;
  readonly czasNaPrzesiadkeMax: number;
  readonly liczbaPrzesiadekMax: number;
  readonly braille: 0 | 1;
  readonly stacjePrzez?: readonly ViaStation[] | undefined;
  readonly rodzajeMiejsc?: readonly string[] | undefined;
  readonly typyMiejsc?: readonly string[] | undefined;
  readonly kodyPrzewoznikow?: readonly number[] | undefined;
  readonly kategoriePociagow?: readonly string[] | undefined;
}

interface ViaStation {
  readonly stacjaPrzez: number;
  /** The stay in minutes. */
  readonly czasNaPrzesiadke: number;
}

export interface PriceCheckRequest {
  readonly metoda: 'sprawdzCene';
  readonly jezyk: string;
  readonly odcinki: readonly PriceCheckSection[];
  readonly podrozni: readonly PriceCheckPassenger[];
  readonly ofertaKod: number;
  readonly biletTyp: CodeOf<typeof ticketTypeCodes>;
  /** Whether this is the way back of a journey abroad. */
  readonly powrot: boolean;
  readonly opcjonalnie: boolean;
}

export interface PriceCheckSection {
  readonly wyjazdData: string;
  readonly stacjaOdKod: number | null;
  readonly stacjaDoKod: number | null;
  /** Left out where the train has no number. */
  readonly pociagNr?: number | undefined;
  readonly kilometry: number;
}

export interface PriceCheckPassenger {
  readonly kodZakupowyZnizki: number;
  readonly biletPodstawowySeria?: string | undefined;
  readonly biletPodstawowyNr?: string | undefined;
  readonly imie?: string | undefined;
  readonly nazwisko?: string | undefined;
  readonly dataUrodzenia?: string | undefined;
  readonly podrozZOpiekunem: CodeOf<typeof childCarerCodes>;
  readonly typOpiekuna: CodeOf<typeof carerCodes>;
  readonly typBiletuOpiekuna?: CodeOf<typeof carerTicketCodes> | undefined;
  readonly biletSeriaOpiekun?: string | undefined;
  readonly biletNrOpiekun?: string | undefined;
  readonly wspolneMiejsce: CodeOf<typeof childSharedPlaceCodes>;
}

/** Asks whether the discounts of a party go together. */
export interface DiscountCheckRequest {
  readonly metoda: 'sprawdzZnizki';
  readonly jezyk: string;
  readonly podrozni: readonly PriceCheckPassenger[];
  readonly ofertaKod: number;
}
