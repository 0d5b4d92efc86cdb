import type { Texts } from '../texts.ts';

export interface PlaceType {
  code: number;
  /** 1 for seats, 2 for couchettes, 3 for beds. */
  kind: number;
  name: Texts;
  text: Texts;
  classes: readonly number[];
  inCompartment: number;
  /** Codes of the locations that can be chosen. Without any, those of the kind can. */
  locations: readonly number[];
}
