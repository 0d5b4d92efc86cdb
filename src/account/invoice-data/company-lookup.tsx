import { useStore } from 'zustand';
import { openDialog, useNavigation } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { LoadingDots } from '#design/feedback/loading-dots';
import { Icon } from '#design/icons/icon';
import { IconLink } from '#design/icons/icon-link';
import { addressLines, isComplete } from '#records/invoice-data';
import { type BuyerDraft, type ChooseCompany, currentLookup, lookUpCompany } from './buyer-draft';
import styles from './invoice-data-panel.module.css';

/** What the company register says of the number above. The fields below can be filled in whatever it says. */
export function CompanyLookup({ draft }: { draft: BuyerDraft }) {
  const state = useStore(draft, (latest) => currentLookup(latest)?.state);
  const needsCompany = useStore(draft, ({ buyer }) => !isComplete(buyer));
  const canAsk = state === 'stored' || state === 'left' || state === 'failed';
  return (
    <div className={styles.lookup}>
      <p role="status" data-state={state}>
        {state === 'asked' && (
          <>
            {t('loadingData')}
            <LoadingDots />
          </>
        )}
        {state === 'found' && (
          <>
            <Icon name="check" />
            {t('gusDataLoaded')}
          </>
        )}
        {state === 'unknown' && t('gusDataErrorCode4')}
        {state === 'failed' && t('gusDataError')}
      </p>
      {canAsk && needsCompany && (
        <IconLink onPress={() => lookUpCompany(draft, chooseInSheet())}>{t('loadDataFromGus')}</IconLink>
      )}
    </div>
  );
}

/** Opens a list of the companies, unless the traveller has gone on to something else by then. */
export function chooseInSheet(): ChooseCompany {
  const { screens } = useNavigation.getState();
  return async (companies) => {
    const { OptionSheet } = await import('#design/choices/option-sheet');
    if (useNavigation.getState().screens !== screens) return undefined;
    const options = companies.map((company, value) => ({
      value,
      title: company.company,
      subtitle: addressLines(company).join(', '),
    }));
    const chosen = await openDialog<number>((answer) => (
      <OptionSheet
        title={t('gusSelectCompany')}
        options={options}
        value={undefined}
        buttonText={t('done')}
        answer={answer}
      />
    ));
    return chosen === undefined ? undefined : companies[chosen];
  };
}
