import { Segmented, type SegmentedOption } from '../Segmented';
import { SettingsField } from '../settings';
import type { FieldProps } from './field';

interface SegmentedFieldProps<Value extends string | number> extends FieldProps<Value> {
  options: readonly SegmentedOption<Value>[];
}

export function SegmentedField<Value extends string | number>({
  label,
  help,
  ...choice
}: SegmentedFieldProps<Value>) {
  return (
    <SettingsField label={label} help={help}>
      <Segmented {...choice} ariaLabel={label} />
    </SettingsField>
  );
}
