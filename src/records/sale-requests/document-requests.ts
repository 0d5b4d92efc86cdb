import type { CodeOf, documentChangeCodes } from '#records/sale-codes';

/** Looks for a ticket that was bought at a ticket office. */
export interface TransportDocumentRequest {
  readonly metoda: 'pobierzDokumentPrzewozowy';
  readonly typDokumentu: number;
  readonly seriaDokumentu?: string | undefined;
  readonly numerDokumentu?: string | undefined;
  readonly kodDokumentu?: string | undefined;
  /** The day. */
  readonly dataSprzedazy?: string | undefined;
}

/** Adds such a ticket to the traveller's account, or removes it. */
export interface ChangeTransportDocumentRequest {
  readonly metoda: 'zmienDokumentPrzewozowy';
  readonly operacja: CodeOf<typeof documentChangeCodes>;
  readonly typDokumentu: number;
  readonly seriaDokumentu: string;
  readonly numerDokumentu: string;
  /** The day and the time. */
  readonly dataSprzedazy: string | null;
  readonly obowiazujeOd: string | null;
  readonly obowiazujeDo: string | null;
  readonly numerOferty: number;
  readonly klasa: number;
  /** How many travel at the full fare. */
  readonly liczbaN: number;
  /** How many travel at a reduced fare. */
  readonly liczbaU: number;
  readonly kodZnizki: number;
  readonly stacjaOdjazdu: number;
  readonly stacjaPrzyjazdu: number;
  readonly odleglosc: number;
  readonly podrozny: string;
}
