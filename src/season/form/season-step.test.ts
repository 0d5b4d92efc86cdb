import { expect, test } from 'vitest';
import { exampleSeasonTicket } from '#tickets/season/example-season-ticket';
import { nextSeasonStep } from './season-step';

const { offer } = exampleSeasonTicket();

type Form = Parameters<typeof nextSeasonStep>[0];

/** A ticket for any route, of which all is chosen but the class. */
function formWith(price: unknown, classes: readonly unknown[] = []): Form {
  const form = {
    needsStations: false,
    choice: { route: {} },
    offers: [offer],
    travel: { offer },
    issues: [],
  };
  return { ...form, price: { price }, classes } as unknown as Form;
}

test.each([
  ['is chosen where there are any', formWith({ state: 'loaded' }, [{}]), 'changeClass'],
  ['isn’t asked for where the price was refused', formWith({ state: 'refused' }), 'changeSeasonChoice'],
  ['isn’t asked for where there is no price', formWith({ state: 'loaded' }), 'changeSeasonChoice'],
  ['isn’t asked for while the prices are on their way', formWith('loading'), undefined],
  ['isn’t asked for where the prices have to be asked for again', formWith('failed'), undefined],
])('a class %s', (_, form, text) => {
  expect(nextSeasonStep(form)?.text).toBe(text);
});
