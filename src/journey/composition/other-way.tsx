import { t } from '#core/texts/translations';
import { withinLine } from '#core/texts/within-line';
import { formatHourMinute } from '#core/time/warsaw-time';
import { Icon } from '#design/icons/icon';
import { isForBothWays } from '#records/offers/offer-codes';
import { chosenPlaces } from '#seatmap/train-place/chosen-place';
import { placeLocations, placesTypes } from '#store/tables/reference-tables';
import { useRows } from '#store/use-rows';
import { travelOn } from '#travel/basket';
import { choiceOnTrain } from '#travel/seats/train-seats';
import { classText, fareText } from '#travel/texts/class-text';
import { luggageText } from '#travel/texts/luggage-texts';
import type { Composition } from './composition';
import styles from './other-way.module.css';

interface Props {
  composition: Composition;
  onOpen: () => void;
}

/** What is chosen on the other way of a journey, as soon as something is. It leads there. */
export function OtherWay({ composition: { basket, way }, onOpen }: Props) {
  const names = { types: useRows(placesTypes), locations: useRows(placeLocations) };
  const otherWay = way === 'there' ? 'back' : 'there';
  const travel = travelOn(basket.journey, otherWay);
  if (!travel?.connection || !travel.priceLine) return null;
  const { connection, priceLine } = travel;
  const places = connection.legs.flatMap((leg, train) =>
    choiceOnTrain(travel, train)
      ? chosenPlaces(travel, train, leg, names).map(({ title }) => withinLine(title))
      : [],
  );
  const fare = isForBothWays(priceLine) ? t('internationalTPTwoWay') : fareText(priceLine);
  const seatOnly = travel.kind === 'reservationOnly' && t('reservation');
  const chosen = [seatOnly, classText(priceLine), fare, ...places, luggageText(travel)];
  return (
    <button type="button" className={styles.way} onClick={onOpen}>
      <Icon name={otherWay === 'there' ? 'to' : 'from'} />
      <span>
        <b>
          {t(otherWay === 'there' ? 'tripThere' : 'tripBack')} {formatHourMinute(connection.departure)}
        </b>{' '}
        <small>{[...new Set(chosen)].filter(Boolean).join(', ')}</small>
      </span>
      <Icon name="right" />
    </button>
  );
}
