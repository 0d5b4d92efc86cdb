import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import type { InvoiceData } from '#records/invoice-data';
import { stationCode } from '#records/stations/station-code';
import type { TrainInformation } from '#records/trains/train-information';
import type { TravelProfile } from '#records/travel-profile';
import type { Table } from '#store/columns';
import { find, save } from '#store/table';
import { invoiceData, trainInformation, travelProfiles } from './traveller-tables';

const buyer: InvoiceData = {
  acceptElectronicInvoice: true,
  invoiceType: 'foreign',
  vatid: 'DE129273398',
  company: 'Bahnhof "Süd"',
  firstName: '',
  lastName: '',
  street: 'Hauptstraße',
  houseNumber: '7a',
  apartmentNumber: '',
  postCode: '10557',
  city: 'Berlin',
  countryCode: 'de',
};

const profile: TravelProfile = {
  userId: 7,
  name: 'Do babci',
  stationFrom: stationCode('ibnr', 242),
  stationTo: stationCode('eva', 8_011_160),
  intermediateStation: stationCode('ibnr', 0),
  stopMinutes: 15,
  adultDiscounts: [1010, 1010],
  childrenDiscounts: [],
  filters: ['silentZone', 'VXA'],
  railwayCompanyCode: 0,
};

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

test.each<[string, Table<{ id?: number | undefined }>, object]>([
  ['a buyer', invoiceData, buyer],
  ['a travel profile', travelProfiles, profile],
  ['a train notice', trainInformation, notice],
])('%s is read as it was stored', async (_kind, table, entry) => {
  const id = await save(table, entry);
  const [stored] = await find(table, { id });
  // Dates hide what they hold, so they are compared as texts.
  expect(JSON.parse(JSON.stringify(stored))).toEqual(JSON.parse(JSON.stringify({ id, ...entry })));
});
