import { useRef, useState } from 'react';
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
import { type Journey, withOutbound, withReturnTravel } from '../../journey/journey';
import { insistOnPrice } from '../../journey/pricing/connection-prices';
import { withConnection } from '../../journey/travel/change-travel';
import type { Travel } from '../../journey/travel/travel';
import type { Connection } from '../../records/connections/connection';
import { DirectionResults } from './direction-results';
import { useDirectionSearch } from './found/direction-search';
import { refreshResults } from './found/refresh-results';

interface Props {
  journey: Journey;
  onJourneyChange: (journey: Journey) => void;
  answer: Answer<never>;
}

/** Where the trains of a journey are chosen: one there and, if wanted, one back. */
export function ResultsScreen({ journey: searched, onJourneyChange, answer }: Props) {
  const [journey, setJourney] = useState(searched);
  const { outbound } = journey;
  const returnTravel = journey.kind === 'return' ? journey.returnTravel : undefined;
  const there = useDirectionSearch(outbound);
  // Without a way back this is the question for the way there once more, which isn't sent twice.
  const back = useDirectionSearch(returnTravel ?? outbound, there.choice?.arrival);
  const partThere = useRef<HTMLElement>(null);
  const partBack = useRef<HTMLElement>(null);
  const pausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);

  const change = (changed: Journey) => {
    setJourney(changed);
    onJourneyChange(changed);
  };
  const changeThere = (travel: Travel) =>
    change(withOutbound(journey, travel, { ticket: false, filter: false }));
  const changeBack = (travel: Travel) => change(withReturnTravel(journey, travel));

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
        onTravelChange={changeThere}
        onChoose={chooseThere}
        onEdit={answer}
      />
      {returnTravel && (
        <DirectionResults
          direction="back"
          travel={returnTravel}
          search={back}
          firstDay={(there.choice?.arrival ?? outbound.departure).toPlainDate()}
          outbound={there.choice}
          part={partBack}
          onTravelChange={changeBack}
          onChoose={(connection) => chooseBack(returnTravel, connection)}
          onEdit={answer}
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
