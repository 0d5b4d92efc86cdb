import type { Account } from '../accounts/account.ts';
import type { Books } from '../sale/books.ts';
import { type SaleCalls, saleCall } from '../sale/sale-calls.ts';
import { changeTraveller, travellerChange } from './change-traveller.ts';
import { listPurchases, listQuestion } from './purchase-list.ts';
import { changeTransportDocument, transportDocumentChange } from './transport-document.ts';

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

/** What travellers do with the tickets of a ticket office that lie in their account. */
export function transportDocumentCalls(books: Books): SaleCalls<Account> {
  return new Map([
    [
      'zmienDokumentPrzewozowy',
      saleCall(transportDocumentChange, (change, _, traveller: Account) => {
        return changeTransportDocument(books, change, traveller);
      }),
    ],
  ]);
}
