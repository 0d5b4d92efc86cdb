import { currentLanguage, t } from '#core/texts/translations';
import type { Money } from '#records/money';
import type { Ticket } from '#records/tickets/ticket';

/** Tickets with several rates tell the sum of their VAT only. */
export function vatText({ vatRate }: Money): string {
  return vatRate > 0 ? `${t('vat')} ${percentText(vatRate)}` : t('vat');
}

export function percentText(percent: number): string {
  return new Intl.NumberFormat(currentLanguage(), { style: 'percent' }).format(percent / 100);
}

/** Empty where there is no level: the service writes a single sign then. */
export function priceLevelText({ priceLevelName }: Pick<Ticket, 'priceLevelName'>): string {
  const level = priceLevelName.replaceAll('/', ' + ').trim();
  return level.length > 1 ? level : '';
}
