import { readFileSync } from 'node:fs';
import { html, raw } from 'hono/html';
import type { Language } from '../language.ts';
import { stations } from '../reference/stations.ts';
import { trainsOn } from '../timetable/trains.ts';
import { warsawNow } from '../warsaw-time.ts';
import type { Idea } from './ideas.ts';

const style = readFileSync(new URL('idea-page.css', import.meta.url), 'utf8');

const byTrain: Record<Language, string> = {
  pl: 'Pociągiem bez przesiadki',
  en: 'By train, without a change',
  de: 'Mit dem Zug, ohne Umsteigen',
  uk: 'Поїздом без пересадки',
};

/** Tells of a place, and how long the fastest train takes to get there. */
export function ideaPage({ name, train, texts }: Idea, language: Language) {
  const { place, hook, story } = texts[language];
  return html`<!doctype html>
<html lang="${language}">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width, initial-scale=1">
    <title>${place}: ${hook}</title>
    <style>${raw(style)}</style>
  </head>
  <body>
    <img src="../../pictures/${name}.svg" alt="">
    <main>
      <h1>${place}</h1>
      <p>${story}</p>
      <section>
        <h2>${byTrain[language]}</h2>
        <p>${train.join(' – ')}</p>
        <strong>${durationText(fastestRide(train), language)}</strong>
      </section>
    </main>
  </body>
</html>`;
}

/** In minutes. */
function fastestRide(names: Idea['train']): number {
  const [from, to] = names.map((name) => {
    const station = stations.entries.find(({ nazwa }) => nazwa === name);
    return station && (station.kod || station.kodEVA);
  });
  const rides = trainsOn(warsawNow().toPlainDate()).flatMap(({ calls }) => {
    const boarding = calls.find(({ station }) => station === from);
    const alighting = calls.find(({ station }) => station === to);
    const minutes = boarding && alighting ? (alighting.arrival - boarding.departure) / 60_000 : 0;
    return minutes > 0 ? [minutes] : [];
  });
  if (rides.length === 0) throw new Error(`No train goes today from ${names.join(' to ')}`);
  return Math.min(...rides);
}

function durationText(minutes: number, language: Language): string {
  const inUnit = (amount: number, unit: string) =>
    new Intl.NumberFormat(language, { style: 'unit', unit, unitDisplay: 'short' }).format(amount);
  return `${inUnit(Math.floor(minutes / 60), 'hour')} ${inUnit(minutes % 60, 'minute')}`;
}
