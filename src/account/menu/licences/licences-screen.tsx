/*
 * Lists the licences as submenu entries, each of which opens its text on a screen of its own.
 * Loading and failure are shown below the entries.
 */
import { SubmenuScreen } from '#account/menu/submenu-screen';
import { type Answer, openScreen } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import { LicenceScreen } from './licence-screen';
import { useLicences } from './licences';

export function LicencesScreen({ answer }: { answer: Answer<never> }) {
  const { data: licences = [], isPending, isError, refetch } = useLicences();
  // This entry comes from the translations, so the list has something to show even while the
  // others load or fail.
  const texts = [[t('hafasSoftware'), t('hafasLicense')] as const, ...licences];
  return (
    <SubmenuScreen
      title={t('licenses')}
      entries={texts.map(([title, text]) => ({
        title,
        open: () => openScreen<never>((close) => <LicenceScreen title={title} text={text} answer={close} />),
      }))}
      answer={answer}
    >
      {isPending && <Loading />}
      {isError && <ErrorState error={t('errorGettingLicense')} onRetry={refetch} />}
    </SubmenuScreen>
  );
}
