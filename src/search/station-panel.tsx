import { type CSSProperties, useEffect, useState } from 'react';
import { Dialog } from 'react-aria-components/Dialog';
import { Modal, ModalOverlay } from 'react-aria-components/Modal';
import type { Answer } from '../core/navigation/screens';
import { t } from '../core/texts/translations';
import { announce } from '../design/announce';
import type { Station } from '../records/station';
import { StationFinder, type StationFinderProps } from './station-finder';
import styles from './station-panel.module.css';

/** What a field holds from now on. */
export interface StationChoice {
  readonly station: Station | undefined;
}

interface Props extends Omit<StationFinderProps, 'onChoose' | 'onClear' | 'onBack'> {
  /** On a wide screen the panel lies on it. */
  field: HTMLElement;
  answer: Answer<StationChoice>;
}

/** Where a traveller types and chooses a station. On a phone it fills the screen above the keyboard. */
export function StationPanel({ field, answer, ...finder }: Props) {
  const { top, left, width } = useBounds(field);
  const choose = (station: Station) => {
    announce(t('sInputStationSelected', { name: station.name }));
    answer({ station });
  };
  const clear = () => {
    announce(t('sInputStationClosed'));
    answer({ station: undefined });
  };
  return (
    <ModalOverlay
      className={styles.overlay ?? ''}
      style={{ '--top': `${top}px`, '--left': `${left}px`, '--width': `${width}px` } as CSSProperties}
      isOpen
      onOpenChange={() => answer()}
      onClick={({ target, currentTarget }) => target === currentTarget && clear()}
    >
      <Modal className={styles.modal ?? ''}>
        <Dialog className={styles.panel ?? ''} aria-label={finder.label}>
          <StationFinder {...finder} onChoose={choose} onClear={clear} onBack={() => answer()} />
        </Dialog>
      </Modal>
    </ModalOverlay>
  );
}

/** Where an element lies in the window, whatever size that takes. */
function useBounds(element: HTMLElement): DOMRect {
  const [bounds, setBounds] = useState(() => element.getBoundingClientRect());
  useEffect(() => {
    const measure = () => setBounds(element.getBoundingClientRect());
    addEventListener('resize', measure);
    return () => removeEventListener('resize', measure);
  }, [element]);
  return bounds;
}
