import { useState } from 'react';
import { useQuery } from '#core/queries';
import { currentLanguage } from '#core/texts/translations';
import ownPicture from '/assets/img/ilustracje/ticket-hunters.svg';
import styles from './banner.module.css';
import { pictureAddress, ticketHunterSettingsIn } from './ticket-hunter-settings';

/** The picture that the operator has set for the language, or our own. */
export function Banner() {
  const { data: settings, isPending } = useQuery(ticketHunterSettingsIn(currentLanguage()));
  const [brokenBanner, setBrokenBanner] = useState<string>();
  if (isPending) return <div className={styles.picture} />;
  const banner = settings?.banner;
  const isShown = banner && banner !== brokenBanner;
  return (
    <img
      className={styles.picture}
      src={isShown ? pictureAddress(banner) : ownPicture}
      alt=""
      onError={() => setBrokenBanner(banner)}
    />
  );
}
