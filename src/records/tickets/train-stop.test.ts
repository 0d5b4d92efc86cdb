import * as v from 'valibot';
import { expect, test } from 'vitest';
import { formatHourMinute } from '#core/time/warsaw-time';
import { trainStop } from './train-stop';

test('a stop has its planned times where the service knows no better ones', () => {
  const stop = v.parse(trainStop, {
    nazwaStacji: 'Łódź Fabryczna',
    kodStacji: '5100203',
    dataPrzyjazdu: 'Tue Mar 05 14:20:00 CET 2024',
    dataWyjazdu: 'Tue Mar 05 14:25:00 CET 2024',
    dataPrzyjazduRzeczywista: 'Tue Mar 05 14:31:00 CET 2024',
    dataWyjazduRzeczywista: 'unknown',
  });
  const { plannedArrival, arrival, plannedDeparture, departure } = stop;
  const times = [plannedArrival, arrival, plannedDeparture, departure].map(
    (time) => time && formatHourMinute(time),
  );
  expect(times).toEqual(['14:20', '14:31', '14:25', '14:25']);
  expect(stop).toMatchObject({ stationCode: { kind: 'eva', value: 5_100_203 }, platform: '' });
  expect(v.parse(trainStop, {})).toMatchObject({ stationCode: { value: 0 }, arrival: undefined });
});

test.each([
  ['IVa', '4a'],
  ['XIV', '14'],
  ['IX', '9'],
  ['V', '5'],
  ['3', '3'],
  ['10b', '10b'],
  ['BUS', 'BUS'],
  ['Inny', 'Inny'],
  ['', ''],
])('travellers find the platform "%s" as "%s"', (peron, platform) => {
  expect(v.parse(trainStop, { peron })).toMatchObject({ platform });
});
