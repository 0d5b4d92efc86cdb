import { t } from '#core/texts/translations';
import { SwitchField } from '#design/fields/switch-field';
import { PassengerSummary } from '#journey/passengers/summary/passenger-summary';
import { canShareTicket } from '#travel/journey';
import { type Purchase, withParty, withSharedTicket } from '#travel/purchase';
import type { ChangePurchase } from '#travel/purchase-store';
import type { Travel } from '#travel/travel';
import type { Issue } from '#travel/validation/issue';
import styles from './search-tickets.module.css';
import { TravelIssues } from './travel-issues';

interface Props {
  purchase: Purchase;
  /** What is wrong with the party of a travel. */
  issuesOf: (travel: Travel) => readonly Issue[];
  onChange: ChangePurchase;
}

/** Who travels: the same people there and back, unless the traveller wants it otherwise. */
export function SearchTickets({ purchase, issuesOf, onChange }: Props) {
  const { journey, sharesTicket } = purchase;
  const canShare = canShareTicket(journey);
  const ownTicketBack =
    journey.kind === 'return' && !(canShare && sharesTicket) ? journey.returnTravel : undefined;
  return (
    <div className={styles.tickets}>
      <PassengerSummary
        label={t(ownTicketBack ? 'whoTravelsThere' : 'whoTravels')}
        travel={journey.outbound}
        onChange={(party) => onChange((latest) => withParty(latest, 'there', party))}
      />
      <TravelIssues issues={issuesOf(journey.outbound)} />
      {ownTicketBack && (
        <>
          <PassengerSummary
            label={t('whoTravelsBack')}
            travel={ownTicketBack}
            onChange={(party) => onChange((latest) => withParty(latest, 'back', party))}
          />
          <TravelIssues issues={issuesOf(ownTicketBack)} />
        </>
      )}
      {canShare && (
        <SwitchField
          isSelected={sharesTicket}
          onChange={(shares) => onChange((latest) => withSharedTicket(latest, shares))}
        >
          {t('sameTicketBothDirections')}
        </SwitchField>
      )}
    </div>
  );
}
