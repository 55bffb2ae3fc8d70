import {
  type FocusEvent,
  type Ref,
  type RefObject,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react';
import { useClosing } from '../../services/closing';

type TextElement = HTMLInputElement | HTMLTextAreaElement;

/**
 * A field that goes while the streamer is typing in it is left too. No event tells that, and the text would be lost. Gives
 * the ref for the field.
 */
export function useLeftOnClosing<Field extends TextElement>(
  ref: Ref<Field> | undefined,
  onBlur: ((event: FocusEvent<Field>) => void) | undefined,
): RefObject<Field | null> {
  const field = useRef<Field>(null);
  /** As it was when the field was last entered or left. */
  const knownText = useRef('');
  useImperativeHandle(ref, () => field.current!, []);
  useLayoutEffect(() => {
    const noteText = () => {
      knownText.current = field.current?.value ?? '';
    };
    noteText();
    for (const event of ['focusin', 'focusout']) field.current?.addEventListener(event, noteText);
  }, []);
  useClosing(() => {
    const { current } = field;
    if (!current || current !== document.activeElement || current.value === knownText.current) return;
    onBlur?.({
      target: current,
      currentTarget: current,
      relatedTarget: null,
    } as unknown as FocusEvent<Field>);
  });
  return field;
}
