import { expect, test } from 'vitest';
import { createGateway } from '../app.ts';
import { appRequest } from '../test-request.ts';

test('the search for cheap tickets has a name and an icon in each language, and a banner in one', async () => {
  const gateway = createGateway();
  const response = await gateway.fetch(appRequest('/gateway/wb/ticket-hunters/settings/'));
  const settings: { lang: string; name: string; icon: string; banner: string }[] = await response.json();
  expect(settings.map(({ lang }) => lang)).toEqual(['pl', 'en', 'de', 'uk']);
  expect(new Set(settings.map(({ name }) => name)).size).toBe(4);
  const banners = settings.flatMap(({ banner }) => banner || []);
  expect(banners).toHaveLength(1);
  for (const path of [...settings.map(({ icon }) => icon), ...banners]) {
    // As a browser asks for pictures, without any header of the app.
    const picture = await gateway.fetch(new Request(`http://localhost/gateway/wb${path}`));
    expect([picture.status, picture.headers.get('Content-Type')]).toEqual([200, 'image/svg+xml']);
  }
});
