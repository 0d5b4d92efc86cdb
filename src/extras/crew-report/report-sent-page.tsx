/*
 * Thanks the traveller once a report has gone out. Closing the page and pressing the button settle
 * the same answer, without a value, so the caller learns only that the page is done with.
 */
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { EmptyState } from '#design/feedback/empty-state';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';

/** Asks that another train waits. */
const changeInDanger = 'Potrzeba skomunikowania';

/**
 * The paragraph about a near departure needs a kind that equals the operator's Polish words
 * exactly; any other wording just leaves it out.
 */
export function ReportSentPage({ kind, answer }: { kind: string; answer: Answer<void> }) {
  const goodbye = `${t('incidentReportingEfforts')}\n${t('incidentReportingKolvenaTeam')}`;
  return (
    <Page
      title={t('incidentReportingThanksTittle')}
      onClose={() => answer()}
      footer={
        <ActionBar>
          <Button onPress={() => answer()}>{t('ok')}</Button>
        </ActionBar>
      }
    >
      <EmptyState icon="check" title={t('incidentReportingIncidentSent')}>
        {kind === changeInDanger && <p>{t('incidentReportingCloseToDeparture')}</p>}
        <p>{goodbye}</p>
      </EmptyState>
    </Page>
  );
}
