import type { ComponentProps } from 'react';
import { useDisabledOnceLeft } from './inUse';

/** Controls that are disabled together. A text that is being typed among them is finished first. */
export function ControlGroup({ disabled, onFocus, onBlur, ...group }: ComponentProps<'fieldset'>) {
  return <fieldset {...group} {...useDisabledOnceLeft(disabled, { onFocus, onBlur })} />;
}
