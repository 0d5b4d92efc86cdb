import { useMemo } from 'react';
import { useFlag } from '#core/operator/feature-flags';
import { useQuery } from '#core/queries';
import { fromPhoneClock, isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import type { ShownTrains } from '#travel/basket';
import { hasOtherStation } from '#travel/texts/connection-facts';
import type { Travel } from '#travel/travel';
import { connectionsQuestion } from './found-connections';
import { dayResults, listResults } from './listed-results';

export type DirectionSearch = ReturnType<typeof useDirectionSearch>;

interface Options {
  shown: ShownTrains;
  onShow: (shown: ShownTrains) => void;
  /** From when on a train can be caught. */
  earliest?: VxcDateTime | undefined;
  /** Nothing is searched where the journey has no such way. */
  isAsked?: boolean;
}

const noSeasonTicket = { offer: undefined, seasonTicket: undefined };

/** What there is to choose from in one direction. */
export function useDirectionSearch(travel: Travel, { shown, onShow, earliest, isAsked = true }: Options) {
  const question = { ...connectionsQuestion(travel), enabled: isAsked };
  const { data: found, dataUpdatedAt, error, refetch } = useQuery(question);
  const isShownFirst = useFlag('showMetastationsYsrByDefault');
  const { otherStations = isShownFirst, allCategories = false } = shown;

  const { route, passengers } = travel;
  const { offer, seasonTicket } = travel.kind === 'reservationOnly' ? travel : noSeasonTicket;
  const { ofDay, valid, seasonObstacles, results, limitingDiscounts } = useMemo(() => {
    // The clock of the answer and not the present one, so that no connection disappears under the finger.
    const answeredAt = fromPhoneClock(dataUpdatedAt);
    const catchable = earliest && isBefore(answeredAt, earliest) ? earliest : answeredAt;
    const ofDay = dayResults(found ?? [], catchable);
    const season = seasonTicket && { offer, seasonTicket };
    const listed = listResults({ route, passengers, season }, ofDay, { otherStations, allCategories });
    return { ofDay, ...listed };
  }, [found, dataUpdatedAt, earliest, route, passengers, offer, seasonTicket, otherStations, allCategories]);

  return {
    /** Whether there is an answer, which stays while it is renewed. */
    isAnswered: found !== undefined,
    error,
    searchAgain: refetch,
    results,
    /** Whether there were trains on the day that can no longer be caught. */
    isTooLate: found !== undefined && found.length > 0 && ofDay.length === 0,
    /** Why trains are left out on which a season ticket isn't valid, one reason for each. */
    seasonObstacles,
    /** Whether it isn't valid on any that can still be caught. */
    isNoneValid: ofDay.length > 0 && valid.length === 0,
    /** Whether some begin or end at another station in the city. */
    hasOtherStations: valid.some(hasOtherStation),
    otherStations,
    showOtherStations: (otherStations: boolean) => onShow({ otherStations }),
    limitingDiscounts,
    allCategories,
    showAllCategories: (allCategories: boolean) => onShow({ allCategories }),
  };
}
