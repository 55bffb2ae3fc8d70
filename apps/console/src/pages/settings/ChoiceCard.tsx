import { Hint, Panel, Select } from '../../components/kit';

interface ChoiceCardProps<Value extends string | number> {
  title: string;
  /** Names the drop-down where the title alone would not say enough. */
  ariaLabel?: string;
  hint?: string;
  value: Value;
  options: readonly { value: Value; label: string }[];
  onChange: (value: Value) => unknown;
}

/** A card with one choice. */
export function ChoiceCard<Value extends string | number>({
  title,
  ariaLabel = title,
  hint,
  value,
  options,
  onChange,
}: ChoiceCardProps<Value>) {
  return (
    <Panel title={title}>
      <Select
        ariaLabel={ariaLabel}
        value={value}
        options={options}
        style={{ maxInlineSize: 380 }}
        onChange={(text) => {
          const chosen = options.find((option) => String(option.value) === text);
          if (chosen) onChange(chosen.value);
        }}
      />
      {hint && <Hint>{hint}</Hint>}
    </Panel>
  );
}
