import { readFileSync } from 'node:fs';
import { html, raw } from 'hono/html';
import type { Language } from '../language.ts';
import { webPage } from '../web-content/web-page.ts';
import type { RegisteredPayment } from './payments.ts';

const style = readFileSync(new URL('payment-page.css', import.meta.url), 'utf8');

const texts = {
  pl: {
    standIn: 'To strona próbna zamiast operatora płatności. Nie pobiera żadnych pieniędzy.',
    title: 'Płatność: Kolvena',
    wallet: 'Portfel w telefonie',
    number: 'Płatność',
    transactions: 'Transakcje',
    buyer: 'Imię i nazwisko',
    card: 'Karta',
    deadline: 'Zapłać do',
    pay: 'Zapłać',
    refuse: 'Odmów jak bank',
    cancel: 'Anuluj i wróć',
    leave: 'Albo po prostu zamknij tę stronę. Zapłacić można do {time}.',
  },
  en: {
    standIn: 'This is a stand-in for the payment operator. No money moves.',
    title: 'Pay Kolvena',
    wallet: 'Mobile wallet',
    number: 'Payment',
    transactions: 'Transactions',
    buyer: 'Name',
    card: 'Card',
    deadline: 'Pay before',
    pay: 'Pay',
    refuse: 'Refuse, as a bank would',
    cancel: 'Cancel and go back',
    leave: 'Or just close this page: the payment then stays open until {time}.',
  },
  de: {
    standIn: 'Diese Testseite steht für den Zahlungsdienst. Es fließt kein Geld.',
    title: 'Zahlung an Kolvena',
    wallet: 'Handy-Wallet',
    number: 'Zahlung',
    transactions: 'Transaktionen',
    buyer: 'Name',
    card: 'Karte',
    deadline: 'Zahlbar bis',
    pay: 'Bezahlen',
    refuse: 'Ablehnen wie eine Bank',
    cancel: 'Abbrechen und zurück',
    leave: 'Oder schließ einfach diese Seite: Die Zahlung bleibt dann bis {time} Uhr offen.',
  },
  uk: {
    standIn: 'Це тестова сторінка замість платіжного оператора. Гроші не списуються.',
    title: 'Оплата: Kolvena',
    wallet: 'Гаманець у телефоні',
    number: 'Платіж',
    transactions: 'Транзакції',
    buyer: 'Ім’я та прізвище',
    card: 'Картка',
    deadline: 'Оплатити до',
    pay: 'Оплатити',
    refuse: 'Відмовити, як банк',
    cancel: 'Скасувати й повернутися',
    leave: 'Або просто закрийте цю сторінку. Оплатити можна до {time}.',
  },
} satisfies Record<Language, Record<string, string>>;

/** Where a registered payment is paid by card or transfer. */
export function payPage({ language, buyer, entry }: RegisteredPayment) {
  const { title, number, transactions, buyer: name, deadline, leave } = texts[language];
  const time = new Date(entry.openUntil).toLocaleTimeString('pl', {
    timeZone: 'Europe/Warsaw',
    timeStyle: 'short',
  });
  const rows = [
    [number, String(entry.number)],
    [transactions, entry.transactions.join(', ')],
    [name, buyer],
    [deadline, time],
  ] as const;
  return page(language, title, entry.amount, rows, leave.replace('{time}', time));
}

/** In place of the phone's wallet. */
export function walletPage(language: Language, amount: number) {
  const { wallet, card } = texts[language];
  return page(language, wallet, amount, [[card, '•••• 4242']]);
}

function page(
  language: Language,
  title: string,
  amount: number,
  rows: readonly (readonly [name: string, value: string])[],
  hint = '',
) {
  const { standIn, pay, refuse, cancel } = texts[language];
  const [złote, grosze] = (amount / 100).toFixed(2).split('.');
  return webPage(
    language,
    title,
    html`<style>${raw(style)}</style>
<main>
  <p class="stand-in">${standIn}</p>
  <section class="order">
    <h1>${title}</h1>
    <p class="amount">${złote}<small>,${grosze} zł</small></p>
    <dl>${rows.map(([name, value]) => html`<div><dt>${name}</dt><dd>${value}</dd></div>`)}</dl>
  </section>
  <form method="post">
    <button name="answer" value="pay">${pay}</button>
    <button name="answer" value="refuse" class="quiet">${refuse}</button>
    <button name="answer" value="cancel" class="quiet">${cancel}</button>
    ${hint && html`<p>${hint}</p>`}
  </form>
</main>`,
  );
}
