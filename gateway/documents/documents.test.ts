import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { expect, test } from 'vitest';
import { berths } from '../reference/places/berths.ts';
import type { Invoice } from '../sale/books.ts';
import { emptyTicket, type Ticket, type TicketSection, ticketKinds } from '../sale/ticket.ts';
import { correctionPdf, invoicePdf, notePdf } from './invoice-pdf.ts';
import { ticketPdf } from './ticket-pdf.ts';

/** The words of a document, page by page. */
async function read(pdf: Buffer): Promise<string[]> {
  const document = await getDocument({ data: Uint8Array.from(pdf) }).promise;
  const pages = Array.from({ length: document.numPages }, async (_, index) => {
    const { items } = await (await document.getPage(index + 1)).getTextContent();
    const words = items.map((item) => ('str' in item ? item.str : '')).join(' ');
    return words.replace(/\s+/g, ' ');
  });
  return Promise.all(pages);
}

const place = (wagonNr: number, miejsceNr: number) => ({
  wagonNr,
  miejsceNr,
  usytuowanieKod: 1,
  usytuowanieNazwa: 'przy oknie',
  plecKod: 0,
  miejsceTypKod: 0,
  miejsceTypNazwa: '',
});

const train: TicketSection = {
  wyjazdData: '2026-12-31 08:17:00',
  przyjazdData: '2026-12-31 10:45:00',
  stacjaOdKod: 242,
  stacjaDoKod: 40,
  pociagStacjaKoncowaKod: 40,
  pociagNr: 5302,
  pociagNazwa: 'Hejnał',
  pociagKategoriaNazwa: 'VXB',
  klasa: 2,
  kilometry: 293,
  miejsca: [place(7, 25), place(7, 27)],
};

const ticket: Ticket = {
  ...emptyTicket,
  biletRodzaj: 1,
  biletSeria: 'WN',
  biletNr: 7_000_123,
  sprzedazData: '2026-12-30 20:15:00',
  cena: 29_390,
  ptuProcent: 8,
  ptuKwota: 2_177,
  cenaBilet: 28_390,
  liczbaPsow: 1,
  cenaPsy: 1_000,
  podroznyNazwa: 'Łucja Źródło',
  podrozni: [
    { kodZakupowyZnizki: 1010, spolkaKolejowaKod: 51 },
    { kodZakupowyZnizki: 1010, spolkaKolejowaKod: 51 },
  ],
  odcinki: [train],
};

const invoice: Invoice = {
  series: 'FVK',
  number: '0000001',
  owner: 1,
  issuedAt: Date.UTC(2026, 11, 30, 23, 30),
  buyer: {
    name: 'Pracownia Wisła',
    street: 'ul. Długa',
    houseNumber: '12',
    apartmentNumber: '4',
    postCode: '00-238',
    city: 'Warszawa',
    country: 'Polska',
    taxNumber: '5260250972',
  },
  tickets: [ticket],
};

test.each([
  ['pl', 'czwartek, 31 grudnia 2026', '2 × Normalny', 'Psy: 1'],
  ['en', 'Thursday, 31 December 2026', '2 × Full fare', 'Dogs: 1'],
  ['de', 'Donnerstag, 31. Dezember 2026', '2 × Normalpreis', 'Hunde: 1'],
  ['uk', 'четвер, 31 грудня 2026', '2 × Повний квиток', 'Собаки: 1'],
] as const)('a ticket tells all that a journey needs, in %s', async (language, ...texts) => {
  const [page] = await read(ticketPdf(ticket, language));
  const numbers = ['WN 7000123', '08:17 – 10:45', 'VXB 5302 Hejnał', '25, 27', '293,90 zł'];
  for (const text of [...texts, ...numbers, 'Warszawa Centralna – Kraków Główny', 'Łucja Źródło']) {
    expect(page).toContain(text);
  }
});

test('a seat for a season ticket isn’t called a ticket', async () => {
  const seat = { ...ticket, biletRodzaj: ticketKinds.reservation };
  for (const pdf of [ticketPdf(seat, 'en'), invoicePdf({ ...invoice, tickets: [seat] }, 'en')]) {
    const [page] = await read(pdf);
    expect(page).toContain('Seat reservation WN 7000123');
    expect(page).not.toContain('Ticket');
  }
});

test('a ticket abroad names whom it was paid for, and not who had its place held', async () => {
  const podrozni = [{ kodZakupowyZnizki: 1010, spolkaKolejowaKod: 0, imie: 'Anna', nazwisko: 'Nowak' }];
  const [page] = await read(ticketPdf({ ...ticket, biletRodzaj: ticketKinds.abroad, podrozni }, 'en'));
  expect(page).toContain('Łucja Źródło');
  expect(page).not.toContain('Anna');
});

test('a berth is called so, and the train arrives on the next day', async () => {
  const miejsca = [{ ...place(3, 21), miejsceTypKod: berths[0]?.code ?? 0 }];
  const night = { ...train, wyjazdData: '2026-12-31 21:25:00', przyjazdData: '2027-01-01 07:16:00', miejsca };
  const [page] = await read(ticketPdf({ ...ticket, odcinki: [night] }, 'en'));
  expect(page).toContain('21:25 – 07:16 +1');
  expect(page).toContain('Berth 21');
});

test.each([
  ['on its route', [{ ...train, wyjazdData: '', przyjazdData: '' }], 'Warszawa Centralna – Kraków Główny'],
  ['everywhere', [], 'All of Poland'],
])('a season ticket tells when and on which trains it is good %s', async (_, odcinki, where) => {
  const season = {
    ...ticket,
    biletRodzaj: 1001,
    ofertaKod: 42,
    ofertaNazwa: 'Monthly, one way',
    waznoscBiletuOd: '2026-12-31 00:00:00',
    waznoscBiletuDo: '2027-01-30 23:59:59',
    odcinki,
  };
  const validity = '31.12.2026 – 30.01.2027';
  const [page] = await read(ticketPdf(season, 'en'));
  for (const text of ['Monthly, one way', validity, 'VXB, VXC, VXD', where]) expect(page).toContain(text);
  const [invoiced] = await read(invoicePdf({ ...invoice, tickets: [season] }, 'en'));
  expect(invoiced).toContain(validity);
});

test('a long journey goes on on the next page, and each train stands whole on one', async () => {
  const trains = Array.from({ length: 7 }, (_, index) => ({ ...train, pociagNr: 100 + index }));
  const pages = await read(ticketPdf({ ...ticket, odcinki: trains }, 'pl'));
  expect(pages.length).toBeGreaterThan(1);
  for (const { pociagNr } of trains) {
    expect(
      pages.filter((page) =>
        page.includes(`VXB ${pociagNr} Hejnał, 2. klasa Wagon 7 Miejsca 25, 27 25 przy oknie, 27 przy oknie`),
      ),
    ).toHaveLength(1);
  }
  expect(pages.at(-1)).toContain(`${pages.length} / ${pages.length}`);
});

test('an invoice names both parties and adds up', async () => {
  const two = { ...invoice, tickets: [ticket, { ...ticket, biletNr: 7_000_124, cena: 1_000, ptuKwota: 74 }] };
  const [page] = await read(invoicePdf(two, 'pl'));
  const parties = ['NIP: 9992743819', 'Pracownia Wisła', 'ul. Długa 12/4', 'NIP: 5260250972'];
  const amounts = ['Netto 272,13 zł', 'VAT 8% 21,77 zł', 'Razem 303,90 zł'];
  for (const text of ['FVK 0000001', 'Bilet WN 7000124', ...parties, ...amounts, 'Wystawiono: 31.12.2026']) {
    expect(page).toContain(text);
  }
});

test('a correction says what was given back, a note whom it is about', async () => {
  const [correction] = await read(correctionPdf(invoice, 26_451, 'en'));
  for (const text of ['FKK 0000001', 'To invoice FVK 0000001', 'After 29,39 zł', 'Refunded 264,51 zł']) {
    expect(correction).toContain(text);
  }
  const [note] = await read(notePdf(invoice, 'en'));
  expect(note).toContain('To invoice FVK 0000001');
  expect(note).toContain('Pracownia Wisła');
});
