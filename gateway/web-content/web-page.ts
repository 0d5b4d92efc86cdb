import { readFileSync } from 'node:fs';
import { html, raw } from 'hono/html';
import type { Language } from '../language.ts';

const style = readFileSync(new URL('web-page.css', import.meta.url), 'utf8');

/** A page of the operator's web site. */
export function webPage(language: Language, title: string, content: ReturnType<typeof html>) {
  return html`<!doctype html>
<html lang="${language}">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width, initial-scale=1">
    <title>${title}</title>
    <style>${raw(style)}</style>
  </head>
  <body>
    ${content}
  </body>
</html>`;
}
