import { type Language, languageCodes } from '../language.ts';
import { internationalDiscounts } from '../reference/international-discounts.ts';
import { berths } from '../reference/places/berths.ts';
import { saleDiscounts } from '../reference/sale-discounts.ts';
import { seasonTickets } from '../reference/season-tickets/season-tickets.ts';
import {
  isSeasonTicket,
  type Ticket,
  type TicketPlace,
  type TicketSection,
  ticketKinds,
} from '../sale/ticket.ts';
import { column, drawDocument, type Paper } from './paper.ts';
import { codeSquares, codeText } from './ticket-code.ts';
import { classText, kindText, ticketTexts } from './ticket-texts.ts';
import {
  amountText,
  arrivalText,
  clockText,
  dayText,
  percentText,
  shortDay,
  stationName,
  validityText,
} from './written.ts';

const codeWidth = 132;
const carriageWidth = 64;

/** A ticket to keep, to print and to show on the train. */
export function ticketPdf(ticket: Ticket, language: Language): Buffer {
  const texts = ticketTexts[language];
  const { biletSeria, biletNr, sprzedazData } = ticket;
  const heading = {
    title: kindText(ticket, language),
    number: `${biletSeria} ${biletNr}`,
    language,
    foot: `${texts.bought}: ${shortDay(sprzedazData)} ${clockText(sprzedazData)}`,
  };
  return drawDocument(heading, (paper) => {
    const top = paper.at();
    paper.squares(codeSquares(codeText(ticket)), column.right - codeWidth, codeWidth);
    if (isSeasonTicket(ticket)) {
      drawValidity(paper, ticket, language);
      paper.goTo(Math.max(paper.at(), top + codeWidth + 8));
    }
    const trains = isSeasonTicket(ticket) ? [] : ticket.odcinki;
    trains.forEach((section, place) => {
      const before = trains[place - 1];
      const isNewDay = before?.wyjazdData.slice(0, 10) !== section.wyjazdData.slice(0, 10);
      // Only the first train stands beside the code.
      const width = place === 0 ? column.width - codeWidth - 12 : column.width;
      drawTrain(paper, section, { language, width, isNewDay });
      if (place === 0) paper.goTo(Math.max(paper.at(), top + codeWidth + 8));
    });
    paper.rule(60);
    drawTravellers(paper, ticket, language);
    paper.rule(130);
    drawPrices(paper, ticket, language);
    if (ticket.komunikaty.length > 0) paper.rule(30);
    for (const message of ticket.komunikaty) paper.write(message, 'small');
  });
}

/** When, where and on which trains a season ticket holds. */
function drawValidity(paper: Paper, ticket: Ticket, language: Language): void {
  const { ofertaKod, ofertaNazwa, odcinki } = ticket;
  const [route] = odcinki;
  const at = { x: column.left, width: column.width - codeWidth - 12 };
  const trains = seasonTickets.find(({ code }) => code === ofertaKod)?.trains ?? [];
  paper.write(ofertaNazwa, 'strong', at);
  paper.gap(6);
  paper.write(validityText(ticket), 'heading', at);
  const stations =
    route?.stacjaOdKod && `${stationName(route.stacjaOdKod)} – ${stationName(route.stacjaDoKod)}`;
  paper.write(stations || ticketTexts[language].everywhere, 'text', at);
  const travelClass = route ? [classText(route.klasa, language)] : [];
  paper.write([...trains, ...travelClass].join(', '), 'text', at);
}

interface TrainPlace {
  language: Language;
  width: number;
  /** Whether the train leaves on another day than the one before. */
  isNewDay: boolean;
}

function drawTrain(paper: Paper, section: TicketSection, { language, width, isNewDay }: TrainPlace): void {
  const texts = ticketTexts[language];
  const { wyjazdData, klasa, miejsca } = section;
  const at = { x: column.left, width };
  paper.need(110);
  if (isNewDay) {
    paper.write(dayText(wyjazdData, language), 'strong', at);
    paper.gap(6);
  }
  paper.write(`${clockText(wyjazdData)} – ${arrivalText(section)}`, 'large', at);
  paper.write(`${stationName(section.stacjaOdKod)} – ${stationName(section.stacjaDoKod)}`, 'text', at);
  const train = [section.pociagKategoriaNazwa, section.pociagNr, section.pociagNazwa]
    .filter(Boolean)
    .join(' ');
  paper.write(`${train}, ${classText(klasa, language)}`, 'text', at);
  paper.gap(8);
  if (miejsca.length === 0) paper.write(texts.noSeat, 'strong', at);
  for (const carriage of new Set(miejsca.map(({ wagonNr }) => wagonNr))) {
    const places = miejsca
      .filter(({ wagonNr }) => wagonNr === carriage)
      .toSorted((one, other) => one.miejsceNr - other.miejsceNr);
    const top = paper.at();
    paper.write(texts.carriage, 'small', at);
    paper.write(String(carriage), 'large', at);
    paper.goTo(top);
    const beside = { x: at.x + carriageWidth, width: at.width - carriageWidth };
    const names = places.some(isBerth) ? texts.berths : texts.seats;
    paper.write(names[places.length === 1 ? 0 : 1], 'small', beside);
    paper.write(places.map(({ miejsceNr }) => miejsceNr).join(', '), 'large', beside);
    const located = places.map(({ miejsceNr, usytuowanieNazwa }) => `${miejsceNr}\u00a0${usytuowanieNazwa}`);
    paper.write(located.join(', '), 'small', beside);
  }
  paper.gap(12);
}

function isBerth({ miejsceTypKod }: TicketPlace): boolean {
  return berths.some(({ code }) => code === miejsceTypKod);
}

/** Whose ticket it is, and how many travel with which discount. */
function drawTravellers(paper: Paper, { biletRodzaj, podroznyNazwa, podrozni }: Ticket, language: Language) {
  const { entries } = biletRodzaj === ticketKinds.abroad ? internationalDiscounts : saleDiscounts;
  const nameOf = (code: number) =>
    entries
      .find(({ kodZakupowy }) => kodZakupowy === code)
      ?.opisy.find(({ jezyk }) => jezyk === languageCodes[language])?.nazwa ?? '';
  paper.write(ticketTexts[language].travellers, 'small');
  // Abroad everybody is named when the places are held, too, but only whoever pays says whom the ticket is for.
  paper.write(podroznyNazwa, 'strong');
  const discounts = podrozni.map(({ kodZakupowyZnizki }) => kodZakupowyZnizki);
  for (const code of new Set(discounts)) {
    paper.write(`${discounts.filter((other) => other === code).length} × ${nameOf(code)}`);
  }
}

function drawPrices(paper: Paper, ticket: Ticket, language: Language): void {
  const texts = ticketTexts[language];
  const parts = [
    [texts.journey, ticket.cenaBilet],
    [texts.reservation, ticket.cenaRezerwacja],
    [`${texts.dogs}: ${ticket.liczbaPsow}`, ticket.cenaPsy],
    [`${texts.luggage}: ${ticket.liczbaBagazy}`, ticket.cenaBagaze],
    [`${texts.bikes}: ${ticket.liczbaRowerow}`, ticket.cenaRowery],
  ] as const;
  const paid = parts.filter(([, amount]) => amount > 0);
  paper.write([ticket.ofertaNazwa, ticket.poziomCenowy].filter(Boolean).join(', '), 'small');
  if (paid.length > 1) for (const [name, amount] of paid) paper.row(name, amountText(amount));
  paper.row(texts.total, amountText(ticket.cena), 'heading');
  if (ticket.cenaEuro > 0) paper.row('', amountText(ticket.cenaEuro, '€'));
  if (ticket.ptuKwota > 0)
    paper.row(
      `${texts.vat} (${percentText(ticket.ptuProcent, language)})`,
      amountText(ticket.ptuKwota),
      'small',
    );
}
