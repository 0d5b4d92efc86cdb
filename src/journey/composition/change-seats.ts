import { t } from '#core/texts/translations';
import { announce } from '#design/feedback/announce';
import { changeTravel } from '#travel/basket';
import type { Forced } from '#travel/change-cost';
import { countTickets } from '#travel/composition/additional-tickets';
import { luggageCount } from '#travel/texts/luggage-texts';
import { forgetForced } from '#travel/texts/tell-forced';
import type { Travel } from '#travel/travel';
import type { Composition } from './composition';

/** Has the travellers sit otherwise, and tells if that brings bicycles along. */
export function changeSeats(
  { travel, way, change }: Composition,
  step: (travel: Travel) => Travel,
  known?: readonly Forced[],
): void {
  forgetForced();
  const changed = step(travel);
  change((latest) => changeTravel(latest, way, step), known);
  const bikes = countTickets(changed, 'bike') - countTickets(travel, 'bike');
  if (bikes > 0) announce(`${t('sAdditionalTicketsAdded')} ${luggageCount(changed, 'bike')}`);
}
