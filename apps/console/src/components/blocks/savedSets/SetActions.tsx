import { type KeyboardEvent, type RefObject, useEffect, useRef } from 'react';
import { configurationStrings } from '../../../commands/texts';
import { TonedButton } from '../../kit/Button';
import type { SetDialogKind } from './SetDialog';
import styles from './savedSets.module.css';

interface SetActionsProps {
  buttonRef: RefObject<HTMLButtonElement | null>;
  isOpen: boolean;
  disabled: boolean;
  /** No further set can be made. */
  isFull: boolean;
  onToggle: (isOpen: boolean) => void;
  onChoose: (dialog: SetDialogKind) => void;
}

const texts = configurationStrings();

/** The rare actions on the saved sets, behind a button. */
export function SetActions({ buttonRef, isOpen, disabled, isFull, onToggle, onChoose }: SetActionsProps) {
  const frame = useRef<HTMLSpanElement>(null);

  useEffect(() => {
    if (!isOpen) return;
    const closeFromOutside = ({ target }: PointerEvent) => {
      if (!frame.current?.contains(target as Node)) onToggle(false);
    };
    window.addEventListener('pointerdown', closeFromOutside);
    return () => window.removeEventListener('pointerdown', closeFromOutside);
  }, [isOpen, onToggle]);

  function answerKey(event: KeyboardEvent<HTMLElement>) {
    // With Tab the focus goes on from the button.
    if (event.key !== 'Escape' && event.key !== 'Tab') return moveMenuFocus(event);
    onToggle(false);
    buttonRef.current?.focus();
  }

  return (
    <span ref={frame} className={styles.actions}>
      <TonedButton
        ref={buttonRef}
        tone="default"
        aria-label={texts.more}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        disabled={disabled}
        onClick={() => onToggle(!isOpen)}
      >
        ···
      </TonedButton>
      {isOpen && (
        <div
          ref={openMenu}
          popover="manual"
          role="menu"
          tabIndex={-1}
          aria-label={texts.more}
          className={styles.menu}
          onKeyDown={answerKey}
        >
          <MenuItem label={texts.rename} onClick={() => onChoose('rename')} />
          <MenuItem label={texts.duplicate} disabled={isFull} onClick={() => onChoose('copy')} />
          <MenuItem label={texts.manage} onClick={() => onChoose('manage')} />
        </div>
      )}
    </span>
  );
}

function MenuItem({ label, ...button }: { label: string; disabled?: boolean; onClick: () => void }) {
  return (
    <button {...button} type="button" role="menuitem" tabIndex={-1} className={styles.menuItem}>
      {label}
    </button>
  );
}

/** Lifts the menu out of the panel, which would cut it off. */
function openMenu(menu: HTMLElement | null) {
  menu?.showPopover?.();
  menu?.querySelector('button')?.focus();
}

function moveMenuFocus(event: KeyboardEvent<HTMLElement>) {
  const items = [...event.currentTarget.querySelectorAll<HTMLElement>('button:not(:disabled)')];
  const from = items.findIndex((item) => item.matches(':focus'));
  const target = { ArrowDown: from + 1, ArrowUp: from - 1, Home: 0, End: -1 }[event.key];
  if (target === undefined) return;
  event.preventDefault();
  items.at(target % items.length)?.focus();
}
