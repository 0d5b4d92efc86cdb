import type { InternationalSaleDiscount } from '#records/offers/sale-discount';
import type { InternationalTravel } from '#travel/travel';
import { asksForCarer } from '#travel/travel-defaults';
import { ageAtDeparture, canHaveCarer, isLapFree } from '#travel/validation/passenger-rules';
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
  const isLookedAfter = canHaveCarer(given, travel);
  const childCarer = isLookedAfter ? given.childCarer : 'none';
  const isCarerAsked = asksForCarer(travel.route);
  const carer = isCarerAsked ? carerOf({ ...given, childCarer }, travel) : 'isPassenger';
  const ticketOfOther = carer === 'other' ? given.carerTicketType : 'none';
  const carerTicketType = isCarerAsked ? ticketOfOther : 'normal';
  const isCompanyOpen = isCarerAsked && isLookedAfter && childCarer === 'none';
  // Where a lap is free, a child that is alone on this booking may sit on one, and whoever says so hears that it needs no ticket.
  const hasLap = hasCompany(travel) || isLapFree(travel.route);
  const canShareSeat =
    hasLap &&
    years <= discount.childAgeSharedSeat &&
    childCarer !== 'individual' &&
    carerTicketType !== 'other' &&
    !isCompanyOpen;
  const sharedPlace = canShareSeat ? given.sharedPlace : 'separate';
  return {
    asks: {
      birthDate: discount.age === 'child',
      company: isLookedAfter,
      carer: isCarerAsked && childCarer === 'withCarer',
      carerTicket: isCarerAsked && carer === 'other',
      seat: canShareSeat,
    },
    child: { ...given, childCarer, carer, carerTicketType, sharedPlace },
  };
}

/** The first thing that is still to be said of a child. */
export function openQuestion({ asks, child }: ChildOptions): 'birthDate' | 'choice' | undefined {
  if (asks.birthDate && !child.birthDate) return 'birthDate';
  const choices = [
    asks.company && child.childCarer,
    asks.carer && child.carer,
    asks.carerTicket && child.carerTicketType,
    asks.seat && child.sharedPlace,
  ];
  return choices.includes('none') ? 'choice' : undefined;
}

const nothing = { birthDate: false, company: false, carer: false, carerTicket: false, seat: false };

/** Whoever travels alone on this booking can only be looked after by somebody else. */
function carerOf(
  { childCarer, carer }: InternationalPassenger,
  travel: InternationalTravel,
): InternationalPassenger['carer'] {
  if (childCarer !== 'withCarer') return 'none';
  return hasCompany(travel) ? carer : 'other';
}

/** Whether somebody travels along who can look after a child: an adult, or a youth who needs nobody any more. */
export function hasCompany(travel: InternationalTravel): boolean {
  return travel.passengers.some(
    (passenger) =>
      passenger.age === 'adult' ||
      ageAtDeparture(passenger, travel) > (passenger.discount?.childAgeCarerTo ?? Number.POSITIVE_INFINITY),
  );
}

/** Until the offer is known, nobody can promise that the child may share a seat. */
export function sharedSeat({ offer }: InternationalSaleDiscount): 'together' | 'togetherIfPossible' {
  return offer < 0 ? 'togetherIfPossible' : 'together';
}
