import { companyTypes, type InvoiceData } from '#records/invoice-data';
import type { TrainInformation } from '#records/trains/train-information';
import type { TravelProfile } from '#records/travel-profile';
import {
  choice,
  codes,
  date,
  flag,
  names,
  numbers,
  optional,
  station,
  type Table,
  text,
  whole,
} from '#store/columns';

export const invoiceData: Table<InvoiceData> = {
  name: 'InvoiceData',
  columns: {
    id: optional(whole),
    acceptElectronicInvoice: flag,
    invoiceType: choice(companyTypes),
    vatid: text,
    company: text,
    firstName: text,
    lastName: text,
    street: text,
    houseNumber: text,
    apartmentNumber: text,
    postCode: text,
    city: text,
    countryCode: text,
  },
};

/** Profiles that the account service doesn't know yet. */
export const travelProfiles: Table<TravelProfile> = {
  name: 'TravelProfiles',
  columns: {
    id: optional(whole),
    userId: whole,
    name: text,
    stationFrom: station(),
    stationTo: station(),
    intermediateStation: station(),
    stopMinutes: whole,
    adultDiscounts: numbers,
    childrenDiscounts: numbers,
    filters: codes,
    railwayCompanyCode: whole,
  },
};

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
