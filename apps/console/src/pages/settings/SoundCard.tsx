import { DEFAULT_SOUND_ENABLED, DEFAULT_SOUND_VOLUME } from '@kelvo/protocol';
import { useId } from 'react';
import { sendCmdChecked } from '../../commands/checkedSend';
import { Checkbox, Hint, Panel, Slider } from '../../components/kit';
import { useHeldValue } from '../../components/kit/fields/field';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import styles from './settings.module.css';

/** The sound that the overlays make by themselves. */
export function SoundCard() {
  const enabled = useConsole(({ state }) => state.sound?.enabled ?? DEFAULT_SOUND_ENABLED);
  const volume = useConsole(({ state }) => state.sound?.volume ?? DEFAULT_SOUND_VOLUME);
  const [isEnabled, holdEnabled] = useHeldValue(enabled);
  const [percent, holdPercent] = useHeldValue(Math.round(volume * 100));
  const volumeId = useId();
  const { label, enabledLabel, enabledHint, volumeLabel, hint } = STR.sound;
  return (
    <Panel title={label}>
      <div>
        <Checkbox
          label={enabledLabel}
          checked={isEnabled}
          onChange={(next) => holdEnabled(next, sendCmdChecked({ cmd: 'sound.set', enabled: next }))}
        />
        <Hint>{enabledHint}</Hint>
      </div>
      <div className={styles.volume}>
        <label htmlFor={volumeId}>{volumeLabel}</label>
        <Slider
          id={volumeId}
          min={0}
          max={100}
          value={percent}
          disabled={!isEnabled}
          // Heard while it is dragged.
          onChange={({ target }) => {
            const next = target.valueAsNumber;
            holdPercent(next);
            useConsole.getState().sendCmd({ cmd: 'sound.set', volume: next / 100 });
          }}
        />
        <output htmlFor={volumeId}>{percent}%</output>
      </div>
      <Hint>{hint}</Hint>
    </Panel>
  );
}
