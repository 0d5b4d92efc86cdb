import { useId, useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { ChosenTick } from '#design/choices/chosen-tick';
import { Sheet } from '#design/feedback/sheet';
import covering from '#design/fields/covering-input.module.css';
import { Icon } from '#design/icons/icon';
import type { SeasonTicket } from '#tickets/season-reservation';
import { SeasonTicketFacts } from '#wallet/lists/season-ticket-facts';
import styles from './seat-question.module.css';

interface Props {
  /** Those with which the chosen train can be used. */
  seasonTickets: readonly [SeasonTicket, ...SeasonTicket[]];
  answer: Answer<SeasonTicket>;
}

/** Asks whether a seat is enough, and for which season ticket. Answers that one, or nothing to buy a ticket all the same. */
export function SeatQuestion({ seasonTickets, answer }: Props) {
  const [chosen, setChosen] = useState(seasonTickets[0]);
  const name = useId();
  return (
    <Sheet
      title={t('seasonOfferReservationTitle')}
      onClose={() => answer()}
      footer={
        <div className={styles.choice}>
          <Button variant="secondary" onPress={() => answer()}>
            {t('buyTicket')}
          </Button>
          <Button onPress={() => answer(chosen)}>{t('seasonUseThisTicket')}</Button>
        </div>
      }
    >
      <div className={styles.question}>
        <p>{t('seasonOfferReservation')}</p>
        {seasonTickets.length === 1 ? (
          <div className={styles.ticket}>
            <SeasonTicketFacts ticket={chosen.ticket} />
          </div>
        ) : (
          <fieldset className={styles.tickets} aria-label={t('seasonTicketToUse')}>
            {seasonTickets.map((season) => (
              <label key={`${season.ticket.ticketSeries}${season.ticket.ticketNo}`} className={styles.ticket}>
                <input
                  type="radio"
                  className={covering.input}
                  name={name}
                  checked={season === chosen}
                  onChange={() => setChosen(season)}
                />
                <SeasonTicketFacts ticket={season.ticket} />
                {season === chosen && <ChosenTick />}
              </label>
            ))}
          </fieldset>
        )}
        <p className={styles.remark}>
          <Icon name="info" />
          {t('seasonOfferWarning')}
        </p>
      </div>
    </Sheet>
  );
}
