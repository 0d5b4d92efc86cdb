import { Fragment, type ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import type { Ticket } from '#records/tickets/ticket';
import type { TicketSection } from '#records/tickets/ticket-section';
import { trainKey } from '#tickets/coming-trains';
import { type TicketWay, waysOf } from '#tickets/ticket-ways';
import { JourneyProgress } from '#wallet/route/journey-progress';
import { hasArrived } from '#wallet/route/progress';
import { TrainChange } from '#wallet/route/train-change';
import { useTrainRoutes } from '#wallet/route/train-route';
import { TicketTrain } from '#wallet/trains/ticket-train';
import styles from './ticket-trains.module.css';

interface Props {
  ticket: Ticket;
  /** The train to begin with, by its `trainKey`. */
  train?: string | undefined;
  /** Stands where the platform would, when that can't be had. */
  children?: ReactNode;
}

/** Train by train what a ticket is for, and how these trains run now. */
export function TicketTrains({ ticket, train, children }: Props) {
  const ways = waysOf(ticket);
  // At the first train, the ticket opens anyway, and with its code.
  const isFirstShown = (section: TicketSection) =>
    section !== ticket.sections[0] && trainKey(ticket, section) === train;
  return ways.map((way, place) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the ways of a ticket stay in their order
    <Fragment key={place}>
      {ways.length > 1 && <h2 className={styles.way}>{t(place === 0 ? 'tripThere' : 'tripBack')}</h2>}
      <TrainsOfWay way={way} first={way.find(isFirstShown)}>
        {place === 0 && children}
      </TrainsOfWay>
    </Fragment>
  ));
}

interface WayProps {
  way: TicketWay;
  /** The train to begin with, if it is one of these. */
  first: TicketSection | undefined;
  children: ReactNode;
}

function TrainsOfWay({ way, first, children }: WayProps) {
  const minute = useCurrentMinute();
  const routes = useTrainRoutes(way);
  return way.map((section, place) => {
    const [before, route] = [routes[place - 1], routes[place]];
    if (!route) return null;
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: the trains of a way stay in their order
      <Fragment key={place}>
        {before && <TrainChange before={before} next={route} />}
        <TicketTrain
          section={section}
          before={way[place - 1]}
          route={route}
          isOver={hasArrived(route, minute)}
          isFirstShown={section === first}
        />
        {place === 0 && (
          <>
            {children}
            <JourneyProgress way={way} />
          </>
        )}
      </Fragment>
    );
  });
}
