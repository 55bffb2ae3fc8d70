import { TIMER_STYLES_BY_TYPE, type TimerItem, type TimerStyleId } from '@kelvo/protocol';
import { StyleSwatches } from '../../../components/blocks/styles/StyleSwatches';
import { SettingsField } from '../../../components/kit';
import { STR } from '../../../locales';
import { TimerStyleThumb } from '../faces/TimerStyleThumb';

interface TimerStylePickerProps {
  timer: TimerItem;
  onChange: (style: TimerStyleId) => void;
}

/** Each style shows this very timer, and goes on while it runs. */
export function TimerStylePicker({ timer, onChange }: TimerStylePickerProps) {
  return (
    <SettingsField label={STR.components.settingsKit.artStyle}>
      <StyleSwatches
        axis="timer"
        size={36}
        options={TIMER_STYLES_BY_TYPE[timer.type].map((key) => ({ key, label: STR.timer.styles[key] }))}
        isActive={(key) => key === timer.style}
        onSelect={onChange}
        renderThumb={(key, size) => <TimerStyleThumb timer={timer} style={key} size={size} />}
      />
    </SettingsField>
  );
}
