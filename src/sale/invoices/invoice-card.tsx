import { formatPrice } from '#core/format-price';
import { t } from '#core/texts/translations';
import { DetailCell } from '#design/cards/detail-cell';
import { DetailRow } from '#design/cards/detail-row';
import { Icon } from '#design/icons/icon';
import { IconLink } from '#design/icons/icon-link';
import { type InvoiceDocument, invoiceName, ticketNumberOf } from '#records/tickets/invoice-document';
import styles from './invoice-card.module.css';

interface Props {
  invoice: InvoiceDocument;
  hasAmount: boolean;
  onShow: () => void;
  onShare: () => void;
}

const shortKinds = { correction: 'invoiceCorrectionShort', note: 'invoiceNoteShort' } as const;

/** One invoice. Tapping it shows it. */
export function InvoiceCard({ invoice, hasAmount, onShow, onShare }: Props) {
  const name = invoiceName(invoice);
  const kind = invoice.type === 'normal' ? '' : ` ${t(shortKinds[invoice.type])}`;
  return (
    <article className={styles.card} aria-label={name}>
      <header>
        <Icon name="invoice" />
        <h2>
          {t('invoiceVAT')}
          {kind}
          <small>{name}</small>
        </h2>
      </header>
      <DetailRow weights={[50, 50]}>
        <DetailCell label={t('invoiceForTicket')} value={ticketNumberOf(invoice)} />
        {hasAmount && <DetailCell label={t('amount')} value={formatPrice(invoice.total)} />}
      </DetailRow>
      <div className={styles.actions}>
        <IconLink icon="share" label={`${t('share')}: ${name}`} onPress={onShare}>
          {t('share')}
        </IconLink>
        <span className={styles.whole}>
          <IconLink icon="invoice" label={`${t('show')}: ${name}`} onPress={onShow}>
            {t('show')}
          </IconLink>
        </span>
      </div>
    </article>
  );
}
