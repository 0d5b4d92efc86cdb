import * as v from 'valibot';
import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { stationCodeOf } from '#records/stations/station-code';
import { type TravelProfile, travelProfile, travelProfileRequest } from '#records/travel-profile';
import { fetchTables } from '#store/fetch-tables';
import { stationDirectory } from '#store/station-directory';
import { find } from '#store/table';
import { railwayCompanies } from '#store/tables/reference-tables';
import { stations } from '#store/tables/station-table';
import { withRoute } from '#travel/change-route';
import { withPassengers } from '#travel/change-travel';
import { exampleTariff } from '#travel/example-tariff';
import { newPassenger, type Passenger } from '#travel/party/passenger';
import { withOfferOfKind } from '#travel/party/special-offers';
import { domesticFilter } from '#travel/search/facility-filter';
import { settleTravel } from '#travel/settle';
import { type DomesticTravel, emptyRoute, newTravel, type Travel, type TravelRoute } from '#travel/travel';
import { travelDefaults } from '#travel/travel-defaults';
import { keptOf, offerNotKept, profileOf, travelOf } from './journey-of-profile';

const now = warsawTime(2026, 5, 10, 8, 15);
const tariff = await exampleTariff();
await fetchTables([stations, railwayCompanies]);
const companies = await find(railwayCompanies);
const terms = { tariff, stations: await stationDirectory(), railwayCompanies: companies };

function station(code: number) {
  const found = terms.stations.find(stationCodeOf(code));
  if (!found) throw new Error(`The gateway has no station ${code}`);
  return found;
}

const [warszawa, krakow, kielce, zakopane, berlin] = [242, 40, 1165, 1409, 8_011_160].map(station);
const toZakopane: TravelRoute = { ...emptyRoute, fromStation: warszawa, toStation: zakopane };
const through = (place: typeof krakow, stopMinutes: number) =>
  place ? [{ station: place, stopMinutes }] : [];

function person(age: Passenger['age'], discountCode: number, companyCode?: number): Passenger {
  const discount = tariff.discounts.find(({ code }) => code === discountCode);
  const railwayCompany = companies.find(({ code }) => code === companyCode);
  return { ...newPassenger(age, discount), railwayCompany };
}

const [fullFare, student, pupil, staff] = [1010, 1020, 1370, 1400];
const adult = person('adult', fullFare);
const child = person('child', pupil);

function travelWith(route: TravelRoute, passengers: readonly Passenger[], wishes = {}): Travel {
  const defaults = travelDefaults(tariff, route);
  const begun = { ...newTravel(now, defaults.offer, []), profileName: 'Ferie' };
  const travel = { ...withPassengers(begun, passengers), filter: { ...domesticFilter, ...wishes } };
  return settleTravel(withRoute(travel, route, defaults), { tariff, now });
}

/** What the account service gives back of a profile that it was sent. */
function stored(profile: TravelProfile): TravelProfile {
  return v.parse(travelProfile, { ...travelProfileRequest(profile), id: 17 });
}

test.each<[string, Travel]>([
  ['somebody alone', travelWith(toZakopane, [adult])],
  ['a way through a city', travelWith({ ...toZakopane, viaStations: through(krakow, 0) }, [adult])],
  [
    'a visit on the way',
    travelWith({ ...toZakopane, viaStations: through(krakow, 90) }, [adult, adult, child]),
  ],
  [
    'staff of two railways and a student',
    travelWith(toZakopane, [person('adult', staff, 11), person('adult', staff, 3), person('adult', student)]),
  ],
  ['a bicycle on cheap trains', travelWith(toZakopane, [adult], { bike: true, categories: ['VXC', 'VXD'] })],
  ['a family abroad', travelWith({ ...toZakopane, toStation: berlin }, [person('adult', student), child])],
])('%s, kept and used again, is the same travel', (_, travel) => {
  const profile = profileOf(travel, { id: 0, name: 'Ferie' });
  expect(travelOf(stored(profile), terms, now)).toEqual(travel);
});

test('whose discount is no longer sold still travels: an adult for the full fare, a child until one is chosen', () => {
  const travel = travelWith(toZakopane, [person('adult', student), adult, child]);
  const profile = profileOf(travel, { id: 17, name: 'Ferie' });
  const discounts = tariff.discounts.filter(({ code }) => code !== student && code !== pupil);
  const { passengers } = travelOf(profile, { ...terms, tariff: { ...tariff, discounts } }, now);
  expect(passengers.map(({ age, discount }) => [age, discount?.code])).toEqual([
    ['adult', fullFare],
    ['adult', fullFare],
    ['child', undefined],
  ]);
});

test('whoever keeps a journey on a family ticket hears that the ticket isn’t kept', () => {
  const travel = travelWith(toZakopane, [adult, child]) as DomesticTravel;
  expect(offerNotKept(travel)).toBeUndefined();
  expect(offerNotKept(withOfferOfKind(travel, 'family', tariff))).toBe('family');
});

test('of a journey that was made, the first place on the way is kept, but neither its day nor its offer', () => {
  const viaStations = [...through(kielce, 20), ...through(krakow, 0)];
  const made = travelWith({ ...toZakopane, viaStations, changeMinutes: 30 }, [adult]);
  const later = now.add({ days: 40 });
  const { route, departure, offer } = keptOf(made, later);
  expect(offer).toBeUndefined();
  expect(route).toEqual({ ...toZakopane, viaStations: through(kielce, 20) });
  expect(departure).toEqual(later);
  expect(profileOf(made, { id: 0, name: '' }).stop).toEqual({ station: kielce?.code, minutes: 20 });
});

test('a family that keeps a journey abroad and then leads it home has no family ticket there either', () => {
  const lead = (travel: Travel, route: TravelRoute) =>
    withRoute(travel, route, travelDefaults(tariff, route));
  const atHome = travelWith(toZakopane, [adult, child]) as DomesticTravel;
  const abroad = lead(withOfferOfKind(atHome, 'family', tariff), { ...toZakopane, toStation: berlin });
  expect(lead(keptOf(abroad, now), toZakopane).offer).toEqual(atHome.offer);
});
