import { cutCodePoints } from '@kelvo/protocol';
import type { ChangeEvent, ComponentProps, CompositionEvent, WheelEvent } from 'react';
import { classNames } from './classNames';
import styles from './Input.module.css';
import { typeInto, useDisabledOnceLeft } from './inUse';
import { useLeftOnClosing } from './leaving';

interface InputProps extends ComponentProps<'input'> {
  /** Like `maxLength`, but an emoji counts as one. */
  maxCharacters?: number | undefined;
}

/** A single-line text field; takes every attribute of a native one. */
export function Input({
  className,
  disabled,
  maxCharacters = Number.POSITIVE_INFINITY,
  onChange,
  onCompositionEnd,
  onFocus,
  onBlur,
  ref,
  ...input
}: InputProps) {
  const field = useLeftOnClosing(ref, onBlur);

  function change(event: ChangeEvent<HTMLInputElement>) {
    // A word that is still being put together would be lost.
    if (!(event.nativeEvent as InputEvent).isComposing) fit(event.target, maxCharacters);
    onChange?.(event);
  }

  function finishWord(event: CompositionEvent<HTMLInputElement>) {
    onCompositionEnd?.(event);
    const { currentTarget } = event;
    const fitting = cutCodePoints(currentTarget.value, maxCharacters);
    if (fitting !== currentTarget.value) typeInto(currentTarget, fitting);
  }

  return (
    <input
      onWheel={leaveNumberField}
      {...input}
      {...(onChange && { onChange: change })}
      onCompositionEnd={finishWord}
      {...useDisabledOnceLeft(disabled, { onFocus, onBlur })}
      ref={field}
      className={classNames(styles.input, className)}
    />
  );
}

/** For text of many lines, such as a list of names. */
export function TextArea({ className, disabled, onFocus, onBlur, ref, ...area }: ComponentProps<'textarea'>) {
  const field = useLeftOnClosing(ref, onBlur);
  return (
    <textarea
      spellCheck={false}
      {...area}
      {...useDisabledOnceLeft(disabled, { onFocus, onBlur })}
      ref={field}
      className={classNames(styles.input, styles.area, className)}
    />
  );
}

/** What is too much is taken from what has just been typed or pasted, before the cursor. */
function fit(field: HTMLInputElement, maxCharacters: number) {
  const { value, selectionStart } = field;
  const excess = [...value].length - maxCharacters;
  if (!(excess > 0)) return;
  const end = selectionStart ?? value.length;
  const start = [...value.slice(0, end)].slice(0, -excess).join('');
  field.value = cutCodePoints(start + value.slice(end), maxCharacters);
  field.setSelectionRange(start.length, start.length);
}

/** Otherwise scrolling the page with the pointer over the field would change the number. */
function leaveNumberField({ currentTarget }: WheelEvent<HTMLInputElement>) {
  if (currentTarget.type === 'number') currentTarget.blur();
}
