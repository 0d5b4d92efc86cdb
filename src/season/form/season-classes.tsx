import { errorText } from '#core/gateway/error-text';
import type { TextKey } from '#core/texts/text-keys';
import { currentLanguage, t } from '#core/texts/translations';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import { MessageBox } from '#design/feedback/message-box';
import { FoldedText } from '#design/folded-text';
import { IconLink } from '#design/icons/icon-link';
import { ClassTile } from '#journey/classes/class-tile';
import { priceRemarks } from '#journey/composition/prices/price-remarks';
import { monthlyOfferCodes } from '#records/offers/offer-codes';
import type { SeasonOffer } from '#records/offers/season-offer';
import { choiceOf } from '#records/price-line';
import { textFor } from '#records/services/localized-names';
import type { TravelPrice } from '#travel/pricing/connection-prices';
import { refusalText } from '#travel/pricing/refusal-text';
import styles from './season-classes.module.css';
import type { SeasonForm } from './use-season-form';

interface Props {
  form: SeasonForm;
  price: TravelPrice;
  /** Leads to the traveller, where their discount is the matter. */
  onParty: () => void;
}

/** The classes with their prices, or why there are none. */
export function SeasonClasses({ form, price: { price, isCurrent, error, askAgain }, onParty }: Props) {
  const { classes, line, travel, change } = form;
  const answer = typeof price === 'object' ? price : undefined;
  const remarks = answer?.state === 'loaded' ? priceRemarks(answer, line && choiceOf(line)) : [];
  return (
    <section
      className={styles.classes}
      aria-label={t('sConnectionDetailsClassSelector')}
      aria-busy={!isCurrent}
    >
      {Boolean(error) && classes.length === 0 && <ErrorState error={error} onRetry={askAgain} />}
      {Boolean(error) && classes.length > 0 && (
        <div role="alert">
          <MessageBox level="warning" text={errorText(error)}>
            <IconLink onPress={askAgain}>{t('tryAgain')}</IconLink>
          </MessageBox>
        </div>
      )}
      {price === 'loading' && <Loading text={t('downloadingPrices')} isInline />}
      {answer && classes.length === 0 && (
        <MessageBox level="warning" text={refusalText(answer) || t('seasonOffersNotFound')} />
      )}
      {classes.length > 0 && (
        <div className={styles.tiles}>
          {classes.map((one) => (
            <ClassTile
              key={one.travelClass}
              line={one}
              mark={travel.offer && ribbonOf(travel.offer)}
              isChosen={one === line}
              onChange={(chosen) => change((latest) => ({ ...latest, travelClass: chosen?.travelClass }))}
            />
          ))}
        </div>
      )}
      {[...new Map(remarks)].map(([text, isAboutParty]) => (
        <MessageBox key={text} level="information">
          <FoldedText text={text} />
          {isAboutParty && (
            <IconLink icon="right" isIconLast onPress={onParty}>
              {t('whoTravels')}
            </IconLink>
          )}
        </MessageBox>
      ))}
    </section>
  );
}

const promotions: Partial<Record<number, TextKey>> = {
  [monthlyOfferCodes.oneWay]: 'seasonPromoMiesiecznyTamOffer',
  [monthlyOfferCodes.bothWays]: 'seasonPromoMiesiecznyTPOffer',
};

function ribbonOf({ code, name, promotion }: SeasonOffer): string | undefined {
  if (!promotion) return undefined;
  const text = promotions[code];
  return text ? t(text) : textFor(name, currentLanguage());
}
