/*
 * Shows the block for choosing stations and the editor for places on the way, each in several
 * stages of being filled. The example stations serve twice: as values already chosen and as rows
 * written to the browser's database, where the fields can find them. Each `Block` keeps its own
 * route, so changing one section leaves the others alone, while the editors get fixed routes and
 * their answers are dropped.
 */
import { useEffect, useState } from 'react';
import * as v from 'valibot';
import { eventBusFire } from '#core/event-bus';
import { station } from '#records/stations/station';
import { StationsBlock } from '#search/route/stations-block';
import { TransferEditorScreen } from '#search/route/transfer-editor-screen';
import { connectInBrowser } from '#store/connection/browser-connection';
import { openDatabase } from '#store/connection/database';
import { replaceAll } from '#store/table';
import { stations } from '#store/tables/station-table';
import { emptyRoute, type TravelRoute } from '#travel/travel';
import { Section } from './section';

/**
 * The raw record goes through the `station` schema, so the examples have the form the schema
 * gives, and a record that doesn't fit throws while the module loads. The stop of 20 minutes
 * matters only for places on the way; `from` and `to` take the station alone.
 */
function stop(kod: number, nazwa: string) {
  const codes = { kod, kodAglomeracji: 0, wymianaAglomeracja: 0 };
  return { station: v.parse(station, { ...codes, nazwa }), stopMinutes: 20 };
}

const from = stop(242, 'Warszawa Centralna').station;
const to = stop(248, 'Gdańsk Główny').station;
const via = stop(85, 'Wrocław Główny');
/**
 * The same station as `via`, but with no minutes to stay, for the editor's case without a stay.
 */
const passed = { ...via, stopMinutes: 0 };
const longest = stop(3001, 'Staré Město u Uherského Hradiště');
/**
 * Spreading `emptyRoute` first fills in the remaining fields, so the sections below need to name
 * only what differs.
 */
const both: TravelRoute = { ...emptyRoute, fromStation: from, toStation: to };

/** The stations of a travel, and the editor of the places on the way, with a few stations to find. */
export function RouteGallery() {
  // The steps have to follow in this order: the table can be filled only once the database is
  // open, and the event comes last so that whoever reads the stations again finds the new rows. A
  // failure is only logged, and the sections still show the stations they were given.
  useEffect(() => {
    openDatabase(() => connectInBrowser(() => undefined))
      .then(() => replaceAll(stations, [from, to, via.station, longest.station]))
      .then(() => eventBusFire('TableReplacedEvent', stations.name))
      .catch(console.error);
  }, []);
  return (
    <>
      <Section title="Nothing chosen">
        <Block start={emptyRoute} />
      </Section>
      <Section title="Where it begins">
        <Block start={{ ...emptyRoute, fromStation: from }} />
      </Section>
      <Section title="Both ends">
        <Block start={both} />
      </Section>
      <Section title="Through other places, with a long name">
        <Block start={{ ...both, toStation: longest.station, viaStations: [via, longest] }} />
      </Section>
      <Section title="Without places on the way">
        <Block start={both} allowsMiddleStations={false} />
      </Section>
      <Section title="The editor without a place">
        <TransferEditorScreen route={both} answer={() => undefined} />
      </Section>
      <Section title="The editor with one place">
        <TransferEditorScreen route={{ ...both, viaStations: [passed] }} answer={() => undefined} />
      </Section>
      <Section title="The editor with a stay, and a stop that can't be one">
        <TransferEditorScreen
          route={{ ...both, viaStations: [via, { station: to, stopMinutes: 0 }] }}
          answer={() => undefined}
        />
      </Section>
    </>
  );
}

/**
 * When `allowsMiddleStations` isn't given, the property is left out altogether instead of being
 * passed as undefined. Of the sections above, only the one without places on the way passes it.
 */
function Block({ start, allowsMiddleStations }: { start: TravelRoute; allowsMiddleStations?: boolean }) {
  // `start` counts for the first render only; after that the route changes through `onChange`
  // alone.
  const [route, setRoute] = useState(start);
  return (
    <StationsBlock
      id="there"
      label="Stations"
      route={route}
      onChange={setRoute}
      {...(allowsMiddleStations === undefined ? {} : { allowsMiddleStations })}
    />
  );
}
