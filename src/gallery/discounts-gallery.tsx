/*
 * Shows discount cards, the railway company field and the discount screen with the real tariff. On
 * load it opens the database and runs the two reference updates that the discounts need, while the
 * components read the result through useTariff. The chosen card and each passenger are local
 * state.
 */
import { useState } from 'react';
import { openScreen } from '#core/navigation/screens';
import { now } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { DiscountCard } from '#journey/discounts/discount-card';
import { DiscountScreen } from '#journey/discounts/discount-screen';
import { RailwayCompanyField } from '#journey/discounts/railway-company/railway-company-field';
import { connectInBrowser } from '#store/connection/browser-connection';
import { openDatabase } from '#store/connection/database';
import { referenceTasks } from '#store/reference-update';
import { railwayCompanies, saleDiscounts } from '#store/tables/reference-tables';
import { withDeparture } from '#travel/change-travel';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { newPassenger, type Passenger } from '#travel/party/passenger';
import { useTariff } from '#travel/tariff';
import { Section } from './section';

// The gallery starts without the app, which would have fetched the tariff.
openDatabase(() => connectInBrowser(() => undefined))
  .then(async () => {
    // The updates run one after the other. If the first fails, the second is skipped and the error
    // goes to the console.
    for (const { name, update } of referenceTasks) {
      if (name === saleDiscounts.name || name === railwayCompanies.name) await update();
    }
  })
  .catch(console.error);

const travel = withDeparture(exampleTravel(gdansk, poznan), now());

export function DiscountsGallery() {
  return (
    <>
      <Section title="Cards">
        <Cards />
      </Section>
      <Section title="Railway company">
        <RailwayCompanyField company={undefined} onSave={() => undefined} />
      </Section>
      <Section title="Screen">
        <Choice age="adult" />
        <Choice age="child" />
      </Section>
    </>
  );
}

function Cards() {
  const { discounts } = useTariff();
  const [chosen, setChosen] = useState(1020);
  // Cards follow the order of these codes, not that of the tariff. A code the tariff doesn't have
  // yields an empty list, which flatMap drops, so before any discounts are there no card is drawn.
  const shown = [1010, 1020, 1110, 1400, 1600].flatMap(
    (code) => discounts.find((discount) => discount.code === code) ?? [],
  );
  // Code 1110 is marked as not on sale, to show that look beside the others.
  return (
    <ul style={{ display: 'grid', gap: 8, padding: 0 }}>
      {shown.map((discount) => (
        <DiscountCard
          key={discount.code}
          discount={discount}
          groupName="cards"
          isChosen={discount.code === chosen}
          isOnSale={discount.code !== 1110}
          onChoose={() => setChosen(discount.code)}
          onShowDetails={() => undefined}
        />
      ))}
    </ul>
  );
}

function Choice({ age }: { age: Passenger['age'] }) {
  const { discounts } = useTariff();
  // An adult starts with discount 1010 if it is found. For a child the age test fails on every
  // discount, so find gives undefined.
  const [passenger, setPassenger] = useState(
    newPassenger(
      age,
      discounts.find(({ code }) => age === 'adult' && code === 1010),
    ),
  );
  const choose = async () => {
    const changed = await openScreen<Passenger>((answer) => (
      <DiscountScreen passenger={passenger} travel={travel} answer={answer} />
    ));
    // The screen answers with a whole passenger, which replaces the old one; an empty answer
    // changes nothing.
    if (changed) setPassenger(changed);
  };
  return (
    <Button onPress={choose}>
      {age}: {passenger.discount?.code} {passenger.railwayCompany?.name}
    </Button>
  );
}
