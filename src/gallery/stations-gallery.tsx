/*
 * Shows the station field empty, filled, with a long name and disabled. The first two keep their
 * station in state and can be changed; the others are fixed and ignore a choice. After mounting,
 * the example stations are written to the browser's database, which is where the panel finds them.
 */
import { useEffect, useState } from 'react';
import * as v from 'valibot';
import { eventBusFire } from '#core/event-bus';
import { station } from '#records/stations/station';
import { StationField } from '#search/stations/station-field';
import { connectInBrowser } from '#store/connection/browser-connection';
import { openDatabase } from '#store/connection/database';
import { replaceAll } from '#store/table';
import { stations } from '#store/tables/station-table';

/**
 * The position is a pair of texts, latitude first. The fields bear the names of the raw record,
 * which the schema parses, so an example that doesn't fit throws while the module loads. Only
 * 'Warszawa' passes a `typ` other than 0.
 */
function stationWith(kod: number, nazwa: string, place: [latitude: string, longitude: string], typ = 0) {
  const [szerokoscGeograficzna, dlugoscGeograficzna] = place;
  const position = { szerokoscGeograficzna, dlugoscGeograficzna };
  // The second code is derived from the first, which keeps it different for each station: 242
  // becomes 5100242.
  const codes = { kod, kodEVA: 5_100_000 + kod, kodAglomeracji: 0, wymianaAglomeracja: 0 };
  return v.parse(station, { ...codes, ...position, nazwa, typ });
}

const warsaw = stationWith(242, 'Warszawa Centralna', ['52.2288', '21.0033']);
const longest = stationWith(3001, 'Staré Město u Uherského Hradiště', ['49.0751', '17.4433']);
const some = [
  warsaw,
  longest,
  stationWith(1, 'Warszawa', ['52.2298', '21.0118'], 1),
  stationWith(40, 'Kraków Główny', ['50.0677', '19.9474']),
  stationWith(248, 'Gdańsk Główny', ['54.3556', '18.6440']),
  stationWith(85, 'Wrocław Główny', ['51.0989', '17.0365']),
];

/** The station fields. The panel has a few stations to find, kept in the gallery's own database. */
export function StationsGallery() {
  const [from, setFrom] = useState<typeof warsaw>();
  // Starts with a station, but its type also admits undefined, as for the empty field above.
  const [to, setTo] = useState<typeof warsaw | undefined>(warsaw);
  // Runs once after mounting. The event has to follow the writing, so that those who read the
  // table again on hearing it get the new stations. A failure is only logged; the fields still
  // show their own stations.
  useEffect(() => {
    openDatabase(() => connectInBrowser(() => undefined))
      .then(() => replaceAll(stations, some))
      .then(() => eventBusFire('TableReplacedEvent', stations.name))
      .catch(console.error);
  }, []);
  return (
    <>
      <h2>Empty</h2>
      <StationField label="From" station={from} onChange={setFrom} />
      <h2>Filled</h2>
      <StationField label="To" station={to} onChange={setTo} />
      <h2>With a long name</h2>
      <StationField label="Via" station={longest} onChange={() => undefined} />
      <h2>Disabled</h2>
      <StationField label="From" station={warsaw} onChange={() => undefined} isDisabled />
    </>
  );
}
