import { useId, useState } from 'react';
import { formatPrice } from '#core/format-price';
import { errorText } from '#core/gateway/error-text';
import { operatorPage } from '#core/operator/operator-page';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { PriceText } from '#design/cards/price-text';
import { Loading } from '#design/feedback/loading';
import { MessageBox } from '#design/feedback/message-box';
import { SelectBox } from '#design/fields/select-box';
import { openWebPage } from '#design/frame/web-page';
import { IconLink } from '#design/icons/icon-link';
import { MarkedText } from '#design/marked-text';
import styles from './donations.module.css';
import { useDonations } from './footprint';

/** The year in which travellers could first give something. */
const firstYear = 2024;

/** What the traveller has given for the climate in a year, and where it goes. */
export function Donations() {
  const thisYear = useCurrentMinute().year;
  const [year, setYear] = useState(thisYear);
  const { data: sum, error, refetch } = useDonations(year);
  const years = Array.from({ length: thisYear - firstYear + 1 }, (_, ago) => thisYear - ago);
  const title = t('co2YourCompensation');
  const id = useId();
  return (
    <section className={styles.donations} aria-labelledby={id}>
      <header>
        <h2 id={id}>{title}</h2>
        <SelectBox
          label={t('selectYear')}
          value={String(year)}
          onChange={(chosen) => setYear(Number(chosen))}
        >
          {years.map((one) => (
            <option key={one}>{one}</option>
          ))}
        </SelectBox>
      </header>
      <div className={styles.sum} aria-live="polite">
        {sum !== undefined ? (
          <PriceText price={formatPrice(sum)} />
        ) : error ? (
          <MessageBox level="error" text={errorText(error)}>
            <IconLink onPress={refetch}>{t('tryAgain')}</IconLink>
          </MessageBox>
        ) : (
          <Loading isInline />
        )}
      </div>
      <p className={styles.use}>
        {t('co2YourCompensationDescription')} {sum !== undefined && sum > 0 && t('co2CompensationThanks')}{' '}
        <MarkedText
          text={t('co2YourCompensationDescriptionSeeMoreLink')}
          onLink={() => openWebPage({ title, address: operatorPage('ecoProgramme') })}
        />
      </p>
    </section>
  );
}
