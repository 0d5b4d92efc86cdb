/*
 * Draws the trains of a connection in order, each with its category, number and icons for
 * reservations and berths. The codes come from the remarks of the trains; an icon needs an entry
 * in serviceIcons and a text in the table here.
 */
import { t } from '#core/texts/translations';
import { TrainBadge } from '#design/cards/train-badge';
import { Icon } from '#design/icons/icon';
import { serviceIcons } from '#design/icons/service-icons';
import type { Connection } from '#records/connections/connection';
import { replacementBus } from '#records/trains/train-categories';
import { berthRemarks, reservationRemark } from './connection-facts';
import styles from './train-line.module.css';

const meanings = {
  RP: 'sReservationRequired',
  RR: 'sReservationPossible',
  LW: 'berth',
  SW: 'sleeping',
} as const;

function RemarkIcon({ code }: { code: keyof typeof meanings }) {
  const icon = serviceIcons.get(code);
  // A code without an icon draws nothing, not even its text.
  return icon && <Icon name={icon} label={t(meanings[code])} />;
}

/** The trains of a connection, each with whether it asks for a reservation. */
export function TrainLine({ connection }: { connection: Connection }) {
  return (
    <span className={styles.trains}>
      {connection.legs.map((leg) => {
        // One remark at most: a train that carries both RP and RR shows RP.
        const reservation = reservationRemark(leg);
        // A bus gets its name in words and a style of its own; a number that is empty or 0 is left
        // out.
        const isBus = leg.category === replacementBus;
        return (
          <span key={leg.departure.epochMilliseconds} className={isBus ? styles.bus : undefined}>
            <TrainBadge category={leg.category} />
            {isBus && t('replacementBus')} {leg.trainNumber || ''}
            {reservation && <RemarkIcon code={reservation} />}
            {berthRemarks(connection).map((code) => (
              <RemarkIcon key={code} code={code} />
            ))}
          </span>
        );
      })}
    </span>
  );
}
