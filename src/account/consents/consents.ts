import { request } from '#core/gateway/request';
import { queryClient, useQuery } from '#core/queries';
import { session, sessionStatus, useSession } from '#core/session/session-store';
import { settings, storeUserSetting } from '#core/settings';
import { type Consent, type ConsentType, consent, consentTypes } from '#records/consent';
import { accountReply } from '#records/services/account-reply';
import { accountList } from '#records/services/read-values';

const consentsKey = 'consents';
const call = { service: 'account', path: '/detail/consents', token: 'AccessToken' } as const;

const question = { queryKey: [consentsKey], queryFn: fetchConsents };

async function fetchConsents(): Promise<readonly Consent[]> {
  const { userId } = session();
  const consents = await request(call, accountList(consent));
  // They may also have taken it back elsewhere, or here without hearing the answer.
  if (!isApproved(consents, 'notifications')) await endNotifications(userId);
  return consents;
}

/** Without a traveller's consent there are none. Somebody else may use the app by now. */
async function endNotifications(userId: number): Promise<void> {
  if (session().userId === userId && settings().notifications) await storeUserSetting('notifications', false);
}

/** What the signed-in traveller has agreed to. */
export function useConsents() {
  const isSignedIn = useSession((session) => sessionStatus(session) === 'signedIn');
  return useQuery({ ...question, enabled: isSignedIn });
}

/** What was never answered counts as refused. */
export function isApproved(consents: readonly Consent[] | undefined, type: ConsentType): boolean {
  return consentOfType(consents, type).approval;
}

function consentOfType(consents: readonly Consent[] = [], type: ConsentType): Consent {
  const consentTypeId = consentTypes[type];
  const given = consents.find((candidate) => candidate.consentTypeId === consentTypeId);
  return given ?? { approval: false, version: 0, notes: '', consentTypeId };
}

/**
 * Gives a consent or takes it back, and settles once the service has told what it holds now. Rejects only when that isn't what
 * was wanted, as an answer can get lost though the work was done.
 */
export async function setConsentApproval(type: ConsentType, approval: boolean): Promise<void> {
  const { userId } = session();
  const consents = await queryClient.ensureQueryData(question);
  const changed = { ...consentOfType(consents, type), approval, id: 0 };
  const failure = await request({ ...call, body: { consents: [changed] } }, accountReply).then(
    () => undefined,
    (error: unknown) => error,
  );
  await queryClient.invalidateQueries({ queryKey: [consentsKey], refetchType: 'all' });
  const held = queryClient.getQueryData<readonly Consent[]>([consentsKey]);
  if (failure && isApproved(held, type) !== approval) throw failure;
  if (type === 'notifications' && !approval) await endNotifications(userId);
}
