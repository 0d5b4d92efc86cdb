/*
 * Shows connection cards and class tiles with invented data, so they can be looked at without a
 * search. Loading the module puts six stations into the query cache, and connectionOf adds an
 * availability answer for each leg it builds. Trains and prices are written as raw answers and
 * parsed by the record schemas, so an example that doesn't fit throws on load. The component draws
 * the examples in order and keeps the chosen connection and tile as state.
 */
import { useState } from 'react';
import * as v from 'valibot';
import { queryClient } from '#core/queries';
import { availabilityQuestion } from '#journey/availability/seat-availability';
import { ClassTile } from '#journey/classes/class-tile';
import { type Connection, foundConnections } from '#records/connections/connection';
import { priceCheckResult } from '#records/price-check';
import type { PriceLine } from '#records/price-line';
import { station } from '#records/stations/station';
import { ConnectionCard } from '#search/connection/connection-card';
import { type StationDirectory, stationsQuestion } from '#store/station-directory';
import type { ConnectionPrice } from '#travel/pricing/connection-prices';
import { emptyRoute, type TravelRoute } from '#travel/travel';
import styles from './connections-gallery.module.css';
import { Section } from './section';

/**
 * A station's code is its place here plus one, from 1 for Warszawa Centralna to 6 for Berlin
 * Ostbahnhof. The trains below use these numbers, so a new name belongs at the end.
 */
const names = [
  'Warszawa Centralna',
  'Kraków Główny',
  'Skarżysko-Kamienna',
  'Kamieniec Ząbkowicki',
  'Władysławowo',
  'Berlin Ostbahnhof',
];
const stations = names.map((nazwa, index) => {
  return v.parse(station, { kod: index + 1, nazwa, kodAglomeracji: 0, wymianaAglomeracja: 0 });
});
queryClient.setQueryData<StationDirectory>(stationsQuestion.queryKey, {
  stations,
  byName: [],
  // Undoes the plus one: code 2 reads stations[1], Kraków Główny. A code outside 1 to 6 gives
  // undefined.
  find: ({ value }) => stations[value - 1],
});

interface Train {
  /**
   * Three characters of category, a space, then the number: connectionOf cuts at fixed positions.
   */
  train: string;
  from: number;
  to: number;
  /**
   * Left out, it becomes ['RP'], so a train without remarks needs an explicit empty list.
   */
  remarks?: readonly string[];
  /** Of a hundred places. */
  taken?: number;
  metastation?: number;
}

/**
 * The departure is a bare time on 5 March 2026, but the arrival brings its own day, as '06 08:12'
 * does for the night train.
 */
function connectionOf(departure: string, arrival: string, ...trains: readonly Train[]): Connection {
  const dates = { dataWyjazdu: `2026-03-05 ${departure}`, dataPrzyjazdu: `2026-03-${arrival}` };
  // Only the first departure and the last arrival come from the caller; times in between follow
  // from the position. With two trains from 10:05 to 16:41, the first arrives at 11:00 and the
  // second leaves at 11:15, so a connection with changes has to start before 11:00.
  const pociagi = trains.map(({ train, from, to, remarks = ['RP'], metastation }, index) => ({
    ...dates,
    // Each leaves a quarter of an hour after the one before has arrived.
    ...(index > 0 && { dataWyjazdu: `2026-03-05 1${index}:15` }),
    ...(index < trains.length - 1 && { dataPrzyjazdu: `2026-03-05 1${index + 1}:00` }),
    kategoriaPociagu: train.slice(0, 3),
    nrPociagu: Number(train.slice(4)),
    stacjaWyjazdu: from,
    stacjaPrzyjazdu: to,
    stacjaWyjazduMeta: metastation,
    uwagi: remarks,
  }));
  const polaczenia = [{ ...dates, czasJazdy: 0, czasNaPrzesiadke: 0, pociagi }];
  const [connection] = v.parse(foundConnections, { polaczenia });
  if (!connection) throw new Error('Not a connection');
  for (const [index, leg] of connection.legs.entries()) {
    // Legs and trains are matched by position. Without a taken count, 30 of the 100 places are
    // reserved; a count of 100 leaves none.
    const places = { trainClass: 'CLASS_2', all: 100, blocked: 0, reserved: trains[index]?.taken ?? 30 };
    queryClient.setQueryData(availabilityQuestion(leg).queryKey, [places]);
  }
  return connection;
}

/** Each price line as the sale service tells it; what isn't told is as usual. */
function priceOf(...ceny: readonly object[]) {
  // Spread before the line's own fields, so that special's cenaTypKod of 3 replaces the 1.
  const usual = { rodzajMiejscaKod: 1, cenaTypKod: 1 };
  const answer = { ceny: ceny.map((line) => ({ ...usual, ...line })), kodKorelacji: '' };
  return { ...v.parse(priceCheckResult, answer), state: 'loaded', optional: false } as const;
}

/** From Warsaw to the end of the line. */
function routeOf({ legs }: Connection): TravelRoute {
  // Codes start at 1 and the array at 0, hence the minus one. Without legs the index is -1 and
  // toStation stays undefined.
  return {
    ...emptyRoute,
    fromStation: stations[0],
    toStation: stations[(legs.at(-1)?.toStation.value ?? 0) - 1],
  };
}

const price = priceOf({ klasa: 2, cena: 16_900 }, { klasa: 1, cena: 25_350 });
const special = { cenaTypKod: 3, cenaTypNazwa: '/Super Promo/-30%' };
/**
 * Several examples share this one object. As the choice is compared by identity, choosing it marks
 * all of them except the one still loading.
 */
const direct = connectionOf('06:45', '05 09:20', { train: 'VXA 1302', from: 1, to: 2 });

/**
 * Titles serve as React keys and must differ. Positions matter too: entry 4 starts as chosen, 0
 * and 5 are marked fastest, 4 and 5 cheapest, so a row inserted above them shifts the marks.
 */
const examples: readonly (readonly [title: string, connection: Connection, price: ConnectionPrice])[] = [
  ['Direct', direct, price],
  ['Prices on their way', direct, 'loading'],
  ['Failed', direct, 'failed'],
  ['Refused', direct, { state: 'refused', messages: [], distanceKm: 0 }],
  [
    'One change',
    connectionOf(
      '10:05',
      '05 16:41',
      { train: 'VXB 2404', from: 1, to: 2, taken: 60 },
      { train: 'VXC 3308', from: 2, to: 3, taken: 100 },
    ),
    priceOf({ klasa: 2, cena: 9_800, ...special }, { klasa: 1, cena: 114_700 }),
  ],
  [
    'Three changes, the last train is a bus',
    connectionOf(
      '05:10',
      '05 17:02',
      { train: 'VXD 4103', from: 1, to: 2, remarks: ['RR'] },
      { train: 'VXC 3411', from: 2, to: 3, taken: 90 },
      { train: 'VXB 2311', from: 3, to: 4 },
      { train: 'ZKA 9103', from: 4, to: 5, remarks: [] },
    ),
    price,
  ],
  [
    'Replacement bus',
    connectionOf('13:20', '05 15:02', { train: 'ZKA 9005', from: 4, to: 5, remarks: [] }),
    priceOf({ klasa: 2, cena: 2_450 }),
  ],
  [
    'Night train',
    connectionOf('20:55', '06 08:12', { train: 'VXD 5001', from: 1, to: 2, remarks: ['RR', 'LW', 'SW'] }),
    price,
  ],
  [
    'Abroad',
    connectionOf('09:45', '05 15:10', { train: 'VXB 6003', from: 1, to: 6, taken: 85 }),
    priceOf({ klasa: 2, cena: 25_458, cenaEuro: 5_990 }, { klasa: 1, cena: 38_208, cenaEuro: 8_990 }),
  ],
  [
    'Another station than the chosen one',
    connectionOf('07:20', '05 09:58', { train: 'VXA 1304', from: 1, to: 2, metastation: 2 }),
    price,
  ],
];

const tiles = priceOf(
  { klasa: 2, cena: 16_900 },
  { klasa: 1, cena: 25_350, cenaEuro: 5_990 },
  { klasa: 2, cena: 22_900, rodzajMiejscaKod: 2, ...special },
  { klasa: 2, cena: 30_900, rodzajMiejscaKod: 3 },
  { klasa: 1, cena: 0 },
  { klasa: 1, cena: -1 },
).lines;

export function ConnectionsGallery() {
  const [chosen, setChosen] = useState(examples[4]?.[1]);
  // Compared by identity, which works because tiles is built once, outside the component.
  const [line, setLine] = useState<PriceLine | undefined>(tiles[0]);
  return (
    <>
      {examples.map(([title, connection, answer], index) => (
        <Section key={title} title={title}>
          <ConnectionCard
            connection={connection}
            route={routeOf(connection)}
            price={answer}
            isChosen={connection === chosen && answer !== 'loading'}
            isFastest={index === 0 || index === 5}
            isCheapest={index > 3 && index < 6}
            tellsPriceTypes
            onChoose={setChosen}
          />
        </Section>
      ))}
      <Section title="Class tiles">
        <div className={styles.tiles}>
          {tiles.map((tile) => (
            <ClassTile key={tile.proposalCode} line={tile} isChosen={tile === line} onChange={setLine} />
          ))}
        </div>
      </Section>
    </>
  );
}
