import type { Language } from '../language.ts';
import { isReservation, type Ticket } from '../sale/ticket.ts';

interface TicketTexts {
  ticket: string;
  /** A seat for a season ticket, which is no ticket itself. */
  seatReservation: string;
  class: string;
  carriage: string;
  /** For one, and for several. */
  seats: readonly [string, string];
  berths: readonly [string, string];
  /** Where the train had no seat to give. */
  noSeat: string;
  /** Where a season ticket holds on any route. */
  everywhere: string;
  travellers: string;
  /** What is paid for. */
  journey: string;
  reservation: string;
  dogs: string;
  luggage: string;
  bikes: string;
  total: string;
  vat: string;
  bought: string;
}

export const ticketTexts: Readonly<Record<Language, TicketTexts>> = {
  pl: {
    ticket: 'Bilet',
    seatReservation: 'Rezerwacja miejsca',
    class: 'klasa',
    carriage: 'Wagon',
    seats: ['Miejsce', 'Miejsca'],
    berths: ['Miejsce', 'Miejsca'],
    noSeat: 'Bez wskazanego miejsca',
    everywhere: 'Cała Polska',
    travellers: 'Kto jedzie',
    journey: 'Przejazd',
    reservation: 'Rezerwacja miejsc',
    dogs: 'Psy',
    luggage: 'Bagaż',
    bikes: 'Rowery',
    total: 'Razem',
    vat: 'W tym VAT',
    bought: 'Kupiono',
  },
  en: {
    ticket: 'Ticket',
    seatReservation: 'Seat reservation',
    class: 'class',
    carriage: 'Carriage',
    seats: ['Seat', 'Seats'],
    berths: ['Berth', 'Berths'],
    noSeat: 'No reserved seat',
    everywhere: 'All of Poland',
    travellers: 'Who’s travelling',
    journey: 'Journey',
    reservation: 'Reservation',
    dogs: 'Dogs',
    luggage: 'Luggage',
    bikes: 'Bicycles',
    total: 'Total',
    vat: 'Including VAT',
    bought: 'Bought',
  },
  de: {
    ticket: 'Ticket',
    seatReservation: 'Sitzplatzreservierung',
    class: 'Klasse',
    carriage: 'Wagen',
    seats: ['Platz', 'Plätze'],
    berths: ['Platz', 'Plätze'],
    noSeat: 'Ohne reservierten Platz',
    everywhere: 'Ganz Polen',
    travellers: 'Wer fährt',
    journey: 'Fahrt',
    reservation: 'Reservierung',
    dogs: 'Hunde',
    luggage: 'Gepäck',
    bikes: 'Fahrräder',
    total: 'Summe',
    vat: 'Darin enthaltene MwSt.',
    bought: 'Gekauft',
  },
  uk: {
    ticket: 'Квиток',
    seatReservation: 'Бронювання місця',
    class: 'клас',
    carriage: 'Вагон',
    seats: ['Місце', 'Місця'],
    berths: ['Місце', 'Місця'],
    noSeat: 'Без визначеного місця',
    everywhere: 'Уся Польща',
    travellers: 'Хто їде',
    journey: 'Проїзд',
    reservation: 'Бронювання місць',
    dogs: 'Собаки',
    luggage: 'Багаж',
    bikes: 'Велосипеди',
    total: 'Разом',
    vat: 'Зокрема ПДВ',
    bought: 'Куплено',
  },
};

/** What was bought is called this on each document. */
export function kindText(ticket: Ticket, language: Language): string {
  return ticketTexts[language][isReservation(ticket) ? 'seatReservation' : 'ticket'];
}

/** "2. klasa" */
export function classText(travelClass: number, language: Language): string {
  const { class: name } = ticketTexts[language];
  switch (language) {
    case 'en':
      return `${travelClass === 1 ? '1st' : '2nd'} ${name}`;
    case 'uk':
      return `${travelClass} ${name}`;
    default:
      return `${travelClass}. ${name}`;
  }
}
