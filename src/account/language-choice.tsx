import { noAnswerText } from '#core/gateway/error-text';
import { logException, logLine } from '#core/reports/log';
import { storeUserSetting } from '#core/settings';
import type { AppLanguage } from '#core/texts/language';
import { currentLanguage, setLanguage, t } from '#core/texts/translations';
import { OptionGroup } from '#design/choices/option-group';
import { showNotice } from '#design/feedback/notices';
import german from '/assets/img/flagi/de.svg';
import english from '/assets/img/flagi/en.svg';
import polish from '/assets/img/flagi/pl.svg';
import ukrainian from '/assets/img/flagi/ukr.svg';

const languages = {
  pl: { title: 'polish', flag: polish },
  en: { title: 'english', flag: english },
  de: { title: 'german', flag: german },
  uk: { title: 'ukrainian', flag: ukrainian },
} as const satisfies Record<AppLanguage, object>;

/** Switches first and stores then, so a language whose texts can't be loaded is never kept. */
async function chooseLanguage(code: string): Promise<void> {
  try {
    const { withLoadingOverlay } = await import('#design/feedback/loading-overlay');
    await withLoadingOverlay(() => setLanguage(code));
  } catch (error) {
    logException(error);
    showNotice({ level: 'error', text: noAnswerText() });
    return;
  }
  await storeUserSetting('language', code, { forEverybody: true });
  logLine('settings set lang end');
}

export function LanguageChoice() {
  const options = Object.entries(languages).map(([value, { title, flag }]) => ({
    value,
    title: t(title),
    leading: <img src={flag} alt="" />,
  }));
  return (
    <OptionGroup
      title={t('chooseLanguage')}
      buttonText={t('ok')}
      options={options}
      value={currentLanguage()}
      onChange={chooseLanguage}
    />
  );
}
