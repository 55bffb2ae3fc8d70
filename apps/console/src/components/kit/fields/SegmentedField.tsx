import { Segmented, type SegmentedOption } from '../Segmented';
import { SettingsField } from '../settings';
import { type FieldProps, useHeldChange } from './field';

interface SegmentedFieldProps<Value extends string | number> extends FieldProps<Value> {
  /** Takes a line of its own in a `FieldGrid`. */
  wide?: boolean;
  options: readonly SegmentedOption<Value>[];
}

export function SegmentedField<Value extends string | number>({
  label,
  help,
  wide,
  value,
  onChange,
  ...choice
}: SegmentedFieldProps<Value>) {
  const [shown, change] = useHeldChange({ value, onChange });
  return (
    <SettingsField label={label} help={help} wide={wide}>
      <Segmented {...choice} ariaLabel={label} value={shown} onChange={change} />
    </SettingsField>
  );
}
