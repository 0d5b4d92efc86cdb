import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { PassengerSummary } from '#journey/passengers/summary/passenger-summary';
import { travelsOf } from '#travel/journey';
import { hasOneParty, type Purchase, type Way, withParty } from '#travel/purchase';
import type { ChangePurchase } from '#travel/purchase-store';
import { tellForced } from '#travel/texts/tell-forced';
import type { Travel } from '#travel/travel';
import type { Issue } from '#travel/validation/issue';
import { TravelIssues } from './travel-issues';

interface Props {
  purchase: Purchase;
  /** What is wrong with the party of a travel. */
  issuesOf: (travel: Travel) => readonly Issue[];
  onChange: ChangePurchase;
}

/** Who travels: the same people there and back, unless the traveller wants it otherwise. */
export function SearchTickets({ purchase, issuesOf, onChange }: Props) {
  const { journey } = purchase;
  const draw = (way: Way, travel: Travel, sharing: readonly Travel[], label?: TextKey) => (
    <div>
      <PassengerSummary
        id={`passengers-${way}`}
        label={label && t(label)}
        travel={travel}
        onChange={(party) => tellForced(onChange((latest) => withParty(latest, way, party)))}
      />
      <TravelIssues issues={sharing.flatMap(issuesOf)} />
    </div>
  );
  if (journey.kind === 'oneWay' || hasOneParty(purchase)) {
    return draw('there', journey.outbound, travelsOf(journey));
  }
  return (
    <>
      {draw('there', journey.outbound, [journey.outbound], 'whoTravelsThere')}
      {draw('back', journey.returnTravel, [journey.returnTravel], 'whoTravelsBack')}
    </>
  );
}
