import { type CSSProperties, useState } from 'react';
import { Icon } from '#design/icons/icon';
import styles from './dish-picture.module.css';

interface Props {
  /** Base64, as the kitchen sends it; empty without one. */
  picture: string;
  /** How many units wide and high it is, whether it has come or not. */
  size: number;
}

/** Nothing that has to be known is only on the picture. */
export function DishPicture({ picture, size }: Props) {
  const [unreadable, setUnreadable] = useState<string>();
  return (
    <span className={styles.picture} style={{ '--size': size } as CSSProperties}>
      {picture && picture !== unreadable ? (
        <img src={addressOf(picture)} alt="" decoding="async" onError={() => setUnreadable(picture)} />
      ) : (
        <Icon name="food" />
      )}
    </span>
  );
}

/** The browser finds out by itself what kind of picture it is, unless it is a drawing. */
function addressOf(picture: string): string {
  const isDrawing = picture.startsWith('PHN2Z');
  return `data:image/${isDrawing ? 'svg+xml' : 'png'};base64,${picture}`;
}
