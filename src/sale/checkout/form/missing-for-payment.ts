import type { TextKey } from '#core/texts/text-keys';
import { inTurn, validateNameAndSurname, validateRequired } from '#design/fields/text/validators';
import { type WayToPay, waysToPay } from '#sale/payment/ways-to-pay';

export interface PaymentEntries {
  readonly name: string;
  readonly acceptsTerms: boolean;
  readonly type: WayToPay | undefined;
  readonly blikCode: string;
}

/** The name for which the tickets are paid: letters as the ticket can print them, the first and the last name. */
export const validatePayer = inTurn(validateRequired, validateNameAndSurname);

/** A code may be pasted with a gap in it. */
export function digitsOf(text: string): string {
  return text.replace(/\D/g, '');
}

export function isBlikCode(code: string): boolean {
  return /^[0-9]{6}$/.test(code);
}

interface Terms {
  /** What the invoice still lacks, if one is wanted. */
  readonly forInvoice?: TextKey | undefined;
  /** Nothing has to be paid, so it doesn't matter how. */
  readonly isFree?: boolean;
  /** In an exchange the name is that of the old ticket, whatever its letters. */
  readonly isNameFixed?: boolean;
}

/** What keeps the traveller from paying, in the words of the button: the first thing on the page that isn't right. */
export function missingForPayment(
  { name, acceptsTerms, type, blikCode }: PaymentEntries,
  { forInvoice, isFree = false, isNameFixed = false }: Terms,
): TextKey | undefined {
  if (!isNameFixed && validatePayer(name)) return 'errClientName';
  if (forInvoice && !isFree) return forInvoice;
  if (!acceptsTerms) return 'validationAgreement';
  if (isFree) return undefined;
  if (!type) return 'validationPaymentMethod';
  return waysToPay[type].by === 'code' && !isBlikCode(blikCode) ? 'errBlikCode' : undefined;
}
