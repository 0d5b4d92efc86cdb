/*
 * Draws the train as a scrolling row of buttons, one for each carriage, with the locomotive, if
 * there is one, at one end. TrainStrip works out which carriages are open and what is rare in
 * each; Carriage only draws that and reports a press. Which carriage is in view is decided by the
 * parent, and the row scrolls after it.
 */
import { useLayoutEffect, useRef } from 'react';
import { logLine } from '#core/reports/log';
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import type { MappedCarriage, MappedTrain } from '#seatmap/data/seat-map-source';
import { rareServices } from './carriage-services';
import { carriageKind, serviceName } from './carriage-texts';
import { ServicePicture } from './service-picture';
import styles from './train-strip.module.css';
import { openCarriages } from './travel-classes';

interface Props {
  train: MappedTrain;
  travelClass: number;
  /** The number of the carriage in view. */
  inView: number;
  onChoose: (carriage: number) => void;
}

/** The train from the side. A tap on a carriage leads into it. */
export function TrainStrip({ train, travelClass, inView, onChoose }: Props) {
  const { carriages, hasLocomotive, direction } = train;
  // The list is filtered, not copied item by item, so it holds the same objects as the train, and
  // open.includes(carriage) below can compare by identity.
  const open = openCarriages(train, travelClass);
  const row = useRef<HTMLUListElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another carriage has come into view
  useLayoutEffect(() => {
    // Carriage sets aria-current on the tile in view alone, so the attribute also serves to find
    // it. If inView names no carriage of this train, the row stays where it is.
    const tile = row.current?.querySelector<HTMLElement>('[aria-current]');
    if (!row.current || !tile) return;
    logLine(`scrollTo ${tile.offsetLeft}`);
    // Centres the tile: one 80 wide at 500, in a row 300 wide, gives 500 - (300 - 80) / 2 = 390.
    // Near the start the result is negative, which the browser takes as 0.
    row.current.scrollLeft = tile.offsetLeft - (row.current.clientWidth - tile.offsetWidth) / 2;
  }, [inView]);
  // It stands before the first carriage for any direction but 'right', so also where none is
  // known.
  const locomotive = hasLocomotive && (
    <li className={styles.locomotive}>
      <Icon name="train" />
    </li>
  );
  return (
    <ul ref={row} className={styles.strip}>
      {direction !== 'right' && locomotive}
      {carriages.map((carriage) => (
        <li key={carriage.number}>
          <Carriage
            carriage={carriage}
            services={rareServices(train, carriage.number)}
            isInView={carriage.number === inView}
            isOpen={open.includes(carriage)}
            onPress={() => onChoose(carriage.number)}
          />
        </li>
      ))}
      {direction === 'right' && locomotive}
    </ul>
  );
}

interface CarriageProps {
  carriage: MappedCarriage;
  services: readonly number[];
  isInView: boolean;
  /**
   * A carriage that isn't open is still drawn, so that the train looks complete, but its button is
   * disabled.
   */
  isOpen: boolean;
  onPress: () => void;
}

function Carriage({ carriage, services, isInView, isOpen, onPress }: CarriageProps) {
  const kind = carriageKind(carriage);
  // The label takes the place of the button's content for screen readers, as the pictures have an
  // empty alt text. An empty kind or a service without a name is filtered out, so no stray commas
  // arise.
  const told = [t('grmCarriage', { number: carriage.number }), kind, ...services.map(serviceName)];
  return (
    <button
      type="button"
      className={`${styles.carriage} ${carriage.cab ? styles[carriage.cab] : ''}`}
      aria-label={told.filter(Boolean).join(', ')}
      aria-current={isInView || undefined}
      disabled={!isOpen}
      onClick={onPress}
    >
      <span className={styles.body}>
        {carriage.number}
        {services.map((code) => (
          <ServicePicture key={code} code={code} />
        ))}
      </span>{' '}
      {kind}
    </button>
  );
}
