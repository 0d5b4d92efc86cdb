import { openRoom } from '#core/navigation/rooms';
import { type Answer, goTo } from '#core/navigation/screens';
import { sessionStatus, useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { EmptyState } from '#design/feedback/empty-state';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import picture from '/assets/img/ilustracje/onboarding_Pociag.svg';
import { addProfile } from './add-profile';
import { ProfileList } from './profile-list';
import { useProfileTerms } from './profile-terms';
import { useTravelProfiles } from './travel-profiles';

const logIn = { button: 'loginBtn', take: () => openRoom('LoginScreen', {}) } as const;
const firstSteps = {
  signedOut: { ...logIn, text: 'profilesNeedLogin' },
  expired: { ...logIn, text: 'tokenExpired' },
  signedIn: { text: 'paymentProfilesDescription', button: 'addTravelProfile', take: addProfile },
} as const;

interface Props {
  /** Leads back to where it was opened from. By itself it is a main place, as when it is opened by its address. */
  answer?: Answer<never>;
}

/** The journeys that a traveller has kept to make them again. */
export function TravelProfilesPage({ answer = () => goTo('/buy') }: Props) {
  const status = useSession(sessionStatus);
  const { data: profiles, error, refetch } = useTravelProfiles();
  const { terms, missing } = useProfileTerms(Boolean(profiles?.length));
  const problem = error ?? (terms ? null : missing.failureReason);
  const isEmpty = !problem && profiles?.length === 0;
  const firstStep = (isEmpty || status !== 'signedIn') && firstSteps[status];
  return (
    <Page
      title={t('paymentProfiles')}
      onBack={() => answer()}
      footer={
        firstStep && (
          <ActionBar>
            <Button onPress={firstStep.take}>{t(firstStep.button)}</Button>
          </ActionBar>
        )
      }
    >
      {firstStep ? (
        <EmptyState picture={picture} title={t('usualJourneys')} text={t(firstStep.text)} />
      ) : problem ? (
        <ErrorState error={problem} onRetry={error ? refetch : missing.refetch} />
      ) : profiles && terms ? (
        <ProfileList profiles={profiles} terms={terms} />
      ) : (
        <Loading />
      )}
    </Page>
  );
}
