import { readFileSync } from 'node:fs';
import { Hono } from 'hono';
import type { Language } from '../language.ts';
import { ideaPage } from './idea-page.ts';
import { ideas } from './ideas.ts';
import { offerPage } from './offer-page.ts';
import { priceListPage } from './price-list-page.ts';
import { servicePage } from './service-page.ts';
import { statutoryDiscountsPage } from './statutory-discounts-page.ts';
import { ticketNumbersPage } from './ticket-numbers-page.ts';

const pictures = new Map(
  ideas.map(({ name }) => [
    `${name}.svg`,
    readFileSync(new URL(`pictures/${name}.svg`, import.meta.url), 'utf8'),
  ]),
);

/** What a browser fetches of the operator's web site: the pages that the app leads to, and their pictures. */
export function webSite() {
  return new Hono()
    .get('/pictures/:file', (c) => {
      const picture = pictures.get(c.req.param('file'));
      if (!picture) return c.notFound();
      return c.body(picture, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=86400' });
    })
    .get('/:language{pl|en|de|uk}/i/:page{[a-z]+\\.html}', (c) => {
      const idea = ideas.find(({ name }) => c.req.param('page') === `${name}.html`);
      return idea ? c.html(ideaPage(idea, c.req.param('language') as Language)) : c.notFound();
    })
    .get('/:language{pl|en|de|uk}/statutory-discounts.html', (c) =>
      c.html(statutoryDiscountsPage(c.req.param('language') as Language)),
    )
    .get('/:language{pl|en|de|uk}/price-list.html', (c) =>
      c.html(priceListPage(c.req.param('language') as Language)),
    )
    .get('/:language{pl|en|de|uk}/ticket-numbers.html', (c) =>
      c.html(ticketNumbersPage(c.req.param('language') as Language)),
    )
    .get('/:language{pl|en|de|uk}/:page{[a-z-]+\\.html}', (c) => {
      const name = c.req.param('page');
      const language = c.req.param('language') as Language;
      const page = offerPage(name, language) ?? servicePage(name, language);
      return page ? c.html(page) : c.notFound();
    });
}
