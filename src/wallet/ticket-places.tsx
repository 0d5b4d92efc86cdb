import type { ReactNode } from 'react';
import { t, translatePlural } from '#core/texts/translations';
import { formatShortDayDate } from '#core/time/date-texts';
import { formatHourMinute } from '#core/time/warsaw-time';
import { ConnectionTimes } from '#design/cards/connection-times';
import { TrainBadge } from '#design/cards/train-badge';
import { MessageBox } from '#design/feedback/message-box';
import { Icon } from '#design/icons/icon';
import type { TicketSeat, TicketSection } from '#records/tickets/ticket-section';
import { compartments } from '#records/trains/place';
import { replacementBus } from '#records/trains/train-categories';
import { useStationName } from '#store/use-station-name';
import type { Way } from '#travel/purchase';
import styles from './ticket-places.module.css';

interface Props {
  /** Told only where there is another one. */
  way?: Way | undefined;
  /** The trains of this way. */
  sections: readonly TicketSection[];
  /** What else there is to say or to do. */
  children?: ReactNode;
}

/** One way of a ticket: when it leads where, by which trains, and where one sits or lies on them. */
export function TicketPlaces({ way, sections, children }: Props) {
  const nameOf = useStationName();
  const [first] = sections;
  const last = sections.at(-1);
  if (!first || !last) return null;
  const isOnlyTrain = sections.length === 1;
  return (
    <section className={styles.way}>
      <h2>
        <Icon name={way === 'back' ? 'from' : 'to'} />
        {way && <span>{t(way === 'there' ? 'tripThere' : 'tripBack')}</span>}{' '}
        {first.dateStart && <span>{formatShortDayDate(first.dateStart)}</span>}
      </h2>
      <div className={styles.trip}>
        <Times section={{ ...first, dateEnd: last.dateEnd }} />
        {isOnlyTrain && <Train section={first} />}
        <Stations from={first} to={last} />
      </div>
      {sections.map((section, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the trains of a ticket stay in their order
        <div key={place} className={styles.train}>
          {!isOnlyTrain && <TrainOnItsWay section={section} />}
          <Places section={section} />
          {section.trainCategory === replacementBus && (
            <MessageBox
              level="error"
              text={t('zkaWarning', {
                from: nameOf(section.stationFromCode),
                to: nameOf(section.stationToCode),
              })}
            />
          )}
        </div>
      ))}
      {children}
    </section>
  );
}

function Times({
  section: { dateStart, dateEnd },
}: {
  section: Pick<TicketSection, 'dateStart' | 'dateEnd'>;
}) {
  if (!dateStart || !dateEnd) return null;
  return (
    <ConnectionTimes
      connection={{ departure: dateStart, arrival: dateEnd }}
      label={t('sFromUntil', {
        departure: formatHourMinute(dateStart),
        arrival: formatHourMinute(dateEnd),
      })}
    />
  );
}

function Train({ section: { trainCategory, trainNo } }: { section: TicketSection }) {
  return (
    <span>
      <TrainBadge category={trainCategory} /> {trainNo || ''}
    </span>
  );
}

/** Where there are several trains, each tells its own stations and times. */
function TrainOnItsWay({ section }: { section: TicketSection }) {
  const times = [section.dateStart, section.dateEnd].flatMap((time) => (time ? formatHourMinute(time) : []));
  return (
    <div className={styles.trip}>
      <h3>
        <Train section={section} />
      </h3>
      <b>{times.join('–')}</b>
      <Stations from={section} to={section} />
    </div>
  );
}

export function Stations({ from, to }: { from: TicketSection; to: TicketSection }) {
  const nameOf = useStationName();
  return (
    <p>
      {nameOf(from.stationFromCode)}
      {'\u00a0– '}
      {nameOf(to.stationToCode)}
    </p>
  );
}

/** Who travels together may sit in several carriages. */
function Places({ section: { seats, carriageClass } }: { section: TicketSection }) {
  const isFirst = carriageClass === 1;
  if (seats.length === 0) {
    return (
      <p className={styles.detail}>
        {t(isFirst ? 'firstClass' : 'secondClass')}, {t('sPlaceKindNoSeatsGuaranteed')}
      </p>
    );
  }
  const carriages = new Set(seats.map(({ carriageNo }) => carriageNo));
  return [...carriages].map((carriage) => {
    const together = seats.filter(({ carriageNo }) => carriageNo === carriage);
    return (
      <div key={carriage}>
        <dl className={styles.places}>
          <Fact label={t('carriageNo')}>{carriage}</Fact>
          <Fact label={seatLabel(together)}>{numbersOf(together)}</Fact>
          <Fact label={t('ticketClass')}>{t(isFirst ? 'ticketClassFirst' : 'ticketClassSecond')}</Fact>
        </dl>
        <p className={styles.detail}>{detailsOf(together)}</p>
      </div>
    );
  });
}

function Fact({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div>
      <dt>{label}</dt>
      <dd>{children}</dd>
    </div>
  );
}

function numbersOf(seats: readonly TicketSeat[]): string {
  const numbers = seats.map(({ seatNo }) => seatNo);
  return numbers.toSorted((one, other) => one - other).join(', ');
}

function seatLabel(seats: readonly TicketSeat[]): string {
  return seats.some(({ typeCode }) => compartments[typeCode])
    ? translatePlural('berthNumbers.berths', seats.length)
    : translatePlural('seatNumbers.seats', seats.length);
}

/** What kind of places they are, for whom the compartment is, and where in it they lie, each told once. */
function detailsOf(seats: readonly TicketSeat[]): string {
  const details = [
    ...seats.map(({ typeName }) => typeName),
    ...seats.map(({ sexCode }) => genderText(sexCode)),
    ...seats.map(({ seatCode, seatName }) => (seatCode > 0 ? seatName : '')),
  ];
  return [...new Set(details.filter(Boolean))].join(' · ');
}

function genderText(sexCode: number | undefined): string {
  if (sexCode === 1 || sexCode === 2) return t(`compartmentGender${sexCode}`);
  return '';
}
