import type { Connection } from './connection';

/** The way there and the way back as one connection, which is what they are sold as abroad. */
export function joinConnections(outbound: Connection, wayBack: Connection): Connection {
  return {
    ...wayBack,
    durationMinutes: outbound.durationMinutes + wayBack.durationMinutes,
    legs: [...outbound.legs, ...wayBack.legs],
  };
}
