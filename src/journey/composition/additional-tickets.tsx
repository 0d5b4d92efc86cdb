import { useState } from 'react';
import { useFlag } from '#core/operator/feature-flags';
import { t } from '#core/texts/translations';
import { Counter } from '#design/choices/counter';
import { ExpandSwitch } from '#design/choices/expand-switch';
import { announce } from '#design/feedback/announce';
import { SwitchField } from '#design/fields/switch-field';
import { Icon } from '#design/icons/icon';
import { IconLink } from '#design/icons/icon-link';
import { replacementBus } from '#records/trains/train-categories';
import { confirmBicycle } from '#seatmap/choice/confirm-bicycle';
import { placesTypes } from '#store/tables/reference-tables';
import { useRows } from '#store/use-rows';
import { type Basket, changeTravel, travelOn, type Way } from '#travel/basket';
import {
  admittedLuggage,
  countTickets,
  dogsOf,
  type LuggageKind,
  withGuideDog,
  withOneLessTicket,
  withOneMoreTicket,
} from '#travel/composition/additional-tickets';
import { bikeObstacle, withTicketsAgain } from '#travel/composition/bikes';
import { luggageCount, luggageIcon, luggageText } from '#travel/texts/luggage-texts';
import { forgetForced } from '#travel/texts/tell-forced';
import type { Travel } from '#travel/travel';
import styles from './additional-tickets.module.css';
import type { Composition } from './composition';

const texts = {
  bike: { label: 'bike', add: 'sAdditionalTicketsAddBike', remove: 'sAdditionalTicketsRemoveBike' },
  dog: { label: 'dog', add: 'sAdditionalTicketsAddDog', remove: 'sAdditionalTicketsRemoveDog' },
  baggage: {
    label: 'baggage',
    add: 'sAdditionalTicketsAddBaggage',
    remove: 'sAdditionalTicketsRemoveBaggage',
  },
} as const;

/** How many bicycles, dogs and pieces of luggage come along. */
export function AdditionalTickets({ composition }: { composition: Composition }) {
  const { travel, basket, way, change } = composition;
  const added = luggageText(travel);
  // Each train has its own, and a dog that stays behind is thought of too late.
  const elsewhere = added ? undefined : luggageElsewhere(basket, way);
  const [isExpanded, setIsExpanded] = useState(elsewhere !== undefined);
  const types = useRows(placesTypes);
  const hasGuideDogs = !useFlag('guideDogDisabledDate') && travel.kind !== 'international';
  const kinds = admittedLuggage(basket.journey, travel);
  if (travel.isExchange) return added && <KeptTickets travel={travel} />;
  if (kinds.length === 0) return null;

  const apply = (step: (latest: Travel) => Travel) =>
    change((latest) => changeTravel(latest, way, step), 'all');
  const changeCount = async (kind: LuggageKind, isMore: boolean) => {
    const isFirstBike = kind === 'bike' && isMore && countTickets(travel, kind) === 0;
    if (isFirstBike && !(await confirmBicycle(travel))) return;
    const step = isMore ? withOneMoreTicket : withOneLessTicket;
    forgetForced();
    apply((latest) => step(latest, kind));
    const told = t(isMore ? 'sAdditionalTicketsAdded' : 'sAdditionalTicketsRemoved');
    announce(`${told} ${luggageCount(step(travel, kind), kind)}`);
  };

  const title = t(kinds.includes('baggage') ? 'additionalTickets' : 'additionalTicketsAbroad');
  const obstacle = bikeObstacle(travel, types);
  const noBikes = noBikesText(obstacle);
  const again = elsewhere && withTicketsAgain(travel, elsewhere.tickets, types);
  const addAgain = () => {
    if (!again) return;
    forgetForced();
    apply((latest) => withTicketsAgain(latest, elsewhere.tickets, types));
    announce(`${t('sAdditionalTicketsAdded')} ${luggageText(again)}`);
    if (noBikes && elsewhere.tickets.includes('bike')) {
      announce(`${t('bike')}: ${noBikes}`);
      // There everybody else sees it.
      setIsExpanded(true);
    }
  };

  const dogs = dogsOf(travel);
  return (
    <section className={styles.luggage} aria-label={title}>
      <ExpandSwitch isExpanded={isExpanded} onChange={setIsExpanded}>
        <Icon name="pet" />
        <span>
          {title}
          {added && (
            <>
              : <b>{added}</b>
            </>
          )}
          {elsewhere && <small className={styles.there}>{elsewhere.text}</small>}
        </span>
      </ExpandSwitch>
      {again && again !== travel && (
        <div>
          <IconLink icon="plus" onPress={addAgain}>
            {t('addAgain')}: {luggageText(again)}
          </IconLink>
        </div>
      )}
      {isExpanded &&
        kinds.map((kind) => {
          const { label, add, remove } = texts[kind];
          const count = countTickets(travel, kind);
          const remark = kind === 'bike' ? noBikes : undefined;
          return (
            <div key={kind}>
              <Counter
                label={t(label)}
                remark={remark}
                value={count}
                max={remark ? count : travel.passengers.length}
                isDisabled={kind === 'bike' && obstacle === 'bikesFollowSeats'}
                spokenValue={luggageCount(travel, kind)}
                increaseLabel={t(add)}
                decreaseLabel={t(remove)}
                onChange={(wanted) => changeCount(kind, wanted > count)}
              />
              {kind === 'dog' &&
                hasGuideDogs &&
                dogs.map((dog, place) => (
                  <SwitchField
                    // biome-ignore lint/suspicious/noArrayIndexKey: nothing else tells one dog from another
                    key={place}
                    isSelected={dog === 'guideDog'}
                    onChange={(isGuideDog) => apply((latest) => withGuideDog(latest, place, isGuideDog))}
                  >
                    {dogs.length > 1 ? t('guideDogOf', { number: place + 1 }) : t('guideDog')}
                  </SwitchField>
                ))}
            </div>
          );
        })}
    </section>
  );
}

/** What comes along on the way there, or came along on the train that was chosen before. */
function luggageElsewhere({ journey }: Basket, way: Way) {
  const { additionalTickets: there } = journey.outbound;
  if (way === 'back' && there.length > 0) {
    return {
      tickets: there,
      text: t('luggageThere', { luggage: luggageText({ additionalTickets: there }) }),
    };
  }
  const { formerTickets: tickets = [] } = travelOn(journey, way) ?? {};
  if (tickets.length === 0) return undefined;
  return { tickets, text: t('luggageBefore', { luggage: luggageText({ additionalTickets: tickets }) }) };
}

/** What comes along in an exchange isn't chosen anew. */
function KeptTickets({ travel }: { travel: Travel }) {
  return (
    <section className={styles.luggage}>
      <p>
        <Icon name={luggageIcon(travel)} />
        <span>
          <b>{luggageText(travel)}</b>
          <small className={styles.there}>{t('luggageOfOldTicket')}</small>
        </span>
      </p>
    </section>
  );
}

function noBikesText(obstacle: ReturnType<typeof bikeObstacle>): string | undefined {
  if (obstacle === undefined) return undefined;
  if (typeof obstacle === 'string') return t(obstacle);
  const { category, trainNumber } = obstacle;
  const train = category === replacementBus ? t('replacementBus') : `${category} ${trainNumber}`;
  return t('noBicyclesOn', { train });
}
