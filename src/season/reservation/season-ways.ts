import type { Connection } from '#records/connections/connection';
import { type SeasonTicket, seasonTicketsFor, seatTravel } from '#tickets/season/season-reservation';
import { travelOn, type Way, ways } from '#travel/basket';
import { withConnection } from '#travel/change-travel';
import type { Journey } from '#travel/journey';
import type { PartyTerms } from '#travel/party/known-party';
import type { Travel } from '#travel/travel';

/** The season ticket that is used on each way. A way without one needs an ordinary ticket. */
export type SeasonWays = Readonly<Record<Way, SeasonTicket | undefined>>;

/**
 * Finds how a journey can be made with season tickets. There is a choice between those that hold wherever any of them does; where
 * there is none like that, each way has one of its own.
 */
export function seasonWaysOf(
  journey: Journey,
  held: readonly SeasonTicket[],
  terms: PartyTerms,
): readonly SeasonWays[] {
  const ticketsOn = (way: Way) => {
    const travel = travelOn(journey, way);
    return travel ? seasonTicketsFor(travel, held, terms) : [];
  };
  const [there, back] = [ticketsOn('there'), ticketsOn('back')];
  if (there.length === 0) return back.map((season) => ({ there: undefined, back: season }));
  if (back.length === 0) return there.map((season) => ({ there: season, back: undefined }));
  const forBoth = there.filter((season) => back.includes(season));
  if (forBoth.length === 0) return [{ there: there[0], back: back[0] }];
  return forBoth.map((season) => ({ there: season, back: season }));
}

/** The trains on which a season ticket is used. */
export function seasonTrains(journey: Journey, seasons: SeasonWays): readonly Connection[] {
  return ways.flatMap((way) => (seasons[way] && travelOn(journey, way)?.connection) ?? []);
}

/** The same journey with only a seat wherever a season ticket is used. */
export function withSeats(journey: Journey, { there, back }: SeasonWays, terms: PartyTerms): Journey {
  const seatOn = (travel: Travel, season: SeasonTicket | undefined): Travel => {
    const { connection, route } = travel;
    if (!season || !connection) return travel;
    return withConnection(seatTravel(season, route, connection.departure, terms), connection);
  };
  const outbound = seatOn(journey.outbound, there);
  return journey.kind === 'oneWay'
    ? { ...journey, outbound }
    : { ...journey, outbound, returnTravel: seatOn(journey.returnTravel, back) };
}
