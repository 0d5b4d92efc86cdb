import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { createGateway } from '../app.ts';
import { appRequest } from '../test-request.ts';

const gateway = createGateway();

/** As a browser asks for pages and pictures, without any header of the app. */
async function browse(path: string) {
  const response = await gateway.fetch(new Request(`http://localhost${path}`));
  return { status: response.status, type: response.headers.get('Content-Type'), text: await response.text() };
}

test.each(['pl', 'en', 'de', 'uk'])('each idea in "%s" has its page and its picture', async (language) => {
  const list = await gateway.fetch(appRequest(`/gateway/kolvenapl/${language}/i/sekcja-inspiracje.json`));
  const ideas: { url: string; imagePath: string; title: string }[] = await list.json();
  expect(ideas.length).toBeGreaterThan(5);
  for (const { url, imagePath, title } of ideas) {
    const page = await browse(url);
    expect(page.text).toContain(`<title>${title}</title>`);
    expect(page.text).toMatch(/<strong>\d+\D+\d+\D+<\/strong>/);
    const picture = await browse(imagePath.replace('https://kolvena.example', '/gateway/kolvenapl'));
    expect(picture).toMatchObject({ status: 200, type: 'image/svg+xml' });
  }
});

test('the statutory discounts are told with what they save', async () => {
  const page = await browse('/gateway/kolvenapl/en/statutory-discounts.html');
  expect(page.text).toMatch(/<h2>Student under 26<\/h2>\s*<strong>51%<\/strong>/);
});

test.each([
  ['family-ticket', '30 % günstiger mit Kind'],
  ['large-family-card', '30 % günstiger mit der Großfamilienkarte'],
  ['group-ticket', 'Zusammen günstiger'],
])('the rules of the %s say what it saves', async (name, saving) => {
  const page = await browse(`/gateway/kolvenapl/de/${name}.html`);
  expect(page.text).toContain(`<strong>${saving}</strong>`);
});

test('each page that the app leads to is there, in each language', async () => {
  const settings = readFileSync(new URL('../../.env', import.meta.url), 'utf8');
  const pages = settings.match(/(?<=_PAGE=)\/gateway\/kolvenapl\/.*/g) ?? [];
  expect(pages).toContain('/gateway/kolvenapl/{language}/tariff.html');
  for (const address of pages) {
    const titles = new Set<string | undefined>();
    for (const language of ['pl', 'en', 'de', 'uk']) {
      const page = await browse(address.replace('{language}', language));
      expect(page.status).toBe(200);
      titles.add(page.text.match(/<h1>(.+)<\/h1>/)?.[1]);
    }
    expect(titles.size, address).toBe(4);
  }
});

test.each(['/pl/free-ticket.html', '/pl/i/atlantis.html', '/fr/i/krakow.html', '/pictures/atlantis.svg'])(
  'there is no %s',
  async (path) => {
    expect((await browse(`/gateway/kolvenapl${path}`)).status).not.toBe(200);
  },
);
