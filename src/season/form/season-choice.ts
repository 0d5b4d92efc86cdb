import { timeOnDay, type VxcDateTime } from '#core/time/warsaw-time';
import { isForRailwayStaff } from '#records/offers/offer-codes';
import { fullFare, plainDiscountCode, type SaleDiscount } from '#records/offers/sale-discount';
import { firstSeasonDays, lastSeasonDay } from '#records/offers/season-days';
import type { OfferRelation, SeasonOffer } from '#records/offers/season-offer';
import type { SeasonRoute } from '#records/offers/season-route';
import { isSameStation } from '#records/stations/station-code';
import type { PersonName } from '#travel/party/party';
import { newPassenger, type Passenger } from '#travel/party/passenger';
import { emptyRoute, hasStations, newTravel, type SeasonTravel, type TravelRoute } from '#travel/travel';

type Day = Temporal.PlainDate;

/** What the traveller has decided so far. All that follows from it is worked out anew, as time and tables go on. */
export interface SeasonChoice {
  readonly route: TravelRoute;
  readonly isForBothWays: boolean;
  readonly offer: SeasonOffer | undefined;
  readonly firstDay: Day | undefined;
  readonly passenger: Passenger | undefined;
  readonly seasonRoute: SeasonRoute | undefined;
  readonly travelClass: number | undefined;
}

export const nothingChosen: SeasonChoice = {
  route: emptyRoute,
  isForBothWays: true,
  offer: undefined,
  firstDay: undefined,
  passenger: undefined,
  seasonRoute: undefined,
  travelClass: undefined,
};

/** Other stations are the beginning of another ticket. */
export function withRoute(choice: SeasonChoice, route: TravelRoute): SeasonChoice {
  return { ...choice, route, offer: undefined, seasonRoute: undefined, travelClass: undefined };
}

/** By what terms a kind of season ticket is sold, and to whom. */
export interface SeasonTerms {
  /** Those of the kind. */
  readonly offers: readonly SeasonOffer[];
  readonly discounts: readonly SaleDiscount[];
  readonly userName: PersonName;
  readonly now: VxcDateTime;
}

/** What a choice comes to. */
export interface SeasonTicketDraft {
  readonly needsStations: boolean;
  /** The only routes that the kind is sold for, each once, whatever way it is travelled; none where it is sold for all. */
  readonly soldRoutes: readonly OfferRelation[];
  /** What there is between these stations, the shortest first. */
  readonly offers: readonly SeasonOffer[];
  /** The days on which the chosen one can begin. */
  readonly firstDays: readonly Day[];
  readonly lastDay: Day | undefined;
  /** With the chosen offer, if there is one, from the first day on. One that begins today holds from now on. */
  readonly travel: SeasonTravel;
}

export function seasonDraft(choice: SeasonChoice, terms: SeasonTerms): SeasonTicketDraft {
  const { now } = terms;
  const needsStations = terms.offers.some(({ relation }) => relation !== 'anyRoute');
  const offers = offersFor(choice, needsStations, terms);
  const offer = chosenOffer(choice, offers);
  const firstDays = offer ? firstSeasonDays(offer, now) : [];
  const firstDay = firstDays.find((day) => choice.firstDay?.equals(day)) ?? firstDays[0];
  const isLater = firstDay && !firstDay.equals(now.toPlainDate());
  const departure = isLater ? timeOnDay(firstDay) : now;
  const passenger = admitted(passengerOf(choice, terms), offer, terms);
  return {
    needsStations,
    soldRoutes: soldRoutes(terms),
    offers,
    firstDays,
    lastDay: offer && firstDay && lastSeasonDay(offer, firstDay),
    travel: {
      ...newTravel(departure, undefined, [passenger]),
      kind: 'season',
      offer,
      route: needsStations ? choice.route : emptyRoute,
    },
  };
}

function soldRoutes({ offers }: SeasonTerms): readonly OfferRelation[] {
  if (offers.some(({ relations }) => relations.length === 0)) return [];
  const endsOf = ({ stationFromCode, stationToCode }: OfferRelation) =>
    [stationFromCode.value, stationToCode.value].toSorted((one, other) => one - other).join();
  const relations = offers.flatMap((offer) => offer.relations);
  return [...new Map(relations.toReversed().map((relation) => [endsOf(relation), relation])).values()];
}

/** Only what can be bought now. */
function offersFor(
  { route, isForBothWays }: SeasonChoice,
  needsStations: boolean,
  { offers, now }: SeasonTerms,
): readonly SeasonOffer[] {
  const { fromStation, toStation } = route;
  if (needsStations && !(fromStation && toStation)) return [];
  const wanted = isForBothWays ? 'bothDirections' : 'oneDirection';
  return offers
    .filter(({ relation }) => relation === 'anyRoute' || relation === wanted)
    .filter(({ relations }) => relations.length === 0 || relations.some((one) => isOn(one, route)))
    .filter((offer) => firstSeasonDays(offer, now).length > 0)
    .toSorted((one, other) => one.period - other.period);
}

function isOn(
  { stationFromCode, stationToCode }: OfferRelation,
  { fromStation, toStation }: TravelRoute,
): boolean {
  if (!fromStation || !toStation) return false;
  return (
    isSameStation(stationFromCode, fromStation.ibnrCode) && isSameStation(stationToCode, toStation.ibnrCode)
  );
}

/** A single one needs no choice, unless its traveller has to say first why they may have it. */
function chosenOffer(
  { offer: chosen }: SeasonChoice,
  offers: readonly SeasonOffer[],
): SeasonOffer | undefined {
  const [only] = offers;
  if (offers.length === 1 && only && !isForRailwayStaff(only.code)) return only;
  if (!chosen) return undefined;
  // Whoever changes between one way and both keeps the ticket of the same length.
  const isTwin = ({ relation, period }: SeasonOffer) =>
    relation !== chosen.relation && period === chosen.period;
  return offers.find(({ code }) => code === chosen.code) ?? offers.find(isTwin);
}

function passengerOf({ passenger }: SeasonChoice, terms: SeasonTerms): Passenger {
  return passenger ?? { ...newPassenger('adult', fullFareOf(terms)), ...terms.userName };
}

function fullFareOf({ discounts }: SeasonTerms): SaleDiscount | undefined {
  return discounts.find(({ code }) => code === fullFare);
}

/** Whoever has a discount that the offer doesn't know pays the full fare. */
function admitted(passenger: Passenger, offer: SeasonOffer | undefined, terms: SeasonTerms): Passenger {
  const { discount } = passenger;
  if (!discount || !offer || offer.discounts.length === 0) return passenger;
  if (offer.discounts.includes(plainDiscountCode(discount.code))) return passenger;
  return { ...passenger, discount: fullFareOf(terms), railwayCompany: undefined };
}

/** Whether the present choice costs the traveller a discount that they had before. */
export function losesDiscount(before: SeasonTicketDraft, after: SeasonTicketDraft): boolean {
  const codeOf = ({ travel }: SeasonTicketDraft) => travel.passengers[0]?.discount?.code ?? fullFare;
  return codeOf(before) !== fullFare && codeOf(after) === fullFare;
}

/** Whether all is known that the routes depend on. */
export function asksForRoute({ travel, lastDay }: SeasonTicketDraft): boolean {
  return lastDay !== undefined && travel.offer?.relation !== 'anyRoute' && hasStations(travel);
}
