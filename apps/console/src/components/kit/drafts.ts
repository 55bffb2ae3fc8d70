import { clamp } from '@kelvo/protocol';
import { type ChangeEvent, type CompositionEvent, type KeyboardEvent, useRef, useState } from 'react';

type TextElement = HTMLInputElement | HTMLTextAreaElement;

/** What a field needs to show a draft; spread it over an `Input`. */
interface DraftBindings {
  value: string;
  onChange: (event: ChangeEvent<TextElement>) => void;
  onBlur: () => void;
  onKeyDown: (event: KeyboardEvent) => void;
}

/** Keeps typed text apart until the field is left or Enter is pressed. Escape drops it. */
export function useTextDraft(committed: string, commit: (text: string) => void): DraftBindings {
  const [draft, setDraft] = useState<string | null>(null);
  /** The same, readable at once: leaving the field right after Enter must not commit again. */
  const typed = useRef<string | null>(null);

  function type(text: string | null) {
    typed.current = text;
    setDraft(text);
  }

  function finish() {
    const text = typed.current;
    if (text === null) return;
    type(null);
    commit(text);
  }

  return {
    value: draft ?? committed,
    onChange: (event) => type(event.target.value),
    onBlur: finish,
    onKeyDown(event) {
      // These keys also end the choice of a Chinese or Japanese word.
      if (event.nativeEvent.isComposing) return;
      if (event.key === 'Enter') finish();
      if (event.key === 'Escape') type(null);
    },
  };
}

/**
 * Reports every letter; of a Chinese or Japanese word only the finished one, because a field that is changed while a
 * word is being put together loses it.
 */
export function useComposedText(
  value: string,
  onChange: (text: string) => void,
): Pick<DraftBindings, 'value' | 'onChange'> & {
  onCompositionEnd: (event: CompositionEvent<TextElement>) => void;
} {
  const [unfinished, setUnfinished] = useState<string | null>(null);
  return {
    value: unfinished ?? value,
    onChange({ target, nativeEvent }) {
      if ((nativeEvent as InputEvent).isComposing) setUnfinished(target.value);
      else onChange(target.value);
    },
    onCompositionEnd({ currentTarget }) {
      setUnfinished(null);
      onChange(currentTarget.value);
    },
  };
}

interface NumberDraftOptions {
  /** Reports a number also when it is the one already in force. */
  commitUnchanged?: boolean;
  decimal?: boolean;
}

/** Binds a number field to a committed number. What is no number is dropped without a word. */
export function useCommitOnBlur(
  current: number,
  min: number,
  onCommit: (value: number) => void,
  max = Number.POSITIVE_INFINITY,
  { commitUnchanged = false, decimal = false }: NumberDraftOptions = {},
): DraftBindings {
  return useTextDraft(String(current), (text) => {
    const typed = readNumber(text);
    if (typed === undefined) return;
    const value = clamp(decimal ? typed : Math.round(typed), min, max);
    if (value !== current || commitUnchanged) onCommit(value);
  });
}

const DECIMAL_NUMBER = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i;

function readNumber(text: string): number | undefined {
  const trimmed = text.trim();
  const value = DECIMAL_NUMBER.test(trimmed) ? Number(trimmed) : Number.NaN;
  return Number.isFinite(value) ? value : undefined;
}
