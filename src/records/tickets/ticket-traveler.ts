import * as v from 'valibot';
import { now, type VxcDateTime } from '#core/time/warsaw-time';
import type { TravelPassengerChildSharedPlace } from '#records/sale-codes';
import { optionalDate, wholeNumber } from '#records/services/read-values';
import { whole } from '#records/services/reference-values';

export interface TicketTraveler {
  readonly discountCode: number;
  readonly railwayCompanyCode: number;
  readonly birthDate: VxcDateTime | undefined;
  readonly sharedPlace: TravelPassengerChildSharedPlace;
}

export const ticketTraveler = v.pipe(
  v.object({
    kodZakupowyZnizki: v.nullish(wholeNumber),
    znizkaKod: whole,
    spolkaKolejowaKod: whole,
    dataUrodzenia: optionalDate,
    wspolneMiejsce: v.optional(v.unknown()),
  }),
  v.transform(
    (answer): TicketTraveler => ({
      discountCode: answer.kodZakupowyZnizki ?? answer.znizkaKod,
      railwayCompanyCode: answer.spolkaKolejowaKod,
      birthDate: answer.dataUrodzenia,
      sharedPlace: answer.wspolneMiejsce === 1 ? 'together' : 'separate',
    }),
  ),
);

const noDiscount = 1;
export const youthDiscount = 71;
const oldestYouth = 39;

/** Abroad there is one discount, that of the young, and the age matters for them only. */
export function travelerAbroad(traveler: TicketTraveler): TicketTraveler {
  const { birthDate, discountCode } = traveler;
  const age = birthDate?.until(now(), { largestUnit: 'years' }).years;
  const isYoung = age !== undefined && age <= oldestYouth;
  return {
    ...traveler,
    discountCode: isYoung || discountCode === youthDiscount ? youthDiscount : noDiscount,
    birthDate: isYoung ? birthDate : undefined,
  };
}
