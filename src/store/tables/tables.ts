import type { AppConfiguration } from '#records/app-configuration';
import { date, flag, optional, type Table, text, whole } from '#store/columns';

/** Holds one row: the configuration that was read last. */
export const configurations: Table<AppConfiguration> = {
  name: 'Configurations',
  columns: {
    operatorName: text,
    operatorAdress: text,
    operatorPostCode: text,
    operatorCity: text,
    operatorNip: text,
    operatorRegon: text,
    operatorContact: text,
    operatorUnit: text,
    operatorLocalization: text,
    defaultStation: whole,
    services: whole,
    minimumVersion: text,
    currentVersion: text,
    currentVersionRemarks: text,
    appStop: flag,
    appStopReason: text,
    cancelTicketTime: whole,
    cancelReservationTime: whole,
    buyTicketTime: whole,
    buyReservationTime: whole,
    technicalBreakFrom: optional(date),
    technicalBreakTo: optional(date),
    tradeBreakFrom: optional(date),
    tradeBreakTo: optional(date),
    carbonFootprintCarBase: whole,
    carbonFootprintTrainBase: whole,
    carbonFootprintAirplaneBase: whole,
  },
};
