import type { ConnectionLeg, GrmType } from '#records/connections/connection';
import type { SeatPreference, Travel } from '#travel/travel';

/** Whose seats are chosen, and on which train. */
export interface SeatsWanted {
  readonly leg: ConnectionLeg;
  /** Which service draws the train. */
  readonly kind: Exclude<GrmType, 'noGrm'>;
  readonly travelKind: Travel['kind'];
  readonly travelClass: number;
  /** How many travellers take a seat of their own. */
  readonly seats: number;
  /** How many of them may bring a bicycle. */
  readonly bicycles: number;
  /** The seats that were picked before. */
  readonly picked: readonly SeatPreference[];
}
