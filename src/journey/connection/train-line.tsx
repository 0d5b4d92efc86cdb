/*
 * Draws trains as a badge, a number and icons for reservations and berths. TrainLine does so for a
 * whole connection and passes the berths in, while Train by itself shows none unless it is given
 * them.
 */
import { t } from '#core/texts/translations';
import { TrainBadge } from '#design/cards/train-badge';
import { Icon } from '#design/icons/icon';
import { serviceIcons } from '#design/icons/service-icons';
import type { Connection, ConnectionLeg } from '#records/connections/connection';
import { replacementBus } from '#records/trains/train-categories';
import { berthRemarks, reservationRemark } from '#travel/texts/connection-facts';
import styles from './train-line.module.css';

/**
 * The keys are also the type of the codes that RemarkIcon accepts, so a remark without a text here
 * is refused when types are checked.
 */
const meanings = {
  RP: 'sReservationRequired',
  RR: 'sReservationPossible',
  LW: 'berth',
  SW: 'sleeping',
} as const;

function RemarkIcon({ code }: { code: keyof typeof meanings }) {
  const icon = serviceIcons.get(code);
  // A code that has no icon in serviceIcons draws nothing, and its label is then not shown either.
  return icon && <Icon name={icon} label={t(meanings[code])} />;
}

interface TrainProps {
  leg: ConnectionLeg;
  berths?: ReturnType<typeof berthRemarks>;
}

/** A train, with whether it asks for a reservation. */
export function Train({ leg, berths = [] }: TrainProps) {
  const reservation = reservationRemark(leg);
  const isBus = leg.category === replacementBus;
  return (
    <span className={`${styles.train} ${isBus ? styles.bus : ''}`}>
      <TrainBadge category={leg.category} />
      {isBus && t('replacementBus')} {leg.trainNumber || ''}
      {reservation && <RemarkIcon code={reservation} />}
      {berths.map((code) => (
        <RemarkIcon key={code} code={code} />
      ))}
    </span>
  );
}

export function TrainLine({ connection }: { connection: Connection }) {
  return (
    <span className={styles.trains}>
      {connection.legs.map((leg) => (
        <Train key={leg.departure.epochMilliseconds} leg={leg} berths={berthRemarks(connection)} />
      ))}
    </span>
  );
}
