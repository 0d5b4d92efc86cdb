import { t, translatePlural } from '#core/texts/translations';
import type { Travel } from '#travel/travel';
import { offerText } from './passenger-texts';

/** Who travels, in one line: "2 adults, 1 child · Family ticket". */
export function partyText(travel: Travel): string {
  return [peopleText(travel), offerText(travel)].filter(Boolean).join(' · ');
}

/** How many travel: "2 adults, 1 child". */
export function peopleText(travel: Travel): string {
  if (travel.kind === 'reservationOnly') return t('reservation');
  const children = travel.passengers.filter(({ age }) => age === 'child').length;
  const adults = travel.passengers.length - children;
  const people = [
    adults > 0 && translatePlural('party.adults', adults),
    children > 0 && translatePlural('party.children', children),
  ];
  return people.filter(Boolean).join(', ');
}
