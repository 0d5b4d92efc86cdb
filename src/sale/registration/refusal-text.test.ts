import { beforeEach, expect, test } from 'vitest';
import { ApiError, type ApiErrorKind } from '#core/gateway/api-error';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { refusalText } from './refusal-text';
import { RefusedWay } from './refused-way';

beforeEach(async () => {
  await setLanguage('en');
  await loadRoomTexts();
});

const message = (texts: string, print: boolean) => ({ code: 7, texts, print });
const failure = (kind: ApiErrorKind, details: object) => new ApiError(kind, 'wygenerujBilet', details);
const unheld = /^We couldn’t prepare your ticket/;

test.each([
  ['meant for travellers', failure('service', { status: 200, messages: [message('Full', true)] }), /^Full$/],
  [
    'of one of two ways',
    new RefusedWay('back', failure('service', { status: 200, messages: [message('Full', true)] })),
    /^Return: Full$/,
  ],
  ['meant for developers', failure('service', { status: 200, messages: [message('E7', false)] }), unheld],
  [
    'that can’t be read',
    failure('malformed', { status: 200 }),
    /^We couldn’t prepare your ticket.*may have held your seats/,
  ],
  ['of the app itself', new Error('No EVA code'), unheld],
  ['without an answer', failure('noConnection', {}), /^We got no answer.*may have held your seats/],
  ['after which nobody knows', failure('service', { status: 502 }), /may have held your seats/],
  [
    'before anything was sent',
    failure('noConnection', { tokenErrorType: 'FailedToRegenerateAccessToken' }),
    /^We got no answer[^:]*$/,
  ],
])('a traveller is told of a failure %s what they can do', (_, error, text) => {
  expect(refusalText(error, 'domestic')).toMatch(text);
});

test.each(['noConnection', 'malformed', 'service'] as const)(
  'who buys a season ticket reads nothing of seats and trains where it fails by "%s"',
  (kind) => {
    expect(refusalText(failure(kind, {}), 'season')).not.toMatch(/seat|train/);
  },
);
