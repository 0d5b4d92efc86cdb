/*
 * Holds tables of typed text and what the two readers make of it: series and number, or the key of
 * the message that tells what is wrong.
 */
import { expect, test } from 'vitest';
import { cardCodeProblem, readTicketNumber } from './ticket-number';

// 'ß123' must fail before toUpperCase would make "SS" of it, and '[_' lies between the capital and
// the small letters in ASCII. 9007199254740993 is 2^53 + 1, which a number can't hold exactly.
test.each([
  ['AB12345678', { series: 'AB', number: '12345678' }],
  [' ab 1234 5678 ', { series: 'AB', number: '12345678' }],
  ['A12', { series: 'A', number: '12' }],
  ['', { problem: 'validationRequired' }],
  ['wn 123', { problem: 'validationAddedSeasonTicketSeries' }],
  ['ABC123', { problem: 'validationTicketSeriesAndNumber' }],
  ['AB12AB3', { problem: 'validationTicketSeriesAndNumber' }],
  ['[_123', { problem: 'validationTicketSeriesAndNumber' }],
  ['ß123', { problem: 'validationTicketSeriesAndNumber' }],
  ['AB', { problem: 'validationTicketSeriesAndNumber' }],
  ['AB9007199254740993', { problem: 'validationTicketSeriesAndNumber' }],
])('"%s" is read as %j', (typed, expected) => {
  expect(readTicketNumber(typed)).toEqual(expected);
});

// Twenty characters pass and twenty-one don't. Such a code stays text, so its digits may exceed
// what a number can hold.
test.each([
  ['KK 4291 0835', undefined],
  ['12345678901234567890', undefined],
  ['123456789012345678901', 'validationKartaKolvenaCode'],
  ['KK-42910835', 'validationKartaKolvenaCode'],
  [' ', 'validationRequired'],
])('of the card code "%s" this is wrong: %s', (typed, expected) => {
  expect(cardCodeProblem(typed)).toBe(expected);
});
