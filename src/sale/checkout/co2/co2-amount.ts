import { formatPrice } from '#core/format-price';
import { t } from '#core/texts/translations';
import { inTurn, type Validator, validateRequired } from '#design/fields/text/validators';

/** What can be given for the climate at one time, in grosze. */
const least = 100;
const most = 1_900_000;

/** Reads an amount as people write it, "12,50" or "12.5", in grosze. */
export function co2AmountOf(text: string): number {
  return Math.round(Number(text.replace(',', '.')) * 100) || 0;
}

const validateDecimal: Validator = (text) =>
  /^[0-9]+([.,][0-9]{1,2})?$/.test(text) ? undefined : t('validationDecimalAmount');

const validateLeast: Validator = (text) =>
  co2AmountOf(text) < least
    ? t('validationGreaterOrEqualThanCompensationAmount', { minAmount: formatPrice(least) })
    : undefined;

const validateMost: Validator = (text) =>
  co2AmountOf(text) > most
    ? t('validationLessOrEqualThanCompensationAmount', { maxAmount: formatPrice(most) })
    : undefined;

export const validateCo2Amount = inTurn(validateRequired, validateDecimal, validateLeast, validateMost);
