import type { TrainInformation } from '#records/trains/train-information';
import { date, names, optional, station, type Table, text, whole } from '#store/columns';

export const trainInformation: Table<TrainInformation> = {
  name: 'TrainInformation',
  columns: {
    id: optional(whole),
    trainNumber: whole,
    stationFromCode: station('eva'),
    stationToCode: station('eva'),
    validFrom: optional(date),
    validTo: optional(date),
    date,
    message: names,
  },
};

/** A purchase that has been put into the calendar of the device. */
export interface CalendarEvent {
  readonly id?: number | undefined;
  /** Its transaction number and the series and number of its first ticket, one after the other. */
  readonly hash: string;
}

export const calendarEvents: Table<CalendarEvent> = {
  name: 'CalendarEvent',
  columns: { id: optional(whole), hash: text },
};
