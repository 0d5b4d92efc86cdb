import type { ReactNode } from 'react';
import { Dialog as AriaDialog } from 'react-aria-components/Dialog';
import { Heading } from 'react-aria-components/Heading';
import { Modal, ModalOverlay } from 'react-aria-components/Modal';
import { t } from '../core/texts/translations';
import { Button } from './button';
import { Icon } from './icon';
import styles from './sheet-frame.module.css';

export interface SheetProps {
  title: string;
  /** Called when the traveller leaves it without one of its buttons. */
  onClose: () => void;
  children: ReactNode;
  /** Stays in view below what scrolls. */
  footer?: ReactNode;
}

export function SheetFrame({ title, onClose, children, footer }: SheetProps) {
  return (
    <ModalOverlay className={styles.overlay ?? ''} isOpen isDismissable onOpenChange={() => onClose()}>
      <Modal className={styles.modal ?? ''}>
        <AriaDialog className={styles.sheet ?? ''}>
          <header>
            <Heading slot="title" level={2}>
              {title}
            </Heading>
            <Button variant="quiet" aria-label={t('sClose')} onPress={onClose}>
              <Icon name="x" />
            </Button>
          </header>
          <div className={styles.content}>{children}</div>
          {footer}
        </AriaDialog>
      </Modal>
    </ModalOverlay>
  );
}
