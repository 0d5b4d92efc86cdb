import { type ReactNode, useRef } from 'react';
import { t, translatePlural } from '#core/texts/translations';
import { Button } from '#design/button';
import { EmptyState } from '#design/feedback/empty-state';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import { SearchField } from '#design/fields/text/search-field';
import { bringIntoView } from '#design/frame/bring-into-view';
import { useKeptFocus } from '#design/frame/use-kept-focus';
import { VisuallyHidden } from '#design/visually-hidden';
import { purchaseKey, purchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import { type TicketPage, ticketsOnPage } from '#store/ticket-lists';
import type { ListPages } from './list-pages';
import styles from './purchase-list.module.css';

interface Props {
  question: {
    readonly data: TicketPage | undefined;
    readonly error: Error | null;
    /** Whether another page or search still stands in the place of what was asked for. */
    readonly isPlaceholderData: boolean;
    readonly refetch: () => unknown;
  };
  /** Of a list that can be searched. */
  pages?: ListPages;
  /** What can be looked for. */
  searchHint?: string;
  /** Whether the latest stands first. */
  isBackwards?: boolean;
  header?: ReactNode;
  card: (purchase: TicketGroup) => ReactNode;
  /** Stands in the place of a list that holds nothing. */
  empty: ReactNode;
}

/** A list of purchases, as they lie on the phone. */
export function PurchaseList(props: Props) {
  const { question, pages, searchHint = '', isBackwards = false, header, card, empty } = props;
  const list = useRef<HTMLDivElement>(null);
  const keptFocus = useKeptFocus(list, 'li button');
  const { data: page, error, isPlaceholderData, refetch } = question;
  if (!page) {
    return error ? (
      <ErrorState error={error} onRetry={refetch} />
    ) : (
      <div className={styles.waiting}>
        <Loading />
      </div>
    );
  }
  const { purchases, total, offset } = page;
  const search = pages?.asked.search ?? '';
  if (total === 0 && search === '' && !isPlaceholderData) return empty;

  const [before, after] = isBackwards
    ? (['laterTickets', 'earlierTickets'] as const)
    : (['earlierTickets', 'laterTickets'] as const);
  const turnTo = (start: number) => {
    pages?.turnTo?.(start);
    if (list.current) bringIntoView(list.current);
  };
  return (
    <div ref={list} className={styles.list} tabIndex={-1} {...keptFocus}>
      {pages && (
        <div>
          <SearchField
            label={t('sSearchInput')}
            hint={searchHint}
            value={pages.typed}
            onChange={pages.type}
          />
          <div role="status">
            {total === 0 ? (
              <EmptyState icon="searchGlass" text={t('noTicketsFound')} />
            ) : (
              <VisuallyHidden>{search !== '' && translatePlural('sFoundItems.ticket', total)}</VisuallyHidden>
            )}
          </div>
        </div>
      )}
      {header}
      {offset > 0 && (
        <Button variant="secondary" onPress={() => turnTo(offset - ticketsOnPage)}>
          {t(before)}
        </Button>
      )}
      <ol aria-label={search === '' ? t('sTicketList') : t('sTicketListQuery', { query: search })}>
        {purchases.map((purchase) => (
          <li key={purchaseKey(purchaseNumbers(purchase))}>{card(purchase)}</li>
        ))}
      </ol>
      {pages?.turnTo && offset + ticketsOnPage < total && (
        <Button variant="secondary" onPress={() => turnTo(offset + ticketsOnPage)}>
          {t(after)}
        </Button>
      )}
    </div>
  );
}
