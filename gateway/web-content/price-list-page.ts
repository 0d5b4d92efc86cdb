import { html } from 'hono/html';
import type { Language } from '../language.ts';
import { trainFare } from '../prices/fares.ts';
import { webPage } from './web-page.ts';

const texts: Record<Language, { title: string; introduction: string }> = {
  pl: {
    title: 'Cennik',
    introduction:
      'Tyle kosztuje bilet normalny w 2. klasie. Szybsze pociągi są droższe. Dokładną cenę zobaczysz przy każdym połączeniu.',
  },
  en: {
    title: 'Prices',
    introduction:
      'This is the full fare in 2nd class. Faster trains cost more. You see the exact price beside each train.',
  },
  de: {
    title: 'Preise',
    introduction:
      'So viel kostet der Normalpreis in der 2. Klasse. Schnellere Züge sind teurer. Den genauen Preis siehst du bei jeder Verbindung.',
  },
  uk: {
    title: 'Ціни',
    introduction:
      'Стільки коштує повний квиток у 2 класі. Швидші поїзди дорожчі. Точну ціну видно біля кожного поїзда.',
  },
};

/** What a way costs, from the slowest trains to the fastest. */
export function priceListPage(language: Language) {
  const { title, introduction } = texts[language];
  const distance = new Intl.NumberFormat(language, { style: 'unit', unit: 'kilometer' });
  const price = (kilometres: number, category: 'VXA' | 'VXD') => trainFare(category, kilometres, 2) / 100;
  return webPage(
    language,
    title,
    html`<main>
  <h1>${title}</h1>
  <p>${introduction}</p>
  ${[100, 200, 300, 500].map(
    (kilometres) => html`<section>
    <h2>${distance.format(kilometres)}</h2>
    <strong>${price(kilometres, 'VXD')}–${price(kilometres, 'VXA')} zł</strong>
  </section>`,
  )}
</main>`,
  );
}
