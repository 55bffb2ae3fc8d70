import { clamp } from '@kelvo/protocol';
import {
  type ChangeEvent,
  type CompositionEvent,
  type KeyboardEvent,
  useEffect,
  useRef,
  useState,
} from 'react';

type TextElement = HTMLInputElement | HTMLTextAreaElement;

/** What a field needs to show a draft; spread it over an `Input`. */
interface DraftBindings {
  value: string;
  /** It was refused, and is not in force. */
  'aria-invalid': boolean;
  onChange: (event: ChangeEvent<TextElement>) => void;
  onBlur: () => void;
  onKeyDown: (event: KeyboardEvent) => void;
}

interface Draft {
  /** Null while nothing else is typed than what is in force. */
  text: string | null;
  /** It was refused, and is not in force. */
  isRefused: boolean;
  type: (text: string) => void;
  /** Commits what is typed, or the given text. */
  finish: (text?: string | null) => void;
  drop: () => void;
}

/**
 * A typed text, apart from the one in force until it is finished. `commit` may promise whether the text was taken: a refused
 * one stands there again, unless something else was typed or set meanwhile, and finishing sends it once more.
 */
export function useDraft(commit: (text: string) => unknown): Draft {
  const [draft, setDraft] = useState<{ text: string; isRefused: boolean } | null>(null);
  /** The same, readable at once: leaving the field right after Enter must not commit again. */
  const typed = useRef<string | null>(null);
  /** Nobody waits for an earlier one. */
  const latestOutcome = useRef<Promise<unknown>>(undefined);

  function show(text: string | null, isRefused = false) {
    typed.current = text;
    setDraft(text === null ? null : { text, isRefused });
  }

  function drop() {
    latestOutcome.current = undefined;
    show(null);
  }

  function finish(text = typed.current) {
    if (text === null) return;
    show(null);
    const outcome = commit(text);
    if (outcome === false) stand(text);
    else if (outcome instanceof Promise) void follow(text, outcome);
  }

  /** A text that was taken away is not lost. */
  function stand(text: string) {
    if (text.trim() !== '') show(text, true);
  }

  async function follow(text: string, outcome: Promise<unknown>) {
    latestOutcome.current = outcome;
    const isRefused = (await outcome) === false;
    if (isRefused && outcome === latestOutcome.current && typed.current === null) stand(text);
  }

  return {
    text: draft?.text ?? null,
    isRefused: draft?.isRefused === true,
    type: (text) => show(text),
    finish,
    drop,
  };
}

/** Binds a field to a draft of its text, which is finished by Enter or when the field is left. Escape drops it. */
export function useTextDraft(committed: string, commit: (text: string) => unknown): DraftBindings {
  const { drop: _, ...bindings } = useDroppableDraft(committed, commit);
  return bindings;
}

interface DroppableDraft extends DraftBindings {
  drop: () => void;
}

/** For a field beside which the same value can be set in another way, which then drops what is typed. */
export function useDroppableDraft(committed: string, commit: (text: string) => unknown): DroppableDraft {
  const { text, isRefused, type, finish, drop } = useDraft(commit);
  const isOut = isRefused && text?.trim() !== committed;
  const wasOut = useRef(false);
  useEffect(() => {
    // Sent once more elsewhere, it has come into force after all: what is set later is to show.
    if (wasOut.current && isRefused && !isOut) drop();
    wasOut.current = isOut;
  });
  return {
    drop,
    value: text ?? committed,
    'aria-invalid': isOut,
    onChange: (event) => type(event.target.value),
    onBlur: () => finish(),
    onKeyDown(event) {
      // These keys also end the choice of a Chinese or Japanese word.
      if (event.nativeEvent.isComposing) return;
      if (event.key === 'Enter') finish();
      if (event.key === 'Escape') drop();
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

/**
 * For a value that goes out with every key, so that the overlay follows. What is committed after that is sent again only
 * when it was refused.
 */
export function useSentWhileTyped<Value>(send: (value: Value) => unknown) {
  const last = useRef<{ value: Value; outcome: unknown }>(undefined);
  return {
    type(value: Value) {
      last.current = { value, outcome: send(value) };
    },
    commit(value: Value): unknown {
      const { current } = last;
      last.current = undefined;
      return current && Object.is(current.value, value) ? current.outcome : send(value);
    },
  };
}

interface NumberDraftOptions {
  /** Reports a number also when it is the one already in force. */
  commitUnchanged?: boolean;
  decimal?: boolean;
}

/** Binds a number field to a committed number. What is no number is dropped without a word. */
export function useCommitOnBlur(...binding: Parameters<typeof useNumberDraft>): DraftBindings {
  const { drop: _, ...bindings } = useNumberDraft(...binding);
  return bindings;
}

/** The same for a field beside which the number can be set in another way, too. */
export function useNumberDraft(
  current: number,
  min: number,
  onCommit: (value: number) => unknown,
  max = Number.POSITIVE_INFINITY,
  { commitUnchanged = false, decimal = false }: NumberDraftOptions = {},
): DroppableDraft {
  return useDroppableDraft(String(current), (text) => {
    const typed = readNumber(text);
    if (typed === undefined) return;
    const value = clamp(decimal ? typed : Math.round(typed), min, max);
    return (value === current && !commitUnchanged) || onCommit(value);
  });
}

const DECIMAL_NUMBER = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i;

function readNumber(text: string): number | undefined {
  const trimmed = text.trim();
  const value = DECIMAL_NUMBER.test(trimmed) ? Number(trimmed) : Number.NaN;
  return Number.isFinite(value) ? value : undefined;
}
