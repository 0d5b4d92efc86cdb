/*
 * Checks the validators mostly by tables of texts that they take or refuse. The large table asks
 * only whether a message comes; which one it is, and in which order rules speak, is checked
 * separately below it. Tax numbers, passwords and birth dates have tables of their own, as their
 * limits need exact cases.
 */
import { beforeAll, describe, expect, test } from 'vitest';
import { setLanguage, t, translatePlural } from '#core/texts/translations';
import { warsawTime } from '#core/time/warsaw-time';
import {
  inTurn,
  isValidNip,
  isValidPassword,
  type Validator,
  validateBirthDate,
  validateCity,
  validateEmail,
  validateHouseNumber,
  validateMaxLength,
  validateMaxPrice,
  validateNameAndSurname,
  validateNewEmail,
  validateNumeric,
  validatePersonName,
  validatePlaceNumber,
  validateRequired,
  validateStreet,
  validateVatId,
  validateZip,
} from './validators';

// Some messages are compared with whole Polish sentences, so the language must be set before the
// first test.
beforeAll(() => setLanguage('pl'));

const price = inTurn(validateRequired, validateNumeric, validateMaxPrice);
/**
 * An empty text is right wherever `validateRequired` takes no part. "-0" is a right price because
 * -0 < 0 is false, and the name with 62 times "b" has exactly the 64 characters allowed.
 */
const rules: [name: string, rule: Validator, right: string[], wrong: string[]][] = [
  ['price', price, ['0', '-0', '007', '300'], ['', ' ', '301', '-1', '12,50', '+5', '1 0', 'abc']],
  ['carriage or seat', validatePlaceNumber, ['', '7', '0102'], ['-3', '12345', '4a']],
  ['street', validateStreet, ['', 'Długa 5/7', 'al. 3 Maja'], ['Długa: 5', 'Długa; 5', 'Hauptstraße']],
  ['house number', validateHouseNumber, ['', '12a/4'], ['12@']],
  ['postcode', validateZip, ['', '00-950'], ['00950', '00-9500', ' 00-950', '00-950\n']],
  ['city', validateCity, ['', 'Bielsko-Biała'], ['St. Pölten', 'Warszawa 5']],
  ['person', validatePersonName, ['Ło', 'Nowak - Źdźbło', 'Óa'], ['', 'A', 'R2', 'Müller']],
  [
    'first and last name',
    validateNameAndSurname,
    ['', 'Anna Nowak', 'Anna Maria Nowak-Źdźbło', `A ${'b'.repeat(62)}`],
    [
      'Anna',
      ' Anna Nowak',
      'Anna Nowak ',
      'Anna  Nowak',
      'Anna -Nowak',
      'Anna Nowak-',
      'Anna No--wak',
      'An2 B',
    ],
  ],
  ['e-mail', validateEmail, ['', 'Anna.Nowak@Example.com'], ['anna@example', 'anna example.com']],
  ['new e-mail', validateNewEmail('a@b.pl'), ['c@b.pl'], ['', 'a@b.pl', 'A@b.pl', 'c@b']],
];

describe.each(rules)('%s', (_, rule, right, wrong) => {
  test.each(right)('takes "%s"', (text) => expect(rule(text)).toBeUndefined());
  test.each(wrong)('refuses "%s"', (text) => expect(rule(text)).toEqual(expect.any(String)));
});

// "12,50" is NaN as a number, which is neither below 0 nor above 300, so `validateMaxPrice` alone
// would let it pass. "7" is both too short and no name, and the length is asked first.
test('the first message counts', () => {
  expect(price('')).toBe(t('validationRequired'));
  expect(price('12,50')).toBe(t('validationNumeric'));
  expect(price('450')).toBe('Wpisz kwotę od 0 do 300\u00a0zł.');
  expect(validatePersonName('7')).toBe(translatePlural('validationMinLength.min', 2));
});

// One such emoji has a `length` of 2, so counting that way would refuse two of them.
test('an emoji is one character', () => {
  expect(validateMaxLength(2)('😀😀')).toBeUndefined();
  expect(validateMaxLength(2)('😀😀😀')).toBe('Wpisz najwyżej 2 znaki.');
});

// For 1234563218 the weighted sum of the first nine digits is 118, and 118 % 11 is 8, the last
// digit. For 1234567890 it is 230, which leaves 10, and no single digit can match that.
test.each([
  ['1234563218', true],
  ['123-456-32-18', true],
  ['123 456 32 18', true],
  ['1234567890', false],
  ['123456321', false],
  ['12345632180', false],
  ['12345632a8', false],
  ['', false],
])('the tax number "%s": %s', (text, isValid) => {
  expect(isValidNip(text)).toBe(isValid);
  // The two differ on an empty text: it is no tax number, yet the validator has nothing against
  // it.
  expect(validateVatId(text) === undefined).toBe(isValid || text === '');
});

// "Podroz12" has just enough of both, eight characters and three groups. 32 characters pass and 33
// don't. A blank, an apostrophe and "Ł" belong to no group, so the last one has small letters
// only.
test.each([
  ['Podróż1', false],
  ['Podroz12', true],
  ['podroz1!', true],
  ['abcdefghij', false],
  ['Podroz1', false],
  [`Aa1${'b'.repeat(29)}`, true],
  [`Aa1${'b'.repeat(30)}`, false],
  ["abcdefgh 'Ł", false],
])('the password "%s": %s', (password, isValid) => expect(isValidPassword(password)).toBe(isValid));

test.each([
  ['', 'validationRequired'],
  ['31.02.2010', 'validationDate'],
  ['05.03.2024', 'validationDateBefore'],
  ['04.03.2024', undefined],
  ['06.03.1998', undefined],
  ['05.03.1998', 'validationDateAfter'],
] as const)('the birth date "%s" at noon on 5 March 2024: %s', (text, key) => {
  // The message names the bound that was missed, either the day itself or the one 26 years
  // earlier.
  const date = key === 'validationDateAfter' ? '05.03.1998' : '05.03.2024';
  expect(validateBirthDate(warsawTime(2024, 3, 5, 12))(text)).toBe(key && t(key, { date }));
});
