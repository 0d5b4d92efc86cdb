import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import {
  inTurn,
  isValidPassword,
  type Validator,
  validatePersonName,
  validateRequired,
  validateRequiredEmail,
} from '#design/fields/text/validators';
import type { Registration } from './registration-request';

export interface Entries extends Registration {
  readonly repeatedEmail: string;
}

/** The same address once more; capitals make no other one of it. */
export function validateRepeatedAddress(email: string): Validator {
  const plain = (address: string) => address.trim().toLowerCase();
  return inTurn(validateRequired, (text) =>
    plain(text) === plain(email) ? undefined : t('validationEqualEmail'),
  );
}

/** What keeps an account from being opened, in the words of the button: the first thing on the page that isn't right. */
export function missingEntry(entries: Entries, missingForInvoice: TextKey | undefined): TextKey | undefined {
  const { email, repeatedEmail, password, firstName, lastName, agreedTo } = entries;
  if (validateRequiredEmail(email)) return 'loginBtnDisabled1';
  if (validateRepeatedAddress(email)(repeatedEmail)) return 'repeatEmail';
  if (!isValidPassword(password)) return 'createPassword';
  if (validatePersonName(firstName)) return 'enterFirstName';
  if (validatePersonName(lastName)) return 'enterLastName';
  return missingForInvoice ?? (agreedTo.includes('terms') ? undefined : 'validationAgreement');
}
