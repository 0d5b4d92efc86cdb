/** Asks for a purchase by its transaction number or, with null there, by the series and number of a ticket. */
export interface GetTicketRequest {
  readonly metoda: 'pobierzBilet';
  readonly transakcjaNr: number | null;
  readonly biletSeria: string | null;
  readonly biletNr: number | null;
}

export interface TicketPdfRequest {
  readonly metoda: 'pobierzBiletPDF';
  readonly biletSeria: string;
  readonly biletNr: number;
  readonly biletJezyk: string;
}

/** Asks for one page of the list of a traveller's tickets. */
export interface TicketIdentifiersRequest {
  readonly metoda: 'pobierzIdentyfikatoryBiletow';
  readonly biletTyp: number;
  readonly historia: boolean;
  readonly wynikowNaStronie: 10;
  readonly listaTyp: 5;
  readonly sortowanie: number;
  /** The first page is 1. */
  readonly numerStrony: number;
  /** The ticket whose additional tickets are wanted. */
  readonly biletPodstawowySeria: string | null;
  readonly biletPodstawowyNr: number | null;
}

/** What stays as it is, is null. */
export interface ChangeTravellerRequest {
  readonly metoda: 'zmienDanePodroznego';
  readonly transakcjaNr: number;
  readonly podroznyNazwa: string | null;
  readonly znizkaKod: number | null;
}

export interface ReturnTicketRequest {
  readonly metoda: 'zwrocBilet' | 'zwrocBiletOkresowy';
  readonly transakcjaNr: number;
  /** Only for a ticket without a transaction number. */
  readonly biletSeria: string | null;
  readonly biletNr: string | null;
  /** The purchase for which the ticket is exchanged. */
  readonly wymianaTransakcjaNr: number | null;
}

/** Asks for the fees that the traveller paid within a time. */
export interface AdditionalFeesRequest {
  readonly metoda: 'pobierzDaneOplatDodatkowych';
  readonly dataOd: string;
  readonly dataDo: string;
}

export interface CarbonFootprintRequest {
  readonly metoda: 'pobierzSladWeglowy';
}
