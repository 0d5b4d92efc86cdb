import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { Button } from '#design/button';
import { MessageBox } from '#design/feedback/message-box';
import { WeatherThere } from '#extras/weather/weather';
import { isGivenBack, type Ticket } from '#records/tickets/ticket';
import { isBound, purchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import { returnStateOf } from '#tickets/purchase-facts';
import { originalText } from '#tickets/texts/original-text';
import { isAddedCard, isOfUse } from '#tickets/ticket-rules';
import { waysOf } from '#tickets/ticket-ways';
import { TicketActions } from '#wallet/actions/ticket-actions';
import { openTicket } from '#wallet/open-ticket';
import { AdditionalTickets } from './additional/additional-tickets';
import { ChangeRemark } from './change-remark';
import { TicketCode } from './code/ticket-code';
import { TicketDetails } from './details/ticket-details';
import { ExchangeRefusal } from './exchange-refusal';
import { RenewalRemark } from './renewal-remark';
import { SeasonValidity } from './season-validity';
import { TicketNotes } from './ticket-notes';
import { TicketTrains } from './ticket-trains';
import styles from './ticket-view.module.css';

interface Props {
  ticket: Ticket;
  purchase: TicketGroup;
  /** Why it couldn't be read anew. */
  failure: unknown;
  /** The train to begin with, by its `trainKey`. */
  train?: string | undefined;
  /** Whether it is shown with another purchase. What can be done with it is found on its own screen. */
  isGuest?: boolean;
  /** See `TicketCode`. */
  onHideCode: (picture: HTMLElement | undefined) => void;
}

/** A ticket from top to bottom: first what a conductor wants to see, then what its holder looks for. */
export function TicketView({ ticket, purchase, failure, train, isGuest = false, onHideCode }: Props) {
  const minute = useCurrentMinute();
  // Nobody knows whether a ticket is good that may be returned by now.
  const remark = (
    <RenewalRemark failure={isBound(purchase) ? undefined : failure} isOfUse={isOfUse(ticket, minute)} />
  );
  const isSeason = ticket.variant === 'season';
  // On its own screen the title says so.
  const state = isGuest && returnStateOf([ticket]);
  return (
    <div className={styles.ticket}>
      <TicketCode ticket={ticket} purchase={purchase} onHide={onHideCode} />
      {isAddedCard(ticket) && <MessageBox level="information" text={t(originalText(ticket))} />}
      {state && <MessageBox level="information" text={t(state)} />}
      <ChangeRemark purchase={purchase} />
      <ExchangeRefusal purchase={purchase} />
      <div className={styles.content} data-pale={isGivenBack(ticket)}>
        {isSeason ? (
          <>
            <SeasonValidity ticket={ticket} />
            {remark}
          </>
        ) : (
          <>
            <TicketTrains ticket={ticket} train={train}>
              {remark}
            </TicketTrains>
            <WeatherOfJourney ticket={ticket} />
          </>
        )}
        <TicketDetails ticket={ticket} purchase={purchase} />
        <AdditionalTickets purchase={purchase} />
        <TicketNotes ticket={ticket} />
      </div>
      {isGuest ? (
        <Button variant="secondary" onPress={() => openTicket(purchaseNumbers(purchase))}>
          {t('seasonGoToSeasonTicket')}
        </Button>
      ) : (
        <TicketActions ticket={ticket} purchase={purchase} />
      )}
    </div>
  );
}

/** Where the way there ends. Nobody needs it for a ticket that was given back. */
function WeatherOfJourney({ ticket }: { ticket: Ticket }) {
  const last = waysOf(ticket)[0]?.at(-1);
  if (!last?.dateEnd || isGivenBack(ticket)) return null;
  return <WeatherThere station={last.stationToCode} time={last.dateEnd} />;
}
