import { request } from '#core/gateway/request';
import { queryClient, useQuery } from '#core/queries';
import { sessionStatus, useSession } from '#core/session/session-store';
import { type Consent, type ConsentType, consent, consentTypes } from '#records/consent';
import { accountReply } from '#records/services/account-reply';
import { accountList } from '#records/services/read-values';

const consentsKey = 'consents';
const call = { service: 'account', path: '/detail/consents', token: 'AccessToken' } as const;

const question = {
  queryKey: [consentsKey],
  queryFn: (): Promise<readonly Consent[]> => request(call, accountList(consent)),
};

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

/** Gives a consent or takes it back. Settles once the service has told what it holds now, whether it agreed or not. */
export async function setConsentApproval(type: ConsentType, approval: boolean): Promise<void> {
  const consents = await queryClient.ensureQueryData(question);
  const changed = { ...consentOfType(consents, type), approval, id: 0 };
  try {
    await request({ ...call, body: { consents: [changed] } }, accountReply);
  } finally {
    await queryClient.invalidateQueries({ queryKey: [consentsKey] });
  }
}
