import { type FocusEvent, useState } from 'react';

interface FocusHandlers<Held extends Element> {
  onFocus?: ((event: FocusEvent<Held>) => void) | undefined;
  onBlur?: ((event: FocusEvent<Held>) => void) | undefined;
}

/**
 * Nothing is disabled under the typing hand, whatever the line or an answer does: text and focus would go. It is disabled
 * once it is left. Gives the attributes of a field, or of what holds fields.
 */
export function useDisabledOnceLeft<Held extends Element>(
  disabled = false,
  { onFocus, onBlur }: FocusHandlers<Held> = {},
) {
  const [isTyping, setTyping] = useState(false);
  return {
    disabled: disabled && !isTyping,
    onFocus(event: FocusEvent<Held>) {
      onFocus?.(event);
      setTyping(isTextField(event.target));
    },
    onBlur(event: FocusEvent<Held>) {
      onBlur?.(event);
      // The field keeps the focus while the streamer looks at another window.
      const { activeElement } = document;
      setTyping(isTextField(activeElement) && event.currentTarget.contains(activeElement));
    },
  };
}

/** Whether letters can be typed into it. */
export function isTextField(
  element: Element | null | undefined,
): element is HTMLInputElement | HTMLTextAreaElement {
  return Boolean(
    element?.matches(
      'textarea, input:not([type="checkbox"], [type="radio"], [type="range"], [type="color"])',
    ),
  );
}

/** Changes a field as if it were typed. */
export function typeInto(field: HTMLInputElement | HTMLTextAreaElement, text: string) {
  // React overlooks what is set through the field itself.
  Object.getOwnPropertyDescriptor(Object.getPrototypeOf(field), 'value')?.set?.call(field, text);
  field.dispatchEvent(new Event('input', { bubbles: true }));
}
