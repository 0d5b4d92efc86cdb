import { useId, useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { ChosenTick } from '#design/choices/chosen-tick';
import { Sheet } from '#design/feedback/sheet';
import covering from '#design/fields/covering-input.module.css';
import { Icon } from '#design/icons/icon';
import { purchaseKey } from '#records/tickets/ticket-group';
import { SeasonTicketFacts } from '#wallet/lists/season/season-ticket-facts';
import type { SeasonWays } from './season-ways';
import styles from './seat-question.module.css';

interface Props {
  isReturn: boolean;
  /** With which season tickets the chosen trains can be used. All of them hold on the same ways. */
  choices: readonly [SeasonWays, ...SeasonWays[]];
  answer: Answer<SeasonWays>;
}

/** Asks whether a seat is enough, and for which season ticket. Answers that, or nothing to buy tickets all the same. */
export function SeatQuestion({ isReturn, choices, answer }: Props) {
  const [chosen, setChosen] = useState(choices[0]);
  const name = useId();
  const { there, back } = chosen;
  const texts = isReturn ? textsFor(chosen) : questions.oneWay;
  const isOneForEach = there && back && there !== back;
  return (
    <Sheet
      title={t(texts.title)}
      onClose={() => answer()}
      footer={
        <div className={styles.choice}>
          <Button variant="secondary" onPress={() => answer()}>
            {t(texts.no)}
          </Button>
          <Button onPress={() => answer(chosen)}>{t(texts.yes)}</Button>
        </div>
      }
    >
      <div className={styles.question}>
        <p>{t(texts.text)}</p>
        {choices.length === 1 ? (
          <>
            {there && (
              <div className={styles.ticket}>
                {isOneForEach && <small>{t('tripThere')}</small>}
                <SeasonTicketFacts ticket={there.ticket} />
              </div>
            )}
            {back && back !== there && (
              <div className={styles.ticket}>
                {isOneForEach && <small>{t('tripBack')}</small>}
                <SeasonTicketFacts ticket={back.ticket} />
              </div>
            )}
          </>
        ) : (
          <fieldset className={styles.tickets} aria-label={t('seasonTicketToUse')}>
            {choices.map((seasons) => {
              const season = seasons.there ?? seasons.back;
              return (
                season && (
                  <label key={purchaseKey(season.ticket)} className={styles.ticket}>
                    <input
                      type="radio"
                      className={covering.input}
                      name={name}
                      checked={seasons === chosen}
                      onChange={() => setChosen(seasons)}
                    />
                    <SeasonTicketFacts ticket={season.ticket} />
                    {seasons === chosen && <ChosenTick />}
                  </label>
                )
              );
            })}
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

/** What is asked, by the ways on which a seat is enough. */
const questions = {
  oneWay: {
    title: 'seasonOfferReservationTitle',
    text: 'seasonOfferReservation',
    no: 'buyTicket',
    yes: 'seasonUseThisTicket',
  },
  bothWays: {
    title: 'seasonForBothWays',
    text: 'seasonOfferReservation',
    no: 'buyTickets',
    yes: 'reserveSeats',
  },
  there: { title: 'seasonForWayThere', text: 'ticketOnlyBack', no: 'buyTickets', yes: 'seatAndTicket' },
  back: { title: 'seasonForWayBack', text: 'ticketOnlyThere', no: 'buyTickets', yes: 'seatAndTicket' },
} as const;

function textsFor({ there, back }: SeasonWays) {
  if (there && back) return questions.bothWays;
  return there ? questions.there : questions.back;
}
