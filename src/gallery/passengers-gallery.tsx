/*
 * Shows the whole screen for passengers with several parties, among them an empty one, one whose
 * discount doesn't suit its offer, a journey abroad and an exchange. The module first opens the
 * database and brings the tables with offers and discounts up to date. The component reads the
 * tariff through a hook and shows nothing until those terms have arrived.
 */
import { useState } from 'react';
import { now } from '#core/time/warsaw-time';
import { PassengersScreen } from '#journey/passengers/passengers-screen';
import type { SaleDiscount } from '#records/offers/sale-discount';
import { connectInBrowser } from '#store/connection/browser-connection';
import { openDatabase } from '#store/connection/database';
import { referenceTasks } from '#store/reference-update';
import { offers } from '#store/tables/offer-tables';
import { internationalSaleDiscounts, saleDiscounts } from '#store/tables/reference-tables';
import { withRoute } from '#travel/change-route';
import { berlin, exampleDefaults, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { newPassenger, type Passenger } from '#travel/party/passenger';
import { withOfferOfKind } from '#travel/party/special-offers';
import { type Tariff, useTariff } from '#travel/tariff';
import type { DomesticTravel, Travel } from '#travel/travel';
import { travelDefaults } from '#travel/travel-defaults';
import { Section } from './section';

/**
 * Only the names are needed, to pick from all the reference tasks the ones that fill these three
 * tables.
 */
const terms: readonly string[] = [offers, saleDiscounts, internationalSaleDiscounts].map(({ name }) => name);

// The gallery starts without the app, which would have fetched the tariff.
openDatabase(() => connectInBrowser(() => undefined))
  .then(async () => {
    // One update after the other, in the order of the tasks. The first that fails ends the loop,
    // and its error goes to the console.
    for (const { name, update } of referenceTasks) if (terms.includes(name)) await update();
  })
  .catch(console.error);

const [fullFare, student, pupil, staff] = [1010, 1020, 1370, 1400];

/** The panel with several parties. */
export function PassengersGallery() {
  const tariff = useTariff();
  // Within the component `offers` means the list in the tariff and hides the imported table of
  // that name.
  const { offers, discounts, internationalDiscounts } = tariff;
  // One empty list is enough to wait, as a party built too early would lack its discounts or its
  // offer.
  if ([offers, discounts, internationalDiscounts].some(({ length }) => length === 0)) return null;

  // Without a code, or with an unknown one, `find` gives undefined and the passenger has no
  // discount, like the second child of the family.
  const person = (age: Passenger['age'], code?: number) =>
    newPassenger<SaleDiscount>(
      age,
      tariff.discounts.find((discount) => discount.code === code),
    );
  // Starts with the regular offer; the family offer is put over it below for the party it doesn't
  // suit.
  const party = (...passengers: readonly Passenger[]): DomesticTravel =>
    withOfferOfKind(
      { ...exampleTravel(gdansk, poznan), departure: now().add({ days: 3 }), passengers },
      'regular',
      tariff,
    );
  const adult = person('adult', fullFare);
  const family = party(adult, person('adult', student), person('child', pupil), person('child'));
  return (
    <>
      <Example title="One adult" travel={party(adult)} />
      <Example title="A child without a discount" travel={family} />
      <Example title="Railway staff without a railway" travel={party(person('adult', staff), adult)} />
      <Example title="Nobody" travel={party()} />
      <Example
        title="A discount that the offer refuses"
        travel={withOfferOfKind(party(person('adult', staff), person('child', pupil)), 'family', tariff)}
      />
      <Example title="Abroad" travel={abroad(family, tariff)} />
      <Example title="Exchange" travel={{ ...family, isExchange: true }} />
    </>
  );
}

/**
 * Keeps the start of the route and moves its end to Berlin. The defaults drawn from the tariff
 * come last in the spread, so they win over those of the example.
 */
function abroad(travel: DomesticTravel, tariff: Tariff): Travel {
  const route = { ...travel.route, toStation: berlin };
  return withRoute(travel, route, { ...exampleDefaults, ...travelDefaults(tariff, route) });
}

function Example({ title, ...props }: { title: string; travel: Travel }) {
  // Counts the passengers in the last answer, so two add ", taken by 2" to the title. Leaving
  // without an answer gives 0 and the plain title, as does an empty party.
  const [taken, setTaken] = useState(0);
  return (
    <Section title={`${title}${taken ? `, taken by ${taken}` : ''}`}>
      <PassengersScreen {...props} answer={(travel) => setTaken(travel?.passengers.length ?? 0)} />
    </Section>
  );
}
