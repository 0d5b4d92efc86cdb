import type { ConnectionLeg } from '#records/connections/connection';
import type { PriceChoice } from '#records/price-line';
import type { CompartmentGender } from '#records/sale-codes';
import { compartments, placeKindCodes } from '#records/trains/place';

const { seat, bed } = placeKindCodes;

/** What one sits or lies on in a train. One that runs by day has only seats, also on the way to a night train. */
export function placeKindOn({ placeKinds }: ConnectionLeg, choice: PriceChoice | undefined): number {
  return choice && placeKinds.includes(choice.placeKind) ? choice.placeKind : seat;
}

/** The types of compartments that a train has for a kind of berth. */
export function compartmentsOn({ placeTypes }: ConnectionLeg, placeKind: number): readonly number[] {
  return placeTypes.filter((code) => compartments[code]?.kind === placeKind);
}

/** Whether a party has its compartments to itself. More than three in a sleeping car also count as three. */
export function fillsCompartment(placeType: number, travellers: number): boolean {
  const { kind, berths } = compartments[placeType] ?? { kind: seat, berths: 1 };
  const isFilledBy = (count: number) => count % berths === 0;
  return isFilledBy(travellers) || (kind === bed && isFilledBy(Math.min(3, travellers)));
}

/** For whom the compartments of a sleeping car are. Nothing where there is no choice. */
export function gendersOn({ compartmentGenders }: ConnectionLeg): readonly CompartmentGender[] {
  if (compartmentGenders.length === 0) return ['female', 'male'];
  return (['female', 'male', 'mix'] as const).filter((gender) => compartmentGenders.includes(gender));
}

/** Who shares a compartment of a sleeping car with others says with whom. */
export function needsGender(leg: ConnectionLeg, placeType: number, travellers: number): boolean {
  const isBed = compartments[placeType]?.kind === bed;
  return isBed && gendersOn(leg).length > 0 && !fillsCompartment(placeType, travellers);
}
