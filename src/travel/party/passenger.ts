import type { InternationalSaleDiscount, SaleDiscount } from '#records/offers/sale-discount';
import type {
  TravelPassengerCarer,
  TravelPassengerCarerTicketType,
  TravelPassengerChildCarer,
  TravelPassengerChildSharedPlace,
} from '#records/sale-codes';
import type { RailwayCompany } from '#records/trains/railway-company';

export interface Passenger<Discount = SaleDiscount> {
  readonly age: 'adult' | 'child';
  /** Missing until one is chosen. */
  readonly discount: Discount | undefined;
  readonly firstName: string;
  readonly lastName: string;
  readonly birthDate: Temporal.PlainDate | undefined;
  /** The employer, for the discounts of railway staff. */
  readonly railwayCompany: RailwayCompany | undefined;
  readonly sharedPlace: TravelPassengerChildSharedPlace;
  /** What was answered for a journey abroad, in case it becomes one again. */
  readonly abroad: Partial<ChildAnswers> | undefined;
}

type ChildAnswers = Pick<
  InternationalPassenger,
  'sharedPlace' | 'childCarer' | 'carer' | 'carerTicketType' | 'carerTicketSeries' | 'carerTicketNumber'
>;

/** Abroad it matters who looks after a child. */
export interface InternationalPassenger extends Passenger<InternationalSaleDiscount> {
  readonly childCarer: TravelPassengerChildCarer;
  readonly carer: TravelPassengerCarer;
  readonly carerTicketType: TravelPassengerCarerTicketType;
  readonly carerTicketSeries: string;
  /** 0 where there is none. */
  readonly carerTicketNumber: number;
  /** What was answered about a child, where the offer that is chosen has other rules, in case another one is. */
  readonly answered: ChildAnswers | undefined;
  /** What was chosen for a journey at home, in case it becomes one again. */
  readonly atHome: Pick<Passenger, 'discount' | 'railwayCompany'> | undefined;
}

export type AnyPassenger = Passenger | InternationalPassenger;

export function newPassenger<Discount>(
  age: Passenger['age'],
  discount: Discount | undefined,
): Passenger<Discount> {
  return {
    age,
    discount,
    firstName: '',
    lastName: '',
    birthDate: undefined,
    railwayCompany: undefined,
    sharedPlace: 'none',
    abroad: undefined,
  };
}

export function newInternationalPassenger(
  age: Passenger['age'],
  discount: InternationalSaleDiscount | undefined,
): InternationalPassenger {
  return {
    ...newPassenger(age, discount),
    sharedPlace: age === 'child' ? 'separate' : 'none',
    childCarer: 'none',
    carer: 'none',
    carerTicketType: 'none',
    carerTicketSeries: '',
    carerTicketNumber: 0,
    answered: undefined,
    atHome: undefined,
  };
}

/** What was answered about a child, whatever the chosen offer makes of it. */
export function childAnswers(child: InternationalPassenger): ChildAnswers {
  const { sharedPlace, childCarer, carer, carerTicketType, carerTicketSeries, carerTicketNumber } =
    child.answered ?? child;
  return { sharedPlace, childCarer, carer, carerTicketType, carerTicketSeries, carerTicketNumber };
}

/** The child as it was answered for, before any offer was chosen. */
export function asAnswered(child: InternationalPassenger): InternationalPassenger {
  return { ...child, ...child.answered, answered: undefined };
}

export function needsRailwayCompany({ discount }: Passenger): boolean {
  return discount?.type === 'employee';
}
