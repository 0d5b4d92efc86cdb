import { beforeEach, expect, test, vi } from 'vitest';
import { queryClient } from '#core/queries';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { inspirationsIn, pictureAddress } from './inspirations';

vi.stubGlobal('location', new URL('http://localhost/buy'));

const list = 'sekcja-inspiracje.json';
const ask = (language: 'pl' | 'de') => queryClient.fetchQuery(inspirationsIn(language));

beforeEach(() => queryClient.clear());

test('the ideas are asked for once in each language', async () => {
  const [polish] = await ask('pl');
  const [german] = await ask('de');
  expect(await ask('pl')).toContain(polish);
  expect(german?.title).not.toBe(polish?.title);
  expect(requestsTo(list).map(({ url }) => url.split('/').at(-3))).toEqual(['pl', 'de']);
});

test.each([{ status: 503 }, { body: [] }])('after the answer %j they are asked for again', async (fault) => {
  gateway.faults.add({ path: `/gateway/kolvenapl/pl/i/${list}`, ...fault });
  await ask('pl').catch(() => undefined);
  gateway.faults.clear();
  expect(await ask('pl')).not.toHaveLength(0);
});

test('an idea that leads nowhere is left out', async () => {
  const urls = [
    'https://kolvena.example/lakes',
    '',
    'javascript:alert(1)',
    'https://',
    'mailto:ideas@kolvena.example',
  ];
  gateway.faults.add({
    path: `/gateway/kolvenapl/pl/i/${list}`,
    body: urls.map((url) => ({ url, title: 'Lakes' })),
  });
  expect((await ask('pl')).map(({ url }) => url)).toEqual([urls[0], urls[4]]);
});

test.each([
  ['https://kolvena.example/pictures/lakes.svg', 'http://localhost/gateway/kolvenapl/pictures/lakes.svg'],
  ['https://pictures.example/lakes.jpg', 'https://pictures.example/lakes.jpg'],
  ['http://pictures.example/lakes.jpg', undefined],
  ['/gatewayed/lakes.jpg', undefined],
  ['data:image/svg+xml,<svg/>', undefined],
  ['https://', undefined],
  ['', undefined],
])('the picture %j is fetched from %j', (imagePath, address) => {
  expect(pictureAddress({ imagePath })).toBe(address);
});
