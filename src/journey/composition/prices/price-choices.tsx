/*
 * Shows the prices of a connection, as class tiles at home and as a fare table abroad, and hands
 * the line that is picked to onChoose. The lines come from offeredPrices on each render, and the
 * marks and remarks around them are derived from that same list. A pick by hand passes a question
 * first if it is the saver offer, while an effect makes the first pick on its own where the offer
 * leaves nothing to decide. Waiting, an error and an empty answer have their own views, and an
 * error with prices at hand is only a warning above them.
 */
import { useEffect, useRef } from 'react';
import { errorText } from '#core/gateway/error-text';
import { isSameValue } from '#core/same-value';
import { t } from '#core/texts/translations';
import { confirm } from '#design/feedback/confirm';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import { MessageBox } from '#design/feedback/message-box';
import { IconLink } from '#design/icons/icon-link';
import { onlyChoice, placesAtHome } from '#journey/classes/class-choice';
import { ClassTile } from '#journey/classes/class-tile';
import { priceNames } from '#journey/classes/price-names';
import type { Composition } from '#journey/composition/composition';
import { cardOfferCode, offerCodesAbroad } from '#records/offers/offer-codes';
import { choiceOf, type PriceLine, refusesDiscount } from '#records/price-line';
import { placeKindCodes } from '#records/trains/place';
import { placesTypes } from '#store/tables/reference-tables';
import { useRows } from '#store/use-rows';
import { refusalText } from '#travel/pricing/refusal-text';
import { placeKindWanted } from '#travel/search/facility-filter';
import { classText } from '#travel/texts/class-text';
import { FareTable } from './fare-table';
import { offeredFares, offeredPrices } from './offered-prices';
import styles from './price-choices.module.css';

interface Props {
  composition: Composition;
  onChoose: (line: PriceLine | undefined) => void;
}

/** The classes and kinds of places with their prices; abroad the fares. Or why there are none. */
export function PriceChoices({ composition, onChoose }: Props) {
  const { travel, connection, price, isCurrent, error, askAgain } = composition;
  const types = useRows(placesTypes);
  const offered = offeredPrices(travel, connection, price, types);
  useOnlyChoice(composition, offered, onChoose);

  const choose = async (line: PriceLine | undefined) => {
    // An undefined line has no offer, so it never counts as binding and goes through without a
    // question.
    const isBinding = line?.offer === offerCodesAbroad.saver;
    const question = { title: t('confirmation'), text: t('internationalReturnOfferWarning') };
    // The left side settles it for other offers, so the dialog opens for the saver one only.
    // Whoever cancels there leaves the earlier choice as it was, because onChoose isn't called.
    const isSure = !isBinding || (await confirm({ ...question, yes: t('confirm'), no: t('cancel') }));
    if (isSure) onChoose(line);
  };
  const { remark, markOf } = priceNames(offered);
  const isAbroad = travel.kind === 'international';
  // While waiting, price is this string and not an object, so the typeof test below can tell an
  // answer without prices from one that is still to come.
  const isWaiting = price === 'loading';
  const isWithCard = travel.kind === 'reservationOnly' && travel.offer?.code === cardOfferCode;
  // Conditions that don't hold leave false or an empty value here, and the filter drops them. That
  // keeps remarks.length at 0 when there is nothing to say, which decides whether the box at the
  // bottom is drawn, and keeps stray words out of the joined text.
  const remarks = [
    isWithCard && t('seasonKartaKolvena'),
    remark,
    offered.some(refusesDiscount) && t('priceWithoutDiscount'),
  ].filter(Boolean);
  const choices = {
    markOf,
    // Compared by value, and in the reduced form that choiceOf makes, since that is what is held
    // against travel.priceLine.
    isChosen: (line: PriceLine) => isSameValue(choiceOf(line), travel.priceLine),
    onChange: choose,
  };
  return (
    <section
      className={styles.choices}
      aria-label={t('sConnectionDetailsClassSelector')}
      aria-busy={!isCurrent}
    >
      {Boolean(error) && offered.length === 0 && <ErrorState error={error} onRetry={askAgain} />}
      {Boolean(error) && offered.length > 0 && (
        <div role="alert">
          <MessageBox level="warning" text={errorText(error)}>
            <IconLink onPress={askAgain}>{t('tryAgain')}</IconLink>
          </MessageBox>
        </div>
      )}
      {isWaiting && !isAbroad && (
        <div className={styles.classes} aria-hidden="true">
          {placesAtHome(connection, travel.offer?.trainClass).map((place) => (
            <span
              key={classText(place)}
              className={styles.awaited}
              data-chosen={travel.priceLine && classText(travel.priceLine) === classText(place)}
            >
              {classText(place)}
              <i />
            </span>
          ))}
        </div>
      )}
      {typeof price === 'object' && offered.length === 0 && (
        <MessageBox level="warning" text={refusalText(price) || t('noPrices')} />
      )}
      {offered.length > 0 &&
        (isAbroad ? (
          <FareTable fares={offeredFares(travel, price, types)} {...choices} />
        ) : (
          <div className={styles.classes}>
            {offered.map((line) => (
              <ClassTile
                key={`${line.placeKind} ${line.travelClass}`}
                line={line}
                mark={markOf(line)}
                isChosen={choices.isChosen(line)}
                onChange={choose}
              />
            ))}
          </div>
        ))}
      {(isWaiting || remarks.length > 0 || (!isAbroad && offered.length > 0)) && (
        <div className={isAbroad && isWaiting ? styles.awaitedFares : styles.remarks}>
          {isWaiting ? <Loading text={t('downloadingPrices')} isInline /> : remarks.join('. ')}
        </div>
      )}
    </section>
  );
}

/** Takes what needs no choice when the first prices come, such as the couchette that was searched for. Whoever gives it up later makes the next choice. */
function useOnlyChoice(
  { travel, isCurrent }: Composition,
  offered: readonly PriceLine[],
  onChoose: Props['onChoose'],
): void {
  // Stays true until the first current prices have been looked at. It is a ref because changing it
  // must not cause another render.
  const isOpening = useRef(true);
  // Without a list of dependencies this runs after each render, so the checks at its start are
  // what keep it from choosing again and again.
  useEffect(() => {
    if (!isOpening.current || !isCurrent || offered.length === 0) return;
    // Set before it is known whether there is an only choice. Two classes on the first answer
    // therefore use up the attempt, and a later answer with a single class isn't taken unasked.
    isOpening.current = false;
    const wanted = placeKindWanted(travel.filter);
    const ofWantedKind = offered.filter(({ placeKind }) => placeKind === wanted);
    const isBerthWanted = wanted !== placeKindCodes.seat;
    // A choice that is there already is left alone. Otherwise the wanted kind goes first if it
    // isn't a seat: with one couchette and two seats on offer and a couchette searched for,
    // onlyChoice gets the list of that one couchette, and the whole list only if that yields
    // nothing.
    const only = travel.priceLine
      ? undefined
      : ((isBerthWanted ? onlyChoice(ofWantedKind) : undefined) ?? onlyChoice(offered));
    // A ticket that can't be given back is only taken by whoever has confirmed that.
    if (only && only.offer !== offerCodesAbroad.saver) onChoose(only);
  });
}
