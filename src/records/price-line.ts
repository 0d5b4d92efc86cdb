import type { VxcDateTime } from '#core/time/warsaw-time';
import type { Money } from './money';

/** What one kind of place costs in one class, by the terms of one offer. */
export interface PriceLine {
  /** One of `placeKindCodes`. */
  readonly placeKind: number;
  readonly travelClass: number;
  /** Below 0 while it is being asked for. */
  readonly price: Money;
  /** Whether it costs nothing and can be had for that, as a seat for the holder of a season ticket. */
  readonly isFree: boolean;
  readonly euroPrice: Money;
  /** 1 is the ordinary price, any other a special one. */
  readonly priceType: number;
  readonly priceTypeName: string;
  /** Why the place may not be had at this price; 0 where nothing speaks against it. */
  readonly messageCode: number;
  readonly message: string;
  /** The offer by which it is sold abroad, 1 to 4. */
  readonly offer: number;
  /** How far a ticket sold abroad binds: 1 flexible, 2 in part, 3 not at all. */
  readonly flexibility: number;
  readonly offerCodes: readonly string[];
  readonly proposalCode: string;
  readonly validTo: VxcDateTime | undefined;
  /** Nothing where the service doesn't say. */
  readonly refundable: boolean | undefined;
  readonly exchangeable: boolean;
  readonly refundInfo: string;
  /** Whether the service has remembered the price, so that it may have risen since. */
  readonly cached: boolean;
}

/** Whether there is nothing to tell, or only a remark that goes with a good price. */
export function isHarmless(messageCode: number): boolean {
  return messageCode === 0 || messageCode === 999;
}

export function hasPrice({ price, isFree }: PriceLine): boolean {
  return price.gross > 0 || isFree;
}

/** Whether the place can be had at its price. */
export function isOnOffer(line: PriceLine): boolean {
  return hasPrice(line) && isHarmless(line.messageCode);
}

/** By these codes the service says that a discount doesn't hold in the class or the category of a train. */
const refusedDiscounts = [11, 12, 189, 1100];

export function refusesDiscount({ messageCode }: PriceLine): boolean {
  return refusedDiscounts.includes(messageCode);
}

/** Whether there were such places, and none is left. */
export function isSoldOut(line: PriceLine): boolean {
  return !hasPrice(line) && line.messageCode > 0 && !refusesDiscount(line);
}

/** The app's own code where the service has nothing against a place, but who travels can't take it. */
const notForThem = -1;

/** A place that can't be had, for a reason in a few words. */
export function closedFor(reason: string, line: PriceLine): PriceLine {
  return {
    ...line,
    price: { ...line.price, gross: 0 },
    isFree: false,
    messageCode: notForThem,
    message: reason,
  };
}

export function isClosedForThem({ messageCode }: PriceLine): boolean {
  return messageCode === notForThem;
}

/** What tells a line that was chosen from the others, in this answer and in all that follow. */
export type PriceChoice = Pick<PriceLine, 'placeKind' | 'travelClass' | 'offer' | 'flexibility'>;

export function choiceOf({ placeKind, travelClass, offer, flexibility }: PriceLine): PriceChoice {
  return { placeKind, travelClass, offer, flexibility };
}

type WantedLine = Partial<PriceChoice>;

/** The line to show of those that are as wanted: an ordinary price before a special one, then the highest. */
export function findLine(lines: readonly PriceLine[], wanted: WantedLine): PriceLine | undefined {
  const fields = Object.keys(wanted) as (keyof WantedLine)[];
  const [found] = lines
    .filter((line) => fields.every((field) => line[field] === wanted[field]))
    .toSorted((one, other) => one.priceType - other.priceType || other.price.gross - one.price.gross);
  return found;
}
