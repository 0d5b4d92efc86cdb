/*
 * Builds example sales whose places are already held: there and back, by night to Berlin, a
 * monthly ticket and one past its payment time. Loading the module also fills the query cache with
 * stations and discounts, which is why other modules may import it for that effect alone. The
 * function registered turns a travel and a partial answer into a parsed ticket, and the exported
 * sales combine these with a journey.
 */
import * as v from 'valibot';
import { queryClient } from '#core/queries';
import { formatApiDate, now } from '#core/time/warsaw-time';
import { money } from '#records/money';
import type { SaleDiscount } from '#records/offers/sale-discount';
import { priceCheckResult } from '#records/price-check';
import { fromLanguageMap } from '#records/services/localized-names';
import { station } from '#records/stations/station';
import { registeredTicket } from '#records/tickets/read-ticket';
import type { RegisteredSale, RegisteredTravel } from '#sale/registration/registered-sale';
import { type StationDirectory, stationsQuestion } from '#store/station-directory';
import { discounts, saleDiscounts } from '#store/tables/reference-tables';
import { withRoute } from '#travel/change-route';
import { berlin, exampleDefaults, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { newPassenger } from '#travel/party/passenger';
import { anySeat, type Travel } from '#travel/travel';

/**
 * The code is the place plus one, so Berlin is 4. The example purchases use the same numbers, so
 * change the order in both or in neither.
 */
const names = ['Warszawa Centralna', 'Kraków Główny', 'Kamieniec Ząbkowicki', 'Berlin Ostbahnhof'];
const stations = names.map((nazwa, index) => {
  return v.parse(station, { kod: index + 1, nazwa, kodAglomeracji: 0, wymianaAglomeracja: 0 });
});
queryClient.setQueryData<StationDirectory>(stationsQuestion.queryKey, {
  stations,
  byName: [],
  find: ({ value }) => stations[value - 1],
});
const discount = (code: number, pl: string, de: string): SaleDiscount => ({
  ...(exampleDefaults.discount as SaleDiscount),
  code,
  name: fromLanguageMap({ pl, de }),
});
const fullFare = discount(1010, 'Normalny', 'Normalpreis');
const pupil = discount(1370, 'Dzieci i młodzież w wieku szkolnym', 'Schülerinnen und Schüler');
// The passengers below carry these same two discounts, and registered sends their codes on in the
// ticket.
queryClient.setQueryData([saleDiscounts.name], [fullFare, pupil]);
queryClient.setQueryData([discounts.name], []);

const atWindow = { usytuowanieKod: 1, usytuowanieNazwa: 'am Fenster' };
const atAisle = { usytuowanieKod: 2, usytuowanieNazwa: 'am Gang' };
const openCarriage = { miejsceTypKod: 2, miejsceTypNazwa: 'Im Großraumwagen' };
/**
 * What both beds share; twoBeds adds the place and its position.
 */
const bed = { wagonNr: 301, plecKod: 2, miejsceTypKod: 102, miejsceTypNazwa: 'Zweibettabteil' };
const threeSeats = [
  { wagonNr: 5, miejsceNr: 59, ...atWindow, ...openCarriage },
  { wagonNr: 5, miejsceNr: 60, ...atAisle, ...openCarriage },
  { wagonNr: 5, miejsceNr: 61, ...atWindow, ...openCarriage },
];
const twoBeds = [
  { ...bed, miejsceNr: 31, usytuowanieKod: 4, usytuowanieNazwa: 'unten' },
  { ...bed, miejsceNr: 33, usytuowanieKod: 6, usytuowanieNazwa: 'oben' },
];

/**
 * Times come as day and clock in January 2027, so '15 08:17' becomes 2027-01-15 08:17:00. The name
 * has a category of up to three characters, padded to four, then the number: 'NJ  457' gives NJ
 * and 457.
 */
function train(name: string, from: number, to: number, leaves: string, arrives: string, miejsca: object[]) {
  return {
    wyjazdData: `2027-01-${leaves}:00`,
    przyjazdData: `2027-01-${arrives}:00`,
    stacjaOdKod: from,
    stacjaDoKod: to,
    pociagKategoriaNazwa: name.slice(0, 3).trim(),
    pociagNr: Number(name.slice(4)),
    pociagNazwa: 'Hejnał',
    klasa: 2,
    miejsca,
  };
}

/**
 * Raised before use, so the first ticket gets 7,000,123. The sales are built from top to bottom,
 * and a new one in between shifts the numbers after it.
 */
let lastNumber = 7_000_122;

/** What the sale service answers when the places are held. */
function registered(travel: Travel, answer: object): RegisteredTravel {
  lastNumber += 1;
  // The answer is spread last and may replace any default, as the monthly ticket does with its
  // series. The default tax is the 8 % contained in the price: 28,390 × 8 / 108 is 2,103 when
  // rounded. The time to pay ends 15 minutes after the module loads.
  const ticket = v.parse(registeredTicket, {
    biletRodzaj: 1,
    ofertaKod: 4,
    ofertaNazwa: 'Familienticket',
    poziomCenowy: 'Standardpreis',
    transakcjaNr: lastNumber,
    biletSeria: 'WN',
    biletNr: lastNumber,
    cenaBilet: 28_390,
    ptuBiletProcent: 8,
    ptuBiletKwota: 2_103,
    cenaBazowa: 34_400,
    czasNaOplacenie: formatApiDate(now().add({ minutes: 15 })),
    podrozni: travel.passengers.map(({ discount }) => ({ kodZakupowyZnizki: discount?.code })),
    ...answer,
  });
  // Again tax within the gross price: 1,000 × 8 / 108 rounds to 74. The same amount serves as the
  // ticket's additional price and as the dog's.
  const additionalPrice = money({ gross: 1_000, vat: 74, vatRate: 8 });
  return { travel, ticket: { ...ticket, additionalPrice }, luggagePrices: { dog: additionalPrice } };
}

const adult = newPassenger('adult', fullFare);
/**
 * Born six years ago to the day, so the age doesn't drift as time passes.
 */
const child = { ...newPassenger('child', pupil), birthDate: now().subtract({ years: 6 }).toPlainDate() };
const family: Travel = {
  ...exampleTravel(gdansk, poznan),
  passengers: [adult, adult, child],
  additionalTickets: ['dog'],
};
/**
 * Three wishes for the three passengers of the family; fill repeats one shared object, so treat it
 * as read-only.
 */
const wishesWindow = { ...family, seatPreferences: [Array(3).fill({ ...anySeat, location: 1 })] };
/**
 * Each direction has a registered travel of its own, in the order of the journey. The way back
 * ends in a bus, which has no seats and therefore an empty list.
 */
export const thereAndBack: RegisteredSale = {
  journey: { kind: 'return', outbound: family, returnTravel: wishesWindow },
  travels: [
    registered(family, { odcinki: [train('VXA 1012', 1, 2, '15 08:17', '15 10:36', threeSeats)] }),
    registered(wishesWindow, {
      poziomCenowy: 'Frühbucherpreis',
      odcinki: [
        train('VXC 13102', 2, 3, '17 17:24', '17 20:43', threeSeats),
        train('ZKA 40512', 3, 1, '17 21:05', '17 23:59', []),
      ],
      komunikaty: ['Zwischen Kamieniec Ząbkowicki und Warszawa fährt ein Bus. Er hält vor dem Bahnhof.'],
    }),
  ],
  exchanged: [],
};

const toBerlin = withRoute(family, { ...family.route, toStation: berlin }, exampleDefaults);
/**
 * Takes the first and only price line, parsed as a price check would be, to go with the night sale
 * below.
 */
const [refundable] = v.parse(priceCheckResult, {
  ceny: [
    {
      cena: 42_300,
      oferta: 1,
      elastycznosc: 1,
      zwrotInfo: 'Rückgabe bis einen Tag vor der Abfahrt: Wir behalten 15 % ein',
    },
  ],
  kodKorelacji: '',
}).lines;
/**
 * Unlike the sale above, one ticket covers both directions: trains from 1 to 2 to 4, then from 4
 * back to 1. The night trains arrive on the following day.
 */
export const byNight: RegisteredSale = {
  journey: { kind: 'return', outbound: toBerlin, returnTravel: toBerlin },
  travels: [
    {
      ...registered(toBerlin, {
        biletRodzaj: 24,
        ofertaKod: 1,
        ofertaNazwa: 'Hin- und Rückfahrt',
        cenaRezerwacja: 12_000,
        cenaEuro: 9_870,
        odcinki: [
          train('VXA 1012', 1, 2, '15 19:17', '15 21:36', threeSeats),
          train('NJ  457', 2, 4, '15 22:05', '16 07:12', twoBeds),
          train('NJ  456', 4, 1, '18 21:40', '19 08:02', twoBeds),
        ],
      }),
      priceLine: refundable,
    },
  ],
  exchanged: [],
};

/**
 * The offer is set to undefined explicitly, since the spread would otherwise keep the family's.
 */
const commuter: Travel = { ...family, kind: 'season', offer: undefined, passengers: [adult] };
/**
 * The section names stations and class but no train or times; the validity dates take their place,
 * 31 days from 15 January to 14 February.
 */
export const monthly: RegisteredSale = {
  journey: { kind: 'oneWay', outbound: commuter },
  travels: [
    registered(commuter, {
      biletRodzaj: 1001,
      ofertaKod: 43,
      ofertaNazwa: 'Monatskarte, hin und zurück',
      biletSeria: 'WE',
      odcinki: [{ stacjaOdKod: 1, stacjaDoKod: 2, klasa: 2 }],
      waznoscBiletuOd: '2027-01-15 00:00:00',
      waznoscBiletuDo: '2027-02-14 23:59:59',
    }),
  ],
  exchanged: [],
};

/**
 * A fixed time to pay, long before the travel dates, replaces the default of 15 minutes from now.
 */
export const lapsed: RegisteredSale = {
  ...thereAndBack,
  travels: [registered(family, { odcinki: [], czasNaOplacenie: '2026-01-01 08:00:00' })],
};
