import { isSameValue } from '#core/same-value';
import { isBefore } from '#core/time/warsaw-time';
import { isSameConnection } from '#records/connections/connection-key';
import { compartments, placeTypeCodes } from '#records/trains/place';
import type { Basket } from './basket';
import { countTickets, luggageKinds } from './composition/additional-tickets';
import { travelsOf } from './journey';
import { type GroupNotice, groupNotice } from './party/special-offers';
import { type LostSeats, lostSeats } from './seats/lost-seats';
import { isOrdinaryPlace } from './seats/train-seats';
import type { AdditionalTicket, Travel } from './travel';

/** What a change has forced besides, by the text that tells it. */
export type Forced =
  | GroupNotice
  | LostSeats
  | 'trainBackLost'
  | 'choicesLost'
  | 'luggageTakenOut'
  | 'bikesTakenOut'
  | 'seasonTicketForOne';

/** What was chosen before a change, and isn't there any more. */
export interface ChangeCost {
  /** What to tell whoever doesn't know it yet. */
  readonly forced: readonly Forced[];
  /** The carriage of a certain seat. */
  readonly carriage: number | undefined;
  /** The types of the special places that were wished for. */
  readonly places: readonly number[];
  readonly tickets: readonly AdditionalTicket[];
}

/** Finds what a change of the basket costs. What the traveller wanted by it is among that: only who has asked them knows. */
export function costOf(before: Basket, after: Basket): ChangeCost {
  const left = travelsOf(after.journey);
  const ways = travelsOf(before.journey).map((travel, way) => [travel, left[way]] as const);
  const lostBy = <Chosen>(chosenFor: (travel: Travel) => readonly Chosen[]) =>
    ways.flatMap(([travel, now]) => {
      const kept = now ? chosenFor(now) : [];
      return chosenFor(travel).filter((chosen) => !kept.includes(chosen));
    });
  const forced = ways.flatMap(([travel, now]) => (now ? forcedOnWay(travel, now) : []));
  return {
    forced: [...new Set([...groupNotices(before, after), ...lostTrainBack(before, after), ...forced])],
    carriage: lostBy(carriagesOf)[0],
    // That of a bicycle goes with it.
    places: lostBy(specialPlaces).filter((code) => code !== placeTypeCodes.bicycle),
    tickets: lostBy(({ additionalTickets }) => additionalTickets),
  };
}

/**
 * Another day can make a group ticket possible, or end it, also on the way back alone. Who puts the party together hears of it
 * there.
 */
function groupNotices(before: Basket, after: Basket): readonly GroupNotice[] {
  const left = travelsOf(after.journey);
  const ways = travelsOf(before.journey);
  return ways.flatMap((travel, way) => {
    const now = left[way];
    const isSameParty =
      now?.refusesGroupTicket === travel.refusesGroupTicket && isSameValue(now.passengers, travel.passengers);
    return now && isSameParty ? groupNotice(travel, now) : [];
  });
}

/** A train back that leaves before one is there. */
function lostTrainBack({ journey: before }: Basket, { journey: after }: Basket): readonly Forced[] {
  if (before.kind === 'oneWay' || after.kind === 'oneWay') return [];
  const { route, connection } = before.returnTravel;
  const { returnTravel, outbound } = after;
  if (!connection || returnTravel.connection || !isSameValue(route, returnTravel.route)) return [];
  const arrival = outbound.connection?.arrival ?? outbound.departure;
  return isBefore(connection.departure, arrival) ? ['trainBackLost'] : [];
}

function forcedOnWay(before: Travel, after: Travel): readonly Forced[] {
  if (!before.connection || !after.connection) return [];
  if (isSameConnection(before.connection, after.connection)) {
    const needsTicket = before.kind === 'reservationOnly' && after.kind !== before.kind;
    return [
      ...(needsTicket ? (['seasonTicketForOne'] as const) : []),
      ...lostSeats(before, after),
      ...lostLuggage(before, after),
    ];
  }
  return before.priceLine && !after.priceLine ? ['choicesLost'] : [];
}

function lostLuggage(before: Travel, after: Travel): readonly Forced[] {
  const lost = luggageKinds.filter((kind) => countTickets(after, kind) < countTickets(before, kind));
  if (lost.length === 0) return [];
  const isAboutSeats = before.passengers.length === after.passengers.length && isSameValue(lost, ['bike']);
  return [isAboutSeats ? 'bikesTakenOut' : 'luggageTakenOut'];
}

function carriagesOf({ seatPreferences }: Travel): readonly number[] {
  return seatPreferences.flat().flatMap(({ carriage }) => (carriage > 0 ? [carriage] : []));
}

/** What is worth a word once it is lost. */
function specialPlaces({ seatPreferences }: Travel): readonly number[] {
  const wished = seatPreferences.flat().filter(({ seatType }) => seatType === 'default');
  const types = new Set(wished.map(({ placeType }) => placeType));
  return [...types].filter((code) => !isOrdinaryPlace(code) && !compartments[code]);
}
