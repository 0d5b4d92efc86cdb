/*
 * Offers the new version in a dialog and runs the update while that dialog is open. The answer is
 * true only when updateApp reports no obstacle; an answer without a value counts as false. An
 * abort signal ties the update to the dialog, so it learns when the dialog has ended.
 */
import { openDialog } from '#core/navigation/screens';
import { configuration } from '#core/operator/remote-configuration';
import { updateApp } from '#core/operator/update-app';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { Dialog } from '#design/feedback/dialog';
import { showNotice } from '#design/feedback/notices';

/** Answers whether the traveller has taken the new version. */
export async function offerUpdate(): Promise<boolean> {
  const { currentVersionRemarks } = configuration();
  const putOff = new AbortController();
  const accepted = await openDialog<boolean>((answer) => (
    <Dialog
      title={t('UpgradeMessageTitle')}
      onClose={answer}
      actions={
        <>
          <Button variant="quiet" onPress={() => answer()}>
            {t('UpgradeMessageButtonTitleLater')}
          </Button>
          <Button
            busyText={t('fetchingNewVersion')}
            onPress={async () => {
              const obstacle = await updateApp(putOff.signal);
              // The dialog was answered in the meantime, so there is neither a notice nor a second
              // answer.
              if (putOff.signal.aborted) return;
              if (obstacle) showNotice({ level: 'information', text: obstacle, isAboutApp: true });
              answer(!obstacle);
            }}
          >
            {t('UpgradeMessageButtonTitleUpdate')}
          </Button>
        </>
      }
    >
      <p>{t('UpgradeMessageBody')}</p>
      {currentVersionRemarks && <p>{currentVersionRemarks}</p>}
    </Dialog>
  ));
  // After a finished update this comes too late to stop anything.
  putOff.abort();
  return accepted ?? false;
}
