/**
 * Asks the device to recognise its owner, by finger or face. In a browser that is a credential of the device which belongs
 * to this app alone; it is made when it is first asked for, and that asks for the owner too.
 */
const credentialName = 'biometric-credential';

export async function canRecogniseOwner(): Promise<boolean> {
  if (!('PublicKeyCredential' in globalThis)) return false;
  return PublicKeyCredential.isUserVerifyingPlatformAuthenticatorAvailable();
}

/**
 * Has the next recognition make another credential. The device may have lost the one that is held, as it does with a new screen
 * lock, and doesn't tell that from an owner who turns away.
 */
export function forgetCredential(): void {
  localStorage.removeItem(credentialName);
}

/** Whether the device has recognised its owner. Rejects when the device can't ask, or the owner turns away. */
export async function recogniseOwner(appName: string): Promise<boolean> {
  const challenge = crypto.getRandomValues(new Uint8Array(32));
  const held = localStorage.getItem(credentialName);
  if (held) {
    const id = Uint8Array.from(atob(held), (character) => character.charCodeAt(0));
    const allowCredentials: PublicKeyCredentialDescriptor[] = [
      { type: 'public-key', id, transports: ['internal'] },
    ];
    const publicKey = { challenge, allowCredentials, userVerification: 'required' } as const;
    return (await navigator.credentials.get({ publicKey })) !== null;
  }
  const credential = await navigator.credentials.create({
    publicKey: {
      challenge,
      rp: { name: appName },
      user: { id: crypto.getRandomValues(new Uint8Array(16)), name: appName, displayName: appName },
      pubKeyCredParams: [
        { type: 'public-key', alg: -7 },
        { type: 'public-key', alg: -257 },
      ],
      authenticatorSelection: { authenticatorAttachment: 'platform', userVerification: 'required' },
    },
  });
  if (!(credential instanceof PublicKeyCredential)) return false;
  localStorage.setItem(credentialName, btoa(String.fromCharCode(...new Uint8Array(credential.rawId))));
  return true;
}
