/*
 * Draws the form in which a traveller asks for cheap tickets by one or two stations, a day and
 * some filters. What is asked for lives in a store made once for each mounted page: the fields
 * write into it, and the page reads it through currentSearch, which moves a past day on to today.
 * Submitting writes that corrected search back and hands the same store to the list of found
 * tickets, so both screens share one state.
 */
import { useState } from 'react';
import { createStore, useStore } from 'zustand';
import { goTo, openScreen } from '#core/navigation/screens';
import { useConfiguration } from '#core/operator/remote-configuration';
import { lastSaleDay } from '#core/operator/sale-period';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { now, startOfDay, timeOnDay } from '#core/time/warsaw-time';
import { Button, type Missing } from '#design/button';
import { TravelDateField } from '#design/calendar/travel-date-field';
import { Form } from '#design/fields/form';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { takeStep } from '#search/form-parts/next-step';
import { Announcements } from '#search/results/announcements';
import { StationsBlock } from '#search/route/stations-block';
import { isSameByAgglomeration } from '#search/stations/station-search';
import { emptyRoute } from '#travel/travel';
import { FoundTicketsScreen } from './found-tickets-screen';
import { TicketFilters } from './ticket-filters';
import { currentSearch, newTicketSearch, type TicketSearch } from './ticket-search';
import { useServiceName } from './use-service-name';

/** Where somebody begins who just wants to get away, and not for much. */
export function TicketHuntersPage() {
  // The stored day is judged by this minute: if 14 January is stored and the minute lies on the
  // 15th, `search` has the 15th while the store keeps the 14th.
  const minute = useCurrentMinute();
  const isPausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);
  // The initialiser runs once for a mounted page. A store made directly while drawing would be a
  // new one each time and lose what was entered.
  const [store] = useState(() => createStore(() => newTicketSearch(now())));
  const search = currentSearch(useStore(store), minute);
  const { fromStation, toStation, day } = search;
  const route = { ...emptyRoute, fromStation, toStation };
  const findTickets = () => {
    // The list gets the store and not `search`, so the day that currentSearch may have moved has
    // to be in the store before the screen opens.
    store.setState(search);
    void openScreen<never>((answer) => <FoundTicketsScreen search={store} answer={answer} />);
  };
  return (
    <Form onSubmit={findTickets}>
      <Page
        title={useServiceName()}
        onBack={() => goTo('/buy')}
        footer={
          !isPausing && (
            <ActionBar>
              <Button type="submit" missing={missingStation(search)}>
                {t('searchConnection')}
              </Button>
            </ActionBar>
          )
        }
      >
        <StationsBlock
          id="ticketHunters"
          label={t('sSelectStationsContainer')}
          route={route}
          allowsMiddleStations={false}
          kinds={{ metastations: true, foreign: false }}
          openEndText={t('anyStation')}
          onChange={(changed) =>
            store.setState({ fromStation: changed.fromStation, toStation: changed.toStation })
          }
        />
        {fromStation && toStation && <Announcements travels={[{ route, departure: day }]} />}
        <TravelDateField
          firstDate={day}
          firstSelectableDay={startOfDay(minute)}
          lastSelectableDay={timeOnDay(lastSaleDay(minute))}
          onDatesChanged={(changed) => store.setState({ day: changed })}
        />
        <TicketFilters filter={search} onChange={(changed) => store.setState(changed)} />
      </Page>
    </Form>
  );
}

/** One station is enough, but no train leads to where it comes from. */
function missingStation({ fromStation, toStation }: TicketSearch): Missing | undefined {
  // Gives back a function, so the step is taken when somebody is led there and not while drawing.
  // 'ticketHunters' is the id of the StationsBlock above and has to stay the same as it.
  const lead = (field: 'fromStation' | 'toStation') => () => takeStep({ field }, 'ticketHunters');
  if (!fromStation && !toStation) {
    return { text: t('ticketHuntersSelectStation'), leadThere: lead('fromStation') };
  }
  // With one station only, this is undefined and nothing is missing.
  const isRound = fromStation && toStation && isSameByAgglomeration(fromStation, toStation);
  return isRound ? { text: t('chooseOtherStation'), leadThere: lead('toStation') } : undefined;
}
