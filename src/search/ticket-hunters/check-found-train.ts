import { formatPrice } from '#core/format-price';
import { askAnew } from '#core/queries';
import { t } from '#core/texts/translations';
import { isBefore } from '#core/time/warsaw-time';
import type { Connection } from '#records/connections/connection';
import { fullFare } from '#records/offers/sale-discount';
import { isOnOffer } from '#records/price-line';
import { isSameStation, type StationCode } from '#records/stations/station-code';
import { placeKindCodes } from '#records/trains/place';
import { connectionsQuestion } from '#search/results/found/found-connections';
import { withConnection } from '#travel/change-travel';
import { travelOfParty } from '#travel/party/known-party';
import { type PriceCheck, priceQuestion } from '#travel/pricing/price-check';
import { priceCheckRequest } from '#travel/pricing/price-request';
import { seatLine } from '#travel/pricing/seat-line';
import { domesticFilter } from '#travel/search/facility-filter';
import { classText } from '#travel/texts/class-text';
import { emptyRoute, type Travel } from '#travel/travel';
import { completeTicketTerms, type TicketTerms } from '#travel/travel-from-ticket';
import type { FoundTrain } from './found-trains';
import { type TravelClass, travelClasses } from './ticket-search';

/** What has become of a found train: it can be bought, if at another price, or it is too late. The news tells what has changed. */
export type TrainCheck =
  | { readonly kind: 'onSale'; readonly travel: Travel; readonly news: string | undefined }
  | { readonly kind: 'gone'; readonly news: string };

/** Finds a train among the direct ones of its day, and asks what one adult pays now. */
export async function checkFoundTrain(train: FoundTrain): Promise<TrainCheck> {
  const terms = await completeTicketTerms();
  const travel = travelOn(train, terms);
  const { fromStation, toStation } = travel.route;
  if (!fromStation || !toStation) throw new Error(`Unknown station of train ${train.number}`);
  if (isBefore(train.from.time, terms.now)) return { kind: 'gone', news: t('trainHasLeft') };

  const direct = { ...travel, filter: { ...domesticFilter, direct: true } };
  const found = await askAnew(connectionsQuestion(direct));
  const connection = found.find((one) => isTrain(one, train, terms.stations));
  if (!connection) return { kind: 'gone', news: t('trainSoldOut') };

  const price = await askAnew(priceQuestion(priceCheckRequest(travel, connection)));
  const news = priceNews(train, price);
  if (news && isGone(train, price)) return { kind: 'gone', news };
  return { kind: 'onSale', travel: withConnection(travel, connection), news };
}

/** For one adult, as the train was found. */
function travelOn({ from, to }: FoundTrain, terms: TicketTerms): Travel {
  const route = {
    ...emptyRoute,
    fromStation: terms.stations.find(from.station),
    toStation: terms.stations.find(to.station),
  };
  return travelOfParty([{ age: 'adult', discountCode: fullFare }], route, terms, { departure: from.time });
}

/** Another train may leave in the same minute, or this one be only the first of several. */
function isTrain({ legs }: Connection, train: FoundTrain, { find }: TicketTerms['stations']): boolean {
  const [leg, ...others] = legs;
  // The sale knows the stations by other numbers than the cheap tickets.
  const isAt = (code: StationCode, { station }: FoundTrain['from']) => {
    const [sold, found] = [find(code), find(station)];
    if (!sold || !found) return false;
    // A city may share one of its numbers with its main station, and be found in its place.
    return isSameStation(sold.code, found.code) || isSameStation(sold.epaCode, found.epaCode);
  };
  return (
    leg !== undefined &&
    others.length === 0 &&
    leg.trainNumber === train.number &&
    isAt(leg.fromStation, train.from) &&
    isAt(leg.toStation, train.to) &&
    leg.departure.equals(train.from.time)
  );
}

/** What each price of a train has become; nothing where the class can't be had any more. */
function pricesNow({ prices }: FoundTrain, answer: PriceCheck) {
  return prices.map(({ travelClass, price: before }) => {
    return { travelClass, before, now: priceNow(answer, travelClass) };
  });
}

function priceNow(answer: PriceCheck, travelClass: TravelClass): number | undefined {
  const line = seatLine(answer, travelClass);
  return line && isOnOffer(line) ? line.price.gross : undefined;
}

/** Why the service refuses a price, the next screen tells. */
function isGone(train: FoundTrain, answer: PriceCheck): boolean {
  return answer.state === 'loaded' && pricesNow(train, answer).every(({ now }) => now === undefined);
}

/** What the traveller has to hear of the prices that they have seen, the cheaper class first. */
function priceNews(train: FoundTrain, answer: PriceCheck): string | undefined {
  if (answer.state === 'refused') return undefined;
  if (travelClasses.every((travelClass) => priceNow(answer, travelClass) === undefined)) {
    return t('trainSoldOut');
  }
  const changed = pricesNow(train, answer).find(({ before, now }) => now !== before);
  if (!changed) return undefined;
  const { travelClass, before, now } = changed;
  return now === undefined
    ? t('choiceGone', { place: classText({ placeKind: placeKindCodes.seat, travelClass }) })
    : t('priceChanged', { before: formatPrice(before), now: formatPrice(now) });
}
