import { openRoom } from '#core/navigation/rooms';
import { useQuery } from '#core/queries';
import { biometricsUsable } from '#core/session/biometrics';
import { isPinSet } from '#core/session/pin';
import { useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { StoredSwitch } from '#design/fields/stored-switch';
import { IconLink } from '#design/icons/icon-link';
import { changeLock } from './app-lock';
import styles from './settings-screen.module.css';

/** The code that locks the app, and when it is asked for. */
export function CodeSettings() {
  const session = useSession();
  const hasPin = isPinSet(session);
  return (
    <section>
      <h2>{t('appPin')}</h2>
      <div className={styles.code}>
        {t(hasPin ? 'pinGuardsApp' : 'setUpPinHint')}
        <IconLink
          icon={hasPin ? 'edit' : 'plus'}
          hint={t(hasPin ? 'changingPin' : 'setUpPin')}
          onPress={() => openRoom('PinSetUpScreen', {})}
        >
          {t(hasPin ? 'change' : 'add')}
        </IconLink>
      </div>
      {hasPin && (
        <>
          <StoredSwitch
            isSelected={session.usePinOnAppStart}
            onChange={(isOn) => changeLock('usePinOnAppStart', isOn)}
          >
            {t('pinOnStartup')}
          </StoredSwitch>
          <StoredSwitch
            isSelected={session.usePinOnPayment}
            onChange={(isOn) => changeLock('usePinOnPayment', isOn)}
          >
            {t('pinBeforePament')}
          </StoredSwitch>
          <BiometricsSwitch />
        </>
      )}
    </section>
  );
}

/** Rests while the code is asked for nowhere, and on devices that can't recognise their owner. */
function BiometricsSwitch() {
  const { useBiometrics, usePinOnAppStart, usePinOnPayment } = useSession();
  const isPinUsed = usePinOnAppStart || usePinOnPayment;
  const { data: isUsable } = useQuery({
    queryKey: ['biometricsUsable', isPinUsed],
    queryFn: biometricsUsable,
    staleTime: 0,
  });
  return (
    <StoredSwitch
      isSelected={useBiometrics}
      isDisabled={!isUsable}
      subtitle={isPinUsed && isUsable === false ? t('biometricsMissing') : undefined}
      onChange={(isOn) => changeLock('useBiometrics', isOn)}
    >
      {t('biometricsUnlock')}
    </StoredSwitch>
  );
}
