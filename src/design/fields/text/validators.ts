import { t, translatePlural } from '#core/texts/translations';
import { formatDate, isBefore, startOfDay, type VxcDateTime } from '#core/time/warsaw-time';
import { isEmailAddress } from '#records/email-address';
import { parseDottedDate } from './typed-date';

/** Says what is wrong with a text, or nothing. All but `validateRequired` have nothing against an empty one. */
export type Validator = (text: string) => string | undefined;

/** Asks one after the other. The first message counts. */
export function inTurn(...validators: readonly Validator[]): Validator {
  return (text) => {
    for (const validate of validators) {
      const message = validate(text);
      if (message) return message;
    }
    return undefined;
  };
}

export function validateRequired(text: string): string | undefined {
  return text === '' ? t('validationRequired') : undefined;
}

// Lengths

/** Characters as people count them: an emoji is one. */
function hasLengthBetween(text: string, min: number, max: number): boolean {
  const { length } = [...text];
  return length >= min && length <= max;
}

export function validateMinLength(min: number): Validator {
  return (text) =>
    text === '' || hasLengthBetween(text, min, Number.POSITIVE_INFINITY)
      ? undefined
      : translatePlural('validationMinLength.min', min);
}

export function validateMaxLength(max: number): Validator {
  return (text) =>
    hasLengthBetween(text, 0, max) ? undefined : translatePlural('validationMaxLength.max', max);
}

// Numbers

export function validateNumeric(text: string): string | undefined {
  return /^(?:-?[0-9]+)?$/.test(text) ? undefined : t('validationNumeric');
}

/** The number of a carriage or a seat. */
export function validatePlaceNumber(text: string): string | undefined {
  return /^[0-9]{0,4}$/.test(text) ? undefined : t('validationPlaceNumber');
}

export const maxPrice = 300;

export function validateMaxPrice(text: string): string | undefined {
  const price = Number(text);
  return price < 0 || price > maxPrice ? t('validationLessThan', { max: maxPrice }) : undefined;
}

// Names and addresses. "A-z" takes the six signs between the alphabets too, as the operator's systems do.

const nameCharacters = /^[A-zĘÓĄŚŁŻŹĆŃęóąśłżźćń -]*$/;
const streetCharacters = /^[A-zĘÓĄŚŁŻŹĆŃęóąśłżźćń -.0-9/]*$/;

export function validateName(text: string): string | undefined {
  return nameCharacters.test(text) ? undefined : t('validationName');
}

/** A first or a last name. */
export const validatePersonName = inTurn(validateRequired, validateMinLength(2), validateName);

const strayMark = /^[ -]|[ -]$| -|- | {2}|--/;

/** Both names in one text, as a ticket shows them. */
export function validateNameAndSurname(text: string): string | undefined {
  const isName =
    nameCharacters.test(text) && !strayMark.test(text) && text.includes(' ') && hasLengthBetween(text, 2, 64);
  return text === '' || isName ? undefined : t('validationNameSurname');
}

export function validateStreet(text: string): string | undefined {
  return streetCharacters.test(text) ? undefined : t('validationStreet');
}

/** The number of a house or of a flat. */
export function validateHouseNumber(text: string): string | undefined {
  return streetCharacters.test(text) ? undefined : t('validationHouseNumber');
}

export function validateZip(text: string): string | undefined {
  return /^(?:[0-9]{2}-[0-9]{3})?$/.test(text) ? undefined : t('validationZip');
}

export function validateCity(text: string): string | undefined {
  return nameCharacters.test(text) ? undefined : t('validationCity');
}

// The Polish tax number

const nipWeights = [6, 5, 7, 2, 3, 4, 5, 6, 7];

/** Its last digit is a checksum of the others. Blanks and hyphens don't count. */
export function isValidNip(text: string): boolean {
  const digits = text.replace(/[ -]/g, '');
  if (!/^[0-9]{10}$/.test(digits)) return false;
  const sum = nipWeights.reduce((total, weight, place) => total + weight * Number(digits[place]), 0);
  return sum % 11 === Number(digits[9]);
}

export function validateVatId(text: string): string | undefined {
  return text === '' || isValidNip(text) ? undefined : t('validationVatID');
}

// Accounts

export function validateEmail(text: string): string | undefined {
  return text === '' || isEmailAddress(text) ? undefined : t('validationEmail');
}

export const validateRequiredEmail = inTurn(validateRequired, validateEmail);

/** Capitals make no other address. */
export function validateNewEmail(current: string): Validator {
  return inTurn(validateRequiredEmail, (text) =>
    text.toLowerCase() === current.toLowerCase() ? t('validationNewEmailEquals') : undefined,
  );
}

export const passwordLength = { min: 8, max: 32 };
/** A password needs characters of at least three of them. */
export const passwordGroups = {
  capitalLetter: /[A-Z]/,
  smallLetter: /[a-z]/,
  digit: /[0-9]/,
  specialCharacter: /[~`!@#$%^&*()_\-+={[}\]:;|\\"<,>.?/]/,
};
export const neededPasswordGroups = 3;

export function hasPasswordLength(password: string): boolean {
  return password.length >= passwordLength.min && password.length <= passwordLength.max;
}

export function hasPasswordGroups(password: string): boolean {
  const met = Object.values(passwordGroups).filter((group) => group.test(password));
  return met.length >= neededPasswordGroups;
}

export function isValidPassword(password: string): boolean {
  return hasPasswordLength(password) && hasPasswordGroups(password);
}

export function validatePassword(password: string): string | undefined {
  return password === '' || isValidPassword(password) ? undefined : t('validationPassword');
}

/** The same password once more. */
export function validateEqualPassword(password: string): Validator {
  return (text) => (text === '' || text === password ? undefined : t('validationEqualPassword'));
}

// Dates, typed as 05.03.2024

export function validateDate(text: string): string | undefined {
  return text === '' || parseDottedDate(text) ? undefined : t('validationDate');
}

export function validateDateBefore(bound: VxcDateTime): Validator {
  return (text) => {
    const date = parseDottedDate(text);
    return !date || isBefore(date, bound)
      ? undefined
      : t('validationDateBefore', { date: formatDate(bound) });
  };
}

export function validateDateAfter(bound: VxcDateTime): Validator {
  return (text) => {
    const date = parseDottedDate(text);
    return !date || isBefore(bound, date) ? undefined : t('validationDateAfter', { date: formatDate(bound) });
  };
}

/** The birth date of somebody who is younger than 26 on a day. */
export function validateBirthDate(reference: VxcDateTime): Validator {
  const day = startOfDay(reference);
  return inTurn(
    validateRequired,
    validateDate,
    validateDateBefore(day),
    validateDateAfter(day.subtract({ years: 26 })),
  );
}
