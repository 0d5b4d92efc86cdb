import type { TextKey } from '#core/texts/text-keys';
import type { TravelPassengerChildSharedPlace } from '#records/sale-codes';

interface SeatedPerson {
  readonly birthDate: unknown;
  readonly sharedPlace: TravelPassengerChildSharedPlace;
}

/** What there is to say abroad about the seats of children. On a ticket only they have a birth date. */
export function seatNotice(people: readonly SeatedPerson[]): TextKey | undefined {
  if (!people.some(({ birthDate }) => birthDate)) return undefined;
  const isShared = people.some(({ sharedPlace }) => !['none', 'separate'].includes(sharedPlace));
  return isShared ? 'internationalChildWithCarerTakesOneSeat' : 'internationalChildHasSeparateTicket';
}
