import { t } from '#core/texts/translations';
import { MessageBox } from '#design/feedback/message-box';
import { FoldedText } from '#design/folded-text';
import { IconLink } from '#design/icons/icon-link';
import { ClimateNote } from '#extras/climate-note';
import type { Issue } from '#travel/validation/issue';
import type { Composition } from './composition';
import { priceRemarks } from './prices/price-remarks';

interface Props {
  composition: Composition;
  issues: readonly Issue[];
  /** Leads to the passengers, where they or their discounts are the matter. */
  onPassengers: () => void;
}

/** What is wrong with the journey, and what the service has to say of its price and of the climate. */
export function Messages({ composition: { price, travel }, issues, onPassengers }: Props) {
  const answer = typeof price === 'object' && price.state === 'loaded' ? price : undefined;
  const messages = new Map([
    ...issues.map(({ subject, text, parameters }) => [t(text, parameters), subject !== 'station'] as const),
    ...(answer ? priceRemarks(answer, travel.priceLine) : []),
  ]);
  const distance = answer && travel.kind !== 'international' ? answer.distanceKm : 0;
  const facts = [distance > 0 && t('totalDistanceOfTravel', { distance }), answer?.carbonFootprint].filter(
    Boolean,
  );
  return (
    <>
      {[...messages].map(([text, isAboutParty]) => (
        <MessageBox key={text} level="information">
          <FoldedText text={text} />
          {isAboutParty && travel.kind !== 'reservationOnly' && (
            <IconLink icon="right" isIconLast onPress={onPassengers}>
              {t('whoTravels')}
            </IconLink>
          )}
        </MessageBox>
      ))}
      {facts.length > 0 && <ClimateNote text={facts.join(' · ')} />}
    </>
  );
}
