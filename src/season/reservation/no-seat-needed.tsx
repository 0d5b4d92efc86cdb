import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { Dialog } from '#design/feedback/dialog';

/** Tells whoever rides on a bus that they have all that they need. Answers whether they buy a ticket all the same. */
export function NoSeatNeeded({ answer }: { answer: Answer<boolean> }) {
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
    </Dialog>
  );
}
