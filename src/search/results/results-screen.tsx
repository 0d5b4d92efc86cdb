import { useRef, useState } from 'react';
import { openRoom } from '../../core/navigation/rooms';
import type { Answer } from '../../core/navigation/screens';
import { useConfiguration } from '../../core/operator/remote-configuration';
import type { TextKey } from '../../core/texts/text-keys';
import { t } from '../../core/texts/translations';
import { now } from '../../core/time/warsaw-time';
import { Button } from '../../design/button';
import { showNotice } from '../../design/feedback/notices';
import { ActionBar } from '../../design/frame/action-bar';
import { bringIntoView } from '../../design/frame/bring-into-view';
import { Page } from '../../design/frame/page';
import {
  canShareTicket,
  type Journey,
  travelsOf,
  withOutbound,
  withReturnTravel,
} from '../../journey/journey';
import { insistOnPrice } from '../../journey/pricing/connection-prices';
import { withSuitableOffer } from '../../journey/special-offers/special-offers';
import { tellGroupChange } from '../../journey/special-offers/tell-offer';
import { useTariff } from '../../journey/tariff';
import { withConnection } from '../../journey/travel/change-travel';
import type { Travel } from '../../journey/travel/travel';
import type { Connection } from '../../records/connections/connection';
import { DirectionResults } from './direction-results';
import { useDirectionSearch } from './found/direction-search';
import { refreshResults } from './found/refresh-results';

interface Props {
  journey: Journey;
  /** Whether the same people travel there and back. */
  sharesTicket: boolean;
  onJourneyChange: (journey: Journey) => void;
  answer: Answer<never>;
}

/** Where the trains of a journey are chosen: one there and, if wanted, one back. */
export function ResultsScreen({ journey: searched, sharesTicket, onJourneyChange, answer }: Props) {
  const [journey, setJourney] = useState(searched);
  const { outbound } = journey;
  const returnTravel = journey.kind === 'return' ? journey.returnTravel : undefined;
  const there = useDirectionSearch(outbound);
  // Without a way back this is the question for the way there once more, which isn't sent twice.
  const back = useDirectionSearch(returnTravel ?? outbound, there.choice?.arrival);
  const partThere = useRef<HTMLElement>(null);
  const partBack = useRef<HTMLElement>(null);
  const tariff = useTariff();
  const pausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);

  const change = (changed: Journey) => {
    setJourney(changed);
    onJourneyChange(changed);
  };
  const withChangedOutbound = (travel: Travel) =>
    withOutbound(journey, travel, { ticket: sharesTicket, filter: false });
  const changeThere = (travel: Travel) => change(withChangedOutbound(travel));
  const changeBack = (travel: Travel) => change(withReturnTravel(journey, travel));

  /** Another day may ask for another offer. */
  const suited = (travel: Travel) => {
    const changed = withSuitableOffer(travel, tariff, now());
    tellGroupChange(travel, changed);
    return changed;
  };

  const hasOneParty = sharesTicket && canShareTicket(journey);
  const changePassengers = async (travel: Travel) => {
    const changed = await openRoom('PassengersScreen', { travel });
    if (!changed) return;
    const renewed = travel === outbound ? withChangedOutbound(changed) : withReturnTravel(journey, changed);
    change(renewed);
    const [newThere, newBack] = travelsOf(renewed);
    if (newThere && there.choice) void insistOnPrice(newThere, there.choice);
    if (newBack && back.choice) void insistOnPrice(newBack, back.choice, there.choice);
  };

  const chooseThere = (connection: Connection) => {
    changeThere(withConnection(outbound, connection));
    void insistOnPrice(outbound, connection);
    if (!returnTravel) goOn();
    else if (partBack.current) bringIntoView(partBack.current);
  };
  const chooseBack = (travel: Travel, connection: Connection) => {
    changeBack(withConnection(travel, connection));
    void insistOnPrice(travel, connection, there.choice);
  };
  const goOn = () => {
    if (!pausing) showNotice({ level: 'information', text: t('nextStepComing'), duration: 6_000 });
  };

  const missing = missingChoice(returnTravel !== undefined, there.choice, back.choice);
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
        onTravelChange={(travel) => changeThere(suited(travel))}
        onChoose={chooseThere}
        onEdit={answer}
        onPassengersChange={() => changePassengers(outbound)}
      />
      {returnTravel && (
        <DirectionResults
          direction="back"
          travel={returnTravel}
          search={back}
          firstDay={(there.choice?.arrival ?? outbound.departure).toPlainDate()}
          outbound={there.choice}
          part={partBack}
          onTravelChange={(travel) => changeBack(suited(travel))}
          onChoose={(connection) => chooseBack(returnTravel, connection)}
          onEdit={answer}
          onPassengersChange={() => changePassengers(hasOneParty ? outbound : returnTravel)}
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

/** What the traveller has to choose next. */
function missingChoice(isReturn: boolean, there?: Connection, back?: Connection): TextKey | undefined {
  if (!there) return isReturn ? 'selectTravelThere' : 'selectTravel';
  return isReturn && !back ? 'selectTravelBack' : undefined;
}
