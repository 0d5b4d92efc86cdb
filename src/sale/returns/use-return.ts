import { useState } from 'react';
import { useConfiguration } from '#core/operator/remote-configuration';
import { queryClient } from '#core/queries';
import { sessionOfNow } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { isBefore, now } from '#core/time/warsaw-time';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { tellFailure } from '#design/feedback/tell-failure';
import type { ReturnTerm } from '#records/offers/season-offer';
import { isGivenBack, isReturned, type Ticket } from '#records/tickets/ticket';
import { purchaseKey, purchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import { ticketGroups } from '#store/tables/ticket-tables';
import { useReservations, useStoredPurchase } from '#tickets/stored-purchases';
import { textAbout } from '#tickets/texts/text-about';
import { goAlong, heldTickets, returnTickets, type TriedReturn } from './return-tickets';
import { type ReturnSituation, returnableTickets, returnObstacle } from './returnable';
import { returnedBeforeText } from './returned-before-text';

/** What a traveller wants to give back. */
export interface ReturnWish {
  readonly purchase: TicketGroup;
  readonly tickets: readonly Ticket[];
  readonly terms: readonly ReturnTerm[];
}

/** Follows what can be given back of a wish, by the clock and by what becomes of the purchase, and gives it back. */
export function useReturn({ purchase: opened, tickets: wanted, terms }: ReturnWish) {
  const { data, isPending: isBeingRead } = useStoredPurchase(purchaseNumbers(opened));
  const { data: reservations } = useReservations(purchaseNumbers(opened));
  const minute = useCurrentMinute();
  const [pressedAt, setPressedAt] = useState(minute);
  const [step, setStep] = useState<'asked' | 'underWay' | 'tried'>('asked');
  const isPausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);
  const purchase = data ?? opened;
  const keys = wanted.map(purchaseKey);
  const situation: ReturnSituation = {
    purchase,
    tickets: purchase.tickets.filter((ticket) => keys.includes(purchaseKey(ticket))),
    terms,
    at: isBefore(minute, pressedAt) ? pressedAt : minute,
    isPausing,
  };
  const returnable = returnableTickets(situation);
  const heldBefore = heldTickets(wanted).map(purchaseKey);
  const goneBack = situation.tickets.filter(
    (ticket) => isGivenBack(ticket) && heldBefore.includes(purchaseKey(ticket)),
  );
  const isSeason = wanted.some(({ variant }) => variant === 'season');

  /**
   * Gives nothing back where time has just run out for one of the tickets: the view then tells so. There is no answer either
   * for a traveller whose session has ended meanwhile.
   */
  const giveBack = async (): Promise<readonly TriedReturn[] | undefined> => {
    const at = now();
    setPressedAt(at);
    if (returnableTickets({ ...situation, at }).length < returnable.length) return undefined;
    const isTheirs = sessionOfNow();
    setStep('underWay');
    try {
      const answered = await withLoadingOverlay(
        async () => {
          const tried = await returnTickets(purchase, returnable);
          await queryClient.invalidateQueries({ queryKey: [ticketGroups.name] });
          return isTheirs() ? tried : undefined;
        },
        t(textAbout(returnable, 'ticketReturnInProgress')),
      );
      setStep('tried');
      return answered;
    } catch (failure) {
      // Nothing was sent, so all that was in view still holds.
      setStep('asked');
      tellFailure(failure);
      return undefined;
    }
  };

  return {
    ...situation,
    returnable,
    /** Those that have gone back since they were wanted: by an earlier try, which the end of a session has cut short. */
    goneBack: step === 'asked' ? goneBack.map(asTried) : [],
    /** Nobody knows yet whether any can. */
    isBeingRead,
    /** Those that go back with a season ticket, as long as they haven’t. */
    reservations: (isSeason && reservations?.filter((purchase) => goAlong(purchase, minute))) || [],
    /** What is being given back right now is no obstacle to itself. */
    obstacle: returnable.length === 0 && step !== 'underWay' ? obstacleText(situation) : undefined,
    giveBack,
  };
}

function asTried(ticket: Ticket): TriedReturn {
  const refund = { amount: ticket.refund.gross, hasOnlyBegun: !isReturned(ticket) };
  return { ticket, answer: { refund } };
}

function obstacleText(situation: ReturnSituation): string {
  const obstacle = returnObstacle(situation);
  const [returnedDate] = situation.tickets.flatMap((ticket) => ticket.returnedDate ?? []);
  return obstacle === 'ticketReturned' && returnedDate
    ? returnedBeforeText(returnedDate)
    : t(textAbout(situation.tickets, obstacle));
}
