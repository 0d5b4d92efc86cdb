import { openOwnScreen } from '#core/navigation/own-screen';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { announce } from '#design/feedback/announce';
import { IconLink } from '#design/icons/icon-link';
import type { TravelProfile } from '#records/travel-profile';
import { openForm } from '#search/form/open-form';
import type { Travel } from '#travel/travel';
import { addProfile } from './add-profile';
import { type ProfileTerms, travelOf } from './journey-of-profile';
import { ProfileCard } from './profile-card';
import { ProfileEditorScreen } from './profile-editor-screen';
import styles from './profile-list.module.css';

interface Props {
  profiles: readonly TravelProfile[];
  terms: ProfileTerms;
}

export function ProfileList({ profiles, terms }: Props) {
  const minute = useCurrentMinute();
  const edit = (profile: TravelProfile, travel: Travel) =>
    openOwnScreen<void>((answer) => (
      <ProfileEditorScreen profile={profile} travel={travel} answer={answer} />
    ));
  const use = ({ name }: TravelProfile, travel: Travel) => {
    openForm(travel, { tariff: terms.tariff, now: minute }, t('profileReplacesSearch', { name }));
    announce(t('sTravelProfileUsed', { name }));
  };
  return (
    <>
      <ul className={styles.list}>
        {profiles.map((profile) => {
          const travel = travelOf(profile, terms, minute);
          return (
            <ProfileCard
              key={profile.id}
              name={profile.name}
              travel={travel}
              onEdit={() => edit(profile, travel)}
              onUse={() => use(profile, travel)}
            />
          );
        })}
      </ul>
      <div className={styles.add}>
        <IconLink icon="plus" onPress={addProfile}>
          {t('addTravelProfile')}
        </IconLink>
      </div>
    </>
  );
}
