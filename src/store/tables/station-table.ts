import { type Station, stationTypes } from '#records/stations/station';
import { choice, date, decimal, optional, station, type Table, text, whole } from '#store/columns';

export const stations: Table<Station> = {
  name: 'Stations',
  columns: {
    code: station(),
    ibnrCode: station('ibnr'),
    epaCode: station('epa'),
    evaCode: station('eva'),
    name: text,
    type: choice(stationTypes),
    longitude: decimal,
    latitude: decimal,
    slug: text,
    updatedOn: optional(date),
    agglomerationCode: whole,
    agglomerationExchange: whole,
  },
};
