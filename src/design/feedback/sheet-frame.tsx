import type { ReactNode } from 'react';
import { Dialog as AriaDialog } from 'react-aria-components/Dialog';
import { Modal, ModalOverlay } from 'react-aria-components/Modal';
import bar from '#design/frame/bar.module.css';
import { ScreenHeader } from '#design/frame/screen-header';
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
        <AriaDialog aria-label={title} className={styles.sheet ?? ''}>
          <ScreenHeader level={2} isAlignedLeft title={title} onClose={onClose} />
          <div className={styles.content}>{children}</div>
          {footer && (
            <div className={bar.bar}>
              <div className={bar.content}>{footer}</div>
            </div>
          )}
        </AriaDialog>
      </Modal>
    </ModalOverlay>
  );
}
