import type { PluralKey } from '#core/texts/text-keys';
import { translatePlural } from '#core/texts/translations';
import { countTickets, type LuggageKind, luggageKinds } from '#travel/composition/additional-tickets';
import type { Travel } from '#travel/travel';

const countKeys = {
  bike: 'sAdditionalTickets.bikes',
  dog: 'sAdditionalTickets.dogs',
  baggage: 'sAdditionalTickets.baggage',
} as const satisfies Record<LuggageKind, PluralKey>;

export function luggageCount(travel: Pick<Travel, 'additionalTickets'>, kind: LuggageKind): string {
  return translatePlural(countKeys[kind], countTickets(travel, kind));
}

/** What comes along: "2 bicycles, 1 dog". No line ends between a number and its word. */
export function luggageText(travel: Pick<Travel, 'additionalTickets'>): string {
  return luggageKinds
    .filter((kind) => countTickets(travel, kind) > 0)
    .map((kind) => luggageCount(travel, kind).replaceAll(' ', '\u00a0'))
    .join(', ');
}
