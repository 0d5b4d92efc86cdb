import * as v from 'valibot';
import { InvoiceDataCard } from '#account/invoice-data/invoice-data-card';
import { InvoiceDataPanel } from '#account/invoice-data/invoice-data-panel';
import { useInvoiceForm } from '#account/invoice-data/invoice-form';
import { openOwnScreen } from '#core/navigation/own-screen';
import { logIn } from '#core/session/session';
import { sessionStatus, useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { formatApiDate, now } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { showNotice } from '#design/feedback/notices';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';
import { registeredTicket } from '#records/tickets/read-ticket';
import type { Ticket } from '#records/tickets/ticket';
import { InvoiceRequestScreen } from '#sale/invoices/invoice-request-screen';
import styles from './choices-gallery.module.css';
import { Section } from './section';

export function InvoicesGallery() {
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
            <Button onPress={() => void askForInvoices()}>{t('askForInvoice')}</Button>
          </>
        ) : (
          <Button onPress={() => logIn('anna.nowak@example.com', 'Peron4-Tor7!')}>Log in as Anna</Button>
        )}
      </Section>
    </div>
  );
}

function Buyer() {
  const invoice = useInvoiceForm({ wantsInvoice: false });
  return (
    <Form onSubmit={() => void showNotice({ level: 'information', text: JSON.stringify(invoice.buyer) })}>
      <InvoiceDataPanel form={invoice} asksWhetherWanted />
      <SubmitButton missing={invoice.missing && t(invoice.missing)}>{t('submit')}</SubmitButton>
    </Form>
  );
}

/** Bought a moment ago. */
function ticket(biletNr: number): Ticket {
  const sold = { sprzedazData: formatApiDate(now()), cena: 12_700 };
  return v.parse(registeredTicket, { biletRodzaj: 1, transakcjaNr: 5, biletSeria: 'WN', biletNr, ...sold });
}

async function askForInvoices(): Promise<void> {
  const tickets = [ticket(7_000_123), ticket(7_000_124)];
  await openOwnScreen<readonly Ticket[]>((answer) => (
    <InvoiceRequestScreen tickets={tickets} answer={answer} />
  ));
}
