import { useEffect, useState } from 'react';
import * as v from 'valibot';
import { formatHourMinute } from '#core/time/warsaw-time';
import { AvailabilityBadge } from '#journey/availability/availability-badge';
import { useFullness } from '#journey/availability/use-fullness';
import type { Connection } from '#records/connections/connection';
import { exampleConnections } from '#records/connections/example-connections';
import { station } from '#records/stations/station';
import { connectInBrowser } from '#store/connection/browser-connection';
import { openDatabase } from '#store/connection/database';
import { replaceAll } from '#store/table';
import { stations } from '#store/tables/station-table';
import styles from './availability-gallery.module.css';

const levels = ['low', 'medium', 'high', 'veryHigh'] as const;

const [warsaw, krakow] = [242, 40];
const named = [
  { kod: warsaw, kodEPA: 5_150_242, nazwa: 'Warszawa Centralna' },
  { kod: krakow, kodEPA: 5_150_040, nazwa: 'Kraków Główny' },
].map((place) => v.parse(station, { ...place, kodAglomeracji: 0, wymianaAglomeracja: 0 }));

const hours = [8, 9, 10, 11, 12, 13, 14, 15];
const trains = exampleConnections(
  ...hours.map((hour) => {
    const time = String(hour).padStart(2, '0');
    const stops = { stacjaWyjazdu: warsaw, stacjaPrzyjazdu: krakow };
    const train = { ...stops, nrPociagu: 1002 + 2 * (hour - 8), kategoriaPociagu: 'VXA' };
    return [`${time}:17`, `${hour + 2}:36`, train] as const;
  }),
);

/** How full a train can be, and how full some are, as the stand-in gateway tells one after the other. */
export function AvailabilityGallery() {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    openDatabase(() => connectInBrowser(() => undefined))
      .then(() => replaceAll(stations, named))
      .then(() => setIsReady(true))
      .catch(console.error);
  }, []);
  return (
    <>
      <h2>Levels</h2>
      <ul className={styles.levels}>
        {levels.map((level) => (
          <li key={level}>
            {level} <AvailabilityBadge level={level} />
          </li>
        ))}
      </ul>
      <h2>Trains</h2>
      {isReady && (
        <ul className={styles.levels}>
          {trains.map((train) => (
            <Train key={train.departure.epochMilliseconds} connection={train} />
          ))}
        </ul>
      )}
    </>
  );
}

function Train({ connection }: { connection: Connection }) {
  const level = useFullness(connection);
  return (
    <li>
      {formatHourMinute(connection.departure)} {level && <AvailabilityBadge level={level} />}
    </li>
  );
}
