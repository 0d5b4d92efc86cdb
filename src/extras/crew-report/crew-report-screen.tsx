import { useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import { Page } from '#design/frame/page';
import { useUpcomingPurchases } from '#tickets/stored-purchases';
import { useUpdatedLists } from '#tickets/update/use-updated-lists';
import { HowReportsWork } from './how-reports-work';
import { beginReport, type Report, trainWithCrew } from './report';
import { ReportForm } from './report-form';

/** A word to the crew of the train that the traveller sits in or takes next, or how that works. */
export function CrewReportScreen({ answer }: { answer: Answer<never> }) {
  const { isUpdating } = useUpdatedLists([{ kind: 'journeys' }]);
  const { data: purchases, error, refetch } = useUpcomingPurchases();
  const train = trainWithCrew(purchases ?? [], useCurrentMinute());
  /** Stays about its train, whatever the clock says, from the first word on. */
  const [begun, setBegun] = useState<Report>();
  const report = begun ?? (train && beginReport(train));
  if (report) return <ReportForm report={report} onChange={setBegun} answer={answer} />;
  return (
    <Page title={t('incidentReportingTitle')} onBack={() => answer()}>
      {purchases && !isUpdating ? (
        <HowReportsWork />
      ) : error ? (
        <ErrorState error={error} onRetry={refetch} />
      ) : (
        <Loading />
      )}
    </Page>
  );
}
