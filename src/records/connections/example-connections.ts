import * as v from 'valibot';
import { type Connection, foundConnections } from '#records/connections/connection';

/**
 * Connections for tests, as the sale service tells them: each has the times of its departure and its arrival on 5 March 2026, and
 * its trains. Of a train only what matters needs to be told.
 */
export function exampleConnections(
  ...examples: readonly (readonly [departure: string, arrival: string, ...trains: object[]])[]
): readonly Connection[] {
  const polaczenia = examples.map(([departure, arrival, ...trains]) => {
    const dates = { dataWyjazdu: `2026-03-05 ${departure}`, dataPrzyjazdu: `2026-03-05 ${arrival}` };
    const pociagi = (trains.length > 0 ? trains : [{}]).map((train) => ({ ...dates, ...train }));
    return { ...dates, czasJazdy: 0, czasNaPrzesiadke: 0, pociagi };
  });
  return v.parse(foundConnections, { polaczenia });
}
