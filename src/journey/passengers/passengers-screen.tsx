import { useEffect, useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { useQuery } from '#core/queries';
import { useSession } from '#core/session/session-store';
import { t, translatePlural } from '#core/texts/translations';
import { now } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { Counter } from '#design/choices/counter';
import { announce } from '#design/feedback/announce';
import { MessageBox } from '#design/feedback/message-box';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { OfferTips } from '#journey/special-offers/offer-tips';
import { tellForced } from '#journey/special-offers/tell-offer';
import { updatePassenger } from '#travel/change-travel';
import { canJoin, countOf, withNames, withOneLess, withOneMore, withOtherAge } from '#travel/party/party';
import type { AnyPassenger } from '#travel/party/passenger';
import { settleTravel } from '#travel/settle';
import { useTariff } from '#travel/tariff';
import type { Travel } from '#travel/travel';
import { travelDefaults, withDefaults } from '#travel/travel-defaults';
import { limitsOf } from '#travel/validation/offer-rules';
import { discountCheckQuestion } from './discount-check';
import { partyIssues, remedyFor, sharedIssues } from './party-issues';
import { PassengerRow } from './passenger-row';
import styles from './passengers-screen.module.css';

interface Props {
  travel: Travel;
  /** Where tickets are exchanged, as many travel as before. */
  isExchange?: boolean;
  answer: Answer<Travel>;
}

/** Who travels, and with which discounts. Answers the travel with its new party. */
export function PassengersScreen({ travel, isExchange = false, answer }: Props) {
  const tariff = useTariff();
  const account = useSession((session) => session.account);
  const [chosen, setChosen] = useState(travel);
  const [confirmed, setConfirmed] = useState<Travel>();

  const defaults = travelDefaults(tariff, chosen.route);
  const userName = { firstName: account?.firstName ?? '', lastName: account?.lastName ?? '' };
  const draft = withDefaults(chosen, defaults);
  const passengers: readonly AnyPassenger[] = draft.passengers;
  const [, mostPassengers] = limitsOf(draft).total;

  const check = useQuery(discountCheckQuestion(draft));
  const refusal = check.data ?? '';
  const issues = partyIssues(draft, now());
  const canTake = issues.length === 0 && !refusal;
  const remedy = remedyFor(issues, refusal !== '');
  const isConfirmed = confirmed === chosen;

  // Whoever is quicker than the service needn't press twice.
  useEffect(() => {
    if (!isConfirmed || check.isFetching) return;
    setConfirmed(undefined);
    if (canTake) answer(draft);
  });

  const change = (changed: Travel) => {
    const { value, forced } = settleTravel(changed, { tariff, now: now() });
    tellForced(forced);
    // Abroad everybody is booked by name.
    setChosen(value.kind === 'international' ? withNames(value, userName) : value);
  };

  const changeCount = (age: AnyPassenger['age'], isMore: boolean) => {
    const terms = { defaults, userName };
    const withLess = isExchange ? withOtherAge(draft, age, terms) : withOneLess(draft, age);
    const changed = isMore ? withOneMore(draft, age, terms) : withLess;
    change(changed);
    if (age === 'adult' || isExchange) announce(t('sAdultAmount', { number: countOf(changed, 'adult') }));
    if (age === 'child' || isExchange) announce(t('sChildrenAmount', { number: countOf(changed, 'child') }));
  };

  const counterOf = (age: AnyPassenger['age']) => {
    const value = countOf(draft, age);
    return {
      value,
      max: !isExchange && canJoin(draft, age) ? value + 1 : value,
      onChange: (wanted: number) => changeCount(age, wanted > value),
    };
  };

  return (
    <Page
      title={t('numberOTravelers')}
      onBack={() => answer()}
      footer={
        <ActionBar>
          <Button
            isDisabled={!canTake}
            disabledText={remedy && t(remedy)}
            isPending={isConfirmed && check.isFetching}
            onPress={() => setConfirmed(chosen)}
          >
            {t('select')}
          </Button>
        </ActionBar>
      }
    >
      <section className={styles.counters} aria-label={t('sTravelTicketsTravelerAmount')}>
        <Counter
          label={t('adults')}
          spokenValue={translatePlural('sAdults.amount', countOf(draft, 'adult'))}
          decreaseLabel={t('sTravelTickesAdultMinus')}
          increaseLabel={t('sTravelTickesAdultPlus')}
          {...counterOf('adult')}
        />
        <Counter
          label={t(draft.kind === 'international' ? 'internationalChildrenYouth' : 'kids')}
          spokenValue={translatePlural('sChildren.amount', countOf(draft, 'child'))}
          decreaseLabel={t('sTravelTickesChildMinus')}
          increaseLabel={t('sTravelTickesChildPlus')}
          {...counterOf('child')}
        />
      </section>
      <section className={styles.messages} aria-label={t('sErrors')} aria-live="polite">
        {refusal && <MessageBox level="warning" text={refusal} />}
        {check.isError && <MessageBox level="information" text={t('discountsUnchecked')} />}
        {passengers.length === mostPassengers && !isExchange && (
          <MessageBox level="information" text={t('partyIsFull', { total: mostPassengers })} />
        )}
        {sharedIssues(draft, now()).map(({ text, parameters }) => (
          <MessageBox key={text} level="warning" text={t(text, parameters)} />
        ))}
      </section>
      {passengers.length > 0 && (
        <section className={styles.rows} aria-label={t('sTravelTicketsDiscounts')}>
          {passengers.map((passenger, position) => {
            const { age } = passenger;
            const number = age === 'adult' ? position + 1 : position + 1 - countOf(draft, 'adult');
            return (
              <PassengerRow
                key={`${age} ${number}`}
                passenger={passenger}
                number={number}
                travel={draft}
                onChange={(changed) => change(updatePassenger(draft, position, changed))}
              />
            );
          })}
        </section>
      )}
      {draft.kind === 'domestic' && <OfferTips travel={draft} tariff={tariff} onChange={change} />}
    </Page>
  );
}
