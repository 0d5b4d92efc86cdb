import { t } from '../../core/texts/translations';
import { SwitchField } from '../../design/fields/switch-field';
import { canShareTicket } from '../../journey/journey';
import { PassengerSummary } from '../../journey/passengers/summary/passenger-summary';
import type { Travel } from '../../journey/travel/travel';
import type { Issue } from '../../journey/validation/issue';
import { changeTravelBack, type Search, withSharedTicket, withTravelThere } from './search-journey';
import styles from './search-tickets.module.css';
import { TravelIssues } from './travel-issues';

interface Props {
  search: Search;
  /** What is wrong with the party of a travel. */
  issuesOf: (travel: Travel) => readonly Issue[];
  onChange: (search: Search) => void;
}

/** Who travels: the same people there and back, unless the traveller wants it otherwise. */
export function SearchTickets({ search, issuesOf, onChange }: Props) {
  const { journey, sharesTicket } = search;
  const canShare = canShareTicket(journey);
  const ownTicketBack =
    journey.kind === 'return' && !(canShare && sharesTicket) ? journey.returnTravel : undefined;
  return (
    <div className={styles.tickets}>
      <PassengerSummary
        label={t(ownTicketBack ? 'whoTravelsThere' : 'whoTravels')}
        travel={journey.outbound}
        onChange={(travel) => onChange(withTravelThere(search, travel))}
      />
      <TravelIssues issues={issuesOf(journey.outbound)} />
      {ownTicketBack && (
        <>
          <PassengerSummary
            label={t('whoTravelsBack')}
            travel={ownTicketBack}
            onChange={(travel) => onChange(changeTravelBack(search, () => travel))}
          />
          <TravelIssues issues={issuesOf(ownTicketBack)} />
        </>
      )}
      {canShare && (
        <SwitchField
          isSelected={sharesTicket}
          onChange={(shares) => onChange(withSharedTicket(search, shares))}
        >
          {t('sameTicketBothDirections')}
        </SwitchField>
      )}
    </div>
  );
}
