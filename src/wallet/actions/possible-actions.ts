import type { VxcDateTime } from '#core/time/warsaw-time';
import { isBefore } from '#core/time/warsaw-time';
import type { ReturnTerm } from '#records/offers/season-offer';
import { canRequestInvoice } from '#records/tickets/invoice-rules';
import { isGivenBack, isOutsideAppSeries, type Ticket } from '#records/tickets/ticket';
import { familyOf } from '#records/tickets/ticket-variant';
import { canReserveWith } from '#tickets/season/season-reservation';
import {
  canChangePassengerName,
  canExchange,
  canReturn,
  changeDeadline,
  hasCode,
  hasInvoices,
  isAddedCard,
  isSeat,
  startDate,
} from '#tickets/ticket-rules';
import { waysOf } from '#tickets/ticket-ways';

/** All that decides what can be done with a ticket. */
export interface Situation {
  readonly ticket: Ticket;
  /** The purchase that it belongs to. */
  readonly tickets: readonly Ticket[];
  /** By which a season ticket can be returned. */
  readonly returnTerms: readonly ReturnTerm[];
  /** It is already being returned or exchanged. */
  readonly isBound: boolean;
  /** The service hasn't taken it back for a new one, which is paid. */
  readonly isExchangeRefused: boolean;
  readonly now: VxcDateTime;
  /** Tonight nothing is sold or changed for a while. */
  readonly isPausing: boolean;
  /** The traveller has asked to have their account deleted. */
  readonly isAccountLeaving: boolean;
  readonly isInCalendar: boolean;
  readonly hasCalendar: boolean;
  readonly hasDocuments: boolean;
}

/** An action that rests is shown, but can't be done right now. */
type Answer = boolean | 'rests';

/** Whether a season ticket leads to a seat on one of its trains. */
export function reservesSeats({
  ticket,
  isBound,
  now,
  isPausing,
  isAccountLeaving,
}: Pick<Situation, 'ticket' | 'isBound' | 'now' | 'isPausing' | 'isAccountLeaving'>): Answer {
  if (ticket.variant !== 'season' || isBound || isAccountLeaving) return false;
  return canReserveWith(ticket, now) && (!isPausing || 'rests');
}

/** What has become too late still rests in its place until the train leaves. Asked for this time, the rules tell just that. */
function ignoringDeadline(now: VxcDateTime): VxcDateTime {
  return now.subtract(changeDeadline);
}

/** When each action is there, in the order in which they are shown. */
const rules = {
  openWebShop: ({ ticket }) => isSoldElsewhere(ticket),
  returnTicket: ({ ticket, returnTerms, isBound, now, isPausing }) => {
    if (isBound) return false;
    if (ticket.variant === 'season') return canReturn(ticket, returnTerms, now);
    if (!canReturn(ticket, [], ignoringDeadline(now))) return false;
    return (canReturn(ticket, [], now) && !isPausing) || 'rests';
  },
  exchange: ({ ticket, tickets, isBound, isExchangeRefused, now, isAccountLeaving, isPausing }) => {
    if (isGivenBack(ticket) || isBound || isExchangeRefused || isAccountLeaving) return false;
    if (!canExchange({ tickets }, ignoringDeadline(now))) return false;
    return (canExchange({ tickets }, now) && !isPausing) || 'rests';
  },
  reserveSeat: reservesSeats,
  buyWayBack: ({ ticket, isAccountLeaving, isPausing }) =>
    (isJourney(ticket) || isSeat(ticket)) &&
    !isGivenBack(ticket) &&
    waysOf(ticket).length === 1 &&
    !isAccountLeaving &&
    (!isPausing || 'rests'),
  changeTraveller: ({ ticket, now, isPausing }) => {
    if (!canChangePassengerName(ticket, ignoringDeadline(now))) return false;
    const isOpen = canChangePassengerName(ticket, now) && (ticket.variant === 'season' || !isPausing);
    return isOpen || 'rests';
  },
  showInvoices: ({ ticket }) => hasInvoices(ticket),
  requestInvoice: ({ ticket, tickets, now }) =>
    !isOutsideAppSeries(ticket) && tickets.some((one) => canRequestInvoice(one, now)),
  keepJourney: ({ ticket, isAccountLeaving }) => isJourney(ticket) && !isAccountLeaving,
  addToCalendar: ({ ticket, now, hasCalendar, isInCalendar }) => {
    const start = startDate(ticket);
    const isAhead = start !== undefined && isBefore(now, start);
    return hasCalendar && !isInCalendar && ticket.variant !== 'season' && !isGivenBack(ticket) && isAhead;
  },
  share: ({ ticket, hasDocuments }) => hasDocuments && hasCode(ticket),
  download: ({ ticket, hasDocuments }) => hasDocuments && hasCode(ticket),
  remove: ({ ticket }) => isAddedCard(ticket),
} satisfies Record<string, (situation: Situation) => Answer>;

export type TicketAction = keyof typeof rules;

/** What can be done with a dog, a bicycle or luggage by itself. */
const forAdditional: readonly TicketAction[] = ['returnTicket', 'showInvoices', 'requestInvoice', 'share'];

export interface PossibleAction {
  readonly action: TicketAction;
  readonly rests: boolean;
}

/** What can be done with a ticket now, in its order. */
export function possibleActions(situation: Situation): readonly PossibleAction[] {
  const isAdditional = familyOf(situation.ticket) === 'additional';
  const all = Object.keys(rules) as TicketAction[];
  return all
    .filter((action) => !isAdditional || forAdditional.includes(action))
    .map((action) => ({ action, answer: rules[action](situation) as Answer }))
    .filter(({ answer }) => answer !== false)
    .map(({ action, answer }) => ({ action, rests: answer === 'rests' }));
}

/** Whether it was sold in the operator's web shop. What was bought at a ticket office is added to the wallet from a card. */
export function isSoldElsewhere(ticket: Ticket): boolean {
  return isOutsideAppSeries(ticket) && !isAddedCard(ticket);
}

function isJourney({ variant }: Ticket): boolean {
  return variant === 'domestic' || variant === 'international';
}
