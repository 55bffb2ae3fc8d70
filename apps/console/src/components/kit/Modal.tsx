import { type ReactNode, type RefObject, useEffect, useEffectEvent, useId, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { STR } from '../../locales/first';
import { CardTitle } from './CardTitle';
import { trapTabInside } from './focusTrap';
import styles from './Modal.module.css';

/** The open dialogs of the whole console, oldest first. Only the last one answers the keyboard. */
export const modalStack: object[] = [];

interface ModalProps {
  open: boolean;
  /** Asked for by the close button, the backdrop and Escape; the caller then sets `open` to false. */
  onClose: () => void;
  title: string;
  children: ReactNode;
  /** Takes the focus after closing when the control that opened the dialog is gone. */
  restoreFocusRef?: RefObject<HTMLElement | null>;
}

/** A dialog. Its content starts afresh each time it opens. */
export function Modal({ open, ...dialog }: ModalProps) {
  return open ? <OpenModal {...dialog} /> : null;
}

function OpenModal({ onClose, title, children, restoreFocusRef }: Omit<ModalProps, 'open'>) {
  const box = useRef<HTMLDivElement>(null);
  const titleId = useId();
  // Read while drawing: later a field inside may have taken the focus by itself.
  const [opener] = useState(() => document.activeElement);

  const answerKey = useEffectEvent((event: KeyboardEvent, dialog: HTMLElement) => {
    // Escape also ends the choice of a Chinese or Japanese word.
    if (event.key === 'Escape' && !event.isComposing) onClose();
    if (event.key === 'Tab' && !event.defaultPrevented && dialog.isConnected) trapTabInside(event, dialog);
  });
  const giveFocusBack = useEffectEvent(() => {
    // A dialog that is still open keeps the focus.
    if (document.activeElement?.closest('[aria-modal="true"]')) return;
    const heir = [opener, restoreFocusRef?.current].find(
      (element): element is HTMLElement => element instanceof HTMLElement && isOnPage(element),
    );
    // It was in sight when it was pressed; a button that sticks to an edge would move the page.
    heir?.focus({ preventScroll: true });
  });

  useEffect(() => {
    const dialog = box.current;
    if (!dialog) return;
    const token = {};
    modalStack.push(token);
    if (!dialog.contains(document.activeElement)) dialog.focus();
    const onKeyDown = (event: KeyboardEvent) => {
      if (modalStack.at(-1) === token) answerKey(event, dialog);
    };
    window.addEventListener('keydown', onKeyDown);
    return () => {
      window.removeEventListener('keydown', onKeyDown);
      modalStack.splice(modalStack.indexOf(token), 1);
      if (!dialog.isConnected) giveFocusBack();
    };
  }, []);

  return createPortal(
    <div data-dialog-layer className={styles.layer}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: for the pointer; the keyboard has Escape */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: the same */}
      <div className={styles.backdrop} onClick={onClose} />
      <div
        ref={box}
        role="dialog"
        aria-modal="true"
        aria-labelledby={titleId}
        tabIndex={-1}
        className={styles.box}
      >
        <div className={styles.header}>
          <CardTitle id={titleId}>{title}</CardTitle>
          <button type="button" className={styles.close} aria-label={STR.common.close} onClick={onClose}>
            ✕
          </button>
        </div>
        <div className={styles.body}>{children}</div>
      </div>
    </div>,
    document.body,
  );
}

/** The last line of a dialog: what it is left by. */
export function ModalButtons({ children }: { children: ReactNode }) {
  return <div className={styles.buttons}>{children}</div>;
}

function isOnPage(element: HTMLElement): boolean {
  return element.isConnected && element !== document.body;
}
