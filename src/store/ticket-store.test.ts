import * as v from 'valibot';
import { beforeAll, expect, test, vi } from 'vitest';
import { onEvent } from '#core/event-bus';
import { station } from '#records/stations/station';
import { purchasedTickets, purchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import type { TicketVariant } from '#records/tickets/ticket-variant';
import { database } from './connection/database';
import { replaceAll } from './table';
import { stations } from './tables/station-table';
import {
  describeTicketGroup,
  endExchange,
  findTicketGroups,
  keepExchangeRefusal,
  markOutdated,
  removeTicketGroup,
  storeTicketGroup,
} from './ticket-store';

beforeAll(async () => {
  const munich = { kodEVA: 8000261, nazwa: 'München Hbf', kodAglomeracji: 0, wymianaAglomeracja: 0 };
  await replaceAll(stations, [v.parse(station, munich)]);
});

/** A ticket as the sale service tells it, with something in every field. */
const answer = {
  biletRodzaj: 1,
  ofertaKod: 1,
  ofertaNazwa: 'Bilet „Normalny”',
  transakcjaNr: 900100,
  biletSeria: 'WN',
  biletNr: 123,
  biletPodstawowySeria: 'WE',
  biletPodstawowyNr: 77,
  biletZrodloKod: 3,
  sprzedazData: '2026-10-24 18:02:11.250',
  poziomCenowy: 'Promo',
  cena: 9000,
  ptuProcent: 8,
  ptuKwota: 667,
  cenaBilet: 8000,
  ptuBiletProcent: 8,
  ptuBiletKwota: 593,
  cenaRezerwacja: 1000,
  ptuRezerwacjaProcent: 23,
  ptuRezerwacjaKwota: 187,
  cenaEuro: 2050,
  podroznyNazwa: 'Zoë Żółć',
  podrozni: [
    { znizkaKod: 71, spolkaKolejowaKod: 5, dataUrodzenia: '2012-02-29', wspolneMiejsce: 1 },
    { znizkaKod: 1 },
  ],
  odcinki: [
    {
      wyjazdData: '2026-10-25 02:30:00',
      przyjazdData: '2026-10-25 09:12:00',
      stacjaOdKod: 40,
      stacjaDoKod: 8000261,
      pociagStacjaKoncowaKod: 8000261,
      pociagNr: 456,
      pociagNazwa: 'Ślązak',
      pociagKategoriaNazwa: 'VXB',
      klasa: 2,
      kilometry: 690,
      nrReferencyjnyRezerwacji: 'R-17',
      miejsca: [
        {
          wagonNr: 12,
          miejsceNr: 31,
          usytuowanieKod: 2,
          usytowanieKod: 3,
          usytuowanieNazwa: 'okno',
          plecKod: 1,
          miejsceTypKod: 4,
          miejsceTypNazwa: 'przedział',
        },
        { wagonNr: 12, miejsceNr: 32 },
      ],
    },
    { stacjaOdKod: 8000261, stacjaDoKod: 40, pociagNr: 457 },
  ],
  kod2D: 'iVBORw0KGgo=',
  kodKontrolny: 'K7',
  waznoscBiletuOd: '2026-10-25 00:00:00',
  waznoscBiletuDo: '2026-10-26 06:00:00',
  stacjaKoncowa: 'München Hbf',
  komunikaty: ['Wagon 12, na końcu', 'Druga "uwaga"'],
  informacjeDodatkowe: [{ jezyk: 'UA', tresc: 'Вагон' }],
  sladWeglowy: [{ jezyk: 'PL', tresc: '12 kg' }],
  oplataDodatkowa: [
    { kod: 1, kwota: 250, stawkaPTU: 23, pyu: 6, opisy: [{ jezyk: 'PL', nazwa: 'CO₂', opis: 'Las' }] },
  ],
  platnoscSposobKod: 16,
  platnoscNr: 4711,
  identyfikatorZamowienia: 'Z-1',
  kodKorelacji: 'c0ffee',
  fakturaSeria: 'FV',
  fakturaNr: '1/2026',
  notaKorygujacaSeria: 'NK',
  notaKorygujacaNr: '2',
  zwrotData: '2026-10-24 20:00:00',
  zwrotKwota: 7200,
  zwrotOpis: 'Odstępne 10%',
  zwrotRozpoczety: 1,
  zwrotSrodkowData: '2026-10-28 00:00:00',
  czyMozliwyZwrot: 1,
  czyMozliwaWymiana: 1,
  zmianaPasazeraMozliwa: 0,
  czyBylaKontrola: 1,
};

function purchase(...entries: object[]): TicketGroup {
  return { userId: 7, tickets: v.parse(purchasedTickets, entries) };
}

const tables = ['TicketGroup', 'Ticket', 'TicketSection', 'TicketSeat', 'TicketTraveler'];

/** All that the tables hold, without the numbers that the database gives its rows. */
async function storedColumns() {
  const rows = await Promise.all(tables.map((table) => database.select(`SELECT * FROM ${table}`)));
  return rows.map((table) => table.map(({ id, groupId, ticketId, sectionId, ...columns }) => columns));
}

/** Dates hide what they hold, so they are compared as texts. */
function plain(value: unknown) {
  return JSON.parse(JSON.stringify(value));
}

const storedCount = async () => (await storedColumns()).map((rows) => rows.length);

async function onlyGroup(): Promise<TicketGroup> {
  const purchases = await findTicketGroups({});
  expect(purchases).toHaveLength(1);
  return purchases[0] as TicketGroup;
}

test.each<[TicketVariant, object]>([
  ['domestic', {}],
  ['domestic', { cenaBilet: null, sladWeglowy: '12 kg CO₂', zwrotData: null }],
  ['international', { biletRodzaj: 24 }],
  ['international', { biletRodzaj: 24, ofertaKod: 4 }],
  ['season', { ofertaKod: 833 }],
  ['season', { biletRodzaj: 1005, ofertaKod: 42, kod2D: '' }],
  ['seasonReservation', { biletRodzaj: 30 }],
  ['cardReservation', { biletRodzaj: 32 }],
  ['internationalReservation', { biletRodzaj: 31 }],
  ['bike', { ofertaKod: 603 }],
  ['dog', { ofertaKod: 10 }],
  ['guideDog', { ofertaKod: 9998 }],
  ['baggage', { ofertaKod: 630 }],
  ['bike', { liczbaRowerow: 1, cenaRowery: 910 }],
])('a ticket of the variant %s (%j) is read as it was bought', async (variant, differences) => {
  const bought = purchase({ ...answer, ...differences });
  expect(bought.tickets.at(-1)?.variant).toBe(variant);
  await storeTicketGroup(bought);
  const columns = await storedColumns();
  const stored = await onlyGroup();
  expect(plain(bought)).toMatchObject(plain({ userId: stored.userId, tickets: stored.tickets }));

  await removeTicketGroup(stored);
  expect(await storedCount()).toEqual([0, 0, 0, 0, 0]);
  await storeTicketGroup(stored);
  expect(await storedColumns()).toEqual(columns);
  await removeTicketGroup(stored);
});

test('prices and times lie in columns that queries can compare', async () => {
  const bought = purchase(answer);
  await storeTicketGroup(bought);
  const [, tickets, sections] = await storedColumns();
  expect(tickets?.[0]).toMatchObject({
    type: 1,
    saleDate: Date.parse('2026-10-24T18:02:11.250+02:00'),
    price: 8000,
    vat: 593,
    vatPercent: 8,
    priceInEuro: 2050,
    reservationPrice: 1000,
    reservationVat: 187,
    reservationVatPercent: 23,
    refund: 7200,
    refundPossible: 1,
    canReturn: null,
  });
  // The night in which the clocks go back: the first half past two.
  expect(sections?.[0]).toMatchObject({
    dateStart: Date.parse('2026-10-25T02:30:00+02:00'),
    stationToCode: 8000261,
  });
  await removeTicketGroup(bought);
});

test('a new download takes the place of the stored purchase, but not of the name that the traveller gave it', async () => {
  const other = purchase({ ...answer, transakcjaNr: 900101, biletNr: 124 });
  const ofAnother = { ...purchase(answer), userId: 8 };
  for (const bought of [purchase(answer), ofAnother, other]) await storeTicketGroup(bought);
  await describeTicketGroup(purchase(answer), 'Do "babci"');
  const ids = (await findTicketGroups({ userId: 7 })).map(({ id }) => id);
  await storeTicketGroup(purchase({ ...answer, podroznyNazwa: 'Nowa' }, { ...answer, biletNr: 125 }));

  const stored = await findTicketGroups({ userId: 7 });
  expect(stored.map(({ id }) => id)).toEqual(ids);
  const told = stored.map(({ description, tickets }) => [
    description,
    ...tickets.map(({ ticketNo }) => ticketNo),
  ]);
  expect(told).toEqual([
    ['Do "babci"', 123, 125],
    [undefined, 124],
  ]);
  expect(stored[0]?.tickets[0]?.travelerName).toBe('Nowa');
  expect(await findTicketGroups({ userId: 8 })).toHaveLength(1);

  await describeTicketGroup(purchase(answer), '');
  expect((await findTicketGroups({ userId: 7 }))[0]?.description).toBeUndefined();
  for (const bought of [other, ofAnother, purchase(answer)]) await removeTicketGroup(bought);
});

test('a purchase that gets its ticket number later stays one, with its name, and is told from others until then', async () => {
  const [first, second] = [1, 2].map((transakcjaNr) => ({ transakcjaNr, biletRodzaj: 1 }));
  for (const bought of [first, second]) await storeTicketGroup(purchase({ ...bought }));
  await describeTicketGroup(purchase({ ...first }), 'Święta');
  const names = async () => (await findTicketGroups({})).map(({ description }) => description);
  expect(await names()).toEqual(['Święta', undefined]);

  const numbered = { ...first, biletSeria: 'WN', biletNr: 5 };
  await storeTicketGroup(purchase(numbered));
  await storeTicketGroup(purchase({ ...numbered, transakcjaNr: 0 }));
  expect(await names()).toEqual(['Święta', undefined]);
  for (const bought of [numbered, { ...second }]) await removeTicketGroup(purchase(bought));
  expect(await storedCount()).toEqual([0, 0, 0, 0, 0]);
});

test('tickets that a ticket office sold in one transaction stay apart, each with its name', async () => {
  const [hers, his] = [purchase(answer), purchase({ ...answer, biletNr: 124 })];
  for (const bought of [hers, his]) await storeTicketGroup(bought);
  await describeTicketGroup(hers, 'Kasia');
  await storeTicketGroup(hers);
  const stored = await findTicketGroups({});
  const told = stored.map(({ description, tickets }) => [tickets[0]?.ticketNo, description]);
  expect(told).toEqual([
    [123, 'Kasia'],
    [124, undefined],
  ]);
  for (const bought of [hers, his]) await removeTicketGroup(bought);
});

test('a purchase is out of date from when it is marked until it is stored anew', async () => {
  const bought = purchase(answer);
  const isOutdated = async () => (await onlyGroup()).outdated;
  await storeTicketGroup(bought);
  await markOutdated(7, { transactionNo: 0, ticketSeries: 'WN', ticketNo: 123 }, 'name');
  await describeTicketGroup(bought, 'Do domu');
  expect(await isOutdated()).toBe('name');
  await markOutdated(7, purchaseNumbers(bought), 'return');
  await markOutdated(7, purchaseNumbers(bought), 'name');
  expect(await isOutdated()).toBe('return');
  await storeTicketGroup(bought);
  expect(await isOutdated()).toBeUndefined();
  await removeTicketGroup(bought);
});

test('an exchange lasts until it is ended, and what was refused in it is kept', async () => {
  const bought = purchase(answer);
  const numbers = { transactionNo: 900100, ticketSeries: '', ticketNo: 0 };
  const known = async () => {
    const { outdated, exchangeRefusal, replacement } = await onlyGroup();
    return [outdated, exchangeRefusal, replacement];
  };
  await storeTicketGroup(bought);
  await markOutdated(7, numbers, 'exchange');
  await markOutdated(7, numbers, 'name');
  await keepExchangeRefusal(7, numbers, 'Too late', 900200);
  await storeTicketGroup(bought);
  expect(await known()).toEqual(['exchange', 'Too late', 900200]);
  await endExchange(7, numbers);
  expect(await known()).toEqual([undefined, 'Too late', 900200]);
  await markOutdated(7, numbers, 'return');
  await endExchange(7, numbers);
  expect(await known()).toEqual(['return', 'Too late', 900200]);
  await removeTicketGroup(bought);
});

test('views hear of a change at once, and of many in a row only twice a second', async () => {
  // The tests before have made changes, too.
  await new Promise((resolve) => setTimeout(resolve, 1_100));
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const changes: string[] = [];
  const stop = onEvent('TableReplacedEvent', (table) => changes.push(table));
  const counts = [];
  for (let number = 1; number <= 20; number++) {
    await storeTicketGroup(purchase({ ...answer, biletNr: number, transakcjaNr: number }));
    counts.push(changes.length);
  }
  await vi.advanceTimersByTimeAsync(2_000);
  expect([counts[0], counts.at(-1), changes]).toEqual([1, 1, ['TicketGroup', 'TicketGroup']]);
  vi.useRealTimers();
  stop();
  for (const group of await findTicketGroups({})) await removeTicketGroup(group);
});

test('a damaged number counts as one that isn’t known, and the rest of the ticket is read', async () => {
  const bought = purchase(answer);
  await storeTicketGroup(bought);
  await database.run("UPDATE TicketSeat SET seatNo = 'x' WHERE seatNo = 31");
  const [ticket] = (await onlyGroup()).tickets;
  const numbers = ticket?.sections[0]?.seats.map(({ carriageNo, seatNo }) => [carriageNo, seatNo]);
  expect(numbers).toEqual([
    [12, 0],
    [12, 32],
  ]);
  await removeTicketGroup(bought);
});

test('a purchase that cannot be stored whole leaves what was there', async () => {
  const bought = purchase(answer);
  await storeTicketGroup(bought);
  const before = await storedColumns();
  const [ticket] = bought.tickets;
  const broken = { ...ticket, travelers: [{ ...ticket?.travelers[0], discountCode: null }] };
  const group = { userId: 7, tickets: [ticket, broken] } as unknown as TicketGroup;
  await expect(storeTicketGroup(group)).rejects.toThrow('NOT NULL');
  expect(await storedColumns()).toEqual(before);
  await removeTicketGroup(bought);
});
