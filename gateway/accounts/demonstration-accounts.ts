import { dateTimeText, warsawNow } from '../warsaw-time.ts';
import type { Account } from './account.ts';
import type { Consent } from './consents.ts';

interface DemonstrationAccount {
  account: Account;
  /** What the account is good for trying out. */
  about: string;
  /** What is in it from the start: tickets of every kind, or one for a train that runs now. */
  tickets?: 'all' | 'one';
}

const registeredAt = '2024-03-04 10:15:00';

function given(...types: number[]): Map<number, Consent> {
  const consent = { approval: true, version: 2, notes: '', lastUpdate: registeredAt };
  return new Map(types.map((type) => [type, consent]));
}

const gdansk = 248;
const krakow = 40;
const warszawa = 242;
const zakopane = 1409;

const fullFare = { type: 'ADULT', code: 1010, railwayCompanyCode: null, railwayId: null } as const;
const childFromFour = { type: 'CHILD', code: 1770, railwayCompanyCode: null, railwayId: null } as const;

/** Their passwords are public: the server prints them when it starts. */
export const demonstrationAccounts: readonly DemonstrationAccount[] = [
  {
    about: 'tickets of every kind, travel profiles and a company for invoices, in Polish',
    tickets: 'all',
    account: {
      id: 1001,
      firstName: 'Anna',
      lastName: 'Nowak',
      email: 'anna.nowak@example.com',
      password: 'Peron4-Tor7!',
      language: 'pl',
      phoneCountryCode: '48',
      phone: '500100200',
      registeredAt,
      isActivated: true,
      consents: given(1, 5, 6),
      invoiceAddress: {
        addressType: 2,
        name: 'Pracownia Wisła sp. z o.o.',
        firstName: '',
        lastName: '',
        nip: '5260250972',
        street: 'ul. Długa',
        houseNumber: '12',
        apartmentNumber: '4',
        zipCode: '00-238',
        city: 'Warszawa',
        countryCode: 'PL',
        foreignNip: false,
        lastUpdate: '2025-11-18 19:40:00',
      },
      travelProfiles: [
        {
          id: 17,
          name: 'Ferie w Zakopanem',
          stationFrom: warszawa,
          stationTo: zakopane,
          intermediateStation: krakow,
          stopMinutes: 90,
          discounts: [fullFare, fullFare, childFromFour],
          filters: ['1', '2'],
        },
        {
          id: 18,
          name: 'Do klienta',
          stationFrom: warszawa,
          stationTo: gdansk,
          intermediateStation: 0,
          stopMinutes: 15,
          discounts: [fullFare],
          filters: ['direct', 'silentZone', 'VXA', '1', '2'],
        },
      ],
    },
  },
  {
    about: 'a very long name and one ticket, in German',
    tickets: 'one',
    account: {
      id: 1002,
      firstName: 'Maximiliane-Friederike',
      lastName: 'von Hohenstein-Oberwiesenthal',
      email: 'maximiliane.hohenstein@example.com',
      password: 'Gleis9-Wagen12!',
      language: 'de',
      phoneCountryCode: '49',
      phone: '15100000002',
      registeredAt,
      isActivated: true,
      consents: given(1, 2, 3, 6),
      travelProfiles: [],
    },
  },
  {
    about: 'an account about to be deleted, in Ukrainian',
    account: {
      id: 1003,
      // Older than the rule that names take Latin letters only.
      firstName: 'Олена',
      lastName: 'Коваленко',
      email: 'olena.kovalenko@example.com',
      password: 'Vagon3-Misce21!',
      language: 'uk',
      phoneCountryCode: '380',
      phone: '500000003',
      registeredAt,
      isActivated: true,
      removalAskedAt: dateTimeText(warsawNow().subtract({ days: 5 })),
      consents: given(1, 6),
      travelProfiles: [],
    },
  },
  {
    about: 'an account with nothing in it, in English',
    account: {
      id: 1004,
      firstName: 'Sam',
      lastName: 'Reed',
      email: 'sam.reed@example.com',
      password: 'Coach5-Seat61!',
      language: 'en',
      phoneCountryCode: '',
      phone: '',
      registeredAt,
      isActivated: true,
      consents: given(1),
      travelProfiles: [],
    },
  },
];
