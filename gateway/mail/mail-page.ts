import { html } from 'hono/html';
import { webPage } from '../web-content/web-page.ts';
import type { Mail } from './mail.ts';

/** Shows everybody's e-mails to anybody, the newest first: nobody gets them in another way. */
export function mailPage(mails: readonly Mail[]) {
  return webPage(
    'en',
    'E-mails',
    html`<main>
  <h1>E-mails</h1>
  <p>The stand-in gateway sends none. What travellers would get is here.</p>
  ${mails.toReversed().map(
    ({ language, to, sentAt, subject, text, link }) => html`<section lang="${language}">
    <h2>${to}, ${sentAt}</h2>
    <strong>${subject}</strong>
    <p>${text}</p>
    <a class="button" href="${link.address}">${link.label}</a>
  </section>`,
  )}
</main>`,
  );
}
