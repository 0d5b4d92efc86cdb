/*
 * Buys season tickets of several periods and compares the days that the form promises with those
 * on the registered ticket. compose fills in a choice from the reference tables and lets
 * seasonDraft work out the travel; the test then asks for a route and a price, registers the
 * journey and reads its ticket. Clock, gateway, query cache and session are set anew for each
 * case, because they would otherwise carry over from the one before.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { queryClient } from '#core/queries';
import { logIn } from '#core/session/session';
import { setLanguage } from '#core/texts/translations';
import { now } from '#core/time/warsaw-time';
import { choiceOf, findLine } from '#records/price-line';
import { registerJourney } from '#sale/registration/register-journey';
import { amountOf, ticketsOf } from '#sale/registration/registered-sale';
import { referenceTasks } from '#store/reference-update';
import { stationDirectory } from '#store/station-directory';
import { find } from '#store/table';
import { railwayCompanies, saleDiscounts } from '#store/tables/reference-tables';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { gateway } from '#test-gateway';
import { newPassenger } from '#travel/party/passenger';
import { linesOf } from '#travel/pricing/connection-prices';
import { priceQuestion } from '#travel/pricing/price-check';
import { priceCheckRequest } from '#travel/pricing/price-request';
import { emptyRoute } from '#travel/travel';
import { nothingChosen, seasonDraft } from './season-choice';
import { seasonConnection } from './season-connection';
import { seasonRoutesQuestion } from './season-routes';

const [tarnow, krakow] = ['Tarnów', 'Kraków Główny'];

beforeAll(async () => {
  await setLanguage('en');
  // The updates run one after another and have to be through before compose looks up stations,
  // offers and discounts.
  for (const { update } of referenceTasks) await update();
});

afterEach(() => void vi.useRealTimers());

/** Chooses all that the form asks for, on a day at 14:20, and takes the day as it comes. */
async function compose(code: number, employee?: number) {
  const directory = await stationDirectory();
  const stationOf = (name: string) => directory.stations.find((station) => station.name === name);
  const route = { ...emptyRoute, fromStation: stationOf(tarnow), toStation: stationOf(krakow) };
  const [offer] = await find(seasonOffers, { code });
  const discounts = await find(saleDiscounts);
  const [railwayCompany] = await find(railwayCompanies);
  // It is built even without an employee's code, but `choice` takes it only when there is one.
  const staff = {
    ...newPassenger(
      'adult',
      discounts.find((discount) => discount.code === employee),
    ),
    railwayCompany,
  };
  // The direction follows the offer, since the draft lists only tickets that fit the chosen one.
  const choice = {
    ...nothingChosen,
    route,
    offer,
    isForBothWays: offer?.relation === 'bothDirections',
    passenger: employee ? staff : undefined,
  };
  return seasonDraft(choice, {
    offers: offer ? [offer] : [],
    discounts,
    userName: { firstName: 'Anna', lastName: 'Nowak' },
    now: now(),
  });
}

// The columns are the name, the offer's code, today, the beginning, the last day and, for staff,
// the discount's code. A month from 31 January 2027 ends on 28 February. The next weekend, asked
// for on Wednesday 15 December, begins on Friday the 17th at midnight.
test.each<[string, number, string, string, string, number?]>([
  ['a week', 33, '2027-01-17', '2027-01-17 14:20', '2027-01-23'],
  ['a month', 43, '2027-01-31', '2027-01-31 14:20', '2027-02-28'],
  ['a month one way', 42, '2027-12-15', '2027-12-15 14:20', '2028-01-14'],
  ['three months', 59, '2027-01-31', '2027-01-31 14:20', '2027-04-30'],
  ['a weekend that has begun', 150, '2027-01-17', '2027-01-17 14:20', '2027-01-17'],
  ['the next weekend', 188, '2027-12-15', '2027-12-17 00:00', '2027-12-19'],
  ['a year', 832, '2027-01-31', '2027-01-31 14:20', '2027-12-31', 1400],
  ['a year, in December', 832, '2027-12-01', '2028-01-01 00:00', '2028-12-31', 1400],
])(
  'what the form says of a ticket for %s is what the ticket says',
  async (_, code, today, from, last, employee) => {
    // Only Date is replaced, so real timers go on and waiting calls can end. The offset +01:00 is
    // Polish winter time, which holds on all the days of the table.
    vi.useFakeTimers({ now: new Date(`${today}T14:20:00+01:00`), toFake: ['Date'] });
    gateway.beginAnew();
    queryClient.clear();
    await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
    const { travel, lastDay } = await compose(code, employee);
    const isRouted = travel.offer?.relation !== 'anyRoute';
    // A ticket for any route has no route to look for, and its connection is made with 0 km.
    const found = isRouted ? await queryClient.fetchQuery(seasonRoutesQuestion(travel)) : undefined;
    const connection = seasonConnection(travel, found?.routes[0]?.distanceKm ?? 0);
    const price = await queryClient.fetchQuery(priceQuestion(priceCheckRequest(travel, connection)));
    const line = findLine(linesOf(price), { travelClass: 2 });

    const outbound = { ...travel, connection, priceLine: line && choiceOf(line) };
    const sale = await registerJourney({ kind: 'oneWay', outbound }, { there: line, back: undefined });
    const [ticket] = ticketsOf(sale);
    expect(amountOf(sale)).toBe(line?.price.gross);
    expect(lastDay?.toString()).toBe(last);
    expect([ticket?.validFrom, ticket?.validTo].map((time) => time?.toPlainDateTime().toString())).toEqual([
      from.replace(' ', 'T').concat(':00'),
      `${last}T23:59:59`,
    ]);
    // The texts above compare clock times without a zone; this compares the instant itself.
    expect(ticket?.validFrom?.epochMilliseconds).toBe(travel.departure.epochMilliseconds);
  },
);
