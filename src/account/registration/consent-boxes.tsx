import { useState } from 'react';
import { openTerms } from '#account/open-terms';
import { t } from '#core/texts/translations';
import { ExpandSwitch } from '#design/choices/expand-switch';
import { Checkbox } from '#design/fields/checkbox';
import { MarkedText } from '#design/marked-text';
import styles from './consent-boxes.module.css';
import { type AskedConsent, askedConsents } from './registration-request';

interface Props {
  agreedTo: readonly AskedConsent[];
  onChange: (agreedTo: readonly AskedConsent[]) => void;
}

const voluntary = [
  { consent: 'profiling', text: 'registrationAccept3' },
  { consent: 'tradeInformation', text: 'registrationAccept4' },
  { consent: 'notifications', text: 'registrationAccept6' },
] as const;

/** What a new traveller agrees to: the terms, without which there is no account, and what they like besides. */
export function ConsentBoxes({ agreedTo, onChange }: Props) {
  const [showsDetails, setShowsDetails] = useState(false);
  const box = (consent: AskedConsent) => ({
    isSelected: agreedTo.includes(consent),
    onChange: (isGiven: boolean) =>
      onChange(isGiven ? [...agreedTo, consent] : agreedTo.filter((given) => given !== consent)),
  });
  return (
    <section className={styles.consents}>
      <Checkbox
        isSelected={agreedTo.length === askedConsents.length}
        onChange={(isAll) => onChange(isAll ? askedConsents : [])}
      >
        <strong>{t('selectAllTerms')}</strong>
      </Checkbox>
      <Checkbox {...box('terms')} problem={agreedTo.includes('terms') ? undefined : t('validationAgreement')}>
        * <MarkedText text={t('registrationAccept1')} onLink={openTerms} />
      </Checkbox>
      {voluntary.map(({ consent, text }) => (
        <Checkbox key={consent} {...box(consent)}>
          {t(text)}
        </Checkbox>
      ))}
      <p className={styles.note}>{t('registrationAcceptRequired')}</p>
      <ExpandSwitch isExpanded={showsDetails} onChange={setShowsDetails}>
        {t('registrationAccept2')}
      </ExpandSwitch>
      {showsDetails && (
        <p>
          <MarkedText text={t('registrationAccept2Full')} onLink={openTerms} />
        </p>
      )}
    </section>
  );
}
