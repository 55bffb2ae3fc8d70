import type { ComponentProps, FocusEvent as ReactFocusEvent, WheelEvent } from 'react';
import { classNames } from './classNames';
import styles from './Input.module.css';
import { useLeftOnClosing } from './leaving';

/** A single-line text field; takes every attribute of a native one. */
export function Input({ className, onBlur, ref, ...input }: ComponentProps<'input'>) {
  const field = useLeftOnClosing(ref, onBlur);
  return (
    <input
      onWheel={leaveNumberField}
      {...input}
      onBlur={(event) => leave(event, onBlur)}
      ref={field}
      className={classNames(styles.input, className)}
    />
  );
}

/** For text of many lines, such as a list of names. */
export function TextArea({ className, onBlur, ref, ...area }: ComponentProps<'textarea'>) {
  const field = useLeftOnClosing(ref, onBlur);
  return (
    <textarea
      spellCheck={false}
      {...area}
      onBlur={(event) => leave(event, onBlur)}
      ref={field}
      className={classNames(styles.input, styles.area, className)}
    />
  );
}

const LOOK_AGAIN_MS = 100;

/**
 * A field that is disabled while the streamer types, such as by a break of the line, also loses the focus, but has not been
 * left: it gets the focus back when it can be used again, or is left then if the streamer has gone on meanwhile.
 */
function leave<Field extends HTMLElement>(
  event: ReactFocusEvent<Field>,
  onBlur: ((event: ReactFocusEvent<Field>) => void) | undefined,
) {
  const field = event.currentTarget;
  if (!field.matches(':disabled')) return onBlur?.(event);
  const watch = setInterval(() => {
    if (field.isConnected && field.matches(':disabled')) return;
    clearInterval(watch);
    if (document.activeElement === document.body) field.focus({ preventScroll: true });
    else field.dispatchEvent(new FocusEvent('focusout', { bubbles: true }));
  }, LOOK_AGAIN_MS);
}

/** Otherwise scrolling the page with the pointer over the field would change the number. */
function leaveNumberField({ currentTarget }: WheelEvent<HTMLInputElement>) {
  if (currentTarget.type === 'number') currentTarget.blur();
}
