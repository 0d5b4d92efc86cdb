import { useId, useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { ChosenTick } from '#design/choices/chosen-tick';
import { Sheet } from '#design/feedback/sheet';
import covering from '#design/fields/covering-input.module.css';
import { Icon } from '#design/icons/icon';
import { purchaseKey } from '#records/tickets/ticket-group';
import { type Journey, travelsOf } from '#travel/journey';
import type { Travel } from '#travel/travel';
import { SeasonTicketFacts } from '#wallet/lists/season/season-ticket-facts';
import type { SeasonWays } from './season-ways';
import styles from './seat-question.module.css';

interface Props {
  journey: Journey;
  /** With which season tickets the chosen trains can be used. All of them hold on the same ways. */
  choices: readonly [SeasonWays, ...SeasonWays[]];
  answer: Answer<SeasonWays>;
}

/** Asks whether a seat is enough, and for which season ticket. Answers that, or nothing to buy tickets all the same. */
export function SeatQuestion({ journey, choices, answer }: Props) {
  const [chosen, setChosen] = useState(choices[0]);
  const name = useId();
  const { there, back } = chosen;
  const texts = textsFor(journey, chosen);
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
  withBicycleBack: {
    title: 'seasonTicketHeld',
    text: 'ticketForBicycleBack',
    no: 'buyTickets',
    yes: 'seatAndTicket',
  },
  withBicycleThere: {
    title: 'seasonTicketHeld',
    text: 'ticketForBicycleThere',
    no: 'buyTickets',
    yes: 'seatAndTicket',
  },
  there: { title: 'seasonForWayThere', text: 'ticketOnlyBack', no: 'buyTickets', yes: 'seatAndTicket' },
  back: { title: 'seasonForWayBack', text: 'ticketOnlyThere', no: 'buyTickets', yes: 'seatAndTicket' },
} as const;

function textsFor(journey: Journey, { there, back }: SeasonWays) {
  if (journey.kind === 'oneWay') return questions.oneWay;
  if (there && back) return questions.bothWays;
  // A season ticket may hold on both ways, but a bicycle needs more than a seat.
  if (travelsOf(journey).some(hasBicycle)) {
    return there ? questions.withBicycleBack : questions.withBicycleThere;
  }
  return there ? questions.there : questions.back;
}

function hasBicycle({ filter, additionalTickets }: Travel): boolean {
  return filter.bike || additionalTickets.includes('bike');
}
