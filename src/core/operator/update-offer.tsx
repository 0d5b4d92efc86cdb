import { useState } from 'react';
import { Button } from '../../design/button';
import { Dialog } from '../../design/dialog';
import { startNewVersion } from '../../platform/app-files';
import { appVersion, environment } from '../environment';
import { t } from '../texts/translations';
import { useConfiguration } from './remote-configuration';
import { isNewer } from './version';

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
export function UpdateOffer() {
  const { currentVersion, currentVersionRemarks } = useConfiguration(({ configuration }) => configuration);
  const [closed, setClosed] = useState(isPutOff);
  if (closed || !isNewer(currentVersion, appVersion)) return null;
  const putOff = () => {
    localStorage.setItem(putOffKey, String(Date.now()));
    setClosed(true);
  };
  const accept = () => {
    setClosed(true);
    void update();
  };
  return (
    <Dialog
      title={t('UpgradeMessageTitle')}
      onClose={putOff}
      actions={
        <>
          <Button variant="quiet" onPress={putOff}>
            {t('UpgradeMessageButtonTitleLater')}
          </Button>
          <Button onPress={accept}>{t('UpgradeMessageButtonTitleUpdate')}</Button>
        </>
      }
    >
      <p>{t('UpgradeMessageBody')}</p>
      {currentVersionRemarks && <p>{currentVersionRemarks}</p>}
    </Dialog>
  );
}
