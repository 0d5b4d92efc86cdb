import { formatPrice } from '#core/format-price';
import { errorText } from '#core/gateway/error-text';
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import type { Ticket } from '#records/tickets/ticket';
import { purchaseKey, type TicketGroup } from '#records/tickets/ticket-group';
import { textAbout } from '#tickets/texts/text-about';
import type { EndedTicket, ReturnEnd } from './return-tickets';
import { returnedBeforeText } from './returned-before-text';
import { TicketTitle } from './ticket-title';

interface Props {
  ends: readonly EndedTicket[];
  purchase: TicketGroup;
}

/** The items of a list that tells of each ticket what has become of it. */
export function ReturnEnds({ ends, purchase }: Props) {
  return ends.map(({ ticket, end }) => (
    <li key={purchaseKey(ticket)} data-end={end.kind}>
      <Icon name={icons[end.kind]} />
      <b>
        <TicketTitle ticket={ticket} purchase={purchase} />
      </b>
      <p>{textOf(ticket, end)}</p>
      {amountOf(end) > 0 && <span>{formatPrice(amountOf(end))}</span>}
    </li>
  ));
}

/** What comes back for a ticket, as far as it is known, in grosze. */
export function amountOf(end: ReturnEnd): number {
  return end.kind === 'returned' || end.kind === 'begun' ? end.amount : 0;
}

const icons = {
  valid: 'alert',
  unknown: 'time',
  begun: 'time',
  returned: 'check',
  returnedBefore: 'check',
} as const;

function textOf(ticket: Ticket, end: ReturnEnd): string {
  switch (end.kind) {
    case 'valid':
      return t('returnEndValid', { reason: errorText(end.reason) });
    case 'unknown':
      return t('returnEndUnknown');
    case 'begun':
      return t(textAbout([ticket], 'ticketReturnStartedInfo'));
    case 'returned':
      return t('returnEndReturned');
    case 'returnedBefore':
      return returnedBeforeText(end.at);
  }
}
