import { readFileSync } from 'node:fs';
import { Hono } from 'hono';
import * as v from 'valibot';
import type { Language } from '../language.ts';
import { refuseUnreadable } from '../refuse-unreadable.ts';
import { cheapTicketsQuestion, findCheapTickets } from './cheap-tickets.ts';

const icon = readFileSync(new URL('price-tag.svg', import.meta.url), 'utf8');
const iconPath = '/pictures/price-tag.svg';

const texts: Record<Language, { name: string; description: string }> = {
  pl: { name: 'Tanie bilety', description: 'Znajdź najtańszy pociąg' },
  en: { name: 'Cheap tickets', description: 'Find the cheapest train' },
  de: { name: 'Günstige Tickets', description: 'Finde den günstigsten Zug' },
  uk: { name: 'Дешеві квитки', description: 'Знайдіть найдешевший поїзд' },
};

/** What a browser fetches of the search for cheap tickets, without any header of the app. */
export function ticketHunterPictures() {
  return new Hono().get(iconPath, (c) =>
    c.body(icon, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=86400' }),
  );
}

/** How the app shows the search for cheap tickets, in each language. A colour of eight digits begins with its opacity. */
export function ticketHunters() {
  const settings = Object.entries(texts).map(([lang, { name, description }]) => ({
    lang,
    enabled: true,
    name,
    description,
    icon: iconPath,
    banner: '',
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
