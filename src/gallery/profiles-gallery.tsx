import { ProfileEditorScreen } from '#account/travel-profiles/profile-editor-screen';
import { bydgoszcz, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { Section } from './section';

/** The editor as it opens with a journey that was made. */
export function ProfilesGallery() {
  return (
    <Section title="A journey to keep">
      <ProfileEditorScreen travel={exampleTravel(gdansk, poznan, bydgoszcz)} answer={() => undefined} />
    </Section>
  );
}
