import { currentLanguage, knownText, t } from '#core/texts/translations';
import { ChosenTick } from '#design/choices/chosen-tick';
import { RadioOptions } from '#design/fields/radio-options';
import { Icon } from '#design/icons/icon';
import { placeTypeIcon } from '#design/icons/place-type-icon';
import { textFor } from '#records/services/localized-names';
import { anyPlace, type PlacesType } from '#records/trains/place';
import { placeName } from '#records/trains/place-name';
import { RulesText } from '#seatmap/rules-text';
import type { WishForm } from '#travel/seats/seat-wishes';
import { anySeat, type SeatPreference, type Travel } from '#travel/travel';
import { BerthPicture } from './berth-picture';
import styles from './place-type-choice.module.css';
import { useCodeText } from './use-code-text';

interface Props {
  travel: Travel;
  form: WishForm;
  onChange: (said: Partial<SeatPreference>) => void;
}

/** Which kind of seat, or which compartment, with what is worth knowing about the chosen one. */
export function PlaceTypeChoice({ travel, form, onChange }: Props) {
  const codeText = useCodeText();
  const { isBerth, placeTypes, wish } = form;
  if (placeTypes.length === 0) return null;
  const chosen = placeTypes.find(({ code }) => code === wish.placeType);

  const choose = (placeType: number | undefined) => {
    // Whoever takes any seat gives up all that was wished.
    if (placeType !== undefined) onChange(placeType === 0 ? anySeat : { placeType });
  };

  const compartment = (type: PlacesType) => ({
    value: type.code,
    label: (
      <span className={styles.compartment}>
        <BerthPicture placeType={type.code} />
        {/* "3-berth" stays in one line. */}
        {placeName(type).replaceAll('-', '-\u2060') + codeText(type.code)}
        {type === chosen && <ChosenTick />}
      </span>
    ),
  });
  const seat = (type: PlacesType) => ({
    value: type.code,
    label: (
      <span className={styles.seat}>
        <Icon name={placeTypeIcon(type.code, { forChoice: true })} />
        {placeName(type) + codeText(type.code)}
      </span>
    ),
  });
  return (
    <div>
      <RadioOptions
        label={t(isBerth ? 'whichCompartment' : 'whichSeat')}
        look={isBerth ? 'tiles' : 'row'}
        isRequired={isBerth}
        options={isBerth ? placeTypes.map(compartment) : [anyPlace(t('anyPlace')), ...placeTypes].map(seat)}
        value={chosen?.code ?? (isBerth ? undefined : 0)}
        onChange={choose}
      />
      {chosen && (
        <p className={styles.note}>
          <RulesText
            text={knownText(`confirmSeat${chosen.code}`) ?? textFor(chosen.description, currentLanguage())}
            travelKind={travel.kind}
          />
        </p>
      )}
    </div>
  );
}
