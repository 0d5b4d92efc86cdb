import { logException, logLine } from '../core/reports/log';
import { storeUserSetting } from '../core/settings';
import type { AppLanguage } from '../core/texts/language';
import type { TextKey } from '../core/texts/text-keys';
import { currentLanguage, setLanguage, t } from '../core/texts/translations';
import { showNotice } from '../design/notices';
import styles from './language-choice.module.css';

const languages: readonly { code: AppLanguage; label: TextKey }[] = [
  { code: 'pl', label: 'polish' },
  { code: 'en', label: 'english' },
  { code: 'de', label: 'german' },
  { code: 'uk', label: 'ukrainian' },
];

/** Switches first and stores then, so a language whose texts can't be loaded is never kept. */
async function chooseLanguage(code: string): Promise<void> {
  try {
    await setLanguage(code);
  } catch (error) {
    logException(error);
    showNotice({ level: 'error', text: t('exceptionNoInternet') });
    return;
  }
  await storeUserSetting('language', code, { forEverybody: true });
  logLine('settings set lang end');
}

export function LanguageChoice() {
  return (
    <fieldset className={styles.group}>
      <legend>{t('chooseLanguage')}</legend>
      {languages.map(({ code, label }) => (
        <label key={code} lang={code}>
          <input
            type="radio"
            name="language"
            checked={code === currentLanguage()}
            onChange={() => chooseLanguage(code)}
          />
          {t(label)}
        </label>
      ))}
    </fieldset>
  );
}
