import { html } from 'hono/html';
import { type Language, languageCodes } from '../language.ts';
import { statutoryReductions } from '../reference/reductions/statutory.ts';
import { webPage } from './web-page.ts';

const headings: Record<Language, { title: string; introduction: string }> = {
  pl: {
    title: 'Ulgi ustawowe',
    introduction:
      'Te ulgi daje Ci prawo i uznaje je każdy przewoźnik. Zabierz dokument, który je potwierdza.',
  },
  en: {
    title: 'Statutory discounts',
    introduction: 'The law grants you these on every railway in Poland. Bring the document that proves it.',
  },
  de: {
    title: 'Gesetzliche Ermäßigungen',
    introduction: 'Sie stehen dir per Gesetz bei jeder Bahn in Polen zu. Nimm den passenden Nachweis mit.',
  },
  uk: {
    title: 'Пільги за законом',
    introduction:
      'Їх гарантує закон, і вони діють у кожного перевізника в Польщі. Візьміть із собою документ.',
  },
};

/** Who travels for less by law, by how much, and what to show on the train. */
export function statutoryDiscountsPage(language: Language) {
  const { title, introduction } = headings[language];
  const key = languageCodes[language];
  const inPercent = new Intl.NumberFormat(language, { style: 'percent' });
  return webPage(
    language,
    title,
    html`<main>
  <h1>${title}</h1>
  <p>${introduction}</p>
  ${statutoryReductions.map(
    ({ name, percent, details, proof }) => html`<section>
    <h2>${name[key]}</h2>
    <strong>${inPercent.format(percent / 100)}</strong>
    <p>${details?.[key]} ${proof?.[key]}</p>
  </section>`,
  )}
</main>`,
  );
}
