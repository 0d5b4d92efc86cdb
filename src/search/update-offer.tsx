import { useEffect } from 'react';
import { appVersion, environment } from '#core/environment';
import { openDialog } from '#core/navigation/screens';
import { configuration, useConfiguration } from '#core/operator/remote-configuration';
import { isNewer } from '#core/operator/version';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { Dialog } from '#design/feedback/dialog';
import { startNewVersion } from '#platform/app-files';

const putOffKey = 'update-offer-put-off';
const pause = 3_600_000;

function isPutOff(): boolean {
  return Date.now() - Number(localStorage.getItem(putOffKey)) < pause;
}

async function update(): Promise<void> {
  if (environment.storeUrl) open(environment.storeUrl, '_blank', 'noreferrer');
  else if (!(await startNewVersion())) location.reload();
}

/** Offers a newer version of the app. Whoever says "later" is left in peace for an hour. */
export function useUpdateOffer(): void {
  const version = useConfiguration(({ configuration }) => configuration.currentVersion);
  useEffect(() => {
    if (isNewer(version, appVersion) && !isPutOff()) void offerUpdate();
  }, [version]);
}

async function offerUpdate(): Promise<void> {
  const { currentVersionRemarks } = configuration();
  const accepted = await openDialog<boolean>((answer) => (
    <Dialog
      title={t('UpgradeMessageTitle')}
      onClose={answer}
      actions={
        <>
          <Button variant="quiet" onPress={() => answer()}>
            {t('UpgradeMessageButtonTitleLater')}
          </Button>
          <Button onPress={() => answer(true)}>{t('UpgradeMessageButtonTitleUpdate')}</Button>
        </>
      }
    >
      <p>{t('UpgradeMessageBody')}</p>
      {currentVersionRemarks && <p>{currentVersionRemarks}</p>}
    </Dialog>
  ));
  if (accepted) await update();
  else localStorage.setItem(putOffKey, String(Date.now()));
}
