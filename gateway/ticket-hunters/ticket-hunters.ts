import { readFileSync } from 'node:fs';
import { Hono } from 'hono';
import * as v from 'valibot';
import type { Language } from '../language.ts';
import { refuseUnreadable } from '../refuse-unreadable.ts';
import { cheapTicketsQuestion, findCheapTickets } from './cheap-tickets.ts';

/** Each under the path by which the settings name it. */
const pictures = {
  '/pictures/price-tag.svg': readFileSync(new URL('price-tag.svg', import.meta.url), 'utf8'),
  '/pictures/night-train.svg': readFileSync(new URL('night-train.svg', import.meta.url), 'utf8'),
};
type PicturePath = keyof typeof pictures;

interface Offer {
  name: string;
  description: string;
  /** Stands above what is found; the app has a picture of its own for where there is none. */
  banner?: PicturePath;
}

const offers: Record<Language, Offer> = {
  pl: {
    name: 'Tanie bilety',
    description: 'Ustaw cenę i zobacz pociągi',
    banner: '/pictures/night-train.svg',
  },
  en: { name: 'Cheap tickets', description: 'Set a price, see the trains' },
  de: { name: 'Günstige Tickets', description: 'Preis wählen, Züge sehen' },
  uk: { name: 'Дешеві квитки', description: 'Укажіть ціну й перегляньте поїзди' },
};

/** What a browser fetches of the search for cheap tickets, without any header of the app. */
export function ticketHunterPictures() {
  const routes = new Hono();
  for (const [path, picture] of Object.entries(pictures)) {
    routes.get(path, (c) =>
      c.body(picture, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=86400' }),
    );
  }
  return routes;
}

/** How the app shows the search for cheap tickets, in each language. A colour of eight digits begins with its opacity. */
export function ticketHunters() {
  const settings = Object.entries(offers).map(([lang, { name, description, banner = '' }]) => ({
    lang,
    enabled: true,
    name,
    description,
    icon: '/pictures/price-tag.svg' satisfies PicturePath,
    banner,
    borderColor: '#142458',
    bgColor: '#142458',
    textColor: '#ffffff',
    descriptionColor: '#d9ffffff',
  }));
  return new Hono()
    .get('/ticket-hunters/settings/', (c) => c.json(settings))
    .post('/ticket-hunters/get', async (c) =>
      c.json(findCheapTickets(v.parse(cheapTicketsQuestion, await c.req.json()))),
    )
    .onError(refuseUnreadable);
}
