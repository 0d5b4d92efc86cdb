/*
 * Shows the operator's hotline as a link that dials it. The number is displayed as it is written,
 * while the link drops its white space: "12 34 56" becomes "tel:123456".
 */
import type { Answer } from '#core/navigation/screens';
import { hotline } from '#core/operator/hotline';
import { t } from '#core/texts/translations';
import { Page } from '#design/frame/page';
import styles from './contact-screen.module.css';

export function ContactScreen({ answer }: { answer: Answer<never> }) {
  const number = hotline();
  return (
    <Page title={t('contact')} onClose={() => answer()}>
      <section className={styles.hotline}>
        <h2>{t('contactKolvenaHotline')}</h2>
        <a href={`tel:${number.replace(/\s/g, '')}`}>{number}</a>
        <p>{t('contactMobileOperatorFee')}</p>
      </section>
    </Page>
  );
}
