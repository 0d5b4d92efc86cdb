import { useRef, useState } from 'react';
import { type StoreApi, useStore } from 'zustand';
import { type Answer, openScreen } from '#core/navigation/screens';
import { lastSaleDay } from '#core/operator/sale-period';
import { useQuery } from '#core/queries';
import { fromTo } from '#core/texts/from-to';
import { t } from '#core/texts/translations';
import { isSameDay } from '#core/time/calendar-day';
import { useCurrentMinute } from '#core/time/current-minute';
import { formatDayInSentence } from '#core/time/date-texts';
import { Button } from '#design/button';
import { Pager } from '#design/choices/pager';
import { EmptyState } from '#design/feedback/empty-state';
import { ErrorState } from '#design/feedback/error-state';
import { useNoticesAbout } from '#design/feedback/notices';
import { ActionBar } from '#design/frame/action-bar';
import { bringIntoView } from '#design/frame/bring-into-view';
import { Page } from '#design/frame/page';
import { DateAndFilterBar } from '#search/filters/date-and-filter-bar';
import { FiltersScreen } from '#search/filters/filters-screen';
import { stepDay } from '#search/filters/step-day';
import { LoadingResults } from '#search/results/list/loading-results';
import { Banner } from './banner';
import { type Listing, pageSize, ticketsQuestion } from './find-tickets';
import styles from './found-tickets-screen.module.css';
import { FoundTrainCard } from './found-train-card';
import type { FoundPage, FoundTrain } from './found-trains';
import { TicketFilters } from './ticket-filters';
import { TicketOrderChoice } from './ticket-order-choice';
import {
  currentSearch,
  everyTicket,
  type TicketFilter,
  type TicketSearch,
  ticketFilterCount,
} from './ticket-search';
import { useFoundTrain } from './use-found-train';
import { useServiceName } from './use-service-name';

interface Props {
  /** That of the form, which shows what was changed here. */
  search: StoreApi<TicketSearch>;
  answer: Answer<never>;
}

/** The cheap tickets of a day, page by page. */
export function FoundTicketsScreen({ search: store, answer }: Props) {
  const minute = useCurrentMinute();
  const search = currentSearch(useStore(store), minute);
  const { fromStation, toStation, day, highestPrice } = search;
  const [listing, setListing] = useState<Listing>({ order: 'popular', page: 1 });
  const question = ticketsQuestion(search, listing);
  // What was found before stays, pale, until there is an answer.
  const { data, error, isPlaceholderData, refetch } = useQuery<FoundPage>({
    ...question,
    placeholderData: (before) => before,
  });
  const { awaited, choose, giveUp } = useFoundTrain();
  const list = useRef<HTMLElement>(null);
  useNoticesAbout(JSON.stringify(question.queryKey));

  const { order, page } = listing;
  /** Still holds for a page that can't be loaded. */
  const [pagesBefore, setPagesBefore] = useState(1);
  const pages = data ? Math.ceil(data.total / pageSize) : pagesBefore;
  const [listedDay, setListedDay] = useState(day);
  // Whoever turns the pages at midnight begins the next day on its first one.
  if (!isSameDay(day, listedDay)) {
    setListedDay(day);
    setPagesBefore(1);
    setListing({ order, page: 1 });
  }
  // Tickets are sold out while somebody turns the pages.
  if (data && !isPlaceholderData && pages > 0 && page > pages) setListing({ order, page: pages });

  const show = (changed: Partial<Listing>) => {
    giveUp();
    setPagesBefore(changed.page ? pages : 1);
    setListing((latest) => ({ ...latest, page: 1, ...changed }));
  };
  const change = (changed: Partial<TicketSearch>) => {
    store.setState(changed);
    show({});
  };
  const turnTo = (wanted: number) => {
    show({ page: wanted });
    if (list.current) bringIntoView(list.current);
  };
  const changeFilters = async () => {
    const { classes, categories } = search;
    const filter = { highestPrice, classes, categories };
    const changed = await openScreen<TicketFilter>((answerFilter) => (
      <FiltersScreen filter={filter} answer={answerFilter}>
        {(draft, changeDraft) => <TicketFilters filter={draft} onChange={changeDraft} />}
      </FiltersScreen>
    ));
    if (changed) change(changed);
  };

  const [firstDay, lastDay] = [minute.toPlainDate(), lastSaleDay(minute)];
  const dayAfter = stepDay(day, 1, firstDay, lastDay);
  const filterCount = ticketFilterCount(search);
  const drawTrains = () => {
    if (!data) {
      return error ? <ErrorState error={error} onRetry={refetch} /> : <LoadingResults hasEarlier={false} />;
    }
    if (data.trains.length === 0 && !isPlaceholderData) {
      return (
        <EmptyState icon="ticket" title={t('noCheapTickets')} text={t('noCheapTicketsHint')}>
          {highestPrice < everyTicket.highestPrice ? (
            <Button variant="secondary" onPress={() => change({ highestPrice: everyTicket.highestPrice })}>
              {t('anyPrice')}
            </Button>
          ) : (
            filterCount > 0 && (
              <Button variant="secondary" onPress={() => change(everyTicket)}>
                {t('clearFilters')}
              </Button>
            )
          )}
          {dayAfter && (
            <Button variant="secondary" onPress={() => change({ day: dayAfter })}>
              {t('showConnectionsForNextDay', { nextDay: formatDayInSentence(dayAfter) })}
            </Button>
          )}
        </EmptyState>
      );
    }
    return (
      <>
        <TicketOrderChoice order={order} onChange={(chosen) => show({ order: chosen })} />
        <ul className={styles.trains} inert={isPlaceholderData} aria-busy={isPlaceholderData}>
          {data.trains.map((train) => (
            <li key={keyOf(train)}>
              <FoundTrainCard
                train={train}
                day={day}
                news={toStation && !fromStation ? 'from' : 'to'}
                isBusy={train === awaited}
                onChoose={choose}
              />
            </li>
          ))}
        </ul>
      </>
    );
  };

  return (
    <Page
      title={useServiceName()}
      subtitle={searchText(search)}
      onBack={() => answer()}
      footer={
        Math.max(page, pages) > 1 && (
          <ActionBar>
            <Pager page={page} pages={Math.max(page, pages)} onChange={turnTo} hasLeaps />
          </ActionBar>
        )
      }
    >
      <Banner />
      <section ref={list} className={styles.found} tabIndex={-1} aria-label={t('ticketHunters')}>
        <div className={styles.bar}>
          <DateAndFilterBar
            direction="only"
            departure={day}
            firstDay={firstDay}
            lastDay={lastDay}
            filterCount={filterCount}
            onDepartureChange={(departure) => change({ day: departure })}
            onFilters={changeFilters}
          />
        </div>
        {drawTrains()}
      </section>
    </Page>
  );
}

function keyOf({ number, from, to }: FoundTrain): string {
  return [number, from.station.value, from.time.epochMilliseconds, to.station.value].join(' ');
}

/** What was asked for, in one line. */
function searchText({ fromStation, toStation, highestPrice }: TicketSearch): string {
  const price = t('ticketsUpTo', { price: highestPrice });
  if (fromStation && toStation) return `${price}, ${fromTo(fromStation.name, toStation.name)}`;
  const end = fromStation
    ? t('fromStation', { station: fromStation.name })
    : t('toStation', { station: toStation?.name ?? '' });
  return `${price}, ${end}`;
}
