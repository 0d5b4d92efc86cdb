/*
 * Shows the form for the buyer's data twice: inside another form, and as the card of an account.
 * Once somebody is signed in, tickets can be bought and taken through the invoices screen. The
 * first opening returns the tickets with what was asked for, and the second shows them with
 * correcting notes added here.
 */
import { InvoiceDataCard } from '#account/invoice-data/invoice-data-card';
import { InvoiceDataPanel } from '#account/invoice-data/invoice-data-panel';
import { useInvoiceForm } from '#account/invoice-data/invoice-form';
import { openOwnScreen } from '#core/navigation/own-screen';
import { logIn } from '#core/session/session';
import { sessionStatus, useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { showNotice } from '#design/feedback/notices';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';
import type { Ticket } from '#records/tickets/ticket';
import { InvoicesScreen } from '#sale/invoices/invoices-screen';
import { buyTicket } from '#tickets/example-purchase';
import styles from './choices-gallery.module.css';
import { Section } from './section';

export function InvoicesGallery() {
  // Reduces the session to a yes or no, which decides between the button for logging in and the
  // account's card.
  const isSignedIn = useSession((session) => sessionStatus(session) === 'signedIn');
  return (
    <div className={styles.gallery}>
      <Section title="The buyer, in the form of another screen">
        <Buyer />
      </Section>
      <Section title="The buyer of an account, invoices for its tickets">
        {isSignedIn ? (
          <>
            <InvoiceDataCard />
            <Button onPress={() => void buyWithInvoices()}>{t('askForInvoice')}</Button>
          </>
        ) : (
          <Button onPress={() => logIn('anna.nowak@example.com', 'Peron4-Tor7!')}>Log in as Anna</Button>
        )}
      </Section>
    </div>
  );
}

/**
 * One form object serves the panel that fills it, the button and the notice. While `missing` names
 * something, the button gets its translated text; a submit shows the buyer as JSON.
 */
function Buyer() {
  const invoice = useInvoiceForm({ wantsInvoice: false });
  return (
    <Form onSubmit={() => void showNotice({ level: 'information', text: JSON.stringify(invoice.buyer) })}>
      <InvoiceDataPanel form={invoice} asksWhetherWanted />
      <SubmitButton missing={invoice.missing && t(invoice.missing)}>{t('submit')}</SubmitButton>
    </Form>
  );
}

/** Buys tickets, asks for their invoices and shows them, each with a note that puts its buyer right. */
async function buyWithInvoices(): Promise<void> {
  // The second purchase starts only after the first has ended, as the array is filled in order. If
  // either fails, no screen opens.
  const bought = await withLoadingOverlay(async () => [await buyTicket(), await buyTicket()]);
  const invoiced = await openInvoices(bought);
  // Without an answer there are no invoices to add notes to, so it ends here.
  if (!invoiced) return;
  const withNotes = invoiced.map((ticket) => {
    // Each invoice is copied with another type and series and a total of 0, while its remaining
    // data stay as they were.
    const notes = ticket.invoices.map(
      (invoice) => ({ ...invoice, type: 'note', series: 'NK', total: 0 }) as const,
    );
    // Builds a new ticket instead of changing the one received. Notes follow the invoices: two
    // invoices make four entries.
    return { ...ticket, invoices: [...ticket.invoices, ...notes] };
  });
  await openInvoices(withNotes);
}

function openInvoices(tickets: readonly Ticket[]): Promise<readonly Ticket[] | undefined> {
  return openOwnScreen((answer) => <InvoicesScreen tickets={tickets} answer={answer} />);
}
