import { t } from '#core/texts/translations';
import { confirm } from '#design/feedback/confirm';
import type { Composition } from '#journey/composition/composition';
import { choiceOf, type PriceLine } from '#records/price-line';
import type { PlacesType } from '#records/trains/place';
import { placeName } from '#records/trains/place-name';
import { placesTypes } from '#store/tables/reference-tables';
import { knownRows } from '#store/use-rows';
import type { Basket } from '#travel/basket';
import { type ChangeCost, costOf } from '#travel/change-cost';
import { isSameClass, withPriceChoice } from '#travel/composition/change-class';
import { hasFareForBothWays } from '#travel/journey';
import { classText } from '#travel/texts/class-text';
import { luggageText } from '#travel/texts/luggage-texts';
import { forgetForced } from '#travel/texts/tell-forced';

/** Takes another class or fare, or none. What would be lost by it is asked about before. */
export async function changeClass(
  { basket, change, way }: Composition,
  line: PriceLine | undefined,
): Promise<void> {
  const types = await knownRows(placesTypes);
  const choice = line && choiceOf(line);
  const changed = withPriceChoice(basket, way, choice, types);
  const { carriage, ...cost } = costOf(basket, changed);
  const isOneFare = hasFareForBothWays(changed.journey);
  const lost = [isOneFare && classGivenUp(basket, changed), lostText(cost, types)].filter(Boolean).join(', ');
  const question = isOneFare ? 'internationalTPAdditionalTicketWarning' : 'confirmClassChangeNoCarriage';
  const endsOneFare = way === 'there' && !isOneFare && hasFareForBothWays(basket.journey);
  const text = [
    endsOneFare && t('fareForBothWaysEnds'),
    carriage && t('confirmClassChange', { carriage }),
    lost && t(question, { lost }),
  ]
    .filter(Boolean)
    .join(' ');
  const isSure =
    text === '' ||
    (await confirm({
      title: t('confirmation'),
      text,
      yes: t(line ? 'confirm' : 'next'),
      no: t('cancel'),
    }));
  if (!isSure) return;
  forgetForced();
  change((latest) => withPriceChoice(latest, way, choice, types), 'all');
}

/**
 * The fare for both ways is chosen on the way back, and can bring the way there into another class. Whoever has it already has chosen
 * one class for both.
 */
function classGivenUp(before: Basket, after: Basket): string {
  if (hasFareForBothWays(before.journey)) return '';
  const [chosen, now] = [before, after].map(({ journey }) => journey.outbound.priceLine);
  return chosen && now && !isSameClass(chosen, now) ? `${classText(chosen)} (${t('tripThere')})` : '';
}

function lostText(
  { places, tickets }: Pick<ChangeCost, 'places' | 'tickets'>,
  types: readonly PlacesType[],
): string {
  const names = types.filter(({ code }) => places.includes(code)).map(placeName);
  return [...names, luggageText({ additionalTickets: tickets })].filter(Boolean).join(', ');
}
