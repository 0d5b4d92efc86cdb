import type { PluralKey } from '#core/texts/text-keys';
import { translatePlural } from '#core/texts/translations';
import type { IconName } from '#design/icons/icons';
import { countTickets, type LuggageKind, luggageKinds } from '#travel/composition/additional-tickets';
import type { AdditionalTicket, Travel } from '#travel/travel';

/** How what travels along is drawn and counted, in the order in which tickets tell it. */
export const luggageTickets = {
  dog: { icon: 'pet', count: 'sAdditionalTickets.dogs' },
  guideDog: { icon: 'pet', count: 'guideDogs.amount' },
  baggage: { icon: 'bag', count: 'sAdditionalTickets.baggage' },
  bike: { icon: 'bike', count: 'sAdditionalTickets.bikes' },
} as const satisfies Record<AdditionalTicket, { icon: IconName; count: PluralKey }>;

export function luggageCount(travel: Pick<Travel, 'additionalTickets'>, kind: LuggageKind): string {
  return translatePlural(luggageTickets[kind].count, countTickets(travel, kind));
}

/** What comes along: "2 bicycles, 1 dog". No line ends between a number and its word. */
export function luggageText(travel: Pick<Travel, 'additionalTickets'>): string {
  return luggageKinds
    .filter((kind) => countTickets(travel, kind) > 0)
    .map((kind) => luggageCount(travel, kind).replaceAll(' ', '\u00a0'))
    .join(', ');
}

/** The sign for all that comes along: that of what its text names first. */
export function luggageIcon(travel: Pick<Travel, 'additionalTickets'>): IconName {
  const first = luggageKinds.find((kind) => countTickets(travel, kind) > 0) ?? 'dog';
  return luggageTickets[first].icon;
}
