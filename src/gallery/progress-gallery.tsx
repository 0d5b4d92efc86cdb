/*
 * Shows the stops of a ticket with two trains at different states of delay. `stop` turns minutes
 * from now into planned and real times, `route` joins stops into one train's way, and the sections
 * pair a first train of varying delay with the same punctual second one. Since the stops are
 * placed around the present minute, the first train is always under way when the page loads.
 */
import * as v from 'valibot';
import { now, type VxcDateTime } from '#core/time/warsaw-time';
import { stationCodeOf } from '#records/stations/station-code';
import { ticketSection } from '#records/tickets/ticket-section';
import type { TrainStop } from '#records/tickets/train-stop';
import { JourneyStops } from '#wallet/route/journey-stops';
import type { TrainRoute } from '#wallet/route/train-route';
import { Section } from './section';

/**
 * Taken once when the module loads, so the stops of both trains count from the same instant.
 * Cutting off the seconds keeps all their times on whole minutes.
 */
const thisMinute = now().round({ smallestUnit: 'minute', roundingMode: 'floor' });

/**
 * The category has to be three characters followed by one space: 'VXB 2416' gives 'VXB' and the
 * number 2416.
 */
const trains = ['VXB 2416', 'VXC 3210'].map((train) =>
  v.parse(ticketSection, { pociagKategoriaNazwa: train.slice(0, 3), pociagNr: Number(train.slice(4)) }),
);

/** A stop so many minutes from now by the plan. */
function stop(stationName: string, minutes: number, delay = 0): TrainStop {
  // The delay is added to the plan and moves arrival and departure alike. With 87 minutes and a
  // delay of 9, the plan says 87 minutes from now and the real time 96.
  const planned = thisMinute.add({ minutes });
  const real: VxcDateTime = planned.add({ minutes: delay });
  return {
    stationName,
    stationCode: stationCodeOf(1),
    stationType: 'TRAIN_STATION',
    platform: '4a',
    track: '12',
    plannedArrival: planned,
    plannedDeparture: planned,
    arrival: real,
    departure: real,
  };
}

function route(
  delay: number,
  between: readonly number[],
  [start, end]: readonly [number, number],
): TrainRoute {
  // Names go to the stops between by their place in the list; a fourth stop would get an empty
  // name.
  const names = ['Warszawa Zachodnia', 'Kędzierzyn-Koźle Zachodnie', 'Włoszczowa Północ'];
  return {
    from: stop('Warszawa Centralna', start, delay),
    between: between.map((minutes, place) => stop(names[place] ?? '', minutes, delay)),
    to: stop('Kamieniec Ząbkowicki', end, delay),
    times: 'current',
  };
}

/**
 * The second train leaves at minute 105. This one arrives at 87 plus its delay: 87 on time leaves
 * 18 minutes to change, 96 leaves 9, and 152 comes 47 minutes after the departure.
 */
const first = (delay: number) => route(delay, [-58, -12, 25], [-64, 87]);
const second = route(0, [112, 127, 140], [105, 200]);

/** How far the trains of a ticket are. */
export function ProgressGallery() {
  return (
    <>
      <Section title="Late, with a short change">
        <JourneyStops way={trains} routes={[first(9), second]} />
      </Section>
      <Section title="Too late to change">
        <JourneyStops way={trains} routes={[first(65), second]} />
      </Section>
      <Section title="On time">
        <JourneyStops way={trains} routes={[first(0), second]} />
      </Section>
      <Section title="Without a network">
        <JourneyStops
          way={trains}
          routes={[first(0), second].map((known) => ({ ...known, times: 'planned' }))}
        />
      </Section>
    </>
  );
}
