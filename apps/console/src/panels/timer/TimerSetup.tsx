import { TIMER_MAX_ITEMS, type TimerSettings } from '@kelvo/protocol';
import { useState } from 'react';
import { type ListBinding, useListEditing } from '../../commands/editing/listEditing';
import { useLiveState } from '../../commands/targetContext';
import { ConfigIssueHint } from '../../components/blocks/ConfigIssues';
import { Button, ButtonRow } from '../../components/kit';
import { STR } from '../../locales';
import styles from './editor/editor.module.css';
import { TimerEditor } from './editor/TimerEditor';
import { useTimerOnStage } from './timerOnStage';
import { newTimer, timerSettingsOf, timersOf } from './timers';

const texts = STR.timer;

const LIST: ListBinding<TimerSettings> = {
  list: timerSettingsOf,
  idOf: ({ id }) => id,
  command: (items) => ({ cmd: 'timer.setItems', items }),
};

const isFull = (timers: readonly TimerSettings[]) => timers.length >= TIMER_MAX_ITEMS;

export function TimerSetup() {
  const timers = useLiveState(timersOf);
  const { items, edit, remove } = useListEditing(LIST);
  const [activeId, activate] = useState<number | null>(null);
  useTimerOnStage((timers.find(({ id }) => id === activeId) ?? timers[0])?.id);

  const editTimer = (id: number, change: (timer: TimerSettings) => TimerSettings) =>
    edit((before) => {
      const place = before.findIndex((timer) => timer.id === id);
      const timer = before[place];
      const changed = timer && change(timer);
      return changed === timer || !changed ? before : before.with(place, changed);
    });

  return (
    <>
      {timers.length === 0 && <ConfigIssueHint>{texts.emptyConfig}</ConfigIssueHint>}
      {timers.map((timer) => (
        <TimerEditor
          key={timer.id}
          timer={timer}
          onActivate={() => activate(timer.id)}
          edit={(change) => editTimer(timer.id, change)}
          onRemove={() => void remove(timer.id)}
        />
      ))}
      <ButtonRow
        trailing={isFull(items) && <span className={styles.full}>{texts.maxReached(TIMER_MAX_ITEMS)}</span>}
      >
        <Button
          tone="primary"
          disabled={isFull(items)}
          onClick={() => void edit((before) => (isFull(before) ? before : [...before, newTimer(before)]))}
        >
          {texts.add}
        </Button>
      </ButtonRow>
    </>
  );
}
