import { currentLanguage, t } from '#core/texts/translations';
import { amountLabels } from '#records/offers/amount-labels';
import type { SaleDiscount } from '#records/offers/sale-discount';
import { polishText, textFor } from '#records/services/localized-names';

/** The operator shortens the groups of disabled travellers, which nobody could follow who only hears it. */
export function discountTitle({ name }: SaleDiscount): string {
  return textFor(name, currentLanguage())
    .replace(/\bII\sgr\./g, t('sSecondGroup'))
    .replace(/\bI\sgr\./g, t('sFirstGroup'));
}

/**
 * In which classes it holds, and what it takes off there if that differs: "1st class: 30%, 2nd class: 51%". This is read
 * from the form in which the operator writes it in Polish; a text in any other form stays as it is.
 */
export function discountClasses({ description }: SaleDiscount): string {
  const classes = [...polishText(description).matchAll(/klasa ([12]) - ([^ ,]+)/g)];
  if (classes.length === 0) return textFor(description, currentLanguage());
  const valid = classes.filter(([, , amount]) => amount !== '---%');
  const isAlike = new Set(valid.map(([, , amount]) => amount)).size === 1;
  return valid
    .map(([, number, amount = '']) => {
      const name = t(number === '1' ? 'firstClass' : 'secondClass');
      return isAlike ? name : `${name}: ${readable(amount)}`;
    })
    .join(', ');
}

/** What it takes off the price: "51%", or one figure for each class. */
export function discountAmounts({ description }: SaleDiscount): string {
  return readable(amountLabels(polishText(description)).join('/'));
}

/** The discount of railway staff is a tariff and no percentage, and German puts a space before the sign. */
function readable(amounts: string): string {
  const plain = amounts.replaceAll('UUT%', 'UUT');
  return currentLanguage() === 'de' ? plain.replaceAll('%', '\u00a0%') : plain;
}

/** Who may use it and what to show on the train, a line each. */
export function discountDetails({ info }: SaleDiscount): string {
  return textFor(info, currentLanguage());
}
