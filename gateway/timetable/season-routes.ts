import { seasonTickets } from '../reference/season-tickets/season-tickets.ts';
import { stations } from '../reference/stations.ts';
import { askedStation } from './asked-station.ts';
import { type LineWay, waysBetween } from './line-ways.ts';

/** Each stop makes the same rails a little longer, as lines are measured from stop to stop. */
const sameRails = 2;

/** Longer ones are told, but not sold. In kilometres. */
export const longestSeasonRoute = 240;

/** How many places of a route are told. */
const mostPlaces = 4;

const mostRoutes = 5;

/** The routes between two stations for which a season ticket can be bought, the shortest first. */
export function seasonRoutes(from: number, to: number, offer: number): readonly LineWay[] {
  return seasonWays(from, to, offer)
    .filter(({ kilometres }, index, ways) => {
      const shorter = ways[index - 1];
      return !shorter || kilometres - shorter.kilometres > sameRails;
    })
    .filter((way, index, ways) => {
      const places = placesOn(way).join();
      return ways.findIndex((other) => placesOn(other).join() === places) === index;
    })
    .slice(0, mostRoutes);
}

/** How the trains of a season ticket lead from one station to another, the shortest way first. */
export function seasonWays(from: number, to: number, offer: number): readonly LineWay[] {
  const trains = seasonTickets.find(({ code }) => code === offer)?.trains ?? [];
  return waysBetween(askedStation(from), askedStation(to), [...trains, 'ZKA'], longestSeasonRoute);
}

export function routeAnswer(way: LineWay) {
  const places = placesOn(way).map((code, index) => [`numerStacji${index + 1}`, evaCodeOf(code)]);
  return {
    ...Object.fromEntries(places),
    kilometry: way.kilometres,
    trasaBezposredna: way.changes.length > 0 ? 0 : 1,
  };
}

/** What tells a route from another one: where one changes or, on a single train, some places from all of the way. */
function placesOn({ stations: all, changes }: LineWay): readonly number[] {
  if (changes.length > 0) return changes.slice(0, mostPlaces);
  const between = all.slice(1, -1);
  const step = Math.max(1, between.length / mostPlaces);
  return Array.from({ length: Math.min(mostPlaces, between.length) }, (_, index) => {
    return between[Math.floor(index * step)] ?? 0;
  });
}

function evaCodeOf(code: number): number {
  return stations.entries.find(({ kod, kodEVA }) => code === (kod || kodEVA))?.kodEVA ?? 0;
}
