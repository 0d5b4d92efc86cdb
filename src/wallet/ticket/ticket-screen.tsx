import { useEffect, useRef, useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Tabs } from '#design/choices/tabs';
import { Page } from '#design/frame/page';
import { type PurchaseNumbers, type TicketGroup, viewTickets } from '#records/tickets/ticket-group';
import { trainInformation } from '#store/tables/traveller-tables';
import { useRows } from '#store/use-rows';
import { returnStateOf } from '#tickets/purchase-facts';
import { textAbout } from '#tickets/texts/text-about';
import { isSeat } from '#tickets/ticket-rules';
import { SeasonReservations } from '#wallet/lists/season/season-reservations';
import { MissingPurchase } from './missing-purchase';
import { type Renewal, useRenewal } from './renewal';
import { SeasonTicketTab } from './season-ticket-tab';
import { useShownPurchase } from './shown-purchase';
import { TicketFrame } from './ticket-frame';
import styles from './ticket-screen.module.css';
import { type TicketTab, tabToBegin, ticketTabs } from './ticket-tabs';
import { TicketView } from './ticket-view';

interface Props {
  numbers: PurchaseNumbers;
  /** Whether a reservation also shows the season ticket that it is for. */
  showsParent?: boolean;
  /** The train to begin with, by its `trainKey`. */
  train?: string | undefined;
  answer: Answer<never>;
}

/** A purchase with all its tickets. It is shown at once as it lies on the phone, and read anew meanwhile. */
export function TicketScreen({ numbers, showsParent = true, train, answer }: Props) {
  // What the operator says about the trains is read beside the purchase, so that it stands there from the beginning.
  useRows(trainInformation);
  const purchase = useShownPurchase(numbers);
  const renewal = useRenewal(numbers);
  const wasShown = useRef(false);
  /** What the service no longer has, stays to be told. What the traveller has removed, they know of. */
  const isRemoved = purchase === null && renewal.data !== false && !renewal.isFetching;
  useEffect(() => {
    if (purchase) wasShown.current = true;
    else if (isRemoved && wasShown.current) answer();
  }, [purchase, isRemoved, answer]);
  if (purchase && viewTickets(purchase).length > 0) {
    return (
      <Purchase
        purchase={purchase}
        showsParent={showsParent}
        train={train}
        renewal={renewal}
        onBack={() => answer()}
      />
    );
  }
  return (
    <Page title={t('yourTicket')} onBack={() => answer()}>
      {purchase === null && <MissingPurchase renewal={renewal} />}
    </Page>
  );
}

interface PurchaseProps {
  purchase: TicketGroup;
  showsParent: boolean;
  train: string | undefined;
  renewal: Renewal;
  onBack: () => void;
}

function Purchase({ purchase, showsParent, train, renewal, onBack }: PurchaseProps) {
  const tabs = ticketTabs(purchase, showsParent);
  const [chosen, setChosen] = useState(() => tabToBegin(tabs, train)?.id);
  const [hiddenCode, setHiddenCode] = useState<HTMLElement>();
  const tab = tabs.find(({ id }) => id === chosen) ?? tabs[0];
  // It stays in view when the tickets change places because one was given back.
  if (tab && tab.id !== chosen) setChosen(tab.id);
  if (!tab) return null;
  const pageOf = (tab: TicketTab) => {
    switch (tab.kind) {
      case 'ticket':
        return (
          <TicketView
            ticket={tab.ticket}
            purchase={purchase}
            failure={renewal.error}
            train={train}
            onHideCode={setHiddenCode}
          />
        );
      case 'seasonTicket':
        return <SeasonTicketTab numbers={tab.numbers} onHideCode={setHiddenCode} />;
      case 'reservations':
        return <SeasonReservations season={purchase} />;
    }
  };
  const state = tab.kind === 'ticket' && returnStateOf([tab.ticket]);
  const isReservation = tabs.some((other) => other.kind === 'ticket' && isSeat(other.ticket));
  return (
    <TicketFrame
      purchase={purchase}
      title={t(isReservation ? 'seasonYourReservation' : 'yourTicket')}
      state={state ? t(state) : undefined}
      onBack={onBack}
      hiddenCode={hiddenCode}
    >
      {tabs.length > 1 ? (
        <div className={styles.tabs}>
          <Tabs
            label={t(textAbout(purchase.tickets, 'sTicketViewTabs'))}
            tabs={tabs.map((tab) => ({ id: tab.id, title: tab.title, page: pageOf(tab) }))}
            value={tab.id}
            onChange={setChosen}
          />
        </div>
      ) : (
        pageOf(tab)
      )}
    </TicketFrame>
  );
}
