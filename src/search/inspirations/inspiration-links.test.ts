import * as v from 'valibot';
import { expect, test, vi } from 'vitest';
import { inspiration, inspirationTarget } from './inspiration-links';

vi.stubGlobal('location', new URL('http://localhost/buy'));

test.each([
  [{ url: '/ideas/lakes.html', type: 1 }, 'page'],
  [{ url: '/ideas/lakes.html' }, 'page'],
  [{ url: '/ideas/lakes.html', type: 'x' }, 'page'],
  [{ url: '/ideas/lakes.html', type: 2 }, 'elsewhere'],
  [{ url: '/karty-kolvena/young.html', type: 1 }, 'elsewhere'],
  [{ url: 'mailto:ideas@kolvena.example', type: 1 }, 'elsewhere'],
  [{ url: '/ideas/lakes', type: '3' }, 'document'],
  [{ url: '/karty-kolvena/young.pdf', type: 1 }, 'document'],
  [{ url: 'https://lakes.example/map.pdf', type: 3 }, 'elsewhere'],
])('the idea %j is shown: %s', (entry, shownAs) => {
  expect(inspirationTarget(v.parse(inspiration, entry)).shownAs).toBe(shownAs);
});
