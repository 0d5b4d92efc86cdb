import { useEffect } from 'react';
import { appVersion } from '#core/environment';
import { openDialog } from '#core/navigation/screens';
import { configuration, useConfiguration } from '#core/operator/remote-configuration';
import { updateApp } from '#core/operator/update-app';
import { isNewer } from '#core/operator/version';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { Dialog } from '#design/feedback/dialog';
import { showNotice } from '#design/feedback/notices';

const putOffKey = 'update-offer-put-off';
const pause = 3_600_000;

function isPutOff(): boolean {
  return Date.now() - Number(localStorage.getItem(putOffKey)) < pause;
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
              if (putOff.signal.aborted) return;
              if (obstacle) showNotice({ level: 'information', text: obstacle });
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
  putOff.abort();
  if (!accepted) localStorage.setItem(putOffKey, String(Date.now()));
}
