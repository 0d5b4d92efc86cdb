import { eventBusFire } from '#core/event-bus';
import { formatPrice } from '#core/format-price';
import { ApiError } from '#core/gateway/api-error';
import { screenOfNow } from '#core/navigation/screens';
import { queryClient } from '#core/queries';
import { logException } from '#core/reports/log';
import { endSession } from '#core/session/session';
import { sessionOfNow } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { now } from '#core/time/warsaw-time';
import { confirm } from '#design/feedback/confirm';
import { showNotice } from '#design/feedback/notices';
import { tellFailure } from '#design/feedback/tell-failure';
import { sumOf } from '#records/money';
import type { Ticket } from '#records/tickets/ticket';
import { analyticsPurchase, analyticsSale } from '#sale/analytics-purchase';
import type { Journey } from '#travel/journey';
import { priceKey } from '#travel/pricing/price-check';
import { type ChosenLines, ticketLines } from '#travel/pricing/price-so-far';
import { refusalText } from './refusal-text';
import { cancelSale, registerJourney } from './register-journey';
import { isHeld, type RegisteredSale, ticketsOf, trainsWithoutSeat } from './registered-sale';

/** Another try has its own end to tell. */
let takeBackRefusal = () => {};

/**
 * Has the places of a journey held for as long as it takes to pay, and tells the traveller what isn't as they chose it. Gives
 * nothing where they aren't held or aren't wanted any more, and `signedOut` where somebody has to log in first.
 */
export async function holdPlaces(
  journey: Journey,
  chosen: ChosenLines,
  exchanged: readonly Ticket[],
): Promise<RegisteredSale | 'signedOut' | undefined> {
  takeBackRefusal();
  const prices = ticketLines(journey, chosen).map((line) => line?.price.gross ?? 0);
  eventBusFire('AnalyticsViewItemEvent', analyticsPurchase(journey, prices));
  eventBusFire('AnalyticsAddToCartEvent', analyticsPurchase(journey, prices));

  const isAwaited = screenOfNow();
  const isTheirs = sessionOfNow();
  let sale: RegisteredSale;
  try {
    sale = await registerJourney(journey, chosen, exchanged);
  } catch (error) {
    if (!isTheirs()) return 'signedOut';
    if (error instanceof ApiError && error.kind === 'accessDenied' && error.tokenErrorType) {
      await endSession();
      return 'signedOut';
    }
    // What was refused may not be sold at its price any more.
    void queryClient.invalidateQueries({ queryKey: [priceKey] });
    takeBackRefusal = tellFailure(error, refusalText(error, journey.outbound.kind));
    return undefined;
  }
  const isWanted = isTheirs() && isAwaited() && (await acceptsMissingSeats(sale));
  if (!isTheirs()) return 'signedOut';
  if (!isWanted) {
    await releasePlaces(sale);
    return undefined;
  }
  tellChangedPrice(
    sale,
    prices.reduce((sum, price) => sum + price, 0),
  );
  return sale;
}

/** Gives the places up for good, because the traveller doesn't want them. */
export async function releasePlaces(sale: RegisteredSale): Promise<void> {
  eventBusFire('AnalyticsRemoveFromCartEvent', analyticsSale(sale));
  // What nobody has paid in time is free already.
  await cancelSale(sale).catch(isHeld(sale, now()) ? tellFailure : logException);
}

/** Where a train has no places to give, the traveller decides for each way whether to go on. */
async function acceptsMissingSeats({ travels }: RegisteredSale): Promise<boolean> {
  for (const registered of travels) {
    const trains = registered ? trainsWithoutSeat(registered) : [];
    if (!registered || trains.length === 0) continue;
    const { fromStation, toStation } = registered.travel.route;
    const text = t('noSeatsAvailableInfo', {
      from: fromStation?.name ?? '',
      to: toStation?.name ?? '',
      trains: trains.join(', '),
    });
    if (!(await confirm({ title: t('noSeatsAvailable'), text, isDismissable: false }))) return false;
  }
  return true;
}

/** What comes along had no price before, so it doesn't count. */
function tellChangedPrice(sale: RegisteredSale, before: number): void {
  const fares = ticketsOf(sale).flatMap(({ price, reservationPrice }) => [price, reservationPrice]);
  const { gross } = sumOf(fares);
  if (gross === before) return;
  const text = t('priceChanged', { before: formatPrice(before), now: formatPrice(gross) });
  showNotice({ level: 'warning', text });
}
