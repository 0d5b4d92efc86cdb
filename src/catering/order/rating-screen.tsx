import { useState } from 'react';
import { type Rating, rateOrder } from '#catering/kitchen/catering-service';
import type { Answer } from '#core/navigation/screens';
import { logException } from '#core/reports/log';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { MessageBox } from '#design/feedback/message-box';
import { showNotice } from '#design/feedback/notices';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import styles from './rating-screen.module.css';
import { RatingStars } from './rating-stars';

const rows = [
  ['deliveryTime', 'mGastrelRateDeliveryTime'],
  ['mealQuality', 'mGastrelRateMealQuality'],
  ['serviceStaff', 'mGastrelRateServiceStaff'],
  ['app', 'mGastrelRateApp'],
] as const;

interface Props {
  orderId: number;
  answer: Answer<void>;
}

/** Asks how a meal was. It can be said once. */
export function RatingScreen({ orderId, answer }: Props) {
  const [rating, setRating] = useState<Rating>({ deliveryTime: 0, mealQuality: 0, serviceStaff: 0, app: 0 });
  const [hasFailed, setHasFailed] = useState(false);
  const rate = async () => {
    try {
      if (await withLoadingOverlay(() => rateOrder(orderId, rating))) {
        showNotice({ level: 'information', text: t('mGastrelThanksForRating'), duration: 6_000 });
        answer();
      } else setHasFailed(true);
    } catch (error) {
      logException(error);
      setHasFailed(true);
    }
  };
  return (
    <Page
      title={t('mGastrelOrder')}
      onBack={() => answer()}
      footer={
        <ActionBar>
          {hasFailed ? (
            <Button onPress={() => answer()}>{t('close')}</Button>
          ) : (
            <Button onPress={rate}>{t('mGastrelRateButton')}</Button>
          )}
        </ActionBar>
      }
    >
      <h2 className={styles.question}>{t('orderRating')}</h2>
      {hasFailed && (
        <div role="alert">
          <MessageBox level="error" text={t('mGastrelStarRatingFailed')} />
        </div>
      )}
      <div>
        {rows.map(([name, text]) => (
          <RatingStars
            key={name}
            label={t(text)}
            value={rating[name]}
            onChange={(stars) => setRating((latest) => ({ ...latest, [name]: stars }))}
          />
        ))}
      </div>
    </Page>
  );
}
