import { html } from 'hono/html';
import { timeText } from '../sale/time-text.ts';
import { webPage } from '../web-content/web-page.ts';
import type { Report } from './crew.ts';

/** Shows what travellers have written to the crews of all trains, the newest first. */
export function crewPage(reports: readonly Report[]) {
  return webPage(
    'en',
    'Crew',
    html`<main>
  <h1>Crew</h1>
  ${reports.length === 0 && html`<p>Nobody has written anything.</p>`}
  ${reports.toReversed().map(
    ({ at, kind, text, train, carriage, seat }) => html`<section>
    <h2>Train ${train}, carriage ${carriage || 'unknown'}, seat ${seat || 'unknown'}, ${timeText(at)}</h2>
    <strong>${kind}</strong>
    <p>${text}</p>
  </section>`,
  )}
</main>`,
  );
}
