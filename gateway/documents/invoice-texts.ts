import type { Language } from '../language.ts';

interface InvoiceTexts {
  invoice: string;
  correction: string;
  note: string;
  noteAbout: string;
  /** The one that a correction or a note is about. */
  toInvoice: string;
  seller: string;
  buyer: string;
  /** The number by which a company pays its taxes. */
  taxNumber: string;
  net: string;
  vat: string;
  gross: string;
  total: string;
  /** What was owed before and after tickets were returned, and what the buyer got back. */
  before: string;
  after: string;
  refund: string;
  paid: string;
  issued: string;
}

export const invoiceTexts: Readonly<Record<Language, InvoiceTexts>> = {
  pl: {
    invoice: 'Faktura VAT',
    correction: 'Faktura korygująca',
    note: 'Nota korygująca',
    noteAbout: 'Nota potwierdza dane nabywcy, które są na niej podane. Kwoty się nie zmieniają.',
    toInvoice: 'Do faktury',
    seller: 'Sprzedawca',
    buyer: 'Nabywca',
    taxNumber: 'NIP',
    net: 'Netto',
    vat: 'VAT',
    gross: 'Brutto',
    total: 'Razem',
    before: 'Przed korektą',
    after: 'Po korekcie',
    refund: 'Zwrócono',
    paid: 'Zapłacono w całości.',
    issued: 'Wystawiono',
  },
  en: {
    invoice: 'VAT invoice',
    correction: 'Corrected invoice',
    note: 'Correcting note',
    noteAbout: 'This note confirms the buyer’s details as they stand above. The amounts stay as they are.',
    toInvoice: 'To invoice',
    seller: 'Seller',
    buyer: 'Buyer',
    taxNumber: 'VAT number',
    net: 'Net',
    vat: 'VAT',
    gross: 'Gross',
    total: 'Total',
    before: 'Before',
    after: 'After',
    refund: 'Refunded',
    paid: 'Paid in full.',
    issued: 'Issued',
  },
  de: {
    invoice: 'Rechnung',
    correction: 'Korrekturrechnung',
    note: 'Berichtigung',
    noteAbout:
      'Diese Berichtigung bestätigt die oben stehenden Daten des Käufers. Die Beträge bleiben gleich.',
    toInvoice: 'Zur Rechnung',
    seller: 'Verkäufer',
    buyer: 'Käufer',
    taxNumber: 'USt-IdNr.',
    net: 'Netto',
    vat: 'MwSt.',
    gross: 'Brutto',
    total: 'Summe',
    before: 'Vorher',
    after: 'Nachher',
    refund: 'Erstattet',
    paid: 'Vollständig bezahlt.',
    issued: 'Ausgestellt',
  },
  uk: {
    invoice: 'Фактура ПДВ',
    correction: 'Коригувальна фактура',
    note: 'Коригувальна нота',
    noteAbout: 'Нота підтверджує дані покупця, вказані вище. Суми не змінюються.',
    toInvoice: 'До фактури',
    seller: 'Продавець',
    buyer: 'Покупець',
    taxNumber: 'Податковий номер',
    net: 'Без ПДВ',
    vat: 'ПДВ',
    gross: 'З ПДВ',
    total: 'Разом',
    before: 'До коригування',
    after: 'Після коригування',
    refund: 'Повернено',
    paid: 'Оплачено повністю.',
    issued: 'Виставлено',
  },
};
