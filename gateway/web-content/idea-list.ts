import { Hono } from 'hono';
import type { Language } from '../language.ts';
import { ideas } from './ideas.ts';

/** The site's own address, as its editors write it. The app knows where the pictures really are. */
const site = 'https://kolvena.example';

/** Lists the ideas for a trip, as the operator's web site keeps them for the app. */
export function ideaList() {
  return new Hono().get('/:language{pl|en|de|uk}/i/sekcja-inspiracje.json', (c) => {
    const language = c.req.param('language') as Language;
    const entries = ideas.map(({ name, texts }) => ({
      imagePath: `${site}/pictures/${name}.svg`,
      url: `/gateway/kolvenapl/${language}/i/${name}.html`,
      title: `${texts[language].place}: ${texts[language].hook}`,
      type: 1,
    }));
    return c.json(entries);
  });
}
