/*
 * Shows a yes-or-no setting as a toggle row, passing `value` on as `checked`.
 */
import { ToggleRow } from '../settings';
import type { FieldProps } from './field';

export function SwitchField({ value, ...row }: FieldProps<boolean>) {
  return <ToggleRow {...row} checked={value} />;
}
