import { useState } from 'react';
import { exitApplication, setAppState } from '#core/app-state';
import { noAnswerText } from '#core/gateway/error-text';
import { configuration, useConfiguration } from '#core/operator/remote-configuration';
import { updateApp } from '#core/operator/update-app';
import { forgetSettings } from '#core/settings';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { announce } from '#design/feedback/announce';
import { showNotice } from '#design/feedback/notices';
import { MessagePage } from '#design/frame/message-page';
import { isStorageBlocked } from '#platform/storage';
import {
  beginNewDatabase,
  DatabaseDamaged,
  DatabaseInUse,
  takeDatabase,
} from '#store/connection/browser-connection';
import { isStorageFull } from '#store/connection/full-storage';
import type { Route } from './choose-route';

/** A message that stays until the app ends. */
export function BlockingMessagePage({ message }: { message: string }) {
  return (
    <MessagePage text={message}>
      <Button onPress={exitApplication}>{t('quit')}</Button>
    </MessagePage>
  );
}

export function HaltedPage() {
  const reason = useConfiguration(({ configuration }) => configuration.appStopReason);
  return <BlockingMessagePage message={reason || t('applicationHalted')} />;
}

export function UpgradePage() {
  const [obstacle, setObstacle] = useState('');
  const update = async () => {
    setObstacle('');
    const told = await updateApp();
    setObstacle(told);
    announce(told);
  };
  return (
    <MessagePage text={`${t('upgradeRequiredAndroid')}\n\n${obstacle}`.trim()}>
      <Button busyText={t('fetchingNewVersion')} onPress={update}>
        {t('UpgradeMessageButtonTitleUpdate')}
      </Button>
      <Button variant="quiet" onPress={exitApplication}>
        {t('quit')}
      </Button>
    </MessagePage>
  );
}

/** Tells in passing what the page of a gate would say. */
export function tellOfGate(gate: Route): void {
  const texts: Partial<Record<Route, string>> = {
    '/halted': configuration().appStopReason || t('applicationHalted'),
    '/upgrade': t('upgradeRequiredAndroid'),
    '/first-run-offline': noAnswerText(),
    '/offline': noAnswerText(),
  };
  showNotice({ level: 'warning', text: texts[gate] ?? '', isAboutApp: true });
  if (gate === '/offline') setAppState({ continueOffline: true });
}

export function ClosedPage() {
  return (
    <MessagePage text={`${t('appClosed')}\n\n${t('appClosedHint')}`}>
      <Button variant="secondary" onPress={restart}>
        {t('startAgain')}
      </Button>
    </MessagePage>
  );
}

/** Shown when the app can't run: another window has its database, or something broke, maybe the database itself. */
export function FailurePage({ failure }: { failure: unknown }) {
  if (failure instanceof DatabaseInUse) {
    return (
      <MessagePage text={t('openElsewhere')}>
        <Button onPress={takeDatabase}>{t('continueHere')}</Button>
      </MessagePage>
    );
  }
  if (failure instanceof DatabaseDamaged) {
    return (
      <MessagePage text={`${t('dataDamaged')}\n\n${t('dataDamagedHint')}`}>
        <Button onPress={beginAnew}>{t('beginAnew')}</Button>
        <Button variant="secondary" onPress={restart}>
          {t('tryAgain')}
        </Button>
      </MessagePage>
    );
  }
  return (
    <MessagePage text={t(reasonOf(failure))}>
      <Button onPress={restart}>{t('tryAgain')}</Button>
    </MessagePage>
  );
}

function reasonOf(failure: unknown) {
  if (isStorageBlocked()) return 'storageBlocked';
  return isStorageFull(failure) ? 'storageFull' : 'startFailed';
}

function beginAnew(): void {
  forgetSettings();
  beginNewDatabase();
}

function restart(): void {
  location.reload();
}
