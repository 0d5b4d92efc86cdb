import { html } from 'hono/html';
import { type Language, languageCodes } from '../language.ts';
import { offers } from '../reference/offers.ts';
import { webPage } from './web-page.ts';

/** The special offers, by their pages. */
const pages: Readonly<Record<string, { code: number; title: Record<Language, string> }>> = {
  'family-ticket.html': {
    code: 4,
    title: { pl: 'Bilet rodzinny', en: 'Family ticket', de: 'Familienticket', uk: 'Сімейний квиток' },
  },
  'large-family-card.html': {
    code: 15,
    title: {
      pl: 'Karta Dużej Rodziny',
      en: 'Large Family Card',
      de: 'Großfamilienkarte',
      uk: 'Картка великої родини',
    },
  },
  'group-ticket.html': {
    code: 14,
    title: { pl: 'Bilet grupowy', en: 'Group ticket', de: 'Gruppenticket', uk: 'Груповий квиток' },
  },
};

/** Who can have a special offer, and what it saves. */
export function offerPage(name: string, language: Language) {
  const page = pages[name];
  const offer = offers.entries.find(({ kod }) => kod === page?.code);
  const inLanguage = offer?.opisy.find(({ jezyk }) => jezyk === languageCodes[language]);
  if (!page || !inLanguage) return undefined;
  const title = page.title[language];
  return webPage(
    language,
    title,
    html`<main>
      <h1>${title}</h1>
      <p>${inLanguage.opisDlugi}</p>
      <section>
        <strong>${inLanguage.opisKrotki}</strong>
      </section>
    </main>`,
  );
}
