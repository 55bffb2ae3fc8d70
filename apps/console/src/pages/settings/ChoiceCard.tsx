import { Hint, Panel, Select } from '../../components/kit';
import { useHeldChange } from '../../components/kit/fields/field';

interface ChoiceCardProps<Value extends string | number> {
  title: string;
  /** Names the drop-down where the title alone would not say enough. */
  ariaLabel?: string;
  hint?: string;
  value: Value;
  options: readonly { value: Value; label: string }[];
  /** May promise whether the choice was taken: a refused one is taken back at once. */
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
  const [shown, change] = useHeldChange({ value, onChange });
  return (
    <Panel title={title}>
      <Select
        ariaLabel={ariaLabel}
        value={shown}
        options={options}
        style={{ maxInlineSize: 380 }}
        onChange={(text) => {
          const chosen = options.find((option) => String(option.value) === text);
          if (chosen) change(chosen.value);
        }}
      />
      {hint && <Hint>{hint}</Hint>}
    </Panel>
  );
}
