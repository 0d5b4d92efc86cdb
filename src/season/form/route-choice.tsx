/*
 * Shows on which routes and trains the season ticket of the form is good. routeSearch brings the
 * routes found: several become buttons, a single one becomes a plain line, and a ticket for any
 * route gets its own text without a search. A tap stores the route through `change`, and the form
 * then hands it back as the chosen one. Below, RouteProblem tells why there is no route or what to
 * mind.
 */
import { useQuery } from '#core/queries';
import { isSameValue } from '#core/same-value';
import { t } from '#core/texts/translations';
import { LabelledLine, LabelledLines } from '#design/cards/labelled-lines';
import { ValidTrainsLine } from '#design/cards/valid-trains-line';
import { ChosenTick } from '#design/choices/chosen-tick';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import { MessageBox } from '#design/feedback/message-box';
import tile from '#journey/classes/class-tile.module.css';
import { longestSeasonRoute, type SeasonRoute } from '#records/offers/season-route';
import { stationsQuestion } from '#store/station-directory';
import styles from './route-choice.module.css';
import type { RouteSearch, SeasonForm } from './use-season-form';

/** By which way and on which trains the ticket is good. Only where there are several ways, one is chosen. */
export function RouteChoice({ form }: { form: SeasonForm }) {
  const { travel, routeSearch, change } = form;
  const nameOf = useRouteName();
  const isAnyRoute = travel.offer?.relation === 'anyRoute';
  // Stays undefined for two or more routes, because the buttons then show names and distances and
  // the line would repeat one of them.
  const only = routeSearch?.routes.length === 1 ? routeSearch.chosen : undefined;
  return (
    <div className={styles.route}>
      {routeSearch && routeSearch.routes.length > 1 && (
        <section className={styles.routes}>
          <h2>{t('whichSeasonRoute')}</h2>
          {routeSearch.routes.map((route) => {
            const isChosen = isSameValue(route, routeSearch.chosen);
            // The key joins name and distance, as two routes can have the same name: those without
            // a known place all get the text for a direct one.
            return (
              <button
                key={`${nameOf(route)} ${route.distanceKm}`}
                type="button"
                className={tile.tile}
                aria-pressed={isChosen}
                onClick={() => change((latest) => ({ ...latest, seasonRoute: route }))}
              >
                <span>
                  {nameOf(route)} <small>{lengthOf(route)}</small>
                </span>
                {isChosen && <ChosenTick />}
              </button>
            );
          })}
        </section>
      )}
      {(isAnyRoute || routeSearch?.chosen || routeSearch?.isLoading) && (
        <LabelledLines>
          {(isAnyRoute || only || routeSearch?.isLoading) && (
            <LabelledLine label={t('seasonRoute')}>
              {isAnyRoute && t('anyRoute')}
              {only && `${nameOf(only)}, ${lengthOf(only)}`}
              {routeSearch?.isLoading && <Loading text={t('downloadingAlternateRoutes')} isInline />}
            </LabelledLine>
          )}
          <ValidTrainsLine categories={travel.offer?.trainsCategories} />
        </LabelledLines>
      )}
      {routeSearch && <RouteProblem search={routeSearch} />}
    </div>
  );
}

/** Why there is no route, or what to know of those that there are. */
function RouteProblem({ search }: { search: RouteSearch }) {
  // The order of the checks matters. An empty list means "not found" only once there is no error,
  // the search has ended and the stations aren't too far apart; asked earlier, it would give the
  // wrong reason.
  const { routes, isTooFar, isLoading, error, askAgain } = search;
  if (error) return <ErrorState error={error} onRetry={askAgain} />;
  if (isLoading) return null;
  if (isTooFar) {
    const text = t('seasonTravelMaxDistance', { distance: longestSeasonRoute });
    return <MessageBox level="information" text={text} />;
  }
  if (routes.length === 0) return <MessageBox level="warning" text={t('seasonRoutesNotFound')} />;
  // One direct route among several is enough for silence. The warning comes only when each route
  // found needs a change.
  const isDirect = routes.some((route) => route.isDirect);
  return isDirect ? null : <MessageBox level="warning" text={t('seasonOnlyTransferConnections')} />;
}

function lengthOf({ distanceKm }: SeasonRoute): string {
  return t('totalDistanceOfTravel', { distance: distanceKm });
}

/** The places on the way, as far as they are known. */
function useRouteName(): (route: SeasonRoute) => string {
  const { data: directory } = useQuery(stationsQuestion);
  return ({ places }) => {
    // A code that the directory doesn't know is left out instead of leaving a gap: of three places
    // with the second unknown, the first and third are joined by one comma.
    const names = places.flatMap((code) => directory?.find(code)?.name ?? []);
    return names.join(', ') || t('seasonTravelRouteDirect');
  };
}
