/*
 * Keeps a draft of the places a route leads through and hands the changed route to whoever opened
 * the screen. The draft is made from the route once; after that each change in a panel puts a new
 * draft in its place, and what is wrong with it is worked out anew from it in each render. Saving
 * answers with the route and the draft joined together, while going back answers with nothing, so
 * the draft is lost.
 */
import { useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { ActionBar } from '#design/frame/action-bar';
import { bringIntoView } from '#design/frame/bring-into-view';
import { Page } from '#design/frame/page';
import { Icon } from '#design/icons/icon';
import type { TravelRoute } from '#travel/travel';
import {
  addPlace,
  canAddPlace,
  isBlank,
  placeProblems,
  placeToMend,
  removePlace,
  type TransferDraft,
  transferDraft,
  withMinutes,
  withStation,
  withTransfers,
} from './transfer-draft';
import styles from './transfer-editor-screen.module.css';
import { ViaStationPanel } from './via-station-panel';

interface Props {
  route: TravelRoute;
  /** Takes one place at the most, and no time to change trains. */
  hasOneStop?: boolean;
  answer: Answer<TravelRoute>;
}

/** Where the way shall lead through, and how long the traveller stays there or has to change trains. */
export function TransferEditorScreen({ route, hasOneStop = false, answer }: Props) {
  const [draft, setDraft] = useState(() => transferDraft(route));
  // Each panel gets this same ref, and React fills it when a panel mounts, so after an addition it
  // holds the new one.
  const lastPanel = useRef<HTMLElement>(null);
  // Goes only to the panel whose place has to be mended. The save button clicks it, which opens
  // the search for a station there.
  const fieldToMend = useRef<HTMLButtonElement>(null);
  // A blank draft asks for the time to change trains and offers no removal; any other asks for the
  // visit at each place. With `hasOneStop` a blank draft asks for no minutes at all.
  const blank = isBlank(draft);
  const problems = placeProblems(route, draft);
  const toMend = placeToMend(draft, problems);

  /** A panel that comes or goes takes the button with it that had the focus. */
  const changePlaces = (changed: TransferDraft) => {
    // Without the flush React would render later, and the next line would still see the panels as
    // they were before the change.
    flushSync(() => setDraft(changed));
    if (lastPanel.current) bringIntoView(lastPanel.current);
  };

  return (
    <Page
      title={t('sSelectStationsMore')}
      onBack={() => answer()}
      footer={
        <ActionBar>
          <Button
            missing={toMend && { text: t('chooseStation'), leadThere: () => fieldToMend.current?.click() }}
            onPress={() => answer(withTransfers(route, draft))}
          >
            {t('save')}
          </Button>
        </ActionBar>
      }
    >
      {draft.places.map(({ id, station, stopMinutes }) => (
        <ViaStationPanel
          key={id}
          ref={lastPanel}
          fieldRef={id === toMend?.id ? fieldToMend : undefined}
          station={station}
          problem={problems.get(id)}
          purpose={blank ? !hasOneStop && 'change' : 'visit'}
          minutes={blank ? draft.changeMinutes : stopMinutes}
          onStationChange={(chosen) =>
            chosen ? setDraft(withStation(draft, id, chosen)) : changePlaces(removePlace(draft, id))
          }
          onMinutesChange={(minutes) => setDraft(withMinutes(draft, id, minutes))}
          onRemove={blank ? undefined : () => changePlaces(removePlace(draft, id))}
        />
      ))}
      {!hasOneStop && canAddPlace(draft) && (
        <Button variant="secondary" onPress={() => changePlaces(addPlace(draft))}>
          <span className={styles.add}>
            <Icon name="plus" />
            {t('addMiddleStationButton')}
          </span>
        </Button>
      )}
    </Page>
  );
}
