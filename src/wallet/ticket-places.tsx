import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import type { TicketWay } from '#tickets/ticket-ways';
import type { Way } from '#travel/basket';
import styles from './ticket-places.module.css';
import { TicketTrain } from './trains/ticket-train';

interface Props {
  /** Told only where there is another one. */
  way?: Way | undefined;
  /** The trains of this way. */
  sections: TicketWay;
  /** What else there is to say or to do. */
  children?: ReactNode;
}

/** One way of a ticket on a card, for as long as the ticket itself can't be shown yet. */
export function TicketPlaces({ way, sections, children }: Props) {
  return (
    <section className={styles.way}>
      {way && (
        <h2>
          <Icon name={way === 'back' ? 'from' : 'to'} />
          {t(way === 'there' ? 'tripThere' : 'tripBack')}
        </h2>
      )}
      {sections.map((section, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the trains of a ticket stay in their order
        <TicketTrain key={place} section={section} before={sections[place - 1]} />
      ))}
      {children}
    </section>
  );
}
