import { openOwnScreen } from '#core/navigation/own-screen';
import { ProfileEditorScreen } from './profile-editor-screen';

/** Lets the signed-in traveller put together a journey that they often make. */
export async function addProfile(): Promise<void> {
  await openOwnScreen<void>((answer) => <ProfileEditorScreen answer={answer} />);
}
