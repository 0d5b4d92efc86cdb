import { t } from '#core/texts/translations';
import { formatShortDate } from '#core/time/date-texts';
import { TrainBadge } from '#design/cards/train-badge';
import { isKnown, type StationCode } from '#records/stations/station-code';
import type { Ticket } from '#records/tickets/ticket';
import { replacementBus } from '#records/trains/train-categories';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { useRows } from '#store/use-rows';
import { useStationName } from '#store/use-station-name';
import { offerNameOf } from '#tickets/offer-name';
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
  const stationName = (code: StationCode | undefined) =>
    code && isKnown(code) ? nameOf(code) : t('anyStation');
  return (
    <section className={styles.season}>
      <h2>
        {offerNameOf(ticket, offers)} <small>{company || ''}</small>
      </h2>
      <Facts>
        {validFrom && <Fact label={t('validFrom')}>{formatShortDate(validFrom)}</Fact>}
        {validTo && <Fact label={t('validTo')}>{formatShortDate(validTo)}</Fact>}
      </Facts>
      <dl className={styles.relation}>
        <dt>{t('travelFrom')}</dt>
        <dd>{stationName(first?.stationFromCode)}</dd>
        <dt>{t('travelTo')}</dt>
        <dd>{stationName(sections.at(-1)?.stationToCode)}</dd>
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
        <dt>{t('ticketClass')}</dt>
        <dd>{t(first?.carriageClass === 1 ? 'firstClass' : 'secondClass')}</dd>
      </dl>
    </section>
  );
}
