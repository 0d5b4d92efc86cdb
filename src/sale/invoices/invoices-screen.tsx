import { openRoom } from '#core/navigation/rooms';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { TicketNumbers } from '#design/cards/ticket-numbers';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { tellFailure } from '#design/feedback/tell-failure';
import { Page } from '#design/frame/page';
import type { InvoiceDocument } from '#records/tickets/invoice-document';
import type { Ticket } from '#records/tickets/ticket';
import { isInternational } from '#records/tickets/ticket-variant';
import { InvoiceCard } from './invoice-card';
import { fetchInvoicePdf } from './invoice-pdf';
import { InvoiceRequestScreen } from './invoice-request-screen';
import { listedInvoices } from './listed-invoices';
import { shareInvoices } from './share-invoices';

interface Props {
  /** Those of a purchase, or a single one. */
  tickets: readonly Ticket[];
  /** Told as soon as invoices are asked for. */
  onAsk?: (() => void) | undefined;
  /** Gives the tickets with the invoices that they have just got. */
  answer: Answer<readonly Ticket[]>;
}

/** The invoices of tickets, to show and to share. Where there is none yet, one can be asked for. */
export function InvoicesScreen({ tickets, onAsk, answer }: Props) {
  const invoices = listedInvoices(tickets);
  if (invoices.length === 0) return <InvoiceRequestScreen tickets={tickets} onAsk={onAsk} answer={answer} />;
  const [first] = tickets;
  return (
    <Page title={t('invoicesBtn')} onBack={() => answer()}>
      <TicketNumbers tickets={invoices} />
      {invoices.map((invoice) => (
        <InvoiceCard
          key={`${invoice.type} ${invoice.series} ${invoice.number}`}
          invoice={invoice}
          hasAmount={invoice.total > 0 && first !== undefined && !isInternational(first)}
          onShow={() => void show(invoice)}
          onShare={() => void share([invoice])}
        />
      ))}
      <Button variant="secondary" onPress={() => share(invoices)}>
        {t('shareAll')}
      </Button>
    </Page>
  );
}

async function show(invoice: InvoiceDocument): Promise<void> {
  try {
    const source = await withLoadingOverlay(() => fetchInvoicePdf(invoice));
    await openRoom('DocumentScreen', { title: t('invoiceVAT'), source });
  } catch (error) {
    tellFailure(error);
  }
}

async function share(invoices: readonly InvoiceDocument[]): Promise<void> {
  try {
    await withLoadingOverlay(() => shareInvoices(invoices));
  } catch (error) {
    tellFailure(error);
  }
}
