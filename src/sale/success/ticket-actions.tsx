import { ProfileEditorScreen } from '#account/travel-profiles/profile-editor-screen';
import { openOwnScreen } from '#core/navigation/own-screen';
import { useFlag } from '#core/operator/feature-flags';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { MessageBox } from '#design/feedback/message-box';
import { IconLink } from '#design/icons/icon-link';
import type { Ticket } from '#records/tickets/ticket';
import { purchaseNumbers } from '#records/tickets/ticket-group';
import { returnState } from '#tickets/purchase-facts';
import { putInCalendar } from '#tickets/put-in-calendar';
import { useIsInCalendar } from '#tickets/ticket-calendar';
import { useRefundUnderWay } from '#tickets/update/refund-under-way';
import type { Way } from '#travel/basket';
import type { Travel } from '#travel/travel';
import { openTicket } from '#wallet/open-ticket';
import type { BoughtTickets } from './bought-tickets';
import styles from './ticket-actions.module.css';

interface Props {
  travel: Travel;
  /** Told where the way back has a ticket of its own. */
  way: Way | undefined;
  /** Nothing until it lies on the device. */
  bought: BoughtTickets | undefined;
}

/** What can be done with a ticket once it lies on the device. */
export function TicketActions({ travel, way, bought }: Props) {
  useRefundUnderWay(bought);
  const givenBack = bought && returnState(bought);
  const hasCalendar = useFlag('addToCalendarEnabled') && travel.kind !== 'season' && !givenBack;
  const isSeat = travel.kind === 'reservationOnly';
  const canBeKept = !travel.isExchange && travel.kind !== 'season' && !isSeat;
  return (
    <>
      {givenBack && <MessageBox level="information" text={t(givenBack)} />}
      <Button
        variant={way === 'back' ? 'secondary' : 'primary'}
        isPending={!bought}
        onPress={() => bought && openTicket(purchaseNumbers(bought))}
      >
        {t((isSeat ? seatNames : ticketNames)[way ?? 'only'])}
      </Button>
      {(hasCalendar || canBeKept) && (
        <div className={styles.links} inert={!bought}>
          {hasCalendar && <CalendarLink tickets={bought?.tickets ?? []} />}
          {canBeKept && (
            <IconLink icon="star" onPress={() => keepJourney(travel)}>
              {t(travel.profileName === undefined ? 'createProfile' : 'createOrUpdateProfile')}
            </IconLink>
          )}
        </div>
      )}
    </>
  );
}

const ticketNames = { only: 'showTicket', there: 'ticketThere', back: 'ticketBack' } as const;
const seatNames = { only: 'showReservation', there: 'seatThere', back: 'seatBack' } as const;

function CalendarLink({ tickets }: { tickets: readonly Ticket[] }) {
  const isInCalendar = useIsInCalendar(tickets);
  if (isInCalendar) return null;
  return (
    <IconLink icon="calendar" onPress={() => putInCalendar(tickets)}>
      {t('eventAdd')}
    </IconLink>
  );
}

async function keepJourney(travel: Travel): Promise<void> {
  await openOwnScreen<void>((answer) => <ProfileEditorScreen travel={travel} answer={answer} />);
}
