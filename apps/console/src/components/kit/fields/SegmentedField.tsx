import { Segmented, type SegmentedOption } from '../Segmented';
import { SettingsField } from '../settings';
import type { FieldProps } from './field';

interface SegmentedFieldProps<Value extends string | number> extends FieldProps<Value> {
  /** Takes a line of its own in a `FieldGrid`. */
  wide?: boolean;
  options: readonly SegmentedOption<Value>[];
}

export function SegmentedField<Value extends string | number>({
  label,
  help,
  wide,
  ...choice
}: SegmentedFieldProps<Value>) {
  return (
    <SettingsField label={label} help={help} wide={wide}>
      <Segmented {...choice} ariaLabel={label} />
    </SettingsField>
  );
}
