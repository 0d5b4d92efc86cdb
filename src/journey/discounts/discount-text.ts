import { currentLanguage, t } from '#core/texts/translations';
import { amountLabelsInName } from '#records/offers/offer-labels';
import type { SaleDiscount } from '#records/offers/sale-discount';
import { textFor } from '#records/services/localized-names';

/** The operator shortens the groups of disabled travellers, which nobody could follow who only hears it. */
export function discountTitle({ name }: SaleDiscount): string {
  return textFor(name, currentLanguage())
    .replaceAll('II gr.', t('sSecondGroup'))
    .replaceAll('I gr.', t('sFirstGroup'));
}

/** In which class it holds, without the classes in which it doesn't. */
export function discountClasses({ description }: SaleDiscount): string {
  return textFor(description, currentLanguage())
    .replace(/klasa [0-9] - ---%,?/g, '')
    .replaceAll('UUT%', 'UUT')
    .replace(/([12]) -/g, '$1')
    .trim();
}

/** What it takes off the price: "51%", or one figure for each class. */
export function discountAmounts({ description }: SaleDiscount): string {
  return amountLabelsInName(textFor(description, 'pl')).join('/').replaceAll('UUT%', 'UUT');
}

/** Who may use it and what to show on the train, a line each. */
export function discountDetails({ info }: SaleDiscount): string {
  return textFor(info, currentLanguage());
}
