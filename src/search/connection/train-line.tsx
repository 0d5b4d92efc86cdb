import { t } from '#core/texts/translations';
import { TrainBadge } from '#design/cards/train-badge';
import { Icon } from '#design/icons/icon';
import { serviceIcons } from '#design/icons/service-icons';
import type { Connection } from '#records/connections/connection';
import { AvailabilityBadge } from '#search/availability/availability-badge';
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
  return icon && <Icon name={icon} label={t(meanings[code])} />;
}

/** The trains of a connection, each with whether it asks for a reservation and how full it is. */
export function TrainLine({ connection }: { connection: Connection }) {
  const { legs } = connection;
  return (
    <div className={styles.trains}>
      {legs.map((leg) => {
        const reservation = reservationRemark(leg);
        const isBus = leg.category === 'ZKA';
        return (
          <span key={leg.departure.epochMilliseconds} className={isBus ? styles.bus : undefined}>
            <TrainBadge category={leg.category} />
            {isBus && t('replacementBus')} {leg.trainNumber || ''}
            {reservation && <RemarkIcon code={reservation} />}
            {berthRemarks(connection).map((code) => (
              <RemarkIcon key={code} code={code} />
            ))}
            <span className={styles.fullness}>
              <AvailabilityBadge leg={leg} withText={legs.length === 1 && !isBus} />
            </span>
          </span>
        );
      })}
    </div>
  );
}
