import { html } from 'hono/html';
import type { Language } from '../language.ts';
import { servicePages } from './service-pages.ts';
import { webPage } from './web-page.ts';

export function servicePage(name: string, language: Language) {
  const page = servicePages[name]?.[language];
  if (!page) return undefined;
  const { title, introduction, sections } = page;
  return webPage(
    language,
    title,
    html`<main>
  <h1>${title}</h1>
  <p>${introduction}</p>
  ${sections.map(
    ({ heading, text, address }) => html`<section>
    <h2>${heading}</h2>
    <p>${address ? html`<a href="${address}">${text}</a>` : text}</p>
  </section>`,
  )}
</main>`,
  );
}
