import { useState } from 'react';
import styles from './tile-picture.module.css';

const known = /^http.*(jpg|png|svg)$/s;

/** A picture that the operator sends for a menu tile. Even a drawing stays a picture, which can't run any script. */
export function TilePicture({ address }: { address: string }) {
  const [isBroken, setIsBroken] = useState(false);
  if (!known.test(address)) return null;
  if (isBroken) return <span className={styles.broken} />;
  return <img className={styles.picture} src={address} alt="" onError={() => setIsBroken(true)} />;
}
