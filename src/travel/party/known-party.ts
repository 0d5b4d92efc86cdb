import type { RailwayCompany } from '#records/trains/railway-company';
import { withRoute } from '#travel/change-route';
import { withPassengers } from '#travel/change-travel';
import { type SaleTerms, settleTravel } from '#travel/settle';
import { type DomesticTravel, newTravel, type Travel, type TravelRoute } from '#travel/travel';
import { travelDefaults, withDefaults } from '#travel/travel-defaults';
import { needsRailwayCompany, newPassenger, type Passenger } from './passenger';

/** Somebody as tickets and travel profiles keep them: by codes alone. */
export interface KnownTraveller {
  readonly age: Passenger['age'];
  /** By which the discount for journeys at home is bought. */
  readonly discountCode?: number;
  readonly railwayCompanyCode?: number;
  readonly birthDate?: Temporal.PlainDate | undefined;
  /** What is known of how a child travels abroad. */
  readonly abroad?: Passenger['abroad'];
}

export interface PartyTerms extends SaleTerms {
  readonly railwayCompanies: readonly RailwayCompany[];
}

/**
 * A travel for people who are known. Everybody in it stays: whose discount is no longer sold pays the full fare, and a child's has
 * to be chosen anew.
 */
export function travelOfParty(
  travellers: readonly KnownTraveller[],
  route: TravelRoute,
  { tariff, railwayCompanies, now }: PartyTerms,
  chosen: Partial<Pick<DomesticTravel, 'departure' | 'offer' | 'profileName' | 'filter'>> = {},
): Travel {
  const defaults = travelDefaults(tariff, route);
  const passengers = travellers.map(({ age, discountCode, railwayCompanyCode, birthDate, abroad }) => {
    const discount = tariff.discounts.find(({ code }) => code === discountCode);
    const passenger = { ...newPassenger(age, discount), birthDate, abroad };
    const railwayCompany = railwayCompanies.find(({ code }) => code === railwayCompanyCode);
    return needsRailwayCompany(passenger) ? { ...passenger, railwayCompany } : passenger;
  });
  const atHome = { ...withPassengers(newTravel(now, undefined, []), passengers), ...chosen };
  return settleTravel(withRoute(withDefaults(atHome, defaults), route, defaults), { tariff, now });
}
