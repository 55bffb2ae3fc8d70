import type { ComponentProps, WheelEvent } from 'react';
import { classNames } from './classNames';
import styles from './Input.module.css';

/** A single-line text field; takes every attribute of a native one. */
export function Input({ className, ...input }: ComponentProps<'input'>) {
  return <input onWheel={leaveNumberField} {...input} className={classNames(styles.input, className)} />;
}

/** For text of many lines, such as a list of names. */
export function TextArea({ className, ...area }: ComponentProps<'textarea'>) {
  return (
    <textarea spellCheck={false} {...area} className={classNames(styles.input, styles.area, className)} />
  );
}

/** Otherwise scrolling the page with the pointer over the field would change the number. */
function leaveNumberField({ currentTarget }: WheelEvent<HTMLInputElement>) {
  if (currentTarget.type === 'number') currentTarget.blur();
}
