import { Hono } from 'hono';
import * as v from 'valibot';
import { refuseUnreadable } from '../refuse-unreadable.ts';
import { findTrain, warsawTimeOf } from '../timetable/trains.ts';

/** What travellers can tell the crew of their train, by the operator's own words. */
const kinds = [
  'Potrzeba skomunikowania',
  'Usterka w wagonie',
  'Zbyt zimno lub zbyt gorąco',
  'Brak czystości',
];

const whole = v.pipe(v.number(), v.integer(), v.minValue(0));

const call = v.variant('metoda', [
  v.strictObject({ metoda: v.literal('pobierz_liste_zdarzen') }),
  v.strictObject({
    metoda: v.literal('wyslij_zdarzenie'),
    typZdarzenia: v.string(),
    opisZdarzenia: v.string(),
    numerPociagu: whole,
    numerWagonu: whole,
    numerMiejsca: whole,
  }),
]);

export interface Report {
  readonly at: number;
  readonly kind: string;
  readonly text: string;
  readonly train: number;
  readonly carriage: number;
  readonly seat: number;
}

const [taken, refused] = [0, 1];

/** Brings what travellers write to the crews of their trains. */
export function crewService(reports: Report[]) {
  return new Hono()
    .post('/', async (c) => {
      const asked = v.parse(call, await c.req.json());
      if (asked.metoda === 'pobierz_liste_zdarzen')
        return c.json({ zdarzenia: kinds.map((nazwa) => ({ nazwa })) });
      const text = asked.opisZdarzenia.trim();
      const isReadable = kinds.includes(asked.typZdarzenia) && text !== '' && [...text].length <= 100;
      if (!isReadable || !runsSoon(asked.numerPociagu)) return c.json({ odpowiedzKod: refused });
      reports.push({
        at: Date.now(),
        kind: asked.typZdarzenia,
        text,
        train: asked.numerPociagu,
        carriage: asked.numerWagonu,
        seat: asked.numerMiejsca,
      });
      return c.json({ odpowiedzKod: taken });
    })
    .onError(refuseUnreadable);
}

const day = 86_400_000;

/** A crew is there for a train that runs now, or leaves within a day. */
function runsSoon(trainNumber: number): boolean {
  const now = Date.now();
  const today = warsawTimeOf(now).toPlainDate();
  return [-1, 0, 1].some((days) => {
    const calls = findTrain(trainNumber, today.add({ days }))?.calls ?? [];
    const [first, last] = [calls.at(0), calls.at(-1)];
    return first !== undefined && last !== undefined && first.departure < now + day && now < last.arrival;
  });
}
