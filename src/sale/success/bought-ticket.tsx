import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { InfoCard } from '#design/cards/info-card';
import { MessageBox } from '#design/feedback/message-box';
import type { Ticket } from '#records/tickets/ticket';
import { isInternational } from '#records/tickets/ticket-variant';
import { type PlacesType, placeKindCodes } from '#records/trains/place';
import { placesTypes } from '#store/tables/reference-tables';
import { useRows } from '#store/use-rows';
import { type TicketWay, waysOf } from '#tickets/ticket-ways';
import type { Way } from '#travel/basket';
import { SeasonValidity } from '#wallet/ticket/season-validity';
import { TicketPlaces } from '#wallet/ticket-places';

interface Props {
  ticket: Ticket;
  /** Told where the way back has a ticket of its own. */
  way: Way | undefined;
  /** What can be done with the ticket. */
  children: ReactNode;
}

/** What was bought: a card for each way that the ticket is for, or for the time that it is valid. */
export function BoughtTicket({ ticket, way, children }: Props) {
  const types = useRows(placesTypes);
  const [there, back] = waysOf(ticket);
  if (!there || ticket.variant === 'season') {
    return (
      <InfoCard label={ticket.offerName}>
        <SeasonValidity ticket={ticket} />
        {children}
      </InfoCard>
    );
  }
  const hasToPrint =
    isInternational(ticket) && [there, back].some((trains) => trains && hasBerth(trains, types));
  return (
    <>
      <TicketPlaces way={way ?? (back && 'there')} sections={there}>
        {hasToPrint && <MessageBox level="warning" text={t('reminderToPrintTicket')} />}
        {children}
      </TicketPlaces>
      {back && <TicketPlaces way="back" sections={back} />}
    </>
  );
}

function hasBerth(trains: TicketWay, types: readonly PlacesType[]): boolean {
  const isBerth = ({ placesKindsIdsList: kinds }: PlacesType) =>
    kinds.includes(placeKindCodes.couchette) || kinds.includes(placeKindCodes.bed);
  const berths = new Set(types.filter(isBerth).map(({ code }) => code));
  return trains.some(({ seats }) => seats.some(({ typeCode }) => berths.has(typeCode)));
}
