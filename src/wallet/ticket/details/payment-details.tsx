/*
 * Draws the unfolded part of a payment: a cell for each main ticket and each kind of luggage,
 * surrounded by facts about the purchase as a whole. PaymentDetails takes those common facts from
 * the first ticket and hands groups of tickets to Price, which sums them and lists a Refund for
 * each one given back. Cells whose number, text or list is empty are left out, so the set of cells
 * differs from purchase to purchase. Seller closes the list with a text chosen by the kind of
 * ticket.
 */
import { formatPrice } from '#core/format-price';
import { t, translatePlural } from '#core/texts/translations';
import { formatDate, type VxcDateTime } from '#core/time/warsaw-time';
import { DetailCell } from '#design/cards/detail-cell';
import { ShortChangeNotice } from '#journey/connection/short-change-notice';
import { vatOf } from '#records/money';
import { ticketNumberOf } from '#records/tickets/invoice-document';
import { isGivenBack, type Ticket } from '#records/tickets/ticket';
import { mainTicketsOrReservations, purchaseKey, type TicketGroup } from '#records/tickets/ticket-group';
import { isInternational } from '#records/tickets/ticket-variant';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { useRows } from '#store/use-rows';
import { luggageOf } from '#tickets/luggage-of';
import { offerNameOf } from '#tickets/texts/offer-name';
import { paidAmount, paymentName, priceLevelText, vatText } from '#tickets/texts/price-texts';
import { textAbout } from '#tickets/texts/text-about';
import { canMissChange } from '#tickets/ticket-ways';
import { positiveSum } from '#travel/pricing/total-to-pay';
import { luggageTickets } from '#travel/texts/luggage-texts';
import { ticketTabs } from '#wallet/ticket/ticket-tabs';
import styles from './payment-details.module.css';

/** All that somebody may ask who has to check or to pay back a purchase. */
export function PaymentDetails({ purchase }: { purchase: TicketGroup }) {
  // Sale date, payment number, parent ticket and seller are read from this ticket alone and stand
  // for the whole purchase. An empty purchase shows nothing.
  const [first] = purchase.tickets;
  if (!first) return null;
  const { saleDate, paymentNumber, parentTicketSeries, parentTicketNo } = first;
  // Sections of all main tickets in one flat list, so that lengths and references follow the order
  // of the trains in it.
  const trains = mainTicketsOrReservations(purchase).flatMap(({ sections }) => sections);
  // flatMap drops an empty array, so a length of 0 or a missing one disappears: 120, 0 and 80
  // become two texts joined by a plus, for 120 and 80.
  const distances = trains.flatMap(({ sectionLength }) => sectionLength || []);
  // One reference to a line. With none, join gives an empty string, which hides the cell further
  // down. The spoken value puts a space between the characters so that they are read out one by
  // one.
  const references = trains.flatMap(({ reservationRefNo }) => reservationRefNo || []).join('\n');
  return (
    <div className={styles.details}>
      {saleDate && <DetailCell label={t('purchaseDate')} value={timeText(saleDate)} />}
      {ticketTabs(purchase, false).map(
        (tab) => tab.kind === 'ticket' && <Price key={tab.id} label={tab.title} tickets={[tab.ticket]} />,
      )}
      {luggageOf(purchase).map(({ kind, tickets }) => (
        <Price
          key={kind}
          label={translatePlural(luggageTickets[kind].count, tickets.length)}
          tickets={tickets}
        />
      ))}
      {paymentNumber > 0 && (
        <DetailCell label={t('paidWith')} value={paymentName(first)}>
          {t('paymentNumber', { number: paymentNumber })}
        </DetailCell>
      )}
      {parentTicketNo > 0 && (
        <DetailCell
          label={t(first.variant === 'cardReservation' ? 'validWithKartaKolvena' : 'validWithTicket')}
          value={ticketNumberOf({ ticketSeries: parentTicketSeries, ticketNo: parentTicketNo })}
        />
      )}
      {distances.length > 0 && (
        <DetailCell
          label={t('tripDistance')}
          value={distances.map((distance) => t('totalDistanceOfTravel', { distance })).join(' + ')}
        />
      )}
      {references && (
        <DetailCell
          label={t('referenceNo')}
          value={references}
          spokenValue={references.split('').join(' ')}
        />
      )}
      {canMissChange(purchase) && <ShortChangeNotice />}
      <Seller ticket={first} />
    </div>
  );
}

interface PriceProps {
  label: string;
  /**
   * Either the single ticket of a tab or all tickets of one kind of luggage. Amounts are summed
   * over them, while offer name and price level come from the first.
   */
  tickets: readonly Ticket[];
}

/** What was paid for a ticket, or for all of a kind, what is in that price, and what was given back of it. */
function Price({ label, tickets }: PriceProps) {
  // Stands before the early return because React needs the same hooks in the same order on each
  // render.
  const offers = useRows(seasonOffers);
  const [first] = tickets;
  if (!first) return null;
  const offerName = offerNameOf(first, offers);
  const paid = paidAmount(tickets);
  // The part of the price that was paid for places. It is shown as included in the price above it,
  // not as something to add.
  const places = positiveSum(tickets.map(({ reservationPrice }) => reservationPrice));
  const level = priceLevelText(first);
  return (
    <DetailCell label={label} value={paid.gross > 0 ? formatPrice(paid.gross) : t('freeOfCharge')}>
      <div className={styles.terms}>
        {offerName && (
          <p>
            {offerName} ({first.offerCode})
          </p>
        )}
        {level && <p>{level}</p>}
        {vatOf(paid) > 0 && (
          <p>
            {vatText(paid)}: {formatPrice(vatOf(paid))}
          </p>
        )}
        {places.gross > 0 && (
          <p>
            {t('includingReservationFee')}: {formatPrice(places.gross)}
          </p>
        )}
        {tickets.filter(isGivenBack).map((ticket) => (
          <Refund key={purchaseKey(ticket)} ticket={ticket} />
        ))}
      </div>
    </DetailCell>
  );
}

/**
 * Tells of one ticket that counts as given back. Without a return date the return has only been
 * started, so there is no amount to show yet; with one, the refund, its time and, if there is one,
 * its reason follow.
 */
function Refund({ ticket }: { ticket: Ticket }) {
  const { returnedDate, refund, refundReason } = ticket;
  if (!returnedDate) return <p>{t(textAbout([ticket], 'ticketReturnStartedInfo'))}</p>;
  return (
    <p>
      {t('refund')}: <b>{formatPrice(refund.gross)}</b>, {timeText(returnedDate)}
      {refundReason && <> · {refundReason}</>}
    </p>
  );
}

/** Who sold the ticket, and whose trains it is for. */
function Seller({ ticket }: { ticket: Ticket }) {
  // Comes first, so an international ticket gets its own label and text whatever its variant is.
  if (isInternational(ticket)) {
    return <DetailCell label={t('seller')} value={t('internationalCarrierSellerDisclaimer')} />;
  }
  // Reservations made for a season ticket or a card get the season text too, not just the season
  // ticket itself.
  const isForSeason = ['season', 'seasonReservation', 'cardReservation'].includes(ticket.variant);
  return (
    <DetailCell
      label={t('carrierSeller')}
      value={t(isForSeason ? 'seasonCarrierSellerDisclaimer' : 'carrierSellerDisclaimer')}
    />
  );
}

/** To the second, as on an invoice. */
function timeText(time: VxcDateTime): string {
  // With smallestUnit set, seconds are written even when they are zero and fractions are cut off:
  // 08:05:00.7 becomes 08:05:00.
  return `${formatDate(time)} ${time.toPlainTime().toString({ smallestUnit: 'second' })}`;
}
