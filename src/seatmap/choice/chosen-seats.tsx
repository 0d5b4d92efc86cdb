/*
 * Shows the current choice below the map and hands it over on a press. The choice is read from the
 * store, so each change there renders the bar again. From it and the wanted numbers follow two
 * separate shortages, too few seats and too few bicycle places, which decide the text, what the
 * button reports as missing and whether a question precedes the handover.
 */
import { useStore } from 'zustand';
import { currentLanguage, t, translatePlural } from '#core/texts/translations';
import { Button } from '#design/button';
import { ActionBar } from '#design/frame/action-bar';
import { Icon } from '#design/icons/icon';
import { placeTypeIcon } from '#design/icons/place-type-icon';
import { textFor } from '#records/services/localized-names';
import { placeTypeCodes } from '#records/trains/place';
import type { SeatPreference } from '#travel/travel';
import styles from './chosen-seats.module.css';
import { confirmWithoutBicycles } from './confirm-bicycle';
import { missingText } from './missing-text';
import { lacksBikePlace, type SeatChoiceStore, type SeatsWanted } from './seat-choice';
import { type SeatGroup, seatGroups } from './seat-groups';

interface Props {
  choice: SeatChoiceStore;
  wanted: SeatsWanted;
  onSelect: (seats: readonly SeatPreference[]) => void;
  /** Leads to the places that can be chosen. */
  onMissing: () => void;
}

/** The chosen seats stay in view, with the button that takes them. */
export function ChosenSeats({ choice, wanted, onSelect, onMissing }: Props) {
  const chosen = useStore(choice);
  const { seats } = chosen;
  const isMissing = seats.length < wanted.seats;
  // This can hold before all seats are chosen: with two wanted, one bicycle place needed and one
  // ordinary seat taken, the single seat left must be beside a bicycle.
  const lacksBicycle = lacksBikePlace(chosen, wanted);
  const missing = {
    text: lacksBicycle
      ? missingText(chosen, wanted)
      : translatePlural('selectForAllPassengers.seats', wanted.seats),
    leadThere: onMissing,
  };
  // A full choice without enough bicycle places goes on only after a yes; a no leaves the choice
  // as it is. Where no bicycle place is lacking, nothing is asked.
  const select = async () => {
    const isSure = !lacksBicycle || (await confirmWithoutBicycles());
    if (isSure) onSelect(seats);
  };
  return (
    <ActionBar>
      <div className={styles.seats}>
        <p className={styles.state}>
          {[
            seats[0] && t('grmCarriage', { number: seats[0].carriage }),
            (isMissing || lacksBicycle) && missingText(chosen, wanted),
          ]
            .filter(Boolean)
            .join(' · ')}
        </p>
        {seatGroups(seats).map((group) => (
          <Group key={group.numbers.join()} group={group} />
        ))}
      </div>
      <Button missing={(isMissing || (lacksBicycle && wanted.keepsBicycles)) && missing} onPress={select}>
        {t('done')}
      </Button>
    </ActionBar>
  );
}

function Group({ group: { numbers, placeType, description = [] } }: { group: SeatGroup }) {
  const isSilent = placeType === placeTypeCodes.quietZone;
  // The quiet zone has its own wording, whatever description came with its places. For other
  // places an empty text drops the icon too, and only the numbers remain.
  const text = isSilent ? t('grmSilentZoneSelected') : textFor(description, currentLanguage());
  return (
    <p className={styles.group}>
      <strong>{numbers.join(', ')}</strong>
      {text && (
        <span>
          <Icon name={placeTypeIcon(placeType)} />
          {text}
        </span>
      )}
    </p>
  );
}
