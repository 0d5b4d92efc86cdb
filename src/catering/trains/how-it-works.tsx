import { t } from '#core/texts/translations';
import menu from '/assets/img/ilustracje/mGastrel_01.svg';
import kitchen from '/assets/img/ilustracje/mGastrel_02.svg';
import seat from '/assets/img/ilustracje/mGastrel_03.svg';
import styles from './how-it-works.module.css';

const steps = [
  { text: 'mGastrelInfo1', picture: menu },
  { text: 'mGastrelInfo2', picture: kitchen },
  { text: 'mGastrelInfo3', picture: seat },
] as const;

/** For whoever has no train on which they could order now. */
export function HowItWorks() {
  return (
    <section className={styles.guide}>
      <h2>{t('mGastrelHowDoesItWork')}</h2>
      <p>{t('mGastrelInfo4')}</p>
      <ol>
        {steps.map(({ text, picture }) => (
          <li key={text}>
            {t(text)}
            <img src={picture} alt="" />
          </li>
        ))}
      </ol>
    </section>
  );
}
