import { currentLanguage, t } from '#core/texts/translations';

export async function openTerms(): Promise<void> {
  const { openWebPage } = await import('#design/frame/web-page');
  await openWebPage({ title: t('regulations'), address: `/terms/${currentLanguage()}.html` });
}
