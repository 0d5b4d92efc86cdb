import { expect, test } from 'vitest';
import { markedParts } from './marked-parts';

test.each([
  { text: 'Have a good trip!', parts: [{ text: 'Have a good trip!' }] },
  {
    text: 'Read the |terms| and the |privacy notice|.',
    parts: [
      { text: 'Read the ' },
      { text: 'terms', link: 0 },
      { text: ' and the ' },
      { text: 'privacy notice', link: 1 },
      { text: '.' },
    ],
  },
  {
    text: 'Carriage *12*, /quiet zone/',
    parts: [
      { text: 'Carriage ' },
      { text: '12', bold: true },
      { text: ', ' },
      { text: 'quiet zone', italic: true },
    ],
  },
  {
    text: '*Read the |terms| first*',
    parts: [
      { text: 'Read the ', bold: true },
      { text: 'terms', bold: true, link: 0 },
      { text: ' first', bold: true },
    ],
  },
  { text: '* i/lub 1/2/3 * https://kolvena.example/a/ |', parts: undefined },
  { text: '', parts: [] },
])('"$text" is split by its marks', ({ text, parts = [{ text }] }) => {
  expect(markedParts(text)).toEqual(parts);
});
