/*
 * Frames a list of entries as a page with a way back, and puts whatever the caller adds, such as a
 * loading or error state, below them.
 */
import type { ReactNode } from 'react';
import type { Answer } from '#core/navigation/screens';
import { Page } from '#design/frame/page';
import type { MenuEntry } from './menu-entries';
import { MenuList } from './menu-list';

interface Props {
  title: string;
  entries: readonly MenuEntry[];
  /** Stands below the entries. */
  children?: ReactNode;
  answer: Answer<never>;
}

export function SubmenuScreen({ title, entries, children, answer }: Props) {
  return (
    <Page title={title} onBack={() => answer()}>
      <MenuList entries={entries} />
      {children}
    </Page>
  );
}
