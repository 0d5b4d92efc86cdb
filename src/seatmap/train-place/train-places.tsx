import { fromTo } from '#core/texts/from-to';
import { t } from '#core/texts/translations';
import { TrainBadge } from '#design/cards/train-badge';
import type { Connection, ConnectionLeg } from '#records/connections/connection';
import { placeKindCodes } from '#records/trains/place';
import { useStationName } from '#store/use-station-name';
import { bikesOnMap } from '#travel/composition/additional-tickets';
import type { Journey } from '#travel/journey';
import { placeKindOn } from '#travel/seats/compartments';
import type { SeatPreference, Travel } from '#travel/travel';
import type { SeatMap } from '../seat-map-of';
import { TrainPlace } from './train-place';
import styles from './train-places.module.css';

interface Props {
  /** Each train has it too, with its place in the connection. */
  id: string;
  journey: Journey;
  travel: Travel;
  connection: Connection;
  map: SeatMap;
  onChoose: (train: number, seats: readonly SeatPreference[]) => void;
}

/** For each train, where the travellers sit or lie. */
export function TrainPlaces({ id, journey, travel, connection, map, onChoose }: Props) {
  const [first, ...others] = connection.legs;
  const isOnlyTrain = others.length === 0;
  const isSeat = first && placeKindOn(first, travel.priceLine) === placeKindCodes.seat;
  const onlyTitle = isSeat ? 'whereToSit' : 'whereToLie';
  return (
    <section className={styles.trains} aria-labelledby={id}>
      <h2 id={id}>{t(isOnlyTrain ? onlyTitle : 'placesOnTrains')}</h2>
      {connection.legs.map((leg, train) => (
        <div key={leg.departure.epochMilliseconds} id={`${id}-${train}`} tabIndex={-1}>
          {!isOnlyTrain && <TrainName leg={leg} />}
          <TrainPlace
            travel={travel}
            leg={leg}
            train={train}
            map={map}
            bicycles={bikesOnMap(journey, travel)}
            onChoose={(seats) => onChoose(train, seats)}
          />
        </div>
      ))}
    </section>
  );
}

function TrainName({ leg }: { leg: ConnectionLeg }) {
  const nameOf = useStationName();
  return (
    <h3>
      <TrainBadge category={leg.category} /> {leg.trainNumber || ''}{' '}
      <span>{fromTo(nameOf(leg.fromStation), nameOf(leg.toStation))}</span>
    </h3>
  );
}
