/*
 * Checks which letters of a name a typed text marks, by cutting them out at the places found.
 */
import { expect, test } from 'vitest';
import { foundLetters } from './found-letters';

// "muenchen" needs the ü spelled out as two letters, "munc" needs it as one, so both ways of
// folding are covered.
test.each([
  ['lodz f', 'Łódź Fabryczna', 'Łódź F'],
  ['GLOWNA', 'Bielsko-Biała Główna', 'Główna'],
  ['bielsko biala g', 'Bielsko-Biała Główna', 'Bielsko-Biała G'],
  ['muenchen', 'München Hbf', 'München'],
  ['munc', 'München Hbf', 'Münc'],
  ['nchen h', 'München Hbf', 'nchen H'],
  ['frankfurt oder', 'Frankfurt (Oder)', 'Frankfurt (Oder'],
  ['Київ', 'Kyiv-Pasazhyrskyi', 'Kyiv'],
  ['варш', 'Warszawa Centralna', 'Warsz'],
  ['gorzow wlkp', 'Gorzów Wielkopolski', 'Gorzów Wielkopolsk'],
  ['242', 'Warszawa Centralna', undefined],
  [' ', 'Warszawa Centralna', undefined],
  ['ь', 'Lviv', undefined],
])('"%s" finds in "%s" the letters "%s"', (typed, name, letters) => {
  const found = foundLetters(name, typed);
  expect(found && name.slice(...found)).toBe(letters);
});
