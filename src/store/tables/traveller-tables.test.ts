import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { stationCode } from '#records/stations/station-code';
import type { TrainInformation } from '#records/trains/train-information';
import { find, save } from '#store/table';
import { trainInformation } from './traveller-tables';

const notice: TrainInformation = {
  trainNumber: 5_300,
  stationFromCode: stationCode('eva', 5_100_065),
  stationToCode: stationCode('eva', 0),
  validFrom: warsawTime(2024, 10, 27, 2, 30),
  validTo: undefined,
  date: warsawTime(2024, 10, 27),
  message: [
    { language: 'pl', text: 'Autobus zamiast pociągu' },
    { language: 'uk', text: 'Автобус замість поїзда' },
  ],
};

test('a train notice is read as it was stored', async () => {
  const id = await save(trainInformation, notice);
  const [stored] = await find(trainInformation, { id });
  // Dates hide what they hold, so they are compared as texts.
  expect(JSON.parse(JSON.stringify(stored))).toEqual(JSON.parse(JSON.stringify({ id, ...notice })));
});
