import { useQuery } from '#core/queries';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { knownRows } from '#store/use-rows';
import { fetchSeasonOffers } from '#tickets/season/season-ticket-of-seat';

const seasonNamesKey = 'seasonNames';

/** How long a season ticket waits for its name, in milliseconds: whoever is asked for the ticket needs it without one too. */
const patience = 3_000;

/**
 * Whether season tickets can be drawn as they will stay. On a newcomer's device their names are still on their way, and what
 * the tickets themselves say is in the language in which they were bought.
 */
export function useSeasonNames(isNeeded: boolean): boolean {
  const { isSuccess } = useQuery({
    queryKey: [seasonNamesKey],
    queryFn: async () => {
      await Promise.race([namesAreKnown(), new Promise((resolve) => setTimeout(resolve, patience))]);
      return true;
    },
    enabled: isNeeded,
    staleTime: Number.POSITIVE_INFINITY,
  });
  return isSuccess || !isNeeded;
}

async function namesAreKnown(): Promise<void> {
  await fetchSeasonOffers();
  await knownRows(seasonOffers);
}
