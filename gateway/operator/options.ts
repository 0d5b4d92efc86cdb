import { Hono } from 'hono';

const switchedOn = [
  'applePayEnabled',
  'googlePayEnabled',
  'availabilityServiceEnabled',
  'addToCalendarEnabled',
  'canChangeEmail',
  'showMetastationsYsrByDefault',
  'allowMetastations',
  'pdfTicketEnabled',
  'ticketSeasonListEnabled',
  'allowForeignStations',
  'qfoOffer2024StartDate',
  'qfoOffer202407StartDate',
  'hotlinePhoneNumber2024StartDate',
  'incidentReportingEnabled',
  'addedSeasonTicketEnabled',
  'addedUUTTicketEnabled',
  'addedKartaKolvenaEnabled',
  'reportErrors',
  'compensationCo2Summary',
  'compensationCo2',
  'mGastrelEnabled',
  'mGastrelOrderRatingEnabled',
];

export function options() {
  return new Hono().get('/vantu', (c) => c.json({ options: switchedOn }));
}
