import {
  defaultCountdownConfig,
  type RoomState,
  type TimerConfigs,
  type TimerItem,
  type TimerSettings,
  type TimerType,
} from '@kelvo/protocol';
import { roomReader } from '../../commands/editing/roomReader';
import { timerStyleOf } from '../../store/widgetSettings/tools';

const NEW_CONFIGS: TimerConfigs = {
  countdown: defaultCountdownConfig(),
  marathon: {
    durationMs: 600_000,
    title: '',
    titleFontSize: 30,
    titleBgOn: true,
    titleBgColor: 'black',
    addLimitOn: false,
    addLimitMin: 30,
    followOn: false,
    followSeconds: 10,
    likeOn: false,
    likePer: 100,
    likeSeconds: 1,
    likeDirection: 1,
    giftOn: false,
    giftMode: 'rules',
    giftRules: [],
    giftSeconds: 10,
    giftCoinStep: 1,
    giftDirection: 1,
  },
  stopwatch: { showHours: true },
  clock: { showSeconds: false, hour12: false },
};

/** The room's timers, with what an older room server leaves out. */
export const timersOf = roomReader(
  ({ timer }: RoomState) => timer?.items,
  (items = []) =>
    items.map(
      (timer) => ({ ...timer, config: { ...NEW_CONFIGS[timer.type], ...timer.config } }) as TimerItem,
    ),
);

/** The same as the streamer has set them up, which is how they are sent. */
export const timerSettingsOf = roomReader(timersOf, (timers): readonly TimerSettings[] =>
  timers.map((timer) => {
    const { id, name, type, color, bgOpacity, fontSize, config } = timer;
    return {
      id,
      name,
      type,
      style: timerStyleOf(timer),
      color,
      bgOpacity,
      fontSize,
      config,
    } as TimerSettings;
  }),
);

export function newTimer(timers: readonly TimerSettings[]): TimerSettings {
  let id = 1;
  while (timers.some((timer) => timer.id === id)) id += 1;
  return {
    id,
    name: '',
    type: 'countdown',
    style: 'simple',
    color: 'dark',
    bgOpacity: 100,
    fontSize: 52,
    config: NEW_CONFIGS.countdown,
  };
}

/** What belongs to one type alone begins anew. */
export function withTimerType(timer: TimerSettings, type: TimerType): TimerSettings {
  const changed = { ...timer, type, config: NEW_CONFIGS[type] } as TimerSettings;
  return { ...changed, style: timerStyleOf(changed) };
}

/** Type and length belong to the run that is under way. */
export const isTimerLocked = ({ phase }: TimerItem) => phase === 'running' || phase === 'paused';
