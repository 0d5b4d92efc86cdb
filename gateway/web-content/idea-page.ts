import { html } from 'hono/html';
import type { Language } from '../language.ts';
import { stations } from '../reference/stations.ts';
import { trainsOn } from '../timetable/trains.ts';
import { warsawNow } from '../warsaw-time.ts';
import type { Idea } from './ideas.ts';
import { webPage } from './web-page.ts';

const byTrain: Record<Language, string> = {
  pl: 'Pociągiem bez przesiadki',
  en: 'By train, without a change',
  de: 'Mit dem Zug, ohne Umsteigen',
  uk: 'Поїздом без пересадки',
};

/** Tells of a place, and how long the fastest train takes to get there. */
export function ideaPage({ name, train, texts }: Idea, language: Language) {
  const { place, hook, story } = texts[language];
  return webPage(
    language,
    `${place}: ${hook}`,
    html`<img src="../../pictures/${name}.svg" alt="">
<main>
  <h1>${place}</h1>
  <p>${story}</p>
  <section>
    <h2>${byTrain[language]}</h2>
    <p>${train.join(' – ')}</p>
    <strong>${durationText(fastestRide(train), language)}</strong>
  </section>
</main>`,
  );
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
