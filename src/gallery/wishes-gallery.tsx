/*
 * Shows the form for seat wishes with different trains, kinds of place and parties. Loading the
 * module fills the tables of places and stations; each `Example` then puts its train data and
 * party into an example travel and opens the screen with it. What the screen answers is kept in
 * state and written into the section's title, where it can be read.
 */
import { useState } from 'react';
import type { ConnectionLeg } from '#records/connections/connection';
import { stationCodeOf } from '#records/stations/station-code';
import { placeKindCodes } from '#records/trains/place';
import { SeatWishScreen } from '#seatmap/wish/seat-wish-screen';
import { connectInBrowser } from '#store/connection/browser-connection';
import { openDatabase } from '#store/connection/database';
import { referenceTasks } from '#store/reference-update';
import { placeLocations, placesTypes } from '#store/tables/reference-tables';
import { stations } from '#store/tables/station-table';
import { exampleDefaults, exampleTrain, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { newPassenger, type Passenger } from '#travel/party/passenger';
import type { SeatPreference } from '#travel/travel';
import { Section } from './section';

/**
 * Typed as plain strings so that `includes` accepts the name of whichever task it is asked about.
 */
const tables: readonly string[] = [placesTypes, placeLocations, stations].map(({ name }) => name);

// The gallery starts without the app, which would have fetched them.
openDatabase(() => connectInBrowser(() => undefined))
  .then(async () => {
    // Runs only the tasks for the three tables, one after another in the order of
    // `referenceTasks`. If one fails, the later ones are not run and the error is logged.
    for (const { name, update } of referenceTasks) if (tables.includes(name)) await update();
  })
  .catch(console.error);

/**
 * Common to all the examples, which add the types of place to it. These fields replace those of
 * the example connection, so both codes and the train number have to belong together.
 */
const train = {
  fromStation: stationCodeOf(1034),
  toStation: stationCodeOf(1409),
  category: 'VXD',
  trainNumber: 5000,
  placeKinds: [1, 2, 3],
} as const;
/**
 * Unlike the trains with seats, this one also tells the genders of its compartments.
 */
const withCompartments = {
  ...train,
  placeTypes: [12, 13, 14, 101, 102, 103, 109, 170101],
  compartmentGenders: ['male', 'female', 'mix'],
} as const;
const withSeats = { ...train, placeTypes: [1, 2, 24, 50, 51, 52, 6, 53] };

const adult = newPassenger('adult', exampleDefaults.discount);
const child = newPassenger('child', exampleDefaults.discount);
/**
 * The same passenger object stands here twice, and five times in the party for five. That is
 * enough as long as nobody in a party has to be told apart.
 */
const two = [adult, adult];

/** The form of a wish, for trains by day and by night and for several parties. */
export function WishesGallery() {
  return (
    <>
      <Example title="A seat" train={withSeats} placeKind={placeKindCodes.seat} party={[adult]} />
      <Example
        title="Seats of one kind"
        train={{ ...train, placeTypes: [2] }}
        placeKind={placeKindCodes.seat}
        party={two}
      />
      <Example title="A bed" train={withCompartments} placeKind={placeKindCodes.bed} party={[adult]} />
      <Example
        title="Couchettes"
        train={withCompartments}
        placeKind={placeKindCodes.couchette}
        party={[...two, child, child]}
      />
      <Example
        title="Beds for five"
        train={withCompartments}
        placeKind={placeKindCodes.bed}
        party={[...two, ...two, adult]}
      />
    </>
  );
}

/**
 * `train` needs only the fields that differ from the example connection; the rest of each leg
 * stays.
 */
interface ExampleProps {
  title: string;
  train: Partial<ConnectionLeg>;
  placeKind: number;
  party: readonly Passenger[];
}

/**
 * `train` is renamed to `told`, since the screen has a property `train` with another meaning, a
 * number.
 */
function Example({ title, train: told, placeKind, party }: ExampleProps) {
  // Undefined until the screen has answered, which leaves the title plain. An empty list counts as
  // an answer: 'A seat' becomes 'A seat: []'.
  const [seats, setSeats] = useState<readonly SeatPreference[]>();
  const connection = exampleTrain(21, 31);
  // What was told is spread over each leg last and wins over the example's own values, so with
  // `placeTypes: [2]` a leg offers that type alone. The same goes for the travel, whose
  // connection, passengers and price line are replaced.
  const travel = {
    ...exampleTravel(gdansk, poznan),
    connection: { ...connection, legs: connection.legs.map((leg) => ({ ...leg, ...told })) },
    passengers: party,
    priceLine: { placeKind, travelClass: 2, offer: 0, flexibility: 0 },
  };
  return (
    <Section title={seats ? `${title}: ${JSON.stringify(seats)}` : title}>
      <SeatWishScreen travel={travel} train={0} answer={setSeats} />
    </Section>
  );
}
