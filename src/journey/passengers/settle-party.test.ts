import { expect, test } from 'vitest';
import { warsawTime } from '../../core/time/warsaw-time';
import { exampleTariff } from '../example-tariff';
import { berlin, exampleTravel, gdansk, poznan } from '../example-travel';
import { groupNotice, withOfferOfKind } from '../special-offers/special-offers';
import { withRoute } from '../travel/change-route';
import { travelDefaults } from '../travel/travel-defaults';
import { withOneLess, withOneMore } from './party';
import { settleParty } from './settle-party';

const tariff = await exampleTariff();
const userName = { firstName: 'Anna', lastName: 'Nowak' };
const settling = { tariff, userName, now: warsawTime(2026, 4, 1) };

test('a party hears when it becomes a group, and when it is none any more', () => {
  const alone = withOfferOfKind(exampleTravel(gdansk, poznan), 'regular', tariff);
  const terms = { defaults: travelDefaults(tariff, alone.route), userName };
  const two = settleParty(alone, withOneMore(alone, 'adult', terms), settling);
  expect(groupNotice(alone, two)).toBe('usedQfoOffer');
  const three = settleParty(two, withOneMore(two, 'adult', terms), settling);
  expect(groupNotice(two, three)).toBeUndefined();
  const aloneAgain = settleParty(two, withOneLess(two, 'adult'), settling);
  expect(groupNotice(two, aloneAgain)).toBe('lostQfoOffer');
});

test('abroad everybody gets a name with the first change', () => {
  const travel = exampleTravel(gdansk, poznan);
  const route = { ...travel.route, toStation: berlin };
  const defaults = travelDefaults(tariff, route);
  const alone = withRoute(travel, route, defaults);
  const two = settleParty(alone, withOneMore(alone, 'child', { defaults, userName }), settling);
  expect(two.passengers).toMatchObject([userName, userName]);
});
