/*
 * Checks how tileColours turns a tile's colours into CSS variables, and when it leaves those of
 * the look alone.
 */
import { expect, test } from 'vitest';
import { tileColours } from './tile-colours';

const none = { borderColor: '', bgColor: '', textColor: '', descriptionColor: '' };
/**
 * The title's colour has no # and the description's begins with its opacity, so both notations are
 * read.
 */
const onNavy = { ...none, bgColor: '#142458', textColor: 'ffffff', descriptionColor: '#d9FFFFFF' };

test('the opacity goes from the beginning of a colour to its end', () => {
  // Six digits count as opaque and get ff at the end. toMatchObject lets the further variables
  // pass.
  expect(tileColours({ ...onNavy, borderColor: '#80fa6a2e' })).toMatchObject({
    '--line': '#fa6a2e80',
    '--surface': '#142458ff',
    '--text': '#ffffffff',
    '--quiet-text': '#FFFFFFd9',
  });
});

test.each([
  ['the texts have none', { ...none, bgColor: '#142458' }],
  ['one has three digits', { ...onNavy, textColor: '#fff' }],
  ['one is no colour', { ...onNavy, bgColor: 'url(//x)' }],
  ['the title can’t be read', { ...onNavy, textColor: '#4c5a85' }],
  ['the description is too faint', { ...onNavy, descriptionColor: '#60ffffff' }],
  ['a light page shines through the ground', { ...onNavy, bgColor: '#30142458' }],
])('the ground and the texts keep the colours of the look when %s', (_, colours) => {
  expect(tileColours(colours)).toEqual({});
});
