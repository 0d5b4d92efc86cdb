import { beforeAll, expect, test } from 'vitest';
import { postSale } from '#core/gateway/sale-api';
import { logIn } from '#core/session/session';
import { now } from '#core/time/warsaw-time';
import { foundConnections } from '#records/connections/connection';
import { choiceOf } from '#records/price-line';
import { stationCodeOf } from '#records/stations/station-code';
import { placeKindCodes } from '#records/trains/place';
import { registerJourney } from '#sale/registration/register-journey';
import { referenceTasks } from '#store/reference-update';
import { changeTravel, newBasket, withParty, withStations } from '#travel/basket';
import { withConnection } from '#travel/change-travel';
import { withSeatsOn } from '#travel/composition/bikes';
import { withPriceChoice } from '#travel/composition/change-class';
import { withMissingNames } from '#travel/composition/fill-names';
import { withOfferOfKind } from '#travel/party/special-offers';
import { chosenLines, linesOf } from '#travel/pricing/connection-prices';
import { priceQuestion } from '#travel/pricing/price-check';
import { priceCheckRequest } from '#travel/pricing/price-request';
import { connectionSearchRequest } from '#travel/search/search-request';
import { trainWithoutPlace } from '#travel/seats/train-seats';
import { currentBasket, settleBasket, settleTravel } from '#travel/settle';
import { anySeat, emptyRoute, type Travel } from '#travel/travel';
import { travelDefaults } from '#travel/travel-defaults';
import { knownTicketTerms, travelFromTicket, wayBackFromTicket } from '#travel/travel-from-ticket';
import { validateTravel } from '#travel/validation/validate-travel';

const [warsaw, krakow, praha, budapest] = [242, 40, 5_400_014, 5_507_901] as const;
const pupil = 1370;
const bedsForFour = 104;

beforeAll(async () => {
  for (const { update } of referenceTasks) await update();
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
}, 60_000);

const adult = {};
const child = (years: number, answers = {}) => ({
  age: 'child',
  birthDate: now().toPlainDate().subtract({ years }),
  ...answers,
});
const onSharedSeat = { sharedPlace: 'together', childCarer: 'withCarer' };

test.each([
  ['an adult and a pupil', krakow, [adult, child(9)], 'regular'],
  ['a family on its ticket', krakow, [adult, child(9)], 'family'],
  ['a child on the seat of an adult', praha, [adult, child(3, onSharedSeat)], 'regular'],
  ['two adults, of whom one is young', praha, [adult, child(22)], 'regular'],
  ['three women in a compartment for four', budapest, [adult, adult, adult], 'regular'],
] as const)('%s travel as they have chosen, and can have the same again', async (_, to, party, offer) => {
  const terms = await knownTicketTerms();
  const [fromStation, toStation] = [warsaw, to].map((code) => terms.stations.find(stationCodeOf(code)));
  const route = { ...emptyRoute, fromStation, toStation };
  const begun = withStations(newBasket(now().add({ days: 5 })), 'there', route, terms.tariff);
  let basket = currentBasket(begun, terms);
  const change = (step: (travel: Travel) => Travel) => {
    basket = settleBasket(changeTravel(basket, 'there', step), terms);
  };

  const { outbound } = basket.journey;
  const discount =
    outbound.kind === 'domestic'
      ? terms.tariff.discounts.find(({ code }) => code === pupil)
      : travelDefaults(terms.tariff, route).internationalDiscounts.child;
  const [first] = outbound.passengers;
  const passengers = party.map((one) => ({ ...first, ...('age' in one && { ...one, discount }) }));
  const joined = { ...outbound, passengers } as Travel;
  const offered = joined.kind === 'domestic' ? withOfferOfKind(joined, offer, terms.tariff) : joined;
  basket = withMissingNames(withParty(basket, 'there', offered), { firstName: 'Anna', lastName: 'Nowak' });

  const isByNight = to === budapest;
  const found = await postSale(connectionSearchRequest(outbound), foundConnections);
  const train = found.find(({ legs: [leg, ...others] }) => {
    return others.length === 0 && (!isByNight || leg?.placeTypes.includes(bedsForFour));
  });
  if (!train) throw new Error('The timetable has changed');
  change((travel) => withConnection(travel, train));
  const { queryFn } = priceQuestion(priceCheckRequest(basket.journey.outbound, train));
  const lines = linesOf(await queryFn(new AbortController()));
  const placeKind = isByNight ? placeKindCodes.bed : placeKindCodes.seat;
  const line = lines.find((one) => one.placeKind === placeKind);
  basket = settleBasket(withPriceChoice(basket, 'there', line && choiceOf(line), []), terms);
  if (isByNight) {
    const amongWomen = { ...anySeat, placeType: bedsForFour, gender: 'female' } as const;
    change((travel) => withSeatsOn(travel, 0, Array(party.length).fill(amongWomen)));
  }
  const chosen = basket.journey.outbound;
  expect(trainWithoutPlace(chosen)).toBeUndefined();

  const { travels } = await registerJourney(basket.journey, await chosenLines(basket));
  const [{ ticket }] = travels;
  const askedFor = (travel: Travel) => {
    const { ofertaKod, podrozni } = priceCheckRequest(travel, train);
    return [ofertaKod, podrozni.map(({ imie: _, nazwisko: __, ...traveller }) => traveller)];
  };
  for (const make of [travelFromTicket, wayBackFromTicket]) {
    const again = settleTravel(withConnection(make(ticket, ticket.sections, terms), train), terms);
    expect(askedFor(again)).toEqual(askedFor(chosen));
    expect(validateTravel(again, terms.now)).toEqual([]);
  }
});
