import { expect, test } from 'vitest';
import { type PlaceLocation, placeLocationName } from './place';

const location: PlaceLocation = {
  code: 1,
  placeKindCode: 1,
  namePL: 'Okno',
  nameEN: 'Window',
  nameDE: '',
  nameRU: '',
  nameUA: 'Вікно',
  updatedOn: undefined,
};

test.each([
  ['pl', 'Okno'],
  ['en', 'Window'],
  ['uk', 'Вікно'],
  ['de', 'Okno'],
] as const)('in "%s" the location is called "%s"', (language, name) => {
  expect(placeLocationName(location, language)).toBe(name);
});
