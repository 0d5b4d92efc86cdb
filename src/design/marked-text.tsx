import { Link } from 'react-aria-components/Link';
import { type MarkedPart, markedParts } from './marked-parts';
import styles from './marked-text.module.css';

interface Props {
  text: string;
  /** Runs when a link is tapped, with its place among the links of the text, counted from 0. */
  onLink?: (link: number) => void;
}

/** A text in which `*bold*`, `/italic/` and `|link|` look and work as marked. */
export function MarkedText({ text, onLink }: Props) {
  return markedParts(text).map((part, place) => {
    const { link } = part;
    const shown = (
      // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text have nothing else to tell them apart
      <span key={place} className={styleOf(part)}>
        {part.text}
      </span>
    );
    if (link === undefined || !onLink) return shown;
    return (
      <Link
        // biome-ignore lint/suspicious/noArrayIndexKey: see above
        key={place}
        className={styles.link ?? ''}
        onPress={() => onLink(link)}
        // Else a link in the label of a checkbox would tick that too.
        onClick={(event) => event.preventDefault()}
      >
        {shown}
      </Link>
    );
  });
}

function styleOf({ bold, italic }: MarkedPart): string {
  return [bold && styles.bold, italic && styles.italic].filter(Boolean).join(' ');
}
