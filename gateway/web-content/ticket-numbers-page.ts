import { html } from 'hono/html';
import type { Language } from '../language.ts';
import { webPage } from './web-page.ts';

interface Texts {
  title: string;
  onTicket: string;
  onCard: string;
  number: string;
  saleDate: string;
  code: string;
}

const texts: Readonly<Record<Language, Texts>> = {
  pl: {
    title: 'Gdzie są seria i numer',
    onTicket: 'Na bilecie okresowym',
    onCard: 'Na Karcie Kolvena',
    number: 'Seria i numer',
    saleDate: 'Data sprzedaży',
    code: 'Kod karty',
  },
  en: {
    title: 'Where to find series and number',
    onTicket: 'On a season ticket',
    onCard: 'On the Karta Kolvena',
    number: 'Series and number',
    saleDate: 'Date of sale',
    code: 'Card code',
  },
  de: {
    title: 'Wo Serie und Nummer stehen',
    onTicket: 'Auf einer Zeitkarte',
    onCard: 'Auf der Karta Kolvena',
    number: 'Serie und Nummer',
    saleDate: 'Verkaufsdatum',
    code: 'Code der Karte',
  },
  uk: {
    title: 'Де вказані серія та номер',
    onTicket: 'На абонементі',
    onCard: 'На Karta Kolvena',
    number: 'Серія та номер',
    saleDate: 'Дата продажу',
    code: 'Код картки',
  },
};

/** Shows where on a ticket, and on the operator's card, that stands by which the app finds them. */
export function ticketNumbersPage(language: Language) {
  const { title, onTicket, onCard, number, saleDate, code } = texts[language];
  return webPage(
    language,
    title,
    html`<main>
  <h1>${title}</h1>
  <figure>
    <figcaption>${onTicket}</figcaption>
    <svg viewBox="0 0 358 186" aria-hidden="true">
      <rect class="paper" x=".5" y=".5" width="357" height="185" rx="8"/>
      <text x="20" y="32">Bilet okresowy</text>
      <path class="rest" d="M20 50h150v9H20zM20 68h110v9H20zM20 86h130v9H20zM262 20h76v76h-76z"/>
      ${marked('1', 'AB 12345678', 16, 126)}
      ${marked('2', '12.01.2027', 176, 110)}
    </svg>
    <ol>
      <li>${number}</li>
      <li>${saleDate}</li>
    </ol>
  </figure>
  <figure>
    <figcaption>${onCard}</figcaption>
    <svg viewBox="0 0 358 186" aria-hidden="true">
      <rect class="paper" x=".5" y=".5" width="357" height="185" rx="14"/>
      <text x="20" y="34">Karta Kolvena</text>
      <path class="rest" d="M20 56h120v9H20zM20 74h90v9H20z"/>
      ${marked('3', 'KK 42910835', 16, 126)}
    </svg>
    <ol start="3">
      <li>${code}</li>
    </ol>
  </figure>
</main>`,
  );
}

/** A text on the drawing, in a frame with a number. */
function marked(place: string, text: string, left: number, width: number) {
  return html`<text x="${left + 12}" y="149">${text}</text>
      <rect class="ring" x="${left}" y="126" width="${width}" height="36" rx="8"/>
      <circle class="dot" cx="${left + width}" cy="126" r="11"/><text x="${left + width}" y="130.5">${place}</text>`;
}
