import { useState } from 'react';
import { environment } from '#core/environment';
import styles from './service-picture.module.css';

/** The operator's picture of what a carriage offers. Where it can't be had, the text beside it says enough. */
export function ServicePicture({ code }: { code: number }) {
  const [isMissing, setIsMissing] = useState(false);
  if (isMissing) return null;
  const address = `${environment.seatMapPictures}/img/grm/uslugi/${code}.png`;
  return <img className={styles.picture} src={address} alt="" onError={() => setIsMissing(true)} />;
}
