import { fromTo } from '#core/texts/from-to';
import { t } from '#core/texts/translations';
import { formatShortDate } from '#core/time/date-texts';
import { formatHourMinute } from '#core/time/warsaw-time';
import { LabelledLine, LabelledLines } from '#design/cards/labelled-lines';
import { ValidTrainsLine } from '#design/cards/valid-trains-line';
import type { Ticket } from '#records/tickets/ticket';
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
  const [first] = sections;
  const company = travelers[0]?.railwayCompanyCode;
  const [way] = waysOf(ticket);
  const [start, end] = [way?.[0], way?.at(-1)];
  // Of several routes between two stations, the length tells which one it is.
  const length = first?.sectionLength ?? 0;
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
      <LabelledLines>
        <LabelledLine label={t('seasonRoute')}>
          {start && end ? fromTo(nameOf(start.stationFromCode), nameOf(end.stationToCode)) : t('anyRoute')}
          {length > 0 && <small>{t('totalDistanceOfTravel', { distance: length })}</small>}
        </LabelledLine>
        <ValidTrainsLine categories={offer?.trainsCategories} />
        {first && (
          <LabelledLine label={t('ticketClass')}>
            {t(first.carriageClass === 1 ? 'firstClass' : 'secondClass')}
          </LabelledLine>
        )}
      </LabelledLines>
    </section>
  );
}
