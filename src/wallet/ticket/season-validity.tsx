import { fromTo } from '#core/texts/from-to';
import { t } from '#core/texts/translations';
import { formatShortDate } from '#core/time/date-texts';
import { formatHourMinute } from '#core/time/warsaw-time';
import { TrainBadge } from '#design/cards/train-badge';
import type { Ticket } from '#records/tickets/ticket';
import { replacementBus } from '#records/trains/train-categories';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { useRows } from '#store/use-rows';
import { useStationName } from '#store/use-station-name';
import { offerNameOf } from '#tickets/offer-name';
import { waysOf } from '#tickets/ticket-ways';
import { Fact, Facts } from '../trains/facts';
import styles from './season-validity.module.css';

/** When, where and on which trains a season ticket is valid. */
export function SeasonValidity({ ticket }: { ticket: Ticket }) {
  const nameOf = useStationName();
  const { offerCode, validFrom, validTo, sections, travelers } = ticket;
  const offers = useRows(seasonOffers);
  const offer = offers.find(({ code }) => code === offerCode);
  const trains = offer?.trainsCategories.filter((category) => category !== replacementBus) ?? [];
  const [first] = sections;
  const company = travelers[0]?.railwayCompanyCode;
  const [way] = waysOf(ticket);
  const [start, end] = [way?.[0], way?.at(-1)];
  // The hours matter only where it isn't valid for whole days.
  const hours = [validFrom, validTo].map((time) => (time ? formatHourMinute(time) : ''));
  const details = hours.join() === '00:00,23:59' ? [] : hours;
  return (
    <section className={styles.season}>
      <h2>
        {offerNameOf(ticket, offers)} <small>{company || ''}</small>
      </h2>
      <Facts>
        {validFrom && (
          <Fact label={t('validFrom')} details={details.slice(0, 1)}>
            {formatShortDate(validFrom)}
          </Fact>
        )}
        {validTo && (
          <Fact label={t('validTo')} details={details.slice(1)}>
            {formatShortDate(validTo)}
          </Fact>
        )}
      </Facts>
      <dl className={styles.relation}>
        <dt>{t('seasonRoute')}</dt>
        <dd>
          {start && end ? fromTo(nameOf(start.stationFromCode), nameOf(end.stationToCode)) : t('anyRoute')}
        </dd>
        {trains.length > 0 && (
          <>
            <dt>{t('ticketValidInFollowingTrains')}</dt>
            <dd>
              {trains.map((category) => (
                <TrainBadge key={category} category={category} />
              ))}
            </dd>
          </>
        )}
        {first && (
          <>
            <dt>{t('ticketClass')}</dt>
            <dd>{t(first.carriageClass === 1 ? 'firstClass' : 'secondClass')}</dd>
          </>
        )}
      </dl>
    </section>
  );
}
