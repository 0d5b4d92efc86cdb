import { openDialog } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { Dialog } from './dialog';

/**
 * Tells how the app gets to know where the traveller is: only they can allow that, in the settings. Answers true when they
 * have been there.
 */
export function explainLocation(text: string, goOn: string = t('tryAgain')): Promise<boolean | undefined> {
  return openDialog<boolean>((answer) => (
    <Dialog
      title={t('geolocation')}
      onClose={() => answer()}
      actions={
        <>
          <Button variant="quiet" onPress={() => answer()}>
            {t('cancel')}
          </Button>
          <Button onPress={() => answer(true)}>{goOn}</Button>
        </>
      }
    >
      <p>{text}</p>
    </Dialog>
  ));
}
