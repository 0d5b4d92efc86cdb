import type { ReactNode } from 'react';
import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import styles from './pager.module.css';

interface Props {
  /** Counted from 1. */
  page: number;
  pages: number;
  onChange: (page: number) => void;
  /** Offers the first and the last page, too. */
  hasEnds?: boolean;
  /** Offers steps of five pages, too. */
  hasLeaps?: boolean;
}

const leapBack = (
  <>
    <Icon name="left" />
    <Icon name="left" />
  </>
);
const leapOn = (
  <>
    <Icon name="right" />
    <Icon name="right" />
  </>
);

/** Turns the pages of something long. */
export function Pager({ page, pages, onChange, hasEnds = false, hasLeaps = false }: Props) {
  const turn = (label: TextKey, sign: ReactNode, target: number, isPossible: boolean) => (
    // Stays in reach of the keyboard on the last page, as the focus would be lost with it.
    <button
      type="button"
      aria-disabled={!isPossible}
      aria-label={t(label)}
      onClick={() => isPossible && onChange(Math.max(1, Math.min(pages, target)))}
    >
      {sign}
    </button>
  );
  const canGoBack = page > 1;
  const canGoOn = page < pages;
  return (
    <div className={styles.pager}>
      {hasEnds && turn('sFirstPage', <Icon name="first" />, 1, canGoBack)}
      {hasLeaps && turn('sFivePagesBack', leapBack, page - 5, canGoBack)}
      {turn('sPreviousPage', <Icon name="left" />, page - 1, canGoBack)}
      <p role="status">
        <span aria-hidden="true">
          {page} / {pages}
        </span>
        <VisuallyHidden>{t('sPageOf', { page, pages })}</VisuallyHidden>
      </p>
      {turn('sNextPage', <Icon name="right" />, page + 1, canGoOn)}
      {hasLeaps && turn('sFivePagesOn', leapOn, page + 5, canGoOn)}
      {hasEnds && turn('sLastPage', <Icon name="last" />, pages, canGoOn)}
    </div>
  );
}
