/*
 * Shows the same purchases in both lists of the wallet, once as ticket cards and once as rows with
 * their invoices. A fixed object takes the place of a query's result, so the lists appear at once
 * and nothing is loaded. Only the first list is given `pages`. The card marked as next is found by
 * identity, which works because `question` holds the very objects of `purchases`.
 */
import './example-sales';
import { useListPages } from '#wallet/lists/list-pages';
import { PurchaseList } from '#wallet/lists/purchase-list';
import { PurchaseRow } from '#wallet/lists/purchase-row';
import { TicketCard } from '#wallet/lists/ticket-card';
import styles from './choices-gallery.module.css';
import { purchases } from './example-purchases';
import { Section } from './section';

/** The second page of a long list. */
const question = {
  data: { purchases, total: 95, offset: 30 },
  error: null,
  isPlaceholderData: false,
  // Asking again does nothing, so the lists keep the data above.
  refetch: () => undefined,
};

/** What the lists of the wallet show of purchases of all kinds. */
export function TicketsGallery() {
  // Keeps the paging of the first list. Turning a page can't bring other purchases, since
  // `question` never changes.
  const pages = useListPages();
  return (
    <div className={styles.gallery}>
      <Section title="Tickets">
        <PurchaseList
          question={question}
          pages={pages}
          searchHint="Bahnhof, Zug, Nummer oder Name"
          card={(purchase) => <TicketCard purchase={purchase} isNext={purchase === purchases[0]} />}
          empty={null}
        />
      </Section>
      <Section title="With their invoices">
        <PurchaseList
          question={question}
          card={(purchase) => <PurchaseRow purchase={purchase} isTicked={false} onTick={() => undefined} />}
          empty={null}
        />
      </Section>
    </div>
  );
}
