import { t } from '#core/texts/translations';
import { TipList } from '#design/cards/tip-list';
import { MessageBox } from '#design/feedback/message-box';
import styles from './crew-report.module.css';

/** Stands in the place of the form for whoever has no train within a day. */
export function HowReportsWork() {
  return (
    <>
      <section className={styles.group}>
        <h2>{t('incidentReportingHowItWorks')}</h2>
        <p>{t('incidentReportingHowItWorksDescription')}</p>
      </section>
      <section className={styles.group}>
        <h2>{t('incidentReportingEventsListTitle')}</h2>
        <TipList tips={[t('incidentReportingCommunicationEvent'), t('incidentReportingFlawEvent')]} />
      </section>
      <MessageBox level="information" text={t('incidentReportingSafetyNote')} />
    </>
  );
}
