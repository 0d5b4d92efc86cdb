import { useState } from 'react';
import { room } from '#core/navigation/room';
import { openScreen } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { announce } from '#design/feedback/announce';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import { IconButton } from '#design/icons/icon-button';
import { controlId, type FormPart } from '#search/form-parts/next-step';
import { everyKind, StationField } from '#search/stations/station-field';
import type { StationKinds } from '#search/stations/station-search';
import { reversed, withEnds } from '#travel/change-route';
import type { TravelRoute } from '#travel/travel';
import styles from './stations-block.module.css';

const TransferEditorScreen = room('TransferEditorScreen', () => import('./transfer-editor-screen'));

interface Props {
  id: FormPart;
  /** Names the block for a screen reader. */
  label: string;
  route: TravelRoute;
  onChange: (route: TravelRoute) => void;
  allowsMiddleStations?: boolean;
  kinds?: StationKinds;
  /** Lets the way lead through one place at the most, and asks for no time to change trains. */
  hasOneStop?: boolean;
  /** Whether it can be turned round at a tap. */
  canBeSwapped?: boolean;
  /** Says of one end that it can be anywhere, where the other one is enough. */
  openEndText?: string;
}

/** From where, through where and to where. */
export function StationsBlock({
  id,
  label,
  route,
  onChange,
  allowsMiddleStations = true,
  kinds = everyKind,
  hasOneStop = false,
  canBeSwapped = true,
  openEndText,
}: Props) {
  const { fromStation, toStation, viaStations } = route;
  const isKnown = fromStation && toStation;
  const isBegun = fromStation || toStation;
  const emptyText = isBegun && openEndText;
  const [halfTurns, setHalfTurns] = useState(0);
  const { open: editTransfers } = useOpening(async () => {
    const changed = await openScreen<TravelRoute>((answer) => (
      <TransferEditorScreen route={route} hasOneStop={hasOneStop} answer={answer} />
    ));
    if (changed) onChange(changed);
  });
  const swap = () => {
    setHalfTurns(halfTurns + 1);
    onChange(reversed(route));
    announce(t('sSelectStationsFlipped'));
  };

  return (
    <section className={styles.block} aria-label={label}>
      <div className={styles.way}>
        <StationField
          id={controlId('fromStation', id)}
          icon="oval"
          label={t('travelFrom')}
          station={fromStation}
          emptyText={emptyText}
          kinds={kinds}
          onChange={(station) => onChange(withEnds(route, { fromStation: station }))}
        />
        {viaStations.map(({ station }, place) => (
          <button
            // biome-ignore lint/suspicious/noArrayIndexKey: the way may lead through a station twice
            key={place}
            type="button"
            className={styles.via}
            aria-description={t('sHintToSelectTransferStation')}
            onClick={editTransfers}
          >
            {t('by')} <b>{station.name}</b>
          </button>
        ))}
        <StationField
          id={controlId('toStation', id)}
          icon="pin"
          label={t('travelTo')}
          station={toStation}
          emptyText={emptyText}
          kinds={{ ...kinds, otherEnd: fromStation }}
          onChange={(station) => onChange(withEnds(route, { toStation: station }))}
        />
        {canBeSwapped && (isKnown || emptyText) && (
          <div className={styles.swap} style={{ rotate: `${halfTurns * 180}deg` }}>
            <IconButton
              icon="oppositeArrows"
              label={t('sSelectStationsFlip')}
              hint={t('sHintToSwap')}
              onPress={swap}
            />
          </div>
        )}
      </div>
      {allowsMiddleStations && isBegun && (
        <button
          id={controlId('viaStations', id)}
          type="button"
          className={styles.more}
          aria-description={t('sHintToSelectTransferStation')}
          onClick={editTransfers}
        >
          <Icon name="threeDots" />
          {t('sSelectStationsMore')}
        </button>
      )}
    </section>
  );
}
