import { useSettings } from '#core/settings';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { SwitchField } from '#design/fields/switch-field';
import { chooseLook, lookAt, setDarkModeAuto } from '#design/look/appearance';

/** The contrast look knows no day and night, so there the two others rest. */
export function LookSettings() {
  const settings = useSettings();
  const look = lookAt(useCurrentMinute().epochMilliseconds, settings);
  const isContrast = look === 'contrast';
  return (
    <section>
      <h2>{t('appearance')}</h2>
      <SwitchField isSelected={isContrast} onChange={(isOn) => chooseLook(isOn ? 'contrast' : 'default')}>
        {t('contrastVersion')}
      </SwitchField>
      <SwitchField
        isSelected={look === 'dark'}
        isDisabled={isContrast}
        onChange={(isOn) => chooseLook(isOn ? 'dark' : 'default')}
      >
        {t('darkMode')}
      </SwitchField>
      <SwitchField isSelected={settings.dark_mode_auto} isDisabled={isContrast} onChange={setDarkModeAuto}>
        {t('darkModeAuto')}
      </SwitchField>
    </section>
  );
}
