/** Asks for a table of the operator's reference data, if it has changed. */
export interface ReferenceDataRequest {
  readonly metoda:
    | 'pobierzAtrybutyHandlowe'
    | 'pobierzOferty'
    | 'pobierzOfertyOkresowe'
    | 'pobierzOfertyOkresoweRodzaje'
    | 'pobierzOplatyDodatkowe'
    | 'pobierzRodzajeMiejsc'
    | 'pobierzSpolkiKolejowe'
    | 'pobierzStacje'
    | 'pobierzTypyMiejsc'
    | 'pobierzUsytuowanie'
    | 'pobierzZnizki'
    | 'pobierzZnizkiMiedzynarodowe'
    | 'pobierzZnizkiZakupowe';
  /** The newest date that the app has; null for the whole table. */
  readonly ostatniaAktualizacjaData: string | null;
}
