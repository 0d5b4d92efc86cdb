import { useEffect, useRef } from 'react';
import { useStore } from 'zustand';
import { fetchRoad, takeRoad } from '#core/navigation/roads';
import { openRoom } from '#core/navigation/rooms';
import { logException } from '#core/reports/log';
import { session, sessionStatus } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import { fetchSheet } from '#design/feedback/sheet';
import { useTicketPage } from '#tickets/stored-purchases';
import { useUpdatedLists } from '#tickets/update/use-updated-lists';
import type { BasketStore } from '#travel/basket-store';
import { isPricedAlike, type Journey, travelsOf } from '#travel/journey';
import { needsOnlySeat } from '#travel/only-seat';

const seasonTickets = [{ kind: 'seasonTickets' }] as const;

/**
 * Leads on to classes and seats. Whoever may have a season ticket for the way is asked about it first. Who has changed the party there
 * hears on the way back that the prices are new.
 */
export function useWayToComposition(store: BasketStore): () => Promise<void> {
  const composed = useRef<Journey>(undefined);
  const isLeading = useRef(false);
  // Meanwhile the traveller reads the trains.
  const { canUpdate } = useUpdatedLists(
    useStore(store, ({ journey }) => travelsOf(journey).some(needsOnlySeat)) ? seasonTickets : [],
  );
  const { data: held } = useTicketPage({ kind: 'seasonTickets', isHistory: false, search: '', offset: 0 });
  useEffect(() => {
    if (!canUpdate) return;
    void fetchRoad('offerSeat');
    void fetchSheet();
  }, [canUpdate]);
  // It runs whenever the screen comes back into view.
  useEffect(() => {
    if (composed.current && !isPricedAlike(composed.current, store.getState().journey)) {
      showNotice({ level: 'information', text: t('travelChangedUpdating'), duration: 2_000 });
    }
    composed.current = undefined;
  }, [store]);
  return async () => {
    // A second tap only chooses another train.
    if (isLeading.current) return;
    isLeading.current = true;
    // Whoever has no season ticket is led on at once.
    const wantsTicket = held?.total === 0 || (await isTicketWanted(store));
    isLeading.current = false;
    if (!wantsTicket) return;
    composed.current = store.getState().journey;
    void openRoom('CompositionScreen', { basket: store });
  };
}

/** Nobody is kept from buying a ticket where their season tickets can't be read. */
async function isTicketWanted(store: BasketStore): Promise<boolean> {
  const isSignedIn = sessionStatus(session()) === 'signedIn';
  if (!isSignedIn || !travelsOf(store.getState().journey).some(needsOnlySeat)) return true;
  return takeRoad('offerSeat', store).catch((error) => {
    logException(error);
    return true;
  });
}
