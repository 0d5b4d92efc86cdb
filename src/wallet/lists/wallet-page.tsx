import { useEffect, useState } from 'react';
import { fetchAhead, openRoom } from '#core/navigation/rooms';
import { goTo, openScreen } from '#core/navigation/screens';
import { useFlag } from '#core/operator/feature-flags';
import { currentWalletUserId, sessionStatus, useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { Tabs } from '#design/choices/tabs';
import { EmptyState } from '#design/feedback/empty-state';
import { BottomBar } from '#design/frame/bottom-bar';
import { Page } from '#design/frame/page';
import type { TicketKind } from '#store/ticket-lists';
import { useTicketPage } from '#tickets/stored-purchases';
import { useTicketsUpdate } from '#tickets/update/update-tickets';
import { useUpdatedLists } from '#tickets/update/use-updated-lists';
import picture from '/assets/img/ilustracje/onboarding_Bilet.svg';
import { AddTicketRow } from './add-ticket-row';
import { StoredTickets } from './stored-tickets';
import { TicketHistoryScreen } from './ticket-history-screen';
import { TicketListPage } from './ticket-list-page';
import styles from './wallet-page.module.css';

/** The tickets of whoever is signed in, or was until their session ended by itself. */
export function WalletPage() {
  const hasOwner = useSession((held) => currentWalletUserId(held) !== 0);
  return hasOwner ? <Wallet /> : <NobodysWallet />;
}

function NobodysWallet() {
  return (
    <Page
      title={t('tickets3')}
      footer={
        <BottomBar>
          <LogInButton />
        </BottomBar>
      }
    >
      <EmptyState picture={picture} text={t('ticketsNeedLogin')} />
    </Page>
  );
}

function Wallet() {
  const hasSeasonTickets = useFlag('ticketSeasonListEnabled');
  const [tab, setTab] = useState<TicketKind>('journeys');
  const kind = hasSeasonTickets ? tab : 'journeys';
  useEffect(() => void fetchAhead('TicketScreen'), []);
  return (
    <TicketListPage title={t('tickets3')} lists={[{ kind }]} footer={<Foot kind={kind} />}>
      {hasSeasonTickets ? (
        <Tabs
          label={t('tickets3')}
          tabs={[
            { id: 'journeys', title: t('tabTickets'), page: <CurrentTickets kind="journeys" /> },
            {
              id: 'seasonTickets',
              title: t('tabPeriodTickets'),
              page: <CurrentTickets kind="seasonTickets" />,
            },
          ]}
          value={kind}
          onChange={(id) => setTab(id as TicketKind)}
        />
      ) : (
        <CurrentTickets kind="journeys" />
      )}
    </TicketListPage>
  );
}

/** What leads to tickets where there are none. It follows the update by itself, without the page. */
function Foot({ kind }: { kind: TicketKind }) {
  const { data } = useTicketPage({ kind, isHistory: false, search: '', offset: 0 });
  const { isUpdating } = useUpdatedLists([{ kind }]);
  const { missing } = useTicketsUpdate();
  const isExpired = useSession((held) => sessionStatus(held) === 'expired');
  const isEmpty = data?.total === 0 && !isUpdating && missing.length === 0;
  return (
    <BottomBar>
      {isEmpty &&
        (isExpired ? (
          <LogInButton />
        ) : (
          kind === 'journeys' && <Button onPress={() => goTo('/buy')}>{t('searchForConnection')}</Button>
        ))}
    </BottomBar>
  );
}

function LogInButton() {
  return <Button onPress={() => openRoom('LoginScreen', {})}>{t('loginBtn')}</Button>;
}

function CurrentTickets({ kind }: { kind: TicketKind }) {
  const isExpired = useSession((held) => sessionStatus(held) === 'expired');
  const openHistory = () =>
    openScreen<never>((answer) => <TicketHistoryScreen kind={kind} answer={answer} />);
  return (
    <div className={styles.tickets}>
      <StoredTickets
        kind={kind}
        empty={
          <EmptyState
            picture={picture}
            title={t('noActiveTickets')}
            text={t(isExpired ? 'ticketsNeedNewLogin' : 'ticketsWillBeHere')}
          />
        }
      />
      {kind === 'seasonTickets' && <AddTicketRow />}
      <Button variant="quiet" onPress={openHistory}>
        {t('ticketHistory')}
      </Button>
    </div>
  );
}
