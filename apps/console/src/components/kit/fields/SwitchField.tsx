import { ToggleRow } from '../settings';
import { type FieldProps, useHeldChange } from './field';

export function SwitchField({ value, onChange, ...row }: FieldProps<boolean>) {
  const [checked, change] = useHeldChange({ value, onChange });
  return <ToggleRow {...row} checked={checked} onChange={change} />;
}
