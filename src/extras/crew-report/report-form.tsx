import { useState } from 'react';
import { type Answer, goTo, openScreen, screenOfNow } from '#core/navigation/screens';
import { useQuery } from '#core/queries';
import { knownText, t } from '#core/texts/translations';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { MessageBox } from '#design/feedback/message-box';
import { Form } from '#design/fields/form';
import { RadioOptions } from '#design/fields/radio-options';
import { SubmitButton } from '#design/fields/submit-button';
import { TextField } from '#design/fields/text/text-field';
import { ActionBar } from '#design/frame/action-bar';
import { showWhole } from '#design/frame/bring-into-view';
import { Page } from '#design/frame/page';
import styles from './crew-report.module.css';
import { longestDescription, missingText, type Report, validateDescription } from './report';
import { ReportSentPage } from './report-sent-page';
import { fetchReportKinds, sendReport } from './send-report';
import { TrainAndPlace } from './train-and-place';

interface Props {
  report: Report;
  onChange: (report: Report) => void;
  answer: Answer<never>;
}

/** More kinds than this are easier to find below one another. */
const kindsInRow = 5;

export function ReportForm({ report, onChange, answer }: Props) {
  const { kind, description } = report;
  const kinds = useQuery({
    queryKey: ['reportKinds'],
    queryFn: ({ signal }) => fetchReportKinds(signal),
    staleTime: Number.POSITIVE_INFINITY,
  });
  const [problem, setProblem] = useState<string>();
  const change = (part: Partial<Report>) => onChange({ ...report, ...part });

  const send = async () => {
    const isOpen = screenOfNow();
    setProblem(undefined);
    const found = await withLoadingOverlay(() => sendReport(report), t('incidentReportingSending'));
    if (found) return setProblem(found);
    if (isOpen()) void openThanks(kind);
  };

  return (
    <Form onSubmit={send}>
      <Page
        title={t('incidentReportingTitle')}
        onBack={() => answer()}
        footer={
          <ActionBar>
            <SubmitButton
              missing={missingText(report)}
              isDisabled={!kinds.data}
              disabledText={t('incidentReportingSelectTypeTitle')}
            >
              {t('incidentReportingSendFormButton')}
            </SubmitButton>
          </ActionBar>
        }
      >
        <TrainAndPlace report={report} onChange={change} />
        {kinds.data ? (
          <RadioOptions
            label={t('incidentReportingSelectType')}
            look={kinds.data.length > kindsInRow ? 'list' : 'row'}
            isRequired
            options={kinds.data.map((name) => ({ value: name, label: <KindName name={name} /> }))}
            value={kind || undefined}
            onChange={(chosen = '') => change({ kind: chosen })}
          />
        ) : kinds.error ? (
          <ErrorState error={kinds.error} onRetry={kinds.refetch} />
        ) : (
          <Loading />
        )}
        <MessageBox level="information" text={t('incidentReportingSafetyNote')} />
        <TextField
          label={t('incidentReportingDescribeSituation')}
          hint={t('incidentReportingDescribeSituationHint')}
          value={description}
          onChange={(text) => change({ description: text })}
          validate={validateDescription}
          lines={3}
          isRequired
          trailing={
            <small
              className={styles.length}
            >{`${[...description.trim()].length} / ${longestDescription}`}</small>
          }
        />
        {problem && (
          <div role="alert" ref={showNew}>
            <MessageBox level="error" text={problem} />
          </div>
        )}
      </Page>
    </Form>
  );
}

/** The operator names the kinds in Polish only, and can add new ones at any time. */
function KindName({ name }: { name: string }) {
  return knownText(`reportKinds.${name}`) ?? <span lang="pl">{name}</span>;
}

/** It comes below the text, where a small phone has no room left. */
function showNew(part: HTMLElement | null): void {
  if (part) showWhole(part);
}

/** However the thanks are left, the form has done its work. */
async function openThanks(kind: string): Promise<void> {
  await openScreen<void>((answer) => <ReportSentPage kind={kind} answer={answer} />);
  goTo('/buy');
}
