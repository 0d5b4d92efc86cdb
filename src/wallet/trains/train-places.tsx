import { t, translatePlural } from '#core/texts/translations';
import type { TicketSeat, TicketSection } from '#records/tickets/ticket-section';
import { compartments } from '#records/trains/place';
import type { TrainRoute } from '#wallet/route/train-route';
import { knownAtText } from './day-text';
import { Fact, Facts } from './facts';
import { numberText, useSeatTexts } from './seat-texts';
import styles from './train-places.module.css';

interface Props {
  section: TicketSection;
  route: TrainRoute;
}

/** What one looks for on the platform and in the aisle: platform, carriage and seat. */
export function TrainPlaces({ section: { seats, carriageClass }, route }: Props) {
  const textsOf = useSeatTexts();
  const isFirst = carriageClass === 1;
  const travelClass = t(isFirst ? 'firstClass' : 'secondClass');
  const platform = route.times !== 'planned' && <Platform route={route} tellsTime />;
  if (seats.length === 0) {
    return (
      <Facts>
        {platform}
        <Fact label={t('ticketClass')} details={[t('sPlaceKindNoSeatsGuaranteed')]}>
          {t(isFirst ? 'ticketClassFirst' : 'ticketClassSecond')}
        </Fact>
      </Facts>
    );
  }
  const isCrowd = seats.length > 2;
  const rows = isCrowd ? byCarriage(seats).flatMap((row) => row.map((seat) => [seat])) : byCarriage(seats);
  const remarks = [isCrowd && travelClass, ...textsOf(seats).compartments].filter(Boolean).join('\u00a0· ');
  return (
    <>
      {isCrowd && platform && <Facts>{platform}</Facts>}
      {rows.map((row, place) => {
        return (
          <Facts
            key={row.map(({ carriageNo, seatNo }) => `${carriageNo}/${seatNo}`).join()}
            isCrowded={isCrowd}
          >
            {!isCrowd && place === 0 && platform}
            <Fact label={t('carriageNo')} details={isCrowd ? [] : [travelClass]}>
              {numberText(row[0]?.carriageNo)}
            </Fact>
            <Fact label={seatLabel(row)} details={textsOf(row).locations}>
              {row.map(({ seatNo }) => numberText(seatNo)).join(' ')}
            </Fact>
          </Facts>
        );
      })}
      {remarks && <p className={styles.remarks}>{remarks}</p>}
    </>
  );
}

interface PlatformProps {
  route: TrainRoute;
  /** Says when it was known. A card has no room for that here, and says it of all that the train does. */
  tellsTime?: boolean;
}

/** Its room is there before the answer is, so that the seat beside it doesn't move. */
export function Platform({ route: { times, knownAt, from }, tellsTime = false }: PlatformProps) {
  const { platform, track } = from;
  const details = [
    ...(track ? [t('track', { track })] : times === 'awaited' ? ['\u00a0'] : []),
    ...(knownAt && tellsTime ? [t('knownAt', { time: knownAtText(knownAt) })] : []),
  ];
  return (
    <Fact label={t('platform')} details={details}>
      <span className={times === 'awaited' ? styles.awaited : undefined}>
        {platform || (times !== 'awaited' && '–')}
      </span>
    </Fact>
  );
}

/** Who travels together may sit in several carriages. */
export function byCarriage(seats: readonly TicketSeat[]): readonly (readonly TicketSeat[])[] {
  const carriages = new Set(seats.map(({ carriageNo }) => carriageNo));
  return [...carriages].map((carriage) =>
    seats
      .filter(({ carriageNo }) => carriageNo === carriage)
      .toSorted((one, other) => one.seatNo - other.seatNo),
  );
}

export function seatLabel(seats: readonly TicketSeat[]): string {
  return seats.some(({ typeCode }) => compartments[typeCode])
    ? translatePlural('berthNumbers.berths', seats.length)
    : translatePlural('seatNumbers.seats', seats.length);
}
