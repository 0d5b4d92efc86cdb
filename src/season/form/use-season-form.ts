import { useMemo } from 'react';
import { createStore, type StoreApi, useStore } from 'zustand';
import { useQuery } from '#core/queries';
import { isSameValue } from '#core/same-value';
import { useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { now, startOfDay } from '#core/time/warsaw-time';
import { showNotice } from '#design/feedback/notices';
import { classesAtHome, onlyChoice } from '#journey/classes/class-choice';
import type { SeasonOfferGroup } from '#records/offers/season-offer-group';
import type { SeasonRoute } from '#records/offers/season-route';
import { choiceOf, isOnOffer, type PriceLine } from '#records/price-line';
import { saleDiscounts } from '#store/tables/reference-tables';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { useRows } from '#store/use-rows';
import { linesOf, type TravelPrice, useTravelPrice } from '#travel/pricing/connection-prices';
import type { SeasonTravel } from '#travel/travel';
import type { Issue } from '#travel/validation/issue';
import { stationIssues } from '#travel/validation/station-rules';
import { validateTravel } from '#travel/validation/validate-travel';
import {
  asksForRoute,
  losesDiscount,
  nothingChosen,
  type SeasonChoice,
  type SeasonTerms,
  type SeasonTicketDraft,
  seasonDraft,
} from './season-choice';
import { seasonConnection } from './season-connection';
import { seasonRoutesQuestion } from './season-routes';

/** Holds what is chosen for one season ticket, for as long as its form is open. */
export type SeasonFormStore = StoreApi<SeasonChoice>;

export function beginSeasonForm(): SeasonFormStore {
  return createStore(() => nothingChosen);
}

/** What is known of the routes of the ticket; nothing where it needs none, or where the rest is still to be chosen. */
export interface RouteSearch {
  readonly routes: readonly SeasonRoute[];
  readonly chosen: SeasonRoute | undefined;
  readonly isTooFar: boolean;
  readonly isLoading: boolean;
  /** Whether they are for this very ticket. Those for the one before stay until the next ones come. */
  readonly isCurrent: boolean;
  readonly error: unknown;
  readonly askAgain: () => Promise<unknown>;
}

export interface SeasonForm extends SeasonTicketDraft {
  readonly choice: SeasonChoice;
  readonly routeSearch: RouteSearch | undefined;
  /** Missing until all is chosen that it depends on. */
  readonly price: TravelPrice | undefined;
  readonly classes: readonly PriceLine[];
  /** The class that is chosen, with its price. */
  readonly line: PriceLine | undefined;
  readonly issues: readonly Issue[];
  readonly change: (step: (choice: SeasonChoice) => SeasonChoice) => void;
  /** The ticket as it is bought at this moment. */
  readonly compose: () => SeasonTravel;
}

export function useSeasonForm(store: SeasonFormStore, group: SeasonOfferGroup): SeasonForm {
  const minute = useCurrentMinute();
  const choice = useStore(store);
  const offers = useRows(seasonOffers);
  const discounts = useRows(saleDiscounts);
  const account = useSession((session) => session.account);
  const terms = useMemo(
    (): SeasonTerms => ({
      offers: offers.filter(({ code }) => group.offers.includes(code)),
      discounts,
      userName: { firstName: account?.firstName ?? '', lastName: account?.lastName ?? '' },
      now: minute,
    }),
    [offers, discounts, account, group, minute],
  );
  const draft = useMemo(() => seasonDraft(choice, terms), [choice, terms]);
  const { travel, lastDay } = draft;
  const { offer, passengers } = travel;

  const wrongStations = draft.needsStations && draft.offers.length > 0 ? stationIssues(travel) : [];
  const needsRoute = asksForRoute(draft) && wrongStations.length === 0;
  const routeSearch = useRoutes(travel, needsRoute, choice.seasonRoute);
  const distanceKm = offer?.relation === 'anyRoute' ? 0 : routeSearch?.chosen?.distanceKm;

  const isPriced = lastDay !== undefined && distanceKm !== undefined && passengers[0]?.discount !== undefined;
  // The price is one for the whole first day, whatever the hour of the purchase.
  const asked = seasonConnection({ ...travel, departure: startOfDay(travel.departure) }, distanceKm ?? 0);
  const price = useTravelPrice(travel, asked, undefined, isPriced);
  const classes = isPriced ? classesAtHome(linesOf(price.price), asked, offer?.trainClass) : [];
  const line =
    choice.travelClass === undefined
      ? onlyChoice(classes)
      : classes.find((one) => one.travelClass === choice.travelClass && isOnOffer(one));

  const change = (step: (latest: SeasonChoice) => SeasonChoice) => {
    const before = store.getState();
    const after = step(before);
    store.setState(after, true);
    const isOwnChoice = after.passenger !== before.passenger;
    if (!isOwnChoice && losesDiscount(draft, seasonDraft(after, terms)))
      showNotice({ level: 'warning', text: t('discountNotAdmitted') });
  };
  const compose = () => {
    const { travel: bought } = seasonDraft(store.getState(), { ...terms, now: now() });
    const connection = seasonConnection(bought, distanceKm ?? 0);
    return { ...bought, connection, priceLine: line && choiceOf(line) };
  };
  return {
    ...draft,
    choice,
    routeSearch,
    price: isPriced
      ? { ...price, isCurrent: price.isCurrent && routeSearch?.isCurrent !== false }
      : undefined,
    classes,
    line,
    issues: line ? validateTravel(travel, minute) : wrongStations,
    change,
    compose,
  };
}

/** A single route needs no choice. */
function useRoutes(
  travel: SeasonTravel,
  isNeeded: boolean,
  wanted: SeasonRoute | undefined,
): RouteSearch | undefined {
  const { data, isLoading, isPlaceholderData, error, refetch } = useQuery({
    ...seasonRoutesQuestion(travel),
    enabled: isNeeded,
  });
  if (!isNeeded) return undefined;
  const { routes = [], isTooFar = false } = data ?? {};
  const [only] = routes;
  const chosen = routes.length === 1 ? only : routes.find((route) => isSameValue(route, wanted));
  return {
    routes,
    chosen,
    isTooFar,
    isLoading,
    isCurrent: !isPlaceholderData,
    error: data ? undefined : error,
    askAgain: refetch,
  };
}
