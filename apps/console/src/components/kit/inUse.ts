import { type FocusEvent, useState } from 'react';

interface FocusHandlers<Held extends Element> {
  onFocus?: ((event: FocusEvent<Held>) => void) | undefined;
  onBlur?: ((event: FocusEvent<Held>) => void) | undefined;
}

/**
 * Nothing is disabled under the typing hand, whatever the line or an answer does: text and focus would go. It is disabled
 * once it is left. Gives the attributes of a field, or of what holds fields; `inUse` says what else must not lose the focus.
 */
export function useDisabledOnceLeft<Held extends Element>(
  disabled = false,
  { onFocus, onBlur }: FocusHandlers<Held> = {},
  inUse: (focused: Element | null) => boolean = isTextField,
) {
  const [isInUse, setInUse] = useState(false);
  return {
    disabled: disabled && !isInUse,
    onFocus(event: FocusEvent<Held>) {
      onFocus?.(event);
      setInUse(inUse(event.target));
    },
    onBlur(event: FocusEvent<Held>) {
      onBlur?.(event);
      // The field keeps the focus while the streamer looks at another window.
      const { activeElement } = document;
      setInUse(event.currentTarget.contains(activeElement) && inUse(activeElement));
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
