import type { ReactNode } from 'react';
import { NumberField, SwitchField, TextField } from '../../../components/kit/fields';
import { STR } from '../../../locales';
import styles from './editor.module.css';
import { type ConfigOf, settingsIn } from './edits';

const texts = STR.timer;

interface SwitchedSettingsProps {
  label: string;
  value: boolean;
  onChange: (isOn: boolean) => Promise<boolean>;
  children: ReactNode;
}

/** A switch, and what there is to set while it is on. */
export function SwitchedSettings({ children, ...control }: SwitchedSettingsProps) {
  return (
    <div className={styles.switched}>
      <SwitchField {...control} />
      {control.value && <div className={styles.inner}>{children}</div>}
    </div>
  );
}

export function CountdownSettings({ config, configure }: ConfigOf<'countdown'>) {
  const setting = settingsIn(config, configure);
  return (
    <>
      <TextField
        {...setting('endText')}
        label={texts.endTextLabel}
        placeholder={texts.endTextPlaceholder}
        maxLength={20}
        trim
      />
      <div className={styles.pair}>
        <SwitchedSettings {...setting('warningOn')} label={texts.warningLabel}>
          <NumberField
            {...setting('warningSec')}
            label={texts.warningSecLabel}
            min={0}
            max={300}
            unit={texts.secondsShort}
          />
        </SwitchedSettings>
        <SwitchedSettings {...setting('endSoundOn')} label={texts.endSoundLabel}>
          <NumberField {...setting('endSoundVolume')} label={texts.volumeLabel} min={0} max={100} unit="%" />
        </SwitchedSettings>
      </div>
    </>
  );
}

export function StopwatchSettings({ config, configure }: ConfigOf<'stopwatch'>) {
  return <SwitchField {...settingsIn(config, configure)('showHours')} label={texts.showHoursLabel} />;
}

export function ClockSettings({ config, configure }: ConfigOf<'clock'>) {
  const setting = settingsIn(config, configure);
  return (
    <>
      <SwitchField {...setting('showSeconds')} label={texts.showSecondsLabel} />
      <SwitchField {...setting('hour12')} label={texts.hour12Label} />
    </>
  );
}
