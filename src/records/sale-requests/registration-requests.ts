import type {
  CodeOf,
  carerTicketCodes,
  compartmentGenderCodes,
  saleOperationCodes,
  seatTypeCodes,
  ticketTypeCodes,
} from '#records/sale-codes';

/** Registers a journey within the country: the places are kept until it is paid. */
export interface WygenerujBiletRequest {
  readonly metoda: 'wygenerujBilet';
  readonly biletTyp: CodeOf<typeof ticketTypeCodes>;
  readonly ofertaKod: number;
  readonly liczbaRowerow: number;
  readonly biletPodstawowySeria: string;
  readonly biletPodstawowyNr: number;
  readonly jezyk: string;
  readonly odcinki: readonly SaleSection[];
  readonly podrozni: readonly SalePassenger[];
  readonly rodzajOperacji: CodeOf<typeof saleOperationCodes>;
  /** The purchase that is exchanged. */
  readonly wymianaTransakcjaNr: number | null;
}

/** Registers a journey abroad. */
export interface WygenerujBiletUniwersalnyRequest {
  readonly metoda: 'wygenerujBiletUniwersalny';
  /** 1 for one way, 2 for there and back. */
  readonly biletTyp: 1 | 2;
  readonly odcinki: readonly UniversalSaleSection[];
  readonly podrozni: readonly UniversalSalePassenger[];
  readonly kodyOfert: readonly string[];
  readonly liczbaRowerow: number;
  readonly liczbaBagazy: number;
  readonly liczbaPsow: number;
  readonly powrot: false;
  readonly jezyk: string;
}

interface Section<Seat> {
  readonly wyjazdData: string;
  readonly stacjaOdKod: number;
  readonly stacjaDoKod: number;
  readonly pociagNr: number;
  readonly klasa: number;
  readonly miejsca: readonly Seat[];
}

export interface SaleSection extends Section<SaleSeat> {
  readonly kilometry: number;
}

export type UniversalSaleSection = Section<UniversalSaleSeat>;

export interface SaleSeat {
  readonly miejsceTypKod: number;
  readonly usytowanieKod: number;
  readonly wyborMiejscaRodzaj: CodeOf<typeof seatTypeCodes>;
  /** 0 where no place was chosen. */
  readonly wagonNr: number;
  readonly miejsceNr: number;
  readonly plecKod: CodeOf<typeof compartmentGenderCodes>;
}

export interface UniversalSaleSeat extends SaleSeat {
  readonly miejsceRodzaj: number;
}

export interface SalePassenger {
  readonly kodZakupowyZnizki: number;
  /** 0 for all but the discounts that name a railway company. */
  readonly spolkaKolejowaKod: number;
}

export interface UniversalSalePassenger extends SalePassenger {
  readonly imie: string;
  readonly nazwisko: string;
  readonly dataUrodzenia: string | null;
  readonly podrozZOpiekunem: boolean;
  readonly typBiletuOpiekuna: CodeOf<typeof carerTicketCodes>;
}

/** Adds dogs and luggage to a registered journey. */
export interface AdditionalTicketRequest {
  readonly metoda: 'wygenerujBiletDodatkowy';
  readonly liczbaPsow: number;
  readonly liczbaPsowPrzewodnikow: number;
  readonly liczbaBagazy: number;
  readonly transakcjaNr: number;
}

/** Adds the compensation of the journey's CO2. */
export interface AdditionalFeeRequest {
  readonly metoda: 'wygenerujOplateDodatkowa';
  readonly transakcjaNr: number;
  readonly kod: 1;
  readonly kwota: number;
}

/** Gives registered tickets up before they are paid. */
export interface CancelTicketRequest {
  readonly metoda: 'anulujBilet' | 'anulujRezerwacje';
  readonly transakcjaNr: number;
}
