import { takenShare } from '../availability/occupancy.ts';
import type { Language } from '../language.ts';
import type { offers } from '../reference/offers.ts';
import { purchaseCode } from '../reference/reductions/reduction.ts';
import { reductions } from '../reference/reductions/reductions.ts';
import { operatorCard } from '../reference/season-tickets/season-tickets.ts';
import type { Ticket } from '../sale/ticket.ts';
import type { Ride } from '../timetable/trains.ts';
import { fullFare, type Place, placesOn, supplement } from './fares.ts';
import { priceLine } from './price-line.ts';
import { priceTexts } from './price-texts.ts';

type Reduction = (typeof reductions)[number];
type Offer = (typeof offers.entries)[number];

/** What an offer takes off the price, after the travellers' own discounts. */
const percentByOffer: Readonly<Record<number, number>> = { 14: 15, 15: 30 };

/** While a train is this empty, its places cost less: that is the price for those who book early. A bus has no such price. */
const early = { taken: 0.25, percent: 30, priceType: 3 };

/** For a place without a ticket, in grosze. */
const reservationFee = 500;

/** With this code the app leads the traveller to the discounts. */
export const discountRefused = 11;

export function findReduction(code: number): Reduction | undefined {
  return reductions.find((reduction) => purchaseCode(reduction.code) === code);
}

/** The prices of a party, one for each place that the trains have. */
export function domesticPrices(
  rides: readonly Ride[],
  offer: Offer,
  party: readonly Reduction[],
  now: number,
  language: Language,
) {
  const { discountRefused: refusal, earlyPrice } = priceTexts[language];
  const reduced = party.map((reduction) => ({ reduction, on: ridesReducedBy(reduction, offer, rides) }));
  const isRefused = reduced.some(({ on }) => on.length === 0);
  const offerShare = 1 - (percentByOffer[offer.kod] ?? 0) / 100;
  return placesOn(rides).map((place) => {
    const isEarly = ({ train }: Ride) => (takenShare(train, place, now) ?? 1) < early.taken;
    const price = reduced.reduce((sum, { reduction, on }) => {
      const fare = rides.reduce((whole, ride) => {
        const share = on.includes(ride) ? shareToPay(reduction, place) : 1;
        return whole + fullFare([ride], place) * share * (isEarly(ride) ? 1 - early.percent / 100 : 1);
      }, 0);
      return sum + Math.round(fare * offerShare) + supplement(rides, place);
    }, 0);
    return {
      ...priceLine(place, price),
      ...(rides.some(isEarly) && { cenaTypKod: early.priceType, cenaTypNazwa: earlyPrice }),
      kodyOfert: [offer.kod],
      komunikatKod: isRefused ? discountRefused : 0,
      komunikatTekst: isRefused ? refusal : '',
    };
  });
}

/**
 * What the holder of a season ticket pays for a place, in the class of the ticket and below. The operator's card has paid for seats,
 * and a bus has none to reserve.
 */
export function reservationPrices(
  rides: readonly Ride[],
  { ofertaKod, odcinki: [route] }: Pick<Ticket, 'ofertaKod' | 'odcinki'>,
) {
  const reserved = rides.filter(({ train: { category } }) => category !== 'ZKA');
  const fee = ofertaKod === operatorCard.code ? 0 : reservationFee * reserved.length;
  return placesOn(rides)
    .filter(({ travelClass }) => travelClass >= (route?.klasa ?? 2))
    .map((place) => priceLine(place, fee + supplement(rides, place)));
}

/**
 * The trains that a discount makes cheaper; where only some know it, the others cost their full fare. A bus knows every
 * discount, as it may replace any train.
 */
export function ridesReducedBy(
  { code, season, trains }: Reduction,
  offer: Offer,
  rides: readonly Ride[],
): readonly Ride[] {
  if (season || !offer.znizki.includes(code)) return [];
  return rides.filter(({ train: { category } }) => {
    return !trains || category === 'ZKA' || trains.includes(category);
  });
}

/** Who travels in first class with a discount for the second pays the full fare. */
export function shareToPay(
  { percent, bothClasses }: Reduction,
  { travelClass }: Pick<Place, 'travelClass'>,
): number {
  return travelClass === 2 || bothClasses ? 1 - percent / 100 : 1;
}
