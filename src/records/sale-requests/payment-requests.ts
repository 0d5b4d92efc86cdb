import type { CodeOf, paymentReturnReasonCodes } from '#records/sale-codes';

/** Tells that the journey was paid, which makes its tickets valid. */
export interface PayTicketRequest {
  readonly metoda: 'oplacBilet';
  readonly transakcjeNr: readonly number[];
  readonly podroznyNazwa: string;
  readonly platnoscData: string;
  readonly platnoscSposobKod: number;
  readonly platnoscNr: number;
}

export interface TransactionStatusRequest {
  readonly metoda: 'pobierzStatusTransakcji';
  readonly transakcjeNr: readonly [number, ...number[]];
  readonly zrodlo: 1;
}

/** Gives the money of a payment back whose tickets couldn't be issued. */
export interface ReturnPaymentRequest {
  readonly metoda: 'zwrocPlatnosc';
  readonly transakcjeNr: readonly number[];
  readonly platnoscNr: number;
  readonly powod: CodeOf<typeof paymentReturnReasonCodes>;
}
