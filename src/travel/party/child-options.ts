import type { InternationalSaleDiscount } from '#records/offers/sale-discount';
import { countryOfRailway } from '#records/stations/railway-countries';
import type { InternationalTravel } from '#travel/travel';
import { railwayAbroad } from '#travel/travel-defaults';
import { ageAtDeparture } from '#travel/validation/passenger-rules';
import type { InternationalPassenger } from './passenger';

type Question = 'birthDate' | 'company' | 'carer' | 'carerTicket' | 'seat';

interface ChildOptions {
  readonly asks: Readonly<Record<Question, boolean>>;
  /** The child with the answers to all that isn't asked. */
  readonly child: InternationalPassenger;
}

/** What has to be known about a child abroad depends on its age, on the country and on what was answered before. */
export function childOptions(given: InternationalPassenger, travel: InternationalTravel): ChildOptions {
  const { discount } = given;
  if (!discount) return { asks: nothing, child: given };
  const years = ageAtDeparture(given, travel);
  const canHaveCarer = years >= discount.childAgeCarerFrom && years <= discount.childAgeCarerTo;
  const childCarer = canHaveCarer ? given.childCarer : 'none';
  const asksForCarer = leadsToGermany(travel);
  const carer = asksForCarer ? carerOf({ ...given, childCarer }, travel) : 'isPassenger';
  const ticketOfOther = carer === 'other' ? given.carerTicketType : 'none';
  const carerTicketType = asksForCarer ? ticketOfOther : 'normal';
  const isCompanyOpen = asksForCarer && canHaveCarer && childCarer === 'none';
  const canShareSeat =
    years <= discount.childAgeSharedSeat &&
    childCarer !== 'individual' &&
    carerTicketType !== 'other' &&
    !isCompanyOpen;
  const sharedPlace = canShareSeat ? given.sharedPlace : 'separate';
  return {
    asks: {
      birthDate: discount.age === 'child',
      company: canHaveCarer,
      carer: asksForCarer && childCarer === 'withCarer',
      carerTicket: asksForCarer && carer === 'other',
      seat: canShareSeat,
    },
    child: { ...given, childCarer, carer, carerTicketType, sharedPlace },
  };
}

const nothing = { birthDate: false, company: false, carer: false, carerTicket: false, seat: false };

/** Only the German railway wants to know who looks after a child, and on which ticket. */
function leadsToGermany({ route }: InternationalTravel): boolean {
  const railway = railwayAbroad(route);
  return railway !== undefined && countryOfRailway(railway) === 'de';
}

/** Whoever travels alone on this booking can only be looked after by somebody else. */
function carerOf(
  { childCarer, carer }: InternationalPassenger,
  travel: InternationalTravel,
): InternationalPassenger['carer'] {
  if (childCarer !== 'withCarer') return 'none';
  return hasCompany(travel) ? carer : 'other';
}

/** Whether somebody travels along who can look after a child. */
export function hasCompany({ passengers }: InternationalTravel): boolean {
  return passengers.some(({ age }) => age === 'adult');
}

/** Until the offer is known, nobody can promise that the child may share a seat. */
export function sharedSeat({ offer }: InternationalSaleDiscount): 'together' | 'togetherIfPossible' {
  return offer < 0 ? 'togetherIfPossible' : 'together';
}
