/*
 * Maps each `metoda` of a sale request to the path it is posted to and to whether it carries the
 * traveller's token. `postSale` looks the entry up and derives the service from the token:
 * `AccessToken` leads to `salePrivate`, `None` to `salePublic`. `pobierzFakture`, for one, goes to
 * `/Faktury` on the private side. The `satisfies` clause makes the compiler refuse the table when
 * a method of `SaleRequest` has no entry.
 */
import type { SaleRequest } from '#records/sale-requests/sale-request';

/**
 * `as const` keeps the token a literal type; widened to `string`, it would not satisfy the type of
 * the table.
 */
const sale = { path: '/Sprzedaz', token: 'AccessToken' } as const;
/**
 * The same path as `sale`, but without a token, so a price can be asked for before anybody logs
 * in.
 */
const prices = { path: '/Sprzedaz', token: 'None' } as const;
const documents = { path: '/Dokumenty', token: 'AccessToken' } as const;
const invoices = { path: '/Faktury', token: 'AccessToken' } as const;
const trains = { path: '/Pociagi', token: 'None' } as const;
const referenceData = { path: '/Aktualizacja', token: 'None' } as const;

/** Where each method of the sale service is asked for, and whether it has to know who asks. */
export const saleRoutes = {
  wyszukajPolaczenia: trains,
  sprawdzCene: prices,
  sprawdzZnizki: prices,

  wygenerujBilet: sale,
  wygenerujBiletUniwersalny: sale,
  wygenerujBiletDodatkowy: sale,
  wygenerujOplateDodatkowa: sale,
  anulujBilet: sale,
  anulujRezerwacje: sale,

  oplacBilet: sale,
  pobierzStatusTransakcji: sale,
  zwrocPlatnosc: sale,

  pobierzBilet: sale,
  pobierzBiletPDF: sale,
  pobierzIdentyfikatoryBiletow: sale,
  zmienDanePodroznego: sale,
  zwrocBilet: sale,
  zwrocBiletOkresowy: sale,
  pobierzDaneOplatDodatkowych: sale,
  pobierzSladWeglowy: sale,

  pobierzDokumentPrzewozowy: documents,
  zmienDokumentPrzewozowy: documents,

  wystawFakture: invoices,
  pobierzFakture: invoices,
  pobierzNote: invoices,

  pobierzKomunikatyStacyjne: trains,
  pobierzTrasePrzejazdu: trains,
  pobierzTrasePrzejazduDlaBiletuOkresowego: trains,
  pobierzNryWewnetrzneStacjiOdDoPociagu: trains,

  pobierzAtrybutyHandlowe: referenceData,
  pobierzOferty: referenceData,
  pobierzOfertyOkresowe: referenceData,
  pobierzOfertyOkresoweRodzaje: referenceData,
  pobierzOplatyDodatkowe: referenceData,
  pobierzRodzajeMiejsc: referenceData,
  pobierzSpolkiKolejowe: referenceData,
  pobierzStacje: referenceData,
  pobierzTypyMiejsc: referenceData,
  pobierzUsytuowanie: referenceData,
  pobierzZnizki: referenceData,
  pobierzZnizkiMiedzynarodowe: referenceData,
  pobierzZnizkiZakupowe: referenceData,
} satisfies Record<SaleRequest['metoda'], { path: string; token: 'AccessToken' | 'None' }>;
