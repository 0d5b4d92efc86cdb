import { currentLanguage } from '#core/texts/translations';
import styles from './dish-contents.module.css';

interface Props {
  /** "350 ml" */
  amount: string;
  ingredients: readonly string[] | undefined;
}

/** How much there is of a dish, and what is in it as far as one line has room. Its sheet tells all. */
export function DishContents({ amount, ingredients = [] }: Props) {
  const names = ingredients.join(', ');
  // Only German nouns have a capital within a list.
  const list = currentLanguage() === 'de' ? names : names.toLowerCase();
  return <small className={styles.contents}>{[amount, list].filter(Boolean).join(', ')}</small>;
}
