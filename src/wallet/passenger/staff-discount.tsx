import { openDialog } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { now } from '#core/time/warsaw-time';
import { EditableValue, EditableValues } from '#design/cards/editable-value';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { useOpening } from '#design/feedback/opening';
import { purchaseDiscountCode, type SaleDiscount } from '#records/offers/sale-discount';
import type { Ticket } from '#records/tickets/ticket';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { saleDiscounts } from '#store/tables/reference-tables';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { knownRows, useRows } from '#store/use-rows';
import { newPassenger } from '#travel/party/passenger';
import { discountTitle } from '#travel/texts/discount-text';
import { offeredDiscounts } from '#travel/texts/offered-discounts';
import { newTravel } from '#travel/travel';
import { changeTraveller } from './change-traveller';
import { tellChange } from './tell-change';

interface Props {
  ticket: Ticket;
  purchase: TicketGroup;
}

/** The discount of a season ticket for railway staff, which they can change. */
export function StaffDiscount({ ticket, purchase }: Props) {
  const code = purchaseDiscountCode(ticket.travelers[0]?.discountCode ?? 1);
  const discount = useRows(saleDiscounts).find((known) => known.code === code);
  const { open: change } = useOpening(async () => {
    const discountCode = await chooseDiscount(await discountsFor(ticket), code);
    if (discountCode === undefined || discountCode === code) return;
    tellChange(await withLoadingOverlay(() => changeTraveller(ticket, purchase, { discountCode })));
  });
  return (
    <EditableValues>
      <EditableValue
        label={t('appliedDiscount')}
        value={discount && discountTitle(discount)}
        onEdit={change}
      />
    </EditableValues>
  );
}

/** Those that the offer of the ticket admits. */
async function discountsFor({ offerCode }: Ticket): Promise<readonly SaleDiscount[]> {
  const offer = (await knownRows(seasonOffers)).find(({ code }) => code === offerCode);
  const travel = { ...newTravel(now(), undefined, []), kind: 'season', offer } as const;
  const adult = newPassenger<SaleDiscount>('adult', undefined);
  return offeredDiscounts(await knownRows(saleDiscounts), adult, travel, offer?.discounts ?? []);
}

async function chooseDiscount(
  discounts: readonly SaleDiscount[],
  value: number,
): Promise<number | undefined> {
  const { OptionSheet } = await import('#design/choices/option-sheet');
  const options = discounts.map((discount) => ({ value: discount.code, title: discountTitle(discount) }));
  return openDialog<number>((answer) => (
    <OptionSheet title={t('selectDiscount')} options={options} value={value} answer={answer} />
  ));
}
