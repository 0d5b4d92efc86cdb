/*
 * Lays out a modal dialog with React Aria: a heading, the content, then the actions. It is open
 * for as long as it is rendered, so `onClose` has to make its owner remove it.
 */
import type { ReactNode } from 'react';
import { Dialog as AriaDialog } from 'react-aria-components/Dialog';
import { Heading } from 'react-aria-components/Heading';
import { Modal, ModalOverlay } from 'react-aria-components/Modal';
import styles from './dialog-frame.module.css';

export interface DialogProps {
  title: string;
  /** Called when the traveller leaves it without one of its buttons. */
  onClose: () => void;
  /** Whether a tap beside it closes it. */
  isDismissable?: boolean;
  children: ReactNode;
  actions: ReactNode;
}

/**
 * `onClose` is called without the new open state, so `confirm`, which passes its `answer` here,
 * gets undefined and takes it as a no.
 */
export function DialogFrame({ title, onClose, isDismissable = true, children, actions }: DialogProps) {
  return (
    <ModalOverlay
      className={styles.overlay ?? ''}
      isOpen
      isDismissable={isDismissable}
      onOpenChange={() => onClose()}
    >
      <Modal className={styles.modal ?? ''}>
        <AriaDialog className={styles.dialog ?? ''}>
          <Heading slot="title" level={2}>
            {title}
          </Heading>
          {children}
          <div className={styles.actions}>{actions}</div>
        </AriaDialog>
      </Modal>
    </ModalOverlay>
  );
}
