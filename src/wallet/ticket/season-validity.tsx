/*
 * Lays out the validity of a season ticket: its offer as a heading, the first and last day, then
 * route, trains and class. Names and train categories come from the table of season offers, the
 * rest from the ticket. Route, length and class are read from the first way or section, and the
 * company from the first traveller.
 */
import { t } from '#core/texts/translations';
import { formatShortDate } from '#core/time/date-texts';
import { formatHourMinute, type VxcDateTime } from '#core/time/warsaw-time';
import { LabelledLine, LabelledLines } from '#design/cards/labelled-lines';
import { ValidTrainsLine } from '#design/cards/valid-trains-line';
import { seasonOfferCodeOf } from '#records/offers/offer-codes';
import type { Ticket } from '#records/tickets/ticket';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { useRows } from '#store/use-rows';
import { offerNameOf } from '#tickets/texts/offer-name';
import { isForWholeDays } from '#tickets/texts/period-text';
import { useRouteText } from '#tickets/texts/use-route-text';
import { waysOf } from '#tickets/ticket-ways';
import { Fact, Facts } from '#wallet/trains/facts';
import styles from './season-validity.module.css';

/** When, where and on which trains a season ticket is valid. */
export function SeasonValidity({ ticket }: { ticket: Ticket }) {
  const routeText = useRouteText();
  const { validFrom, validTo, sections, travelers } = ticket;
  const offers = useRows(seasonOffers);
  // Stays undefined while the table has no row with this code; the line of valid trains is then
  // given no categories.
  const offer = offers.find(({ code }) => code === seasonOfferCodeOf(ticket));
  const [first] = sections;
  // Missing without travellers. In the heading, a missing code or 0 becomes an empty text, as
  // React would otherwise print the 0.
  const company = travelers[0]?.railwayCompanyCode;
  // Of several routes between two stations, the length tells which one it is.
  const length = first?.sectionLength ?? 0;
  // A list, because Fact takes its details as one. A ticket for whole days gives an empty list and
  // shows the date alone; otherwise the hour and minute from which or until which it is valid go
  // with the date.
  const hourOf = (time: VxcDateTime) => (isForWholeDays(ticket) ? [] : [formatHourMinute(time)]);
  return (
    <section className={styles.season}>
      <h2>
        {offerNameOf(ticket, offers)} <small>{company || ''}</small>
      </h2>
      <Facts>
        {validFrom && (
          <Fact label={t('validFrom')} details={hourOf(validFrom)}>
            {formatShortDate(validFrom)}
          </Fact>
        )}
        {validTo && (
          <Fact label={t('validTo')} details={hourOf(validTo)}>
            {formatShortDate(validTo)}
          </Fact>
        )}
      </Facts>
      <LabelledLines>
        <LabelledLine label={t('seasonRoute')}>
          <span className={styles.route}>{routeText(waysOf(ticket)[0]) || t('anyRoute')}</span>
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
