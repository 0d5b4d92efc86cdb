import { useMemo, useState } from 'react';
import { useFlag } from '#core/operator/feature-flags';
import { useQuery } from '#core/queries';
import { fromMillisecondsSinceEpoch, isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import { hasOtherStation } from '#search/connection/connection-facts';
import type { Travel } from '#travel/travel';
import { connectionsQuestion } from './found-connections';
import { dayResults, listResults } from './listed-results';

export type DirectionSearch = ReturnType<typeof useDirectionSearch>;

/** What there is to choose from in one direction, from a time on. */
export function useDirectionSearch(travel: Travel, earliest?: VxcDateTime) {
  const { data: found, dataUpdatedAt, error, refetch } = useQuery(connectionsQuestion(travel));
  const isShownFirst = useFlag('showMetastationsYsrByDefault');
  const [otherStations, showOtherStations] = useState(isShownFirst);
  const [allCategories, showAllCategories] = useState(false);

  const { route, passengers } = travel;
  const { ofDay, results, limitingDiscounts } = useMemo(() => {
    // The clock of the answer and not the present one, so that no connection disappears under the finger.
    const answeredAt = fromMillisecondsSinceEpoch(dataUpdatedAt);
    const catchable = earliest && isBefore(answeredAt, earliest) ? earliest : answeredAt;
    const ofDay = dayResults(found ?? [], catchable);
    return { ofDay, ...listResults({ route, passengers }, ofDay, { otherStations, allCategories }) };
  }, [found, dataUpdatedAt, earliest, route, passengers, otherStations, allCategories]);

  return {
    /** Whether there is an answer, which stays while it is renewed. */
    isAnswered: found !== undefined,
    error,
    searchAgain: refetch,
    results,
    /** Whether there were trains on the day that can no longer be caught. */
    isTooLate: found !== undefined && found.length > 0 && ofDay.length === 0,
    /** Whether some begin or end at another station in the city. */
    hasOtherStations: ofDay.some(hasOtherStation),
    otherStations,
    showOtherStations,
    limitingDiscounts,
    allCategories,
    showAllCategories,
  };
}
