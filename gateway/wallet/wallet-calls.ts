import type { Account } from '../accounts/account.ts';
import type { Books } from '../sale/books.ts';
import { type SaleCalls, saleCall } from '../sale/sale-calls.ts';
import { changeTraveller, travellerChange } from './change-traveller.ts';
import { listPurchases, listQuestion } from './purchase-list.ts';
import {
  changeTransportDocument,
  findTransportDocuments,
  transportDocumentChange,
  transportDocumentQuestion,
} from './transport-document.ts';

/** What travellers ask about the tickets that they have, and change on them. */
export function walletCalls(books: Books): SaleCalls<Account> {
  return new Map([
    [
      'pobierzIdentyfikatoryBiletow',
      saleCall(listQuestion, (question, _, traveller: Account) => listPurchases(books, question, traveller)),
    ],
    [
      'zmienDanePodroznego',
      saleCall(travellerChange, (change, _, traveller) => changeTraveller(books, change, traveller)),
    ],
  ]);
}

/** How travellers find what they have bought at a ticket office, put it into their account, and take it out again. */
export function transportDocumentCalls(books: Books): SaleCalls<Account> {
  return new Map([
    [
      'pobierzDokumentPrzewozowy',
      saleCall(transportDocumentQuestion, (question) => findTransportDocuments(books, question)),
    ],
    [
      'zmienDokumentPrzewozowy',
      saleCall(transportDocumentChange, (change, _, traveller: Account) => {
        return changeTransportDocument(books, change, traveller);
      }),
    ],
  ]);
}
