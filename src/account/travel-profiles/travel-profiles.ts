import { ApiError } from '#core/gateway/api-error';
import type { ServiceCall } from '#core/gateway/http-client';
import { request } from '#core/gateway/request';
import { queryClient, useQuery } from '#core/queries';
import { isSameValue } from '#core/same-value';
import { sessionStatus, useSession } from '#core/session/session-store';
import { accountReply } from '#records/services/account-reply';
import { accountList } from '#records/services/read-values';
import { type TravelProfile, travelProfile, travelProfileRequest } from '#records/travel-profile';

type Profiles = readonly TravelProfile[];

const service = { service: 'account', token: 'AccessToken' } as const;
const question = { queryKey: ['travelProfiles'], queryFn: fetchProfiles };

async function fetchProfiles(): Promise<Profiles> {
  try {
    return await request({ ...service, path: '/travel/profiles' }, accountList(travelProfile));
  } catch (error) {
    // So the service says that there are none.
    if (error instanceof ApiError && error.status === 400) return [];
    throw error;
  }
}

/** The journeys that the signed-in traveller has kept. */
export function useTravelProfiles() {
  const isSignedIn = useSession((state) => sessionStatus(state) === 'signedIn');
  return useQuery({ ...question, enabled: isSignedIn });
}

/** The same as they are this moment. Rejects when the user changes meanwhile. */
async function latestProfiles(): Promise<Profiles> {
  // An answer that is on its way may be older than the last change.
  await queryClient.cancelQueries(question);
  return queryClient.fetchQuery({ ...question, staleTime: 0 });
}

/** Whether the service holds the profile just so. One without an id may have been given one, and only the answer was lost. */
function isKept(profiles: Profiles, profile: TravelProfile): boolean {
  return profiles.some((stored) => isSameValue({ ...stored, id: profile.id && stored.id }, profile));
}

/** Whether another profile has the name already. */
export function isNameTaken(profiles: Profiles, profile: TravelProfile): boolean {
  const { id, name } = profile;
  return !isKept(profiles, profile) && profiles.some((other) => other.name === name && other.id !== id);
}

/** Keeps a new profile, or changes the one with its id. Answers false where another has its name by now. */
export async function saveTravelProfile(profile: TravelProfile): Promise<boolean> {
  const profiles = await latestProfiles();
  if (isNameTaken(profiles, profile)) return false;
  if (isKept(profiles, profile)) return true;
  const path = profile.id > 0 ? '/travel/profile_edit' : '/travel/profile';
  await change({ path, body: travelProfileRequest(profile) }, (latest) => isKept(latest, profile));
  return true;
}

export async function removeTravelProfile({ id }: TravelProfile): Promise<void> {
  const call = { path: '/travel/profile', method: 'DELETE', query: { id: String(id) } } as const;
  await change(call, (profiles) => profiles.every((stored) => stored.id !== id));
}

/** Has the service change the profiles. Where it seems to have failed, their list tells whether it has. */
async function change(
  call: Omit<ServiceCall, 'service'>,
  isDone: (profiles: Profiles) => boolean,
): Promise<void> {
  const failure = await request({ ...service, ...call }, accountReply).then(
    () => undefined,
    (error: unknown) => error,
  );
  const profiles = await latestProfiles().catch(() => undefined);
  if (failure && !(profiles && isDone(profiles))) throw failure;
}
