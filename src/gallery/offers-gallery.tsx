/*
 * Shows parties of different sizes with the special offers open to them, and the short summary of
 * each party. `party` builds a domestic journey from discount codes, and `Example` keeps it, so
 * choosing an offer changes the summary above it too. The tariff is awaited while the module
 * loads, which lets the components use it without a state for loading.
 */
import { useState } from 'react';
import { now } from '#core/time/warsaw-time';
import { PassengerSummary } from '#journey/passengers/summary/passenger-summary';
import { SpecialOffers } from '#journey/special-offers/special-offers';
import { connectInBrowser } from '#store/connection/browser-connection';
import { openDatabase } from '#store/connection/database';
import { exampleTariff } from '#travel/example-tariff';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { newPassenger } from '#travel/party/passenger';
import { withOfferOfKind } from '#travel/party/special-offers';
import type { DomesticTravel } from '#travel/travel';
import { Section } from './section';

// The gallery starts without the app, which would have opened the database.
openDatabase(() => connectInBrowser(() => undefined)).catch(console.error);
const tariff = await exampleTariff();
/**
 * The codes are matched to the names by position.
 */
const [fullFare, student, pupil, staff] = [1010, 1020, 1370, 1400];

/**
 * Children all get the pupil's discount: `party([fullFare], 2)` makes one adult and two pupils. A
 * code the tariff doesn't know leaves the passenger without a discount. Three days ahead is the
 * usual departure, and the large family leaves in 20.
 */
function party(adults: readonly number[], pupils = 0, daysAhead = 3): DomesticTravel {
  const discount = (code: number) => tariff.discounts.find((one) => one.code === code);
  const passengers = [
    ...adults.map((code) => newPassenger('adult', discount(code))),
    ...Array.from({ length: pupils }, () => newPassenger('child', discount(pupil))),
  ];
  const travel = { ...exampleTravel(gdansk, poznan), departure: now().add({ days: daysAhead }), passengers };
  return withOfferOfKind(travel, 'regular', tariff);
}

/** The offers that bring a party together, and how a party is told in short. */
export function OffersGallery() {
  return (
    <>
      <Example title="One adult" start={party([fullFare])} />
      <Example title="A family" start={party([fullFare, fullFare], 2)} />
      <Example title="A large family, early enough for a group" start={party([fullFare, student], 3, 20)} />
      <Example title="Nobody" start={party([])} />
      <Section title="Discounts, and one party of two">
        <PassengerSummary id="party" label="There" travel={party([staff, student], 2)} onChange={nothing} />
      </Section>
    </>
  );
}

/**
 * May stand below its use, because the components run only after the whole module has been
 * evaluated.
 */
const nothing = () => undefined;

function Example({ title, start }: { title: string; start: DomesticTravel }) {
  // Keeps the first journey, though `party` builds a new one whenever the gallery renders.
  const [travel, setTravel] = useState(start);
  return (
    <Section title={title}>
      <PassengerSummary id={title} travel={travel} onChange={nothing} />
      <SpecialOffers travel={travel} tariff={tariff} onChange={setTravel} />
    </Section>
  );
}
