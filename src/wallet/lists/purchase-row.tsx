import { formatPrice } from '#core/format-price';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { formatShortDate } from '#core/time/date-texts';
import { Checkbox } from '#design/fields/checkbox';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import { ticketNumberOf } from '#records/tickets/invoice-document';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { useRows } from '#store/use-rows';
import { hasInvoice, lacksInvoice, openInvoices } from '#tickets/open-invoices';
import { invoicedAmount, journeyLeft } from '#tickets/purchase-facts';
import { offerNameOf } from '#tickets/texts/offer-name';
import { useWaysText } from '#tickets/texts/use-route-text';
import { startDate } from '#tickets/ticket-rules';
import { waysOfAll } from '#tickets/ticket-ways';
import styles from './purchase-row.module.css';

interface Props {
  purchase: TicketGroup;
  isTicked: boolean;
  onTick: (isTicked: boolean) => void;
}

/** A purchase with its invoices, which a tap shows. Where there can still be one, it can be ticked to ask for it. */
export function PurchaseRow({ purchase, isTicked, onTick }: Props) {
  const waysText = useWaysText();
  const canAsk = lacksInvoice(purchase, useCurrentMinute());
  const isInvoiced = hasInvoice(purchase);
  const tickets = journeyLeft(purchase);
  const [ticket] = tickets;
  const offers = useRows(seasonOffers);
  if (!ticket) return null;
  const title = purchase.description || waysText(waysOfAll(tickets)) || offerNameOf(ticket, offers);
  const start = startDate(ticket);
  return (
    <div className={styles.row}>
      {canAsk ? (
        <Checkbox isSelected={isTicked} onChange={onTick}>
          <VisuallyHidden>
            {t('askForInvoice')}: {title}
          </VisuallyHidden>
        </Checkbox>
      ) : (
        isInvoiced && <Icon name="invoice" />
      )}
      <button
        type="button"
        disabled={!canAsk && !isInvoiced}
        onClick={() => openInvoices('InvoicesScreen', [purchase])}
      >
        <b>{title}</b>
        <span>
          {[start && formatShortDate(start), formatPrice(invoicedAmount(purchase).gross)]
            .filter(Boolean)
            .join(' · ')}
        </span>
        <small>
          {ticket.saleDate && t('boughtOn', { date: formatShortDate(ticket.saleDate) })}{' '}
          {ticketNumberOf(ticket)}
        </small>
        {canAsk || isInvoiced ? <Icon name="right" /> : <small>{t('noInvoice')}</small>}
      </button>
    </div>
  );
}
