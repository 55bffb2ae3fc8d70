import { TIMER_TYPES, type TimerItem, type TimerSettings } from '@kelvo/protocol';
import type { ReactElement } from 'react';
import { Banner, ConfirmButton, SettingsGroup } from '../../../components/kit';
import { NumberField, SegmentedField, TextField } from '../../../components/kit/fields';
import { timerName } from '../../../components/stage/stageItem';
import { STR } from '../../../locales';
import { isTimerLocked, withTimerType } from '../timers';
import { ColorSwatches } from './ColorSwatches';
import { DurationField } from './DurationField';
import styles from './editor.module.css';
import { configureOf, type EditTimer } from './edits';
import { MarathonSettings } from './MarathonSettings';
import { TimerStylePicker } from './TimerStylePicker';
import { ClockSettings, CountdownSettings, StopwatchSettings } from './typeSettings';

const texts = STR.timer;
const TYPES = TIMER_TYPES.map((value) => ({ value, label: texts.types[value] }));

interface TimerEditorProps {
  timer: TimerItem;
  edit: EditTimer;
  onRemove: () => void;
  /** The streamer turns to this timer. */
  onActivate: () => void;
}

export function TimerEditor({ timer, edit, onRemove, onActivate }: TimerEditorProps) {
  const isLocked = isTimerLocked(timer);
  const set = (fields: Partial<TimerSettings>) =>
    edit((before) => ({ ...before, ...fields }) as TimerSettings);
  return (
    <div data-group="" onPointerDownCapture={onActivate} onFocusCapture={onActivate}>
      <SettingsGroup
        title={timerName(timer)}
        hint={texts.types[timer.type]}
        action={
          <ConfirmButton confirmLabel={texts.remove} onConfirm={onRemove}>
            {texts.remove}
          </ConfirmButton>
        }
      >
        <SegmentedField
          label={texts.typeLabel}
          value={timer.type}
          options={TYPES}
          disabled={isLocked}
          onChange={(type) => edit((before) => withTimerType(before, type))}
        />
        {isLocked && <Banner tone="warning">{texts.lockedHint}</Banner>}
        <div className={styles.fields}>
          {'durationMs' in timer.config && (
            <DurationField
              valueMs={timer.config.durationMs}
              disabled={isLocked}
              configure={configureOf(edit)}
            />
          )}
          <TextField
            label={texts.nameLabel}
            value={timer.name}
            placeholder={texts.defaultName(timer.id)}
            maxLength={20}
            trim
            onChange={(name) => set({ name })}
          />
          <OwnSettings timer={timer} edit={edit} />
        </div>
        {timer.type === 'marathon' && (
          <MarathonSettings config={timer.config} configure={configureOf(edit)} />
        )}
        <TimerStylePicker timer={timer} onChange={(style) => void set({ style })} />
        <div className={styles.look}>
          <ColorSwatches value={timer.color} onChange={(color) => set({ color })} />
          <div className={styles.look}>
            <NumberField
              label={texts.bgOpacityLabel}
              value={timer.bgOpacity}
              min={0}
              max={100}
              unit="%"
              onChange={(bgOpacity) => set({ bgOpacity })}
            />
            <NumberField
              label={texts.fontSizeLabel}
              value={timer.fontSize}
              min={24}
              max={120}
              unit="px"
              onChange={(fontSize) => set({ fontSize })}
            />
          </div>
        </div>
      </SettingsGroup>
    </div>
  );
}

/** The few settings that only one type has. */
function OwnSettings({ timer, edit }: Pick<TimerEditorProps, 'timer' | 'edit'>): ReactElement | null {
  switch (timer.type) {
    case 'countdown':
      return <CountdownSettings config={timer.config} configure={configureOf(edit)} />;
    case 'stopwatch':
      return <StopwatchSettings config={timer.config} configure={configureOf(edit)} />;
    case 'clock':
      return <ClockSettings config={timer.config} configure={configureOf(edit)} />;
    // Its many settings stand below.
    case 'marathon':
      return null;
  }
}
