/*
 * Offers the kinds of places as buttons and writes the one that is pressed into the seats of the
 * travel. A wish that is needed in all trains is held against each leg first: if one lacks it,
 * nothing changes and the code goes up through onMissing, to come back as missing and be shown as
 * a warning. Any other wish is accepted, with a note where some trains can't meet it.
 */
import { t } from '#core/texts/translations';
import { MessageBox } from '#design/feedback/message-box';
import { Icon } from '#design/icons/icon';
import { placeTypeIcon } from '#design/icons/place-type-icon';
import { placeTypeCodes } from '#records/trains/place';
import { placeName } from '#records/trains/place-name';
import { confirmBicycle } from '#seatmap/choice/confirm-bicycle';
import { withWish } from '#travel/composition/bikes';
import { hasPlaceIn, isNeededEverywhere, type PlaceWish } from '#travel/composition/places';
import { changeSeats } from './change-seats';
import type { Composition } from './composition';
import styles from './seat-wish.module.css';
import { codesOf, type SeatWishes } from './seat-wishes';

interface Props {
  composition: Composition;
  wishes: SeatWishes;
  /** What was wanted last, where not every train has it though it is needed in all of them. */
  missing: number | undefined;
  onMissing: (placeType: number | undefined) => void;
}

/** Where the travellers would like to sit, on the whole way. */
export function SeatWish({ composition, wishes: { offered, chosen }, missing, onMissing }: Props) {
  const { travel, connection } = composition;
  // Undefined when nothing is missing, and also when the code that was missing is no longer on
  // offer, so an outdated warning goes away by itself.
  const missingWish = offered.find(([{ code }]) => code === missing);
  const isInAllTrains = (wanted: readonly number[]) =>
    connection.legs.every((leg) => hasPlaceIn(leg, wanted));

  const choose = async (wish: PlaceWish) => {
    const [{ code }] = wish;
    const codes = codesOf(wish);
    // Leaves before the seats are touched, so the earlier wish still holds while the warning
    // stands.
    if (isNeededEverywhere(code) && !isInAllTrains(codes)) return onMissing(code);
    onMissing(undefined);
    // Identity is enough, because seatWishes picks chosen out of the same offered list. It comes
    // after onMissing(undefined), so pressing the wish that holds still clears a warning.
    if (wish === chosen) return;
    if (code === placeTypeCodes.bicycle && !(await confirmBicycle(travel))) return;
    // The question about bicycles may have been open for a while, so the wish is applied to the
    // latest state handed in here and not to the travel of this render.
    changeSeats(composition, (latest) => withWish(latest, codes));
  };

  return (
    <div className={styles.wish}>
      <div className={styles.choices}>
        {offered.map((wish) => {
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
        {!missingWish && chosen && chosen !== offered[0] && !isInAllTrains(codesOf(chosen)) && (
          <MessageBox
            level="information"
            text={`${t('placeTypeNotInAllTrains', { name: placeName(chosen[0]) })} ${t('anyPlaceElsewhere')}`}
          />
        )}
      </div>
    </div>
  );
}
