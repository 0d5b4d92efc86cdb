import { useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { EmptyState } from '#design/feedback/empty-state';
import { ActionBar } from '#design/frame/action-bar';
import { purchaseKey, purchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import { openInvoices } from '#tickets/open-invoices';
import { usePurchasePage } from '#tickets/stored-purchases';
import { useListPages } from './list-pages';
import { NothingStored } from './nothing-stored';
import { PurchaseList } from './purchase-list';
import { PurchaseRow } from './purchase-row';
import { TicketListPage } from './ticket-list-page';

interface Props {
  answer: Answer<never>;
}

const lists = [
  { kind: 'journeys' },
  { kind: 'seasonTickets' },
  { kind: 'journeys', isHistory: true },
  { kind: 'seasonTickets', isHistory: true },
] as const;

/** All purchases, the newest first, with their invoices. For several of them these can be asked for at once. */
export function TravelHistoryScreen({ answer }: Props) {
  const pages = useListPages();
  const question = usePurchasePage(pages.asked);
  const [ticked, setTicked] = useState<ReadonlyMap<string, TicketGroup>>(new Map());
  const tick = (purchase: TicketGroup, isTicked: boolean) => {
    const others = [...ticked].filter(([key]) => key !== keyOf(purchase));
    setTicked(new Map(isTicked ? [...others, [keyOf(purchase), purchase]] : others));
  };
  const ask = async () => {
    const left = await openInvoices('InvoiceRequestScreen', [...ticked.values()]);
    setTicked(new Map(left.map((purchase) => [keyOf(purchase), purchase])));
  };
  return (
    <TicketListPage
      title={t('invoicesAndTravelHistory')}
      lists={lists}
      onBack={() => answer()}
      footer={
        ticked.size > 0 && (
          <ActionBar>
            <Button onPress={ask}>{t(ticked.size === 1 ? 'askForInvoice' : 'askForInvoices')}</Button>
          </ActionBar>
        )
      }
    >
      <PurchaseList
        question={question}
        pages={pages}
        searchHint={t('searchTickets')}
        isBackwards
        card={(purchase) => (
          <PurchaseRow
            purchase={purchase}
            isTicked={ticked.has(keyOf(purchase))}
            onTick={(isTicked) => tick(purchase, isTicked)}
          />
        )}
        empty={
          <NothingStored lists={lists}>
            <EmptyState icon="invoice" text={t('noPurchases')} />
          </NothingStored>
        }
      />
    </TicketListPage>
  );
}

function keyOf(purchase: TicketGroup): string {
  return purchaseKey(purchaseNumbers(purchase));
}
