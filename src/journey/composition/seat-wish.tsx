import { t } from '#core/texts/translations';
import { MessageBox } from '#design/feedback/message-box';
import { Icon } from '#design/icons/icon';
import { placeTypeIcon } from '#design/icons/place-type-icon';
import { anyPlace, placeKindCodes, placeTypeCodes } from '#records/trains/place';
import { placeName } from '#records/trains/place-name';
import { confirmBicycle } from '#seatmap/confirm-bicycle';
import { placesTypes } from '#store/tables/reference-tables';
import { useRows } from '#store/use-rows';
import { admittedLuggage, isWished, withWish } from '#travel/composition/additional-tickets';
import { hasPlaceIn, isNeededEverywhere, offeredWishes, type PlaceWish } from '#travel/composition/places';
import { bikePlacesNeeded } from '#travel/seats/train-seats';
import { changeSeats } from './change-seats';
import type { Composition } from './composition';
import styles from './seat-wish.module.css';

interface Props {
  composition: Composition;
  /** What was wanted last, where not every train has it though it is needed in all of them. */
  missing: number | undefined;
  onMissing: (placeType: number | undefined) => void;
}

/** Where the travellers would like to sit, on the whole way. */
export function SeatWish({ composition, missing, onMissing }: Props) {
  const { basket, travel, connection, way } = composition;
  const types = useRows(placesTypes);
  const { priceLine, isExchange } = travel;
  // Beside the bicycles of an exchange there is nothing to wish for, and no other one can join.
  if (priceLine?.placeKind !== placeKindCodes.seat || bikePlacesNeeded(travel) > 0) return null;
  const takesBikes = !isExchange && admittedLuggage(basket.journey, travel).includes('bike');
  const offered = offeredWishes(connection, priceLine.travelClass, types).filter(
    ([{ code }]) => takesBikes || code !== placeTypeCodes.bicycle,
  );
  if (offered.length === 0) return null;

  const wishes: readonly PlaceWish[] = [[anyPlace(t('anyPlace'))], ...offered];
  const codesOf = (wish: PlaceWish) => wish.map(({ code }) => code);
  const chosen = wishes.find((wish) => isWished(travel, codesOf(wish)));
  const missingWish = offered.find(([{ code }]) => code === missing);
  const isInAllTrains = (wanted: readonly number[]) =>
    connection.legs.every((leg) => hasPlaceIn(leg, wanted));

  const choose = async (wish: PlaceWish) => {
    const [{ code }] = wish;
    const codes = codesOf(wish);
    if (isNeededEverywhere(code) && !isInAllTrains(codes)) return onMissing(code);
    onMissing(undefined);
    if (wish === chosen) return;
    if (code === placeTypeCodes.bicycle && !(await confirmBicycle(travel))) return;
    changeSeats(composition, (latest) => withWish(latest, codes));
  };

  return (
    <section className={styles.wish} aria-labelledby={`seat-wish-${way}`}>
      <h2 id={`seat-wish-${way}`}>{t('whereToSit')}</h2>
      <div className={styles.choices}>
        {wishes.map((wish) => {
          const [type] = wish;
          return (
            <button
              key={type.code}
              type="button"
              aria-pressed={wish === chosen && !missingWish}
              onClick={() => choose(wish)}
            >
              <Icon name={placeTypeIcon(type.code, { forChoice: true })} />
              {placeName(type)}
            </button>
          );
        })}
      </div>
      <div role="status">
        {missingWish && (
          <MessageBox
            level="warning"
            text={t('placeTypeNotInAllTrains', { name: placeName(missingWish[0]) })}
          />
        )}
        {!missingWish && chosen && chosen !== wishes[0] && !isInAllTrains(codesOf(chosen)) && (
          <MessageBox
            level="information"
            text={`${t('placeTypeNotInAllTrains', { name: placeName(chosen[0]) })} ${t('anyPlaceElsewhere')}`}
          />
        )}
      </div>
    </section>
  );
}
