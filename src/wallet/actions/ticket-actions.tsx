/*
 * Draws the buttons under a ticket and runs what they stand for. TicketActions gathers the state
 * of the ticket, the purchase, the account and the app, and lets possibleActions decide from it
 * which actions are offered and which of them rest. Each of these becomes an ActionRow, which
 * looks up its text, icon and work in one table. Two scopes travel along: the purchase as this
 * ticket sees it, and the whole of what was bought.
 */
import { useRef } from 'react';
import { openOwnScreen } from '#core/navigation/own-screen';
import { takeRoad } from '#core/navigation/roads';
import { useFlag } from '#core/operator/feature-flags';
import { operatorPage } from '#core/operator/operator-page';
import { useConfiguration } from '#core/operator/remote-configuration';
import { useSession } from '#core/session/session-store';
import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { MessageBox } from '#design/feedback/message-box';
import { showNotice } from '#design/feedback/notices';
import { useOpening } from '#design/feedback/opening';
import { useKeptFocus } from '#design/frame/use-kept-focus';
import { Icon } from '#design/icons/icon';
import type { IconName } from '#design/icons/icons';
import { MarkedText } from '#design/marked-text';
import { saveFile } from '#platform/files';
import { openOutside } from '#platform/open-outside';
import { seasonOfferCodeOf } from '#records/offers/offer-codes';
import type { Ticket } from '#records/tickets/ticket';
import { isBound, type TicketGroup } from '#records/tickets/ticket-group';
import { familyOf } from '#records/tickets/ticket-variant';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { useRows } from '#store/use-rows';
import { openInvoices } from '#tickets/open-invoices';
import { putInCalendar } from '#tickets/put-in-calendar';
import { useExchangeRefusal } from '#tickets/stored-purchases';
import { textAbout } from '#tickets/texts/text-about';
import { useIsInCalendar } from '#tickets/ticket-calendar';
import { fetchTicketPdf } from '#tickets/ticket-pdf';
import { TravellerScreen } from '#wallet/passenger/traveller-screen';
import { asOwner, onScreenOfOwner } from './as-owner';
import { buyWayBack, keepJourney } from './journey-again';
import { isSoldElsewhere, type PossibleAction, possibleActions, type TicketAction } from './possible-actions';
import { removeIfWanted } from './removal-question';
import { shareTicket } from './share-ticket';
import styles from './ticket-actions.module.css';

interface Props {
  ticket: Ticket;
  purchase: TicketGroup;
}

/** What can be done with a ticket now. A dog or a bicycle is dealt with by itself. */
export function TicketActions({ ticket, purchase: whole }: Props) {
  // For a ticket of the "additional" family the purchase is narrowed to a copy that holds this
  // ticket alone, so that giving back a dog's ticket does not take the traveller's along. Being
  // bound, a refused exchange and the calendar are still asked of the whole.
  const purchase = familyOf(ticket) === 'additional' ? { ...whole, tickets: [ticket] } : whole;
  // Several hooks are called within this object. They must run in the same order at every drawing,
  // so none of them may move behind a condition or below an early return. The terms of return are
  // an empty list where no season offer has the ticket's code, as while the table has no rows yet.
  const actions = possibleActions({
    ticket,
    tickets: purchase.tickets,
    returnTerms:
      useRows(seasonOffers).find(({ code }) => code === seasonOfferCodeOf(ticket))?.returnTerms ?? [],
    isBound: isBound(whole),
    isExchangeRefused: useExchangeRefusal(whole) !== undefined,
    now: useCurrentMinute(),
    isPausing: useConfiguration(({ tradeBreak }) => tradeBreak.active),
    isAccountLeaving: useSession(({ account }) => account?.toRemove ?? false),
    isInCalendar: useIsInCalendar(whole.tickets),
    hasCalendar: useFlag('addToCalendarEnabled'),
    hasDocuments: useFlag('pdfTicketEnabled'),
  });
  // The section exists only while there are actions, so this is null at other times. The selector
  // passes over resting rows, as these are disabled and cannot take the focus.
  const section = useRef<HTMLElement>(null);
  // What is done only once takes its row along.
  const keptFocus = useKeptFocus(section, 'button:enabled');
  return (
    <>
      {isSoldElsewhere(ticket) && (
        <MessageBox level="information">
          <p>
            <MarkedText text={t('vxbTicketActionWarning')} onLink={openWebShop} />
          </p>
        </MessageBox>
      )}
      {actions.length > 0 && (
        <section ref={section} className={styles.actions} aria-label={t('sTicketActions')} {...keptFocus}>
          {actions.map((possible) => (
            <ActionRow
              key={possible.action}
              {...possible}
              ticket={ticket}
              purchase={purchase}
              whole={whole}
            />
          ))}
        </section>
      )}
    </>
  );
}

/**
 * The subject is what remains of the props once the action and its resting are taken out: the
 * ticket and both scopes. It goes to the work of the row unchanged.
 */
function ActionRow({ action, rests, ...subject }: PossibleAction & Subject) {
  const { text, icon, run } = rows[action];
  // The async function makes a promise of whatever the row does. Rows that return nothing can be
  // waited for like the others, and an error thrown at once becomes a rejection.
  const { open } = useOpening(async () => run(subject));
  return (
    <button type="button" disabled={rests} onClick={open}>
      <Icon name={icon} />
      {t(textAbout([subject.ticket], text))}
    </button>
  );
}

/** What a row deals with. */
interface Subject extends Props {
  /** All that was bought with it. */
  readonly whole: TicketGroup;
}

interface Row {
  readonly text: TextKey;
  readonly icon: IconName;
  /**
   * The result may be anything, as ActionRow hands it on without looking at it. A row picks from
   * the subject the scope it needs, and picking the wrong one changes how many tickets are
   * affected.
   */
  readonly run: (subject: Subject) => unknown;
}

/**
 * The type asks for a row for every TicketAction, so a new action does not compile until it has
 * its text, icon and work here.
 */
const rows: Readonly<Record<TicketAction, Row>> = {
  openWebShop: { text: 'vxbOpen', icon: 'ticket', run: openWebShop },
  returnTicket: {
    text: 'returnTicketBtn',
    icon: 'ticket',
    // This road gets both scopes: the whole purchase, and the tickets to be given back. For a dog
    // bought with two travellers' tickets, the whole holds three tickets and the second list one.
    run: ({ purchase, whole }) => asOwner(whole, () => takeRoad('giveBack', whole, purchase.tickets)),
  },
  exchange: {
    text: 'exchangeTicketBtn',
    icon: 'refresh',
    // Only the narrowed purchase goes along, so an additional ticket is exchanged without the
    // others.
    run: ({ purchase }) => asOwner(purchase, () => takeRoad('exchangeTickets', purchase)),
  },
  reserveSeat: {
    text: 'seasonBuyReservation',
    icon: 'seat',
    // It is called directly, without asOwner around it, as are the way back and the calendar.
    run: ({ purchase }) => takeRoad('searchSeat', purchase),
  },
  buyWayBack: {
    text: 'buyReturnTicketBtn',
    icon: 'oppositeArrows',
    run: ({ purchase }) => buyWayBack(purchase),
  },
  changeTraveller: {
    text: 'changePassengerBtn',
    icon: 'edit',
    // The screen gives no value back, hence void. It is handed the answer function so that it can
    // end itself.
    run: ({ ticket, purchase }) =>
      onScreenOfOwner(purchase, () =>
        openOwnScreen<void>((answer) => (
          <TravellerScreen ticket={ticket} purchase={purchase} answer={answer} />
        )),
      ),
  },
  showInvoices: {
    text: 'invoicesBtn',
    icon: 'invoice',
    // The invoice screens take a list of purchases, so the single one is wrapped. What they get is
    // the narrowed purchase: for an additional ticket, that ticket alone.
    run: ({ purchase }) => onScreenOfOwner(purchase, () => openInvoices('InvoicesScreen', [purchase])),
  },
  requestInvoice: {
    text: 'askForInvoice',
    icon: 'invoice',
    run: ({ purchase }) => onScreenOfOwner(purchase, () => openInvoices('InvoiceRequestScreen', [purchase])),
  },
  keepJourney: {
    text: 'createProfile',
    icon: 'star',
    run: ({ purchase }) => asOwner(purchase, () => keepJourney(purchase)),
  },
  addToCalendar: {
    text: 'eventAdd',
    icon: 'calendar',
    run: ({ purchase }) => putInCalendar(purchase.tickets),
  },
  share: {
    text: 'shareTicketBtn',
    icon: 'share',
    // The overlay is started inside the function given to asOwner, so it covers the fetching and
    // sharing but nothing that asOwner does before calling it. Just this one ticket is shared,
    // even if the purchase holds several.
    run: ({ ticket, purchase }) => asOwner(purchase, () => withLoadingOverlay(() => shareTicket(ticket))),
  },
  download: {
    text: 'downloadTicketBtn',
    icon: 'download',
    // The order is the same as for sharing: asOwner outside, the overlay within, and a document of
    // this one ticket.
    run: ({ ticket, purchase }) => asOwner(purchase, () => withLoadingOverlay(() => download(ticket))),
  },
  remove: {
    text: 'removeTicketBtn',
    icon: 'x',
    run: ({ ticket, purchase }) => asOwner(purchase, () => removeIfWanted(ticket, purchase)),
  },
};

/**
 * Serves both the row of the table and the link in the notice about tickets sold elsewhere. As a
 * function declaration it is known to the table above it.
 */
function openWebShop(): void {
  openOutside(operatorPage('webShopLogin'));
}

async function download(ticket: Ticket): Promise<void> {
  // If fetching fails, the error leaves the function here, and no file is saved and no notice
  // shown.
  const pdf = await fetchTicketPdf([ticket]);
  saveFile(pdf);
  // The notice names the file as the fetched PDF does, and stays for six seconds.
  showNotice({ level: 'information', text: t('ticketSavedAs', { name: pdf.name }), duration: 6_000 });
}
