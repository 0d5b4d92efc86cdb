import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { iconsByKind } from './icons';

test('every icon is drawn, and no drawing is without a name', () => {
  const sprite = readFileSync('assets/icon/icons.svg', 'utf8');
  const drawn = [...sprite.matchAll(/<symbol id="(\w+)" viewBox="0 0 24 24">(?!<\/symbol>)/g)].map(
    ([, id]) => id,
  );
  expect(drawn.toSorted()).toEqual(Object.values(iconsByKind).flat().toSorted());
});
