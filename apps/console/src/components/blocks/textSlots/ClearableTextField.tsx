import { cutCodePoints } from '@kelvo/protocol';
import { type CSSProperties, type KeyboardEvent, type MouseEvent, type ReactNode, useRef } from 'react';
import { STR } from '../../../locales';
import { BareButton, Button, Input, useDroppableDraft } from '../../kit';
import styles from './textSlots.module.css';

interface ClearableTextFieldProps {
  id?: string;
  /** The text in force. */
  value: string;
  /** For assistive technology; nothing is drawn. */
  label: string;
  /** May promise whether the text was taken. */
  onCommit: (text: string) => unknown;
  placeholder?: string;
  /** The streamer wants no text at all. */
  cleared?: boolean;
  clearedPlaceholder?: string;
  clearLabel?: string;
  showClear?: boolean;
  clearDisabled?: boolean;
  /** In place of committing an empty text. */
  onClear?: () => void;
  onRestore?: () => void;
  showRestore?: boolean;
  disabled?: boolean;
  /** Drops blanks at both ends. */
  trim?: boolean;
  /** In code points. */
  maxLength?: number;
  inputStyle?: CSSProperties;
  /** Stands right after the input. */
  adornment?: ReactNode;
  /** Stands at the end of the row. */
  after?: ReactNode;
}

/** A text that can also be taken away, or be given back its default. */
export function ClearableTextField({
  id,
  value,
  label,
  onCommit,
  placeholder,
  cleared = false,
  clearedPlaceholder,
  clearLabel = STR.wheel.titleClearButton,
  showClear = true,
  clearDisabled,
  onClear,
  onRestore,
  showRestore = true,
  disabled = false,
  trim = true,
  maxLength = Number.POSITIVE_INFINITY,
  inputStyle,
  adornment,
  after,
}: ClearableTextFieldProps) {
  const input = useRef<HTMLInputElement>(null);
  const { drop, ...draft } = useDroppableDraft(value, (typed) => {
    const text = cutCodePoints(trim ? typed.trim() : typed, maxLength);
    return text === value || onCommit(text);
  });
  const { restoreDefault } = STR.customize;

  function clear({ detail }: MouseEvent) {
    drop();
    // There is nothing more to clear: the keyboard goes on in the field.
    if (detail === 0) input.current?.focus();
    if (onClear) onClear();
    else onCommit('');
  }

  return (
    <div className={styles.fieldRow}>
      <Input
        {...draft}
        ref={input}
        id={id}
        maxCharacters={maxLength}
        aria-label={label}
        placeholder={(cleared && clearedPlaceholder) || placeholder}
        disabled={disabled}
        style={inputStyle}
        onKeyDown={(event) => {
          draft.onKeyDown(event);
          leaveOnEnter(event);
        }}
      />
      {adornment}
      <span className={styles.tools}>
        {showClear && (
          <Button
            tone="ghost"
            {...(!onRestore && !after && { edge: 'end' })}
            disabled={disabled || (clearDisabled ?? (cleared || value === ''))}
            onClick={clear}
          >
            {clearLabel}
          </Button>
        )}
        {onRestore && (
          <span className={styles.restore} data-label={restoreDefault}>
            {showRestore && !disabled && (
              <BareButton
                className={styles.chip}
                onClick={() => {
                  drop();
                  onRestore();
                }}
              >
                {restoreDefault}
              </BareButton>
            )}
          </span>
        )}
        {after}
      </span>
    </div>
  );
}

function leaveOnEnter({ key, nativeEvent, currentTarget }: KeyboardEvent<HTMLInputElement>) {
  // Enter also ends the choice of a Chinese or Japanese word.
  if (key === 'Enter' && !nativeEvent.isComposing) currentTarget.blur();
}
