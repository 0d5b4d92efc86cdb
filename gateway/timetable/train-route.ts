import { stations } from '../reference/stations.ts';
import { platformOf } from './platforms.ts';
import { realTimes } from './real-times.ts';
import { isPolish, type Train, warsawTimeOf } from './trains.ts';

const stationsByCode = new Map(stations.entries.map((station) => [station.kod || station.kodEVA, station]));

/** The whole way of a train, also the borders that it crosses. */
export function trainRoute(train: Train, now: number) {
  const real = realTimes(train, now);
  const last = train.calls.length - 1;
  return train.calls
    .flatMap((call, place) => {
      const { platform, track } = platformOf(train, call);
      const station = stationsByCode.get(call.station);
      const before = train.calls[place - 1];
      const arrives = place > 0;
      const leaves = place < last;
      const stop = {
        nazwaStacji: station?.nazwa,
        kodStacji: String(station?.kodEVA),
        typStacji: 'TRAIN_STATION',
        peron: platform,
        tor: track,
        dataPrzyjazdu: timeText(arrives && call.arrival),
        dataWyjazdu: timeText(leaves && call.departure),
        dataPrzyjazduRzeczywista: timeText(arrives && real?.[place]?.arrival),
        dataWyjazduRzeczywista: timeText(leaves && real?.[place]?.departure),
      };
      const crossesBorder = before && isPolish(before.station) !== isPolish(call.station);
      return crossesBorder ? [border, stop] : [stop];
    })
    .map((stop, place) => ({ ...stop, numerStacji: place + 1 }));
}

const border = { nazwaStacji: 'Granica państwa', kodStacji: '0', typStacji: 'BORDER', peron: '', tor: '' };

/** "Mon Jul 01 10:15:00 CEST 2024" */
function timeText(milliseconds: number | false | undefined): string | null {
  if (!milliseconds) return null;
  const { offsetNanoseconds } = warsawTimeOf(milliseconds);
  const clock = new Date(milliseconds + offsetNanoseconds / 1e6).toUTCString();
  const [weekday, day, month, year, time] = clock.split(/,? /);
  return [weekday, month, day, time, offsetNanoseconds > 3.6e12 ? 'CEST' : 'CET', year].join(' ');
}
