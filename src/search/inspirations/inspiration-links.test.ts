import * as v from 'valibot';
import { expect, test, vi } from 'vitest';
import { inspiration, inspirationTarget } from './inspiration-links';

vi.stubGlobal('location', new URL('http://localhost/buy'));

test.each([
  [{ url: '/ideas/lakes.html', type: 1 }, 'app'],
  [{ url: '/ideas/lakes.html' }, 'app'],
  [{ url: '/ideas/lakes.html', type: 'x' }, 'app'],
  [{ url: '/ideas/lakes.html', type: 2 }, 'device'],
  [{ url: '/ideas/lakes.html', type: '3' }, 'device'],
  [{ url: '/karty-kolvena/young.html', type: 1 }, 'device'],
  [{ url: '/ideas/lakes.pdf', type: 1 }, 'app'],
  [{ url: 'mailto:ideas@kolvena.example', type: 1 }, 'device'],
])('the idea %j opens in the %s', (entry, shownBy) => {
  expect(inspirationTarget(v.parse(inspiration, entry)).shownBy).toBe(shownBy);
});
