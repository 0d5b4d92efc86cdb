import { useEffect, useRef, useState } from 'react';
import { useConsents } from '#account/consents/consents';
import { type BuyerDraft, fillUntouched } from '#account/invoice-data/buyer-draft';
import { useInvoiceAddress } from '#account/invoice-data/invoice-address';
import { InvoiceDataPanel } from '#account/invoice-data/invoice-data-panel';
import { useInvoiceForm } from '#account/invoice-data/invoice-form';
import { errorText } from '#core/gateway/error-text';
import { type Answer, screenOfNow } from '#core/navigation/screens';
import { typedByTraveller } from '#core/session/typed-by-traveller';
import { t, translatePlural } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { TicketNumbers } from '#design/cards/ticket-numbers';
import { Loading } from '#design/feedback/loading';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { MessageBox } from '#design/feedback/message-box';
import { showNotice } from '#design/feedback/notices';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { type InvoiceData, noInvoiceData } from '#records/invoice-data';
import { ticketNumberOf } from '#records/tickets/invoice-document';
import type { Ticket } from '#records/tickets/ticket';
import { purchaseKey, purchaseNumbers } from '#records/tickets/ticket-group';
import { type RefusedInvoice, requestInvoices, ticketsToInvoice } from './request-invoices';

interface Props {
  tickets: readonly Ticket[];
  /** Told as soon as invoices are asked for: from then on, some tickets may have got theirs. */
  onAsk?: (() => void) | undefined;
  /** Gives the tickets with their invoices, once all have one that can. */
  answer: Answer<readonly Ticket[]>;
}

/** Asks for invoices for tickets that have none, made out to the buyer that the account holds or to another one. */
export function InvoiceRequestScreen({ tickets, onAsk, answer }: Props) {
  const { data: buyer, error, isLoading } = useInvoiceAddress();
  const { isLoading: isLoadingConsents } = useConsents();
  if (isLoading || isLoadingConsents) {
    return (
      <Page title={t('askForInvoice')} onBack={() => answer()}>
        <Loading />
      </Page>
    );
  }
  return (
    <InvoiceRequest
      tickets={tickets}
      buyer={buyer ?? undefined}
      buyerError={error}
      onAsk={onAsk}
      answer={answer}
    />
  );
}

interface RequestProps extends Props {
  buyer: InvoiceData | undefined;
  /** Why the buyer of the account isn't known. Another one can still be filled in. */
  buyerError: Error | null;
}

/** Buyers as far as they were filled in, by the first ticket of their invoices. */
const begunBuyers = typedByTraveller<BuyerDraft>();

function InvoiceRequest({ tickets: given, buyer, buyerError, onAsk, answer }: RequestProps) {
  const [tickets, setTickets] = useState(given);
  const subject = purchaseKey(purchaseNumbers({ tickets: given }));
  const invoice = useInvoiceForm({ wantsInvoice: true, buyer, draft: begunBuyers.get(subject) });
  const { draft } = invoice;
  useEffect(() => {
    begunBuyers.set(subject, draft);
    if (!buyerError) fillUntouched(draft, buyer ?? noInvoiceData);
  }, [subject, draft, buyer, buyerError]);
  const open = ticketsToInvoice(tickets, useCurrentMinute());
  // Another try has its own end to tell.
  const takeBackRefusal = useRef(() => {});

  const submit = async () => {
    takeBackRefusal.current();
    onAsk?.();
    const isOpen = screenOfNow();
    const invoiced = await withLoadingOverlay(() => requestInvoices(invoice.buyer, tickets));
    // It closes when the session ends, and a login tells more than the reasons.
    if (!isOpen()) return;
    setTickets(invoiced.tickets);
    if (invoiced.refused.length > 0) {
      takeBackRefusal.current = tellRefused(invoiced.refused);
      return;
    }
    const text = translatePlural('invoiceIsReady.invoice', open.length);
    showNotice({ level: 'information', text, duration: 6_000 });
    answer(invoiced.tickets);
  };

  return (
    <Form onSubmit={submit}>
      <Page
        title={t('askForInvoice')}
        onBack={() => answer()}
        footer={
          <ActionBar>
            <SubmitButton
              missing={invoice.missing && t(invoice.missing)}
              isDisabled={!invoice.wantsInvoice || open.length === 0}
            >
              {t('issueInvoice')}
            </SubmitButton>
          </ActionBar>
        }
      >
        <TicketNumbers tickets={open} />
        {buyerError && invoice.acceptsElectronicInvoices && (
          <MessageBox level="warning" title={t('dataToInvoice')} text={errorText(buyerError)} />
        )}
        <InvoiceDataPanel form={invoice} asksWhetherWanted />
      </Page>
    </Form>
  );
}

/** Names the tickets that got none, those with the same reason together. What it returns takes that away again. */
function tellRefused(refused: readonly RefusedInvoice[]): () => void {
  const reasons = new Set(refused.map(({ reason }) => errorText(reason)));
  const texts = [...reasons].map((text) => {
    const tickets = refused.filter(({ reason }) => errorText(reason) === text);
    return `${tickets.map(({ ticket }) => ticketNumberOf(ticket)).join(', ')}: ${text}`;
  });
  return showNotice({ level: 'error', title: t('invoiceNotIssued'), text: texts });
}
