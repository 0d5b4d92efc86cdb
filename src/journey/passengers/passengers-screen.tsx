import { useEffect, useRef, useState } from 'react';
import { type Answer, openScreen } from '#core/navigation/screens';
import { useQuery } from '#core/queries';
import { useSession } from '#core/session/session-store';
import { t, translatePlural } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { now } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { Counter } from '#design/choices/counter';
import { announce } from '#design/feedback/announce';
import { MessageBox } from '#design/feedback/message-box';
import { ActionBar } from '#design/frame/action-bar';
import { bringIntoView } from '#design/frame/bring-into-view';
import { Page } from '#design/frame/page';
import { SpecialOffers } from '#journey/special-offers/special-offers';
import { updatePassenger } from '#travel/change-travel';
import { canJoin, countOf, withNames, withOneLess, withOneMore, withOtherAge } from '#travel/party/party';
import type { AnyPassenger } from '#travel/party/passenger';
import { groupNotice } from '#travel/party/special-offers';
import { settleTravel } from '#travel/settle';
import { useTariff } from '#travel/tariff';
import { tellForced } from '#travel/texts/tell-forced';
import type { Travel } from '#travel/travel';
import { travelDefaults, withDefaults } from '#travel/travel-defaults';
import { limitsOf } from '#travel/validation/offer-rules';
import { discountCheckQuestion } from './discount-check';
import { sharedIssues } from './party-issues';
import { type Remedy, remedyFor } from './party-remedy';
import { editorFor } from './passenger-editor';
import { PassengerRow } from './passenger-row';
import styles from './passengers-screen.module.css';

interface Props {
  travel: Travel;
  /** What is kept for other days says who travels, but nothing that holds for one journey alone: no offer, and not how old a child is. */
  isKept?: boolean;
  answer: Answer<Travel>;
}

const textsOfChildren = {
  one: 'kid',
  all: 'kids',
  count: 'sChildren.amount',
  total: 'sChildrenAmount',
  fewer: 'sTravelTickesChildMinus',
  more: 'sTravelTickesChildPlus',
} as const;

/** Abroad, whoever is under 26 stands among the children. */
const textsOfYoung = {
  one: 'youngPerson',
  all: 'internationalChildrenYouth',
  count: 'party.young',
  total: 'sYoungPeopleAmount',
  fewer: 'sYoungPersonMinus',
  more: 'sYoungPersonPlus',
} as const;

/** Who travels, and with which discounts. Answers the travel with its new party. */
export function PassengersScreen({ travel, isKept = false, answer }: Props) {
  const { isExchange } = travel;
  const tariff = useTariff();
  const minute = useCurrentMinute();
  const counters = useRef<HTMLElement>(null);
  const rows = useRef<HTMLElement>(null);
  const account = useSession((session) => session.account);
  const [chosen, setChosen] = useState(travel);
  const [confirmed, setConfirmed] = useState<Travel>();

  const defaults = travelDefaults(tariff, chosen.route);
  const userName = { firstName: account?.firstName ?? '', lastName: account?.lastName ?? '' };
  const draft = withDefaults(chosen, defaults);
  const passengers: readonly AnyPassenger[] = draft.passengers;
  const [, mostPassengers] = limitsOf(draft).total;
  const childTexts = draft.kind === 'international' ? textsOfYoung : textsOfChildren;

  const check = useQuery(discountCheckQuestion(draft));
  const refusal = check.data ?? '';
  const asksWhoOnly = isKept && draft.kind === 'international';
  const needed = remedyFor(draft, minute, refusal !== '');
  const remedy = asksWhoOnly && needed?.kind === 'answers' ? undefined : needed;
  const isConfirmed = confirmed === chosen;

  // Whoever is quicker than the service needn't press twice.
  useEffect(() => {
    if (!isConfirmed || check.isFetching) return;
    setConfirmed(undefined);
    if (!remedy) answer(draft);
  });

  const change = (changed: Travel) => {
    const settled = settleTravel(changed, { tariff, now: now() });
    tellForced(groupNotice(changed, settled));
    // Abroad everybody is booked by name.
    setChosen(settled.kind === 'international' ? withNames(settled, userName) : settled);
  };

  // A personal ticket is for an adult or for a child, and never for nobody.
  const isForOne = mostPassengers === 1 && passengers.length === 1;
  const keepsSize = isExchange || isForOne;
  const changeCount = (age: AnyPassenger['age'], isMore: boolean) => {
    const terms = { defaults, userName };
    const leaving = isMore === (age === 'adult') ? 'child' : 'adult';
    const withAnother = isMore ? withOneMore(draft, age, terms) : withOneLess(draft, age);
    const changed = keepsSize ? withOtherAge(draft, leaving, terms) : withAnother;
    change(changed);
    if (age === 'adult' || keepsSize) announce(t('sAdultAmount', { number: countOf(changed, 'adult') }));
    if (age === 'child' || keepsSize) announce(t(childTexts.total, { number: countOf(changed, 'child') }));
  };

  const counterOf = (age: AnyPassenger['age']) => {
    const value = countOf(draft, age);
    const canGrow = isForOne ? value === 0 : !isExchange && canJoin(draft, age);
    return {
      value,
      max: canGrow ? value + 1 : value,
      onChange: (wanted: number) => changeCount(age, wanted > value),
    };
  };

  const titleOf = (position: number) => {
    const adults = countOf(draft, 'adult');
    return position < adults
      ? `${t('adult')}\u00a0${position + 1}`
      : `${t(childTexts.one)}\u00a0${position + 1 - adults}`;
  };
  const edit = async (position: number) => {
    const passenger = passengers[position];
    const editor = passenger && editorFor(passenger, draft);
    const changed = editor && (await openScreen<AnyPassenger>(editor.draw));
    if (changed) change(updatePassenger(draft, position, changed));
  };
  const mend = (needed: Mendable) => {
    switch (needed.kind) {
      case 'add':
        return changeCount(needed.age, true);
      case 'remove':
        return counters.current && bringIntoView(counters.current);
      case 'combine':
        return rows.current && bringIntoView(rows.current);
      case 'discount':
      case 'answers':
        return edit(needed.position);
    }
  };

  return (
    <Page
      title={t('numberOTravelers')}
      onBack={() => answer()}
      footer={
        <ActionBar>
          <Button
            isDisabled={remedy?.kind === 'none'}
            isPending={isConfirmed && check.isFetching}
            missing={
              remedy &&
              remedy.kind !== 'none' && {
                text: remedyText(remedy, titleOf),
                leadThere: () => mend(remedy),
              }
            }
            onPress={() => setConfirmed(chosen)}
          >
            {t('done')}
          </Button>
        </ActionBar>
      }
    >
      <section
        ref={counters}
        tabIndex={-1}
        className={styles.counters}
        aria-label={t('sTravelTicketsTravelerAmount')}
      >
        <Counter
          label={t('adults')}
          spokenValue={translatePlural('sAdults.amount', countOf(draft, 'adult'))}
          decreaseLabel={t('sTravelTickesAdultMinus')}
          increaseLabel={t('sTravelTickesAdultPlus')}
          {...counterOf('adult')}
        />
        <Counter
          label={t(childTexts.all)}
          spokenValue={translatePlural(childTexts.count, countOf(draft, 'child'))}
          decreaseLabel={t(childTexts.fewer)}
          increaseLabel={t(childTexts.more)}
          {...counterOf('child')}
        />
      </section>
      <section className={styles.messages} aria-label={t('sErrors')} aria-live="polite">
        {refusal && <MessageBox level="warning" text={refusal} />}
        {check.isError && <MessageBox level="information" text={t('discountsUnchecked')} />}
        {passengers.length === mostPassengers && mostPassengers > 1 && !isExchange && (
          <MessageBox level="information" text={t('partyIsFull', { total: mostPassengers })} />
        )}
        {isExchange && <MessageBox level="information" text={t('partyKeepsSize')} />}
        {sharedIssues(draft, minute).map(({ text, parameters }) => (
          <MessageBox key={text} level="warning" text={t(text, parameters)} />
        ))}
      </section>
      {passengers.length > 0 && !asksWhoOnly && (
        <section ref={rows} tabIndex={-1} className={styles.rows} aria-label={t('sTravelTicketsDiscounts')}>
          {passengers.map((passenger, position) => (
            <PassengerRow
              key={titleOf(position)}
              passenger={passenger}
              title={titleOf(position)}
              travel={draft}
              minute={minute}
              onEdit={() => edit(position)}
            />
          ))}
        </section>
      )}
      {draft.kind === 'domestic' && !isKept && (
        <SpecialOffers travel={draft} tariff={tariff} onChange={change} />
      )}
    </Page>
  );
}

type Mendable = Exclude<Remedy, { kind: 'none' }>;

/** Names what is missing on the button that leads there. */
function remedyText(remedy: Mendable, titleOf: (position: number) => string): string {
  switch (remedy.kind) {
    case 'add':
      return t(remedy.age === 'adult' ? 'sTravelTickesAdultPlus' : 'sTravelTickesChildPlus');
    case 'remove':
      return t('validationRemovePassengers');
    case 'combine':
      return t('validationCheckDiscounts');
    case 'discount':
      return t('chooseDiscountFor', { person: titleOf(remedy.position) });
    case 'answers':
      return t('addDetailsFor', { person: titleOf(remedy.position) });
  }
}
