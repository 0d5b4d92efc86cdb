import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import type { TicketWay } from '#tickets/ticket-ways';
import type { Way } from '#travel/basket';
import styles from './ticket-places.module.css';
import { BookedTrain } from './trains/booked-train';
import { dayText } from './trains/day-text';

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
  const day = sections[0]?.dateStart;
  return (
    <section className={styles.way}>
      <h2>
        {way && (
          <>
            <Icon name={way === 'back' ? 'from' : 'to'} />
            {t(way === 'there' ? 'tripThere' : 'tripBack')}{' '}
          </>
        )}
        {day && <time>{dayText(day)}</time>}
      </h2>
      {sections.map((section, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the trains of a ticket stay in their order
        <BookedTrain key={place} section={section} day={day} />
      ))}
      {children}
    </section>
  );
}
