import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { PassengerSummary } from '#journey/passengers/summary/passenger-summary';
import { travelToCheck } from '#search/form-parts/form-view';
import { controlId } from '#search/form-parts/next-step';
import { TravelIssues } from '#search/form-parts/travel-issues';
import { type Basket, hasOneParty, type Way, withParty } from '#travel/basket';
import type { ChangeBasket } from '#travel/basket-store';
import { travelsOf } from '#travel/journey';
import type { Travel } from '#travel/travel';
import type { Issue } from '#travel/validation/issue';

interface Props {
  basket: Basket;
  /** What is wrong with the party of a travel. */
  issuesOf: (travel: Travel) => readonly Issue[];
  onChange: ChangeBasket;
}

/** Who travels: the same people there and back, unless the traveller wants it otherwise. */
export function SearchTickets({ basket, issuesOf, onChange }: Props) {
  const { journey } = basket;
  const draw = (way: Way, travel: Travel, sharing: readonly Travel[], label?: TextKey) => (
    <div>
      <PassengerSummary
        id={controlId('passengers', way)}
        label={label && t(label)}
        travel={travel}
        onChange={(party) => onChange((latest) => withParty(latest, way, party))}
      />
      <TravelIssues issues={sharing.flatMap(issuesOf)} />
    </div>
  );
  if (journey.kind === 'oneWay' || hasOneParty(basket)) {
    return draw('there', travelToCheck(journey, issuesOf), travelsOf(journey));
  }
  return (
    <>
      {draw('there', journey.outbound, [journey.outbound], 'whoTravelsThere')}
      {draw('back', journey.returnTravel, [journey.returnTravel], 'whoTravelsBack')}
    </>
  );
}
