import type { Language } from '../language.ts';
import { operator } from '../operator/configuration.ts';
import type { Invoice, InvoiceBuyer } from '../sale/books.ts';
import { isSeasonTicket, type Ticket } from '../sale/ticket.ts';
import { invoiceTexts } from './invoice-texts.ts';
import { column, drawDocument, type Paper } from './paper.ts';
import { kindText } from './ticket-texts.ts';
import { amountText, dayInWarsaw, percentText, shortDay, stationName, validityText } from './written.ts';

/** What puts an invoice right has its number, in a series of its own. */
export const seriesOf = { correction: 'FKK', note: 'NK' };

/** An invoice for tickets that were paid. */
export function invoicePdf(invoice: Invoice, language: Language): Buffer {
  const texts = invoiceTexts[language];
  return drawAbout(invoice, { title: texts.invoice, series: invoice.series, language }, (paper) => {
    for (const ticket of invoice.tickets) {
      drawTicket(paper, ticket, language);
      const { cena: gross, ptuKwota: vat, ptuProcent: percent } = ticket;
      paper.row(texts.net, amountText(gross - vat));
      paper.row(`${texts.vat} ${percentText(percent, language)}`, amountText(vat));
      paper.row(texts.gross, amountText(gross));
    }
    paper.rule(40);
    paper.row(texts.total, amountText(sumOf(invoice.tickets)), 'heading');
    paper.write(texts.paid, 'small');
  });
}

/** Puts an invoice right after tickets of it were returned: what the traveller got back is no longer owed. */
export function correctionPdf(invoice: Invoice, refund: number, language: Language): Buffer {
  const texts = invoiceTexts[language];
  return drawAbout(invoice, { title: texts.correction, series: seriesOf.correction, language }, (paper) => {
    for (const ticket of invoice.tickets) drawTicket(paper, ticket, language);
    paper.rule(70);
    const before = sumOf(invoice.tickets);
    paper.row(texts.before, amountText(before));
    paper.row(texts.after, amountText(before - refund));
    paper.row(texts.refund, amountText(refund), 'heading');
  });
}

/** Puts the buyer's data of an invoice right, and no amount. */
export function notePdf(invoice: Invoice, language: Language): Buffer {
  const texts = invoiceTexts[language];
  return drawAbout(invoice, { title: texts.note, series: seriesOf.note, language }, (paper) => {
    paper.rule(40);
    paper.write(texts.noteAbout);
  });
}

interface Heading {
  title: string;
  series: string;
  language: Language;
}

/** Begins with the two parties and, unless it is the invoice itself, with the one that it is about. */
function drawAbout(invoice: Invoice, { title, series, language }: Heading, draw: (paper: Paper) => void) {
  const texts = invoiceTexts[language];
  const { number, issuedAt, buyer } = invoice;
  const foot = `${texts.issued}: ${dayInWarsaw(issuedAt)}`;
  return drawDocument({ title, number: `${series} ${number}`, language, foot }, (paper) => {
    if (series !== invoice.series) {
      paper.write(`${texts.toInvoice} ${invoice.series} ${number}`, 'strong');
      paper.gap(10);
    }
    const top = paper.at();
    const half = { width: column.width / 2 - 10 };
    drawParty(paper, texts.seller, sellerLines(language), half);
    const low = paper.at();
    paper.goTo(top);
    drawParty(paper, texts.buyer, buyerLines(buyer, language), {
      ...half,
      x: column.left + column.width / 2,
    });
    paper.goTo(Math.max(low, paper.at()));
    draw(paper);
  });
}

function drawParty(
  paper: Paper,
  role: string,
  [name = '', ...lines]: readonly string[],
  place: object,
): void {
  paper.write(role, 'small', place);
  paper.write(name, 'strong', place);
  for (const line of lines) paper.write(line, 'text', place);
}

function sellerLines(language: Language): readonly string[] {
  const { operatorName, operatorAdress, operatorPostCode, operatorNip } = operator;
  const { taxNumber } = invoiceTexts[language];
  return [operatorName, operatorAdress, `${operatorPostCode} Warszawa`, `${taxNumber}: ${operatorNip}`];
}

function buyerLines(buyer: InvoiceBuyer, language: Language): readonly string[] {
  const { name, street, houseNumber, apartmentNumber, postCode, city, country, taxNumber } = buyer;
  const house = [houseNumber, apartmentNumber].filter(Boolean).join('/');
  const lines = [name, `${street} ${house}`, `${postCode} ${city}`, country];
  return taxNumber ? [...lines, `${invoiceTexts[language].taxNumber}: ${taxNumber}`] : lines;
}

function drawTicket(paper: Paper, ticket: Ticket, language: Language): void {
  const { biletSeria, biletNr, odcinki, waznoscBiletuOd } = ticket;
  const [first, last] = [odcinki[0], odcinki.at(-1)];
  paper.rule(90);
  paper.write(`${kindText(ticket, language)} ${biletSeria} ${biletNr}`, 'strong');
  const days = isSeasonTicket(ticket) ? validityText(ticket) : shortDay(waznoscBiletuOd);
  const route =
    first?.stacjaOdKod && last && `${stationName(first.stacjaOdKod)} – ${stationName(last.stacjaDoKod)}`;
  paper.write([days, route].filter(Boolean).join(', '));
  paper.gap(4);
}

function sumOf(tickets: readonly Ticket[]): number {
  return tickets.reduce((sum, { cena }) => sum + cena, 0);
}
