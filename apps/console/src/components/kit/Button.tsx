import type { ComponentProps, CSSProperties, MouseEventHandler, ReactNode, Ref } from 'react';
import styles from './Button.module.css';
import { classNames } from './classNames';
import { useDisabledOnceLeft } from './inUse';
import { Spinner } from './Spinner';

/** "danger-quiet" is for a row of a list: many of them stand below each other. */
export type ButtonTone = 'primary' | 'default' | 'danger' | 'danger-quiet' | 'ghost' | 'success';

interface ButtonProps {
  children: ReactNode;
  onClick?: MouseEventHandler<HTMLButtonElement>;
  tone?: ButtonTone;
  disabled?: boolean;
  /** Something that the press started is still under way: the button keeps its width and shows a spinner. */
  pending?: boolean;
  /** Answers a press without blocking the next one; set it for the time of a keyed flash. */
  flash?: boolean;
  /** For a ghost button: its text, not its face, begins or ends in line with what is around it. */
  edge?: 'start' | 'end';
  title?: string;
  ariaLabel?: string;
  'aria-pressed'?: boolean;
  ref?: Ref<HTMLButtonElement>;
}

export function Button({
  tone = 'default',
  disabled = false,
  pending = false,
  flash = false,
  edge,
  ariaLabel,
  ...button
}: ButtonProps) {
  return (
    <TonedButton
      {...button}
      tone={tone}
      disabled={disabled || pending}
      aria-busy={pending || undefined}
      aria-label={ariaLabel}
      data-flash={flash || undefined}
      data-edge={edge}
    />
  );
}

type TonedButtonProps = Omit<ComponentProps<'button'>, 'type' | 'className'> & {
  tone: ButtonTone | 'danger-armed';
};

const always = () => true;

/**
 * What every button with a tone shares: shape, colours, and a spinner while it is busy. Browsers let the focus of a
 * disabled button fall to the page: with the focus it only does nothing.
 */
export function TonedButton({
  tone,
  children,
  disabled,
  onClick,
  onFocus,
  onBlur,
  ...button
}: TonedButtonProps) {
  const focusable = useDisabledOnceLeft(disabled, { onFocus, onBlur }, always);
  return (
    <button
      {...button}
      {...focusable}
      type="button"
      className={styles.toned}
      data-tone={tone}
      aria-disabled={(disabled && !focusable.disabled) || undefined}
      onClick={disabled ? undefined : onClick}
    >
      <span className={styles.label}>{renderLabel(children)}</span>
      {button['aria-busy'] && (
        <span className={styles.busy}>
          <Spinner />
        </span>
      )}
    </button>
  );
}

/** A button with a face of its own, such as a thumbnail or a step button; it answers the pointer like the others. */
export function BareButton({ className, ...button }: Omit<ComponentProps<'button'>, 'type'>) {
  return <button {...button} type="button" className={classNames(styles.bare, className)} />;
}

interface ButtonRowProps {
  children?: ReactNode;
  /** Stands at the row's end, away from the frequent buttons. */
  trailing?: ReactNode;
  style?: CSSProperties;
}

export function ButtonRow({ children, trailing, style }: ButtonRowProps) {
  return (
    <div className={styles.row} style={style}>
      {children}
      {trailing != null && <div className={styles.trailing}>{trailing}</div>}
    </div>
  );
}

/** An emoji at the start of a text, and the text after it. */
const LEADING_ICON = /^(\p{Extended_Pictographic}\uFE0F?)\s*(?!\uFE0F)(\S.*)$/su;

const SIGNED_NUMBER = /^[+−-][\d.,]+$/;

/** Gives a leading emoji a place of fixed width, so that the texts of buttons in a column line up. */
export function renderLabel(label: ReactNode): ReactNode {
  if (typeof label !== 'string') return label;
  // In Arabic the sign would move behind the number.
  if (SIGNED_NUMBER.test(label)) return <bdi dir="ltr">{label}</bdi>;
  const parts = LEADING_ICON.exec(label);
  if (!parts) return label;
  return (
    <>
      <span className={styles.emoji} aria-hidden="true">
        {parts[1]}
      </span>
      {parts[2]}
    </>
  );
}
