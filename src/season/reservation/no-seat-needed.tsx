import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { Dialog } from '#design/feedback/dialog';
import { purchaseKey } from '#records/tickets/ticket-group';
import { SeasonTicketFacts } from '#wallet/lists/season/season-ticket-facts';
import type { SeasonWays } from './season-ways';
import styles from './seat-question.module.css';

interface Props {
  seasons: SeasonWays;
  answer: Answer<boolean>;
}

/** Tells whoever rides on a bus that they have all that they need, and what that is. Answers whether they buy a ticket all the same. */
export function NoSeatNeeded({ seasons: { there, back }, answer }: Props) {
  const tickets = [...new Set([there?.ticket, back?.ticket])].filter((ticket) => ticket !== undefined);
  return (
    <Dialog
      title={t('seasonTicketIsEnough')}
      onClose={answer}
      actions={
        <>
          <Button variant="secondary" onPress={() => answer(true)}>
            {t('buyTicket')}
          </Button>
          <Button onPress={() => answer(false)}>{t('done')}</Button>
        </>
      }
    >
      <p>{t('busWithoutSeats')}</p>
      {tickets.map((ticket) => (
        <div key={purchaseKey(ticket)} className={styles.ticket}>
          <SeasonTicketFacts ticket={ticket} />
        </div>
      ))}
    </Dialog>
  );
}
