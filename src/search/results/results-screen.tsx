import { useEffect, useRef } from 'react';
import { openRoom } from '#core/navigation/rooms';
import type { Answer } from '#core/navigation/screens';
import { useConfiguration } from '#core/operator/remote-configuration';
import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { now, type VxcDateTime } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { showNotice } from '#design/feedback/notices';
import { ActionBar } from '#design/frame/action-bar';
import { bringIntoView } from '#design/frame/bring-into-view';
import { Page } from '#design/frame/page';
import { tellForced } from '#journey/tell-forced';
import type { Connection } from '#records/connections/connection';
import { isSameConnection } from '#records/connections/connection-key';
import { withConnection } from '#travel/change-travel';
import type { FacilityFilter } from '#travel/facility-filter';
import type { Journey } from '#travel/journey';
import { insistOnPrices } from '#travel/pricing/connection-prices';
import { changeTravel, type Way, withOwnFilter, withParty, withTravelTime } from '#travel/purchase';
import { type ChangePurchase, type PurchaseStore, usePurchase } from '#travel/purchase-store';
import type { Travel } from '#travel/travel';
import { DirectionResults } from './direction-results';
import { type DirectionSearch, useDirectionSearch } from './found/direction-search';
import { refreshResults } from './found/refresh-results';

interface Props {
  purchase: PurchaseStore;
  answer: Answer<never>;
}

/** Where the trains of a journey are chosen: one there and, if wanted, one back. */
export function ResultsScreen({ purchase: store, answer }: Props) {
  const [{ journey }, change] = usePurchase(store);
  const { outbound } = journey;
  const returnTravel = journey.kind === 'return' ? journey.returnTravel : undefined;
  const there = useDirectionSearch(outbound);
  // Without a way back this is the question for the way there once more, which isn't sent twice.
  const back = useDirectionSearch(returnTravel ?? outbound, outbound.connection?.arrival);
  useListedChoice('there', there, change);
  useListedChoice('back', back, change);
  const partThere = useRef<HTMLElement>(null);
  const partBack = useRef<HTMLElement>(null);
  const pausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);

  const changePassengers = async (way: Way, travel: Travel) => {
    const party = await openRoom('PassengersScreen', { travel });
    if (!party) return;
    change((latest) => withParty(latest, way, party));
    insistOnPrices(store.getState().journey);
  };
  const choose = (way: Way, connection: Connection) => {
    tellForced(change((latest) => changeTravel(latest, way, (travel) => withConnection(travel, connection))));
    insistOnPrices(store.getState().journey);
    if (!returnTravel) goOn();
    else if (way === 'there' && partBack.current) bringIntoView(partBack.current);
  };
  const goOn = () => {
    if (!pausing) showNotice({ level: 'information', text: t('nextStepComing'), duration: 6_000 });
  };
  const changesOf = (way: Way, travel: Travel) => ({
    onDepartureChange: (departure: VxcDateTime) =>
      tellForced(change((latest) => withTravelTime(latest, way, departure))),
    onFilterChange: (filter: FacilityFilter) => change((latest) => withOwnFilter(latest, way, filter)),
    onChoose: (connection: Connection) => choose(way, connection),
    onPassengersChange: () => changePassengers(way, travel),
    onEdit: answer,
  });

  const missing = missingChoice(journey);
  return (
    <Page
      title={t('yourTravel')}
      onBack={answer}
      onRefresh={refreshResults}
      footer={
        <ActionBar>
          <Button isDisabled={pausing || missing !== undefined} onPress={goOn}>
            {t(pausing ? 'tradeBreak' : (missing ?? 'selectClassAndPlace'))}
          </Button>
        </ActionBar>
      }
    >
      <DirectionResults
        direction={returnTravel ? 'there' : 'only'}
        travel={outbound}
        search={there}
        firstDay={now().toPlainDate()}
        part={partThere}
        {...changesOf('there', outbound)}
      />
      {returnTravel && (
        <DirectionResults
          direction="back"
          travel={returnTravel}
          search={back}
          firstDay={(outbound.connection?.arrival ?? outbound.departure).toPlainDate()}
          outbound={outbound.connection}
          part={partBack}
          {...changesOf('back', returnTravel)}
        />
      )}
      {there.results.length + back.results.length > 0 && (
        <Button variant="quiet" onPress={refreshResults}>
          {t('refreshResults')}
        </Button>
      )}
    </Page>
  );
}

/** A chosen train that a new answer lacks is given up with it, and one that is in it is taken as it is now. */
function useListedChoice(way: Way, { isAnswered, results }: DirectionSearch, change: ChangePurchase): void {
  useEffect(() => {
    if (!isAnswered) return;
    const asListed = (travel: Travel) =>
      withConnection(
        travel,
        results.find((connection) => isSameConnection(connection, travel.connection)),
      );
    change((latest) => changeTravel(latest, way, asListed));
  }, [way, isAnswered, results, change]);
}

/** What the traveller has to choose next. */
function missingChoice(journey: Journey): TextKey | undefined {
  const isReturn = journey.kind === 'return';
  if (!journey.outbound.connection) return isReturn ? 'selectTravelThere' : 'selectTravel';
  return isReturn && !journey.returnTravel.connection ? 'selectTravelBack' : undefined;
}
