import { DEFAULT_SOUND_ENABLED, DEFAULT_SOUND_VOLUME } from '@kelvo/protocol';
import { useId } from 'react';
import { sendCmdChecked } from '../../commands/checkedSend';
import { useLiveState } from '../../commands/targetContext';
import { Checkbox, Hint, Panel, Slider } from '../../components/kit';
import { STR } from '../../locales';
import { useLiveValue } from '../../panels/common/liveValue';
import styles from './settings.module.css';

/** The sound that the overlays make by themselves. */
export function SoundCard() {
  const isEnabled = useLiveState(({ sound }) => sound?.enabled ?? DEFAULT_SOUND_ENABLED);
  const volume = useLiveState(({ sound }) => sound?.volume ?? DEFAULT_SOUND_VOLUME);
  // Heard while it is dragged.
  const [percent, move] = useLiveValue(
    Math.round(volume * 100),
    () => (next) => sendCmdChecked({ cmd: 'sound.set', volume: next / 100 }),
  );
  const volumeId = useId();
  const { label, enabledLabel, enabledHint, volumeLabel, hint } = STR.sound;
  return (
    <Panel title={label}>
      <div>
        <Checkbox
          label={enabledLabel}
          checked={isEnabled}
          onChange={(enabled) => sendCmdChecked({ cmd: 'sound.set', enabled })}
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
          onChange={({ target }) => move(target.valueAsNumber)}
        />
        <output htmlFor={volumeId}>{percent}%</output>
      </div>
      <Hint>{hint}</Hint>
    </Panel>
  );
}
