import { beforeEach, expect, test } from 'vitest';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { endText } from './end-text';

beforeEach(async () => {
  await setLanguage('en');
  await loadRoomTexts();
});

test.each([
  ['can pay another way', {}, /pay another way\.$/],
  ['has left it', { left: 'purchase' }, /refused the payment\. The seats .* are available again\.$/],
  ['has left an exchange', { left: 'exchange' }, /refused the payment\. Nothing has been exchanged\.$/],
  [
    'has left it and may be charged for an earlier one',
    { left: 'purchase', mayBeCharged: true },
    /refused the payment\. If your bank.*no longer held\.$/,
  ],
] as const)('whose payment is refused and who %s reads what is true for them', (_, circumstances, text) => {
  expect(endText('refused', circumstances)).toMatch(text);
});

const ends = ['refused', 'cancelled', 'failed', 'expired', 'bankMayHaveBeenAsked'] as const;

test.each(ends)(
  'who pays for a season ticket reads nothing of seats and trains where it ends by "%s"',
  (end) => {
    for (const mayBeCharged of [true, false]) {
      for (const circumstances of [{}, { left: 'purchase' }] as const) {
        expect(endText(end, { ...circumstances, mayBeCharged, isSeason: true })).not.toMatch(/seat|train/);
      }
    }
  },
);
