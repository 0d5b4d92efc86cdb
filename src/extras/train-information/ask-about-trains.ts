import { ApiError } from '#core/gateway/api-error';
import { queryClient } from '#core/queries';
import { currentWalletUserId } from '#core/session/session-store';
import { now } from '#core/time/warsaw-time';
import { inTurns } from '#core/turns';
import type { TicketGroup } from '#records/tickets/ticket-group';
import type { UpdateTask } from '#store/reference-update';
import { trainInformation } from '#store/tables/traveller-tables';
import { findJourneysAhead } from '#store/ticket-lists';
import { comingTrains } from '#tickets/coming-trains';
import { rideOf } from './ride';
import { newestNoticesQuestion } from './train-notices';

const inTurn = inTurns(100);

/**
 * Brings to the phone what the operator has to say about the trains of these purchases that are still to come. It gives the
 * reasons for which some couldn't be asked about.
 */
export async function askAboutTrains(purchases: readonly TicketGroup[]): Promise<readonly unknown[]> {
  const rides = comingTrains(purchases, now()).flatMap(({ section }) => rideOf(section) ?? []);
  const asked = await Promise.allSettled(
    rides.map((ride) => inTurn(() => queryClient.fetchQuery(newestNoticesQuestion(ride)))),
  );
  return asked.flatMap((one) => (one.status === 'rejected' ? [one.reason] : []));
}

/** What a start and a login do for all tickets, behind these themselves. It is repeated only for want of a network. */
export const trainInformationTask: UpdateTask = {
  name: trainInformation.name,
  update: async () => {
    const purchases = await findJourneysAhead(currentWalletUserId(), now());
    const failures = await askAboutTrains(purchases);
    const unheard = failures.find((reason) => reason instanceof ApiError && reason.kind === 'noConnection');
    if (unheard) throw unheard;
    return purchases.length === 0;
  },
};
