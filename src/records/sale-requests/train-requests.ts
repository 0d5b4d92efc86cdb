export interface StationAnnouncementsRequest {
  readonly metoda: 'pobierzKomunikatyStacyjne';
  readonly wyjazdData: string;
  readonly stacjaOdKod: number;
  readonly stacjaDoKod: number;
}

/** Asks where a train stops, and when. */
export interface TrainRouteRequest {
  readonly metoda: 'pobierzTrasePrzejazdu';
  /** To the minute. */
  readonly dataWyjazdu: string;
  readonly stacjaWyjazdu: number;
  readonly stacjaPrzyjazdu: number;
  readonly numerPociagu: number;
}

/** Asks for the routes between two stations that a season ticket can be bought for. */
export interface SeasonRouteRequest {
  readonly metoda: 'pobierzTrasePrzejazduDlaBiletuOkresowego';
  readonly dataWyjazdu: string;
  readonly stacjaWyjazdu: number;
  readonly stacjaPrzyjazdu: number;
  readonly kodOferty: number;
}

/** Asks for the numbers by which the seat maps of a train know two stations. */
export interface TrainStationNumbersRequest {
  readonly metoda: 'pobierzNryWewnetrzneStacjiOdDoPociagu';
  readonly wyjazdData: string;
  readonly pociagNr: number;
  readonly stacjaOdKod: number;
  readonly stacjaDoKod: number;
}
