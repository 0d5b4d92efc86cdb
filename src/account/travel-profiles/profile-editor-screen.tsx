import { useRef, useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import type { VxcDateTime } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { confirm } from '#design/feedback/confirm';
import { MessageBox } from '#design/feedback/message-box';
import { showNotice } from '#design/feedback/notices';
import { useOpening } from '#design/feedback/opening';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { PassengerSummary } from '#journey/passengers/summary/passenger-summary';
import type { SaleDiscount } from '#records/offers/sale-discount';
import type { TravelProfile } from '#records/travel-profile';
import { FiltersPanel } from '#search/filters/filters-panel';
import { ConditionsCard } from '#search/form-parts/conditions-card';
import { controlId, stepFor, takeStep } from '#search/form-parts/next-step';
import { SearchDirection } from '#search/form-parts/search-direction';
import { TravelIssues } from '#search/form-parts/travel-issues';
import { withRoute } from '#travel/change-route';
import { newPassenger } from '#travel/party/passenger';
import { activeFilterCount } from '#travel/search/facility-filter';
import { settleTravel } from '#travel/settle';
import { useTariff } from '#travel/tariff';
import { offerTexts } from '#travel/texts/offer-texts';
import { hasStations, newTravel, type Travel } from '#travel/travel';
import { travelDefaults, withDefaults } from '#travel/travel-defaults';
import { issueIf } from '#travel/validation/issue';
import { stationIssues } from '#travel/validation/station-rules';
import { keptOf, offerNotKept, profileOf } from './journey-of-profile';
import { ProfileNameField } from './profile-name-field';
import { isNameTaken, removeTravelProfile, saveTravelProfile, useTravelProfiles } from './travel-profiles';

interface Props {
  /** The profile that is changed, with the travel that it describes. */
  profile?: TravelProfile;
  /** By itself, a travel is kept under a new name, or takes the place of the profile that it was made from. */
  travel?: Travel;
  answer: Answer<void>;
}

/** Where a traveller puts together what they want to keep: the form for a search, without its days. */
export function ProfileEditorScreen({ profile, travel, answer }: Props) {
  const minute = useCurrentMinute();
  const tariff = useTariff();
  const { data: profiles = [], isPending } = useTravelProfiles();
  const nameField = useRef<HTMLDivElement>(null);
  const [typedName, setTypedName] = useState(travel?.profileName ?? '');
  const [chosen, setChosen] = useState(() => keptOf(travel ?? emptyTravel(minute), minute));
  const [showsConditions, setShowsConditions] = useState(activeFilterCount(chosen.filter) > 0);

  const defaults = travelDefaults(tariff, chosen.route);
  const draft = settleTravel(withDefaults(chosen, defaults), { tariff, now: minute });
  const name = typedName.trim();
  const source = name === travel?.profileName ? profiles.find((stored) => stored.name === name) : undefined;
  const { id } = profile ?? source ?? { id: 0 };
  const wanted = profileOf(draft, { id, name });
  const isTaken = isNameTaken(profiles, wanted);

  const stationProblems = hasStations(draft) ? stationIssues(draft) : [];
  const lacksDiscount = draft.passengers.some(({ age, discount }) => age === 'child' && !discount);
  const partyProblems = issueIf(lacksDiscount, 'unsetDiscounts', 'validationDiscountIsMandatory');
  const step = stepFor(draft, [...stationProblems, ...partyProblems]);
  const wrongName = name === '' ? 'travelProfileEnterName' : isTaken && 'travelProfileAlreadyExists';
  const missing = wrongName
    ? { text: t(wrongName), leadThere: () => nameField.current?.querySelector('input')?.focus() }
    : step && { text: t(step.text), leadThere: () => takeStep(step, 'profile') };

  const { open: save } = useOpening(async () => {
    // Where the name has been taken meanwhile, the list has come anew and says so.
    if (!(await saveTravelProfile(wanted))) return;
    tell('profileSaved', name);
    answer();
  });
  const { open: remove } = useOpening(async () => {
    if (profile && (await removeIfWanted(profile))) answer();
  });

  const isOfJourney = travel !== undefined && !profile;
  const lostOffer = travel && offerNotKept(travel);
  const titleOfJourney = source ? 'createOrUpdateProfile' : 'createProfile';
  const ownTitle = profile ? 'editTravelProfile' : 'addTravelProfile';
  return (
    <Page
      title={t(isOfJourney ? titleOfJourney : ownTitle)}
      subtitle={isOfJourney && t('createProfileLastSelected')}
      onBack={() => answer()}
      action={
        profile && (
          <Button variant="quiet" onPress={remove}>
            {t('delete')}
          </Button>
        )
      }
      footer={
        <ActionBar>
          <Button missing={missing} isPending={isPending && !missing} onPress={save}>
            {isOfJourney && source ? t('travelProfileUpdateProfile', { profile: name }) : t('save')}
          </Button>
        </ActionBar>
      }
    >
      <ProfileNameField ref={nameField} name={typedName} isTaken={isTaken} onChange={setTypedName} />
      <SearchDirection
        id="profile"
        label={t('sSelectStationsContainer')}
        route={draft.route}
        issues={stationProblems}
        hasOneStop
        onChange={(route) => setChosen(withRoute(draft, route, travelDefaults(tariff, route)))}
      />
      <div>
        <PassengerSummary
          id={controlId('passengers', 'profile')}
          travel={draft}
          isKept
          onChange={(party) => setChosen(keptOf(party, minute))}
        />
        <TravelIssues issues={partyProblems} />
      </div>
      {lostOffer && (
        <MessageBox level="information" text={t('offerNotKept', { offer: t(offerTexts[lostOffer].name) })} />
      )}
      <ConditionsCard
        wishCount={activeFilterCount(draft.filter)}
        isExpanded={showsConditions}
        onChange={setShowsConditions}
      >
        <FiltersPanel
          filter={draft.filter}
          warnAbove={0}
          onChange={(filter) => setChosen({ ...draft, filter })}
        />
      </ConditionsCard>
      {isOfJourney && <MessageBox level="information" text={t('travelProfilesTip')} />}
    </Page>
  );
}

/** Asks before it is done, and answers whether it was. */
async function removeIfWanted(profile: TravelProfile): Promise<boolean> {
  const question = { title: t('removeProfile'), text: profile.name, yes: t('delete'), no: t('cancel') };
  if (!(await confirm(question))) return false;
  await removeTravelProfile(profile);
  tell('profileRemoved', profile.name);
  return true;
}

function tell(text: 'profileSaved' | 'profileRemoved', name: string): void {
  showNotice({ level: 'information', text: t(text, { name }), duration: 3_000 });
}

function emptyTravel(now: VxcDateTime): Travel {
  return newTravel(now, undefined, [newPassenger<SaleDiscount>('adult', undefined)]);
}
