/*
 * Shows the travel details card for one traveller, for a family with stations on the way, and for
 * a reservation without stations. The travels are built once on load from the shared example
 * travel, and the callbacks do nothing, so the cards don't change when used.
 */
import type { SaleDiscount } from '#records/offers/sale-discount';
import { fromLanguageMap } from '#records/services/localized-names';
import { TravelDetailsCard } from '#search/results/travel-details-card';
import { addPassenger } from '#travel/change-travel';
import { berlin, exampleDefaults, exampleTravel, gdansk, poznan, torun } from '#travel/example-travel';
import { newPassenger } from '#travel/party/passenger';
import { Section } from './section';

function discountNamed(code: number, names: Record<string, string>) {
  // The cast is for the compiler only. The example discount supplies the remaining fields, while
  // the code and the names are replaced.
  return { ...(exampleDefaults.discount as SaleDiscount), code, name: fromLanguageMap(names) };
}

const fullFare = discountNamed(1010, {
  pl: 'Normalny',
  en: 'Full fare',
  de: 'Normalpreis',
  uk: 'Повний тариф',
});
const employee = discountNamed(1450, {
  pl: 'Emeryt kolejowy i członek rodziny',
  en: 'Retired railway staff and family',
  de: 'Bahnrentner/in mit Familienangehörigen',
  uk: 'Пенсіонер залізниці з родиною',
});

const alone = { ...exampleTravel(gdansk, poznan), passengers: [newPassenger('adult', fullFare)] };
/**
 * A long name, to see how the card copes with it.
 */
const long = { ...berlin, name: 'Staré Město u Uherského Hradiště' };
/**
 * Evaluated from the inside out: the lone adult's list comes first, then a second adult at full
 * fare, then one with the employee discount.
 */
const family = addPassenger(
  addPassenger(
    { ...exampleTravel(gdansk, long, torun, poznan), passengers: alone.passengers },
    newPassenger('adult', fullFare),
  ),
  newPassenger('adult', employee),
);

export function DetailsGallery() {
  const card = { label: 'The journey', onChange: () => undefined, onPassengersChange: async () => undefined };
  // The second card changes just the offer's code, and an absent offer stays absent. In the third,
  // both stations are set to undefined explicitly, as the spread would otherwise bring them back.
  return (
    <>
      <Section title="One traveller">
        <TravelDetailsCard {...card} travel={alone} />
      </Section>
      <Section title="A family ticket by way of two stations">
        <TravelDetailsCard
          {...card}
          travel={{ ...family, offer: family.offer && { ...family.offer, code: 4 } }}
        />
      </Section>
      <Section title="Only a reservation, without stations">
        <TravelDetailsCard
          {...card}
          travel={{
            ...alone,
            kind: 'reservationOnly',
            route: { ...alone.route, fromStation: undefined, toStation: undefined },
          }}
        />
      </Section>
    </>
  );
}
