import type { TextKey } from '#core/texts/text-keys';
import { isAboutStations } from '#search/form-parts/next-step';
import type { SeasonForm } from './use-season-form';

/** What a traveller has to choose or mend before the ticket can be bought, and where. */
export interface SeasonStep {
  readonly part: 'fromStation' | 'toStation' | 'offer' | 'party' | 'route' | 'class';
  readonly text: TextKey;
}

type Needed = Pick<
  SeasonForm,
  'needsStations' | 'choice' | 'offers' | 'travel' | 'routeSearch' | 'price' | 'classes' | 'line' | 'issues'
>;

/** The first of them, from the top of the form to its end. What is on its way, or has to be asked for again, needs none. */
export function nextSeasonStep({
  needsStations,
  choice: { route },
  offers,
  travel: { offer },
  routeSearch,
  price,
  classes,
  line,
  issues,
}: Needed): SeasonStep | undefined {
  if (needsStations && !route.fromStation) return { part: 'fromStation', text: 'chooseFrom' };
  if (needsStations && !route.toStation) return { part: 'toStation', text: 'chooseTo' };
  const isWithoutRoute =
    routeSearch && !routeSearch.isLoading && !routeSearch.error && routeSearch.routes.length === 0;
  if (needsStations && (offers.length === 0 || isWithoutRoute || issues.some(isAboutStations)))
    return { part: 'toStation', text: 'chooseOtherStation' };
  if (!offer) return { part: 'offer', text: 'chooseSeasonTicket' };
  if (routeSearch && !routeSearch.chosen && !routeSearch.isLoading && !routeSearch.error)
    return { part: 'route', text: 'chooseSeasonRoute' };
  if (!line && classes.length > 0) return { part: 'class', text: 'changeClass' };
  // Why there is no price stands in the place of the classes, and says what to change.
  if (!line && typeof price?.price === 'object') return { part: 'class', text: 'changeSeasonChoice' };
  if (issues.length > 0) return { part: 'party', text: 'checkWhoTravels' };
  return undefined;
}
