/*
 * Shows one licence under its title, with the text reflowed at each render, so callers pass it
 * raw. Going back answers without a value.
 */
import type { Answer } from '#core/navigation/screens';
import { Page } from '#design/frame/page';
import styles from './licence-screen.module.css';
import { cleanLicenceText } from './licences';

interface Props {
  title: string;
  text: string;
  answer: Answer<never>;
}

export function LicenceScreen({ title, text, answer }: Props) {
  return (
    <Page title={title} onBack={() => answer()}>
      <p className={styles.text}>{cleanLicenceText(text)}</p>
    </Page>
  );
}
