import { useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { useConfiguration } from '#core/operator/remote-configuration';
import { t } from '#core/texts/translations';
import { ExpandSwitch } from '#design/choices/expand-switch';
import { EmptyState } from '#design/feedback/empty-state';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import { Page } from '#design/frame/page';
import styles from './carbon-footprint-screen.module.css';
import { Comparison } from './comparison';
import { Donations } from './donations';
import { useFootprint } from './footprint';

/** What going by train has spared the climate, and what the traveller has given for it. */
export function CarbonFootprintScreen({ answer }: { answer: Answer<never> }) {
  return (
    <Page title={t('carbonFootprint')} onBack={() => answer()}>
      <div className={styles.figures}>
        <Figures />
      </div>
      <Calculation />
      <Donations />
    </Page>
  );
}

function Figures() {
  const { data: footprint, error, refetch } = useFootprint();
  if (!footprint) return error ? <ErrorState error={error} onRetry={refetch} /> : <Loading />;
  if (footprint.airplane === 0) {
    return <EmptyState icon="carbonLeaf" title={t('cfpNoJourneys')} text={t('cfpNoJourneysDescription')} />;
  }
  return <Comparison footprint={footprint} />;
}

function Calculation() {
  const [isExpanded, setIsExpanded] = useState(false);
  const configuration = useConfiguration((held) => held.configuration);
  return (
    <section className={styles.calculation}>
      <ExpandSwitch isExpanded={isExpanded} onChange={setIsExpanded}>
        {t('cfpHowWeCalculate')}
      </ExpandSwitch>
      {isExpanded && (
        <p>
          {t('cfpHowWeCalculate2024Description', {
            train: configuration.carbonFootprintTrainBase,
            car: configuration.carbonFootprintCarBase,
            airplane: configuration.carbonFootprintAirplaneBase,
          })}
        </p>
      )}
    </section>
  );
}
