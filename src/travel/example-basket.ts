import { warsawTime } from '#core/time/warsaw-time';
import { newBasket, withReturn, withStations } from './basket';
import { exampleTariff } from './example-tariff';
import { gdansk, poznan } from './example-travel';
import { currentBasket } from './settle';
import { emptyRoute } from './travel';

/** For tests: one adult, who begins to buy on 10 May 2026 at 8:15, with and without a way back. */
export async function exampleBasket() {
  const tariff = await exampleTariff();
  const now = warsawTime(2026, 5, 10, 8, 15);
  const terms = { tariff, now };
  const route = { ...emptyRoute, fromStation: gdansk, toStation: poznan };
  const oneWay = currentBasket(withStations(newBasket(now), 'there', route, tariff), terms);
  return { tariff, now, terms, route, oneWay, andBack: withReturn(oneWay, true) };
}
