/** The on-stream timers: their types, looks and records, and how their time is read. */

/** Most timers of a room. */
export const TIMER_MAX_ITEMS = 5;

/** A marathon is a countdown whose time the audience's follows, likes and gifts move. */
export const TIMER_TYPES = ['countdown', 'marathon', 'stopwatch', 'clock'] as const;
export type TimerType = (typeof TIMER_TYPES)[number];

/** Down to an end, up from a start, or neither. */
export const TIMER_COUNTS: Readonly<Record<TimerType, 'down' | 'up' | null>> = {
  countdown: 'down',
  marathon: 'down',
  stopwatch: 'up',
  clock: null,
};

/** It shows the time of day: there is nothing to start, stop or set back. */
export const isClock = ({ type }: { type: TimerType }) => TIMER_COUNTS[type] === null;

/** "neon3" shows hundredths of a second. */
export const TIMER_STYLE_IDS = ['simple', 'neon3', 'digital', 'flip', 'circle', 'analog', 'copper'] as const;
export type TimerStyleId = (typeof TIMER_STYLE_IDS)[number];

export const TIMER_STYLES_BY_TYPE: Readonly<Record<TimerType, readonly TimerStyleId[]>> = {
  countdown: ['simple', 'neon3', 'digital', 'flip', 'circle', 'copper'],
  marathon: ['simple', 'neon3', 'digital', 'flip'],
  stopwatch: ['simple', 'neon3', 'digital', 'flip'],
  clock: ['simple', 'neon3', 'digital', 'flip', 'analog'],
};

export const TIMER_COLOR_IDS = ['dark', 'light', 'neon', 'gold', 'rose', 'mint', 'sky', 'red'] as const;
export type TimerColorId = (typeof TIMER_COLOR_IDS)[number];

export interface TimerPalette {
  fg: string;
  /** The panel's red, green and blue; the timer's `bgOpacity` is its opacity. */
  bgRgb: string;
  accent: string;
  glow: string;
  /** The colour of the warning phase. */
  warn: string;
}

/** A colour id without a palette is drawn with `dark`. */
export const TIMER_PALETTES: Readonly<Record<TimerColorId, TimerPalette>> = {
  dark: { fg: '#ffffff', bgRgb: '18, 20, 28', accent: '#7c8cff', glow: '#8fa0ff', warn: '#ff4d5e' },
  light: { fg: '#1b1d26', bgRgb: '250, 250, 252', accent: '#3b5bdb', glow: '#7c9cff', warn: '#e0313f' },
  neon: { fg: '#eafcff', bgRgb: '10, 8, 30', accent: '#28f0ff', glow: '#28f0ff', warn: '#ff3d7f' },
  gold: { fg: '#ffe9a8', bgRgb: '38, 26, 8', accent: '#ffbf3c', glow: '#ffbf3c', warn: '#ff5a3c' },
  rose: { fg: '#ffffff', bgRgb: '214, 62, 118', accent: '#ffd1e3', glow: '#ff8cc0', warn: '#ffe14d' },
  mint: { fg: '#0f2b24', bgRgb: '176, 240, 214', accent: '#14a37f', glow: '#4be3b5', warn: '#e0313f' },
  sky: { fg: '#ffffff', bgRgb: '40, 120, 230', accent: '#bfe0ff', glow: '#7cc4ff', warn: '#ffe14d' },
  red: { fg: '#ffffff', bgRgb: '200, 30, 40', accent: '#ffd0d0', glow: '#ff6a5c', warn: '#ffe14d' },
};

export interface CountdownConfig {
  durationMs: number;
  endText: string;
  warningOn: boolean;
  warningSec: number;
  endSoundOn: boolean;
  endSoundVolume: number;
}

/** 1 adds time, -1 takes it away. */
export type MarathonDirection = 1 | -1;

export interface MarathonGiftRule {
  giftId: string;
  /** Absent when the catalogue did not know the gift. */
  name?: string;
  seconds: number;
  direction: MarathonDirection;
}

export interface MarathonConfig {
  durationMs: number;
  title: string;
  titleFontSize: number;
  titleBgOn: boolean;
  titleBgColor: 'black' | 'white';
  addLimitOn: boolean;
  /** The most time left, in minutes; 0 means no limit. */
  addLimitMin: number;
  followOn: boolean;
  followSeconds: number;
  likeOn: boolean;
  likePer: number;
  likeSeconds: number;
  likeDirection: MarathonDirection;
  giftOn: boolean;
  /** By rules for single gifts, by the number of gifts, or by their coins. */
  giftMode: 'rules' | 'count' | 'coins';
  giftRules: MarathonGiftRule[];
  giftSeconds: number;
  giftCoinStep: number;
  giftDirection: MarathonDirection;
}

export interface StopwatchConfig {
  showHours: boolean;
}

export interface ClockConfig {
  showSeconds: boolean;
  hour12: boolean;
}

export interface TimerConfigs {
  countdown: CountdownConfig;
  marathon: MarathonConfig;
  stopwatch: StopwatchConfig;
  clock: ClockConfig;
}

/** What the streamer sets up of a timer. */
export interface TimerSettingsOf<Type extends TimerType> {
  /** A positive whole number, unique in the room. */
  id: number;
  /** Empty for the numbered default name. */
  name: string;
  type: Type;
  style: TimerStyleId;
  color: TimerColorId;
  /** Percent. */
  bgOpacity: number;
  fontSize: number;
  config: TimerConfigs[Type];
}

export interface TimerRun {
  phase: 'idle' | 'running' | 'paused' | 'ended';
  /** Server time at which a running countdown or marathon ends. */
  endsAt: number | null;
  pausedRemainingMs: number | null;
  /** Server time at which a stopwatch last started. */
  startedAt: number | null;
  /** Stopwatch time before `startedAt`. */
  elapsedMs: number;
}

export type TimerSettings = { [Type in TimerType]: TimerSettingsOf<Type> }[TimerType];

export type TimerItem = { [Type in TimerType]: TimerSettingsOf<Type> & TimerRun }[TimerType];

export interface TimerState {
  items: TimerItem[];
}

export function defaultCountdownConfig(): CountdownConfig {
  return {
    durationMs: 300000,
    endText: '',
    warningOn: true,
    warningSec: 60,
    endSoundOn: true,
    endSoundVolume: 60,
  };
}

/** The timers of a fresh room: one countdown of five minutes. */
export function defaultTimers(): TimerState {
  return {
    items: [
      {
        id: 1,
        name: '',
        type: 'countdown',
        style: 'simple',
        color: 'dark',
        bgOpacity: 100,
        fontSize: 52,
        config: defaultCountdownConfig(),
        phase: 'idle',
        endsAt: null,
        pausedRemainingMs: null,
        startedAt: null,
        elapsedMs: 0,
      },
    ],
  };
}

/** The fields of a mirrored timer that tell its time; the room server may leave out those that are not set. */
type TimerTimes = Pick<TimerItem, 'type'> & Partial<TimerRun> & { config?: Partial<TimerItem['config']> };

/** Time left of a countdown or marathon. */
export function remainingMs(item: TimerTimes, now: number): number {
  if (TIMER_COUNTS[item.type] !== 'down') return 0;
  switch (item.phase) {
    case 'running':
      return item.endsAt == null ? 0 : Math.max(0, item.endsAt - now);
    case 'paused':
      return Math.max(0, item.pausedRemainingMs ?? 0);
    case 'idle':
      return item.config && 'durationMs' in item.config ? (item.config.durationMs ?? 0) : 0;
    default:
      return 0;
  }
}

/** Time on a stopwatch. */
export function stopwatchElapsedMs(item: TimerTimes, now: number): number {
  if (TIMER_COUNTS[item.type] !== 'up') return 0;
  const base = Math.max(0, item.elapsedMs ?? 0);
  const runsSince = item.phase === 'running' ? item.startedAt : null;
  return runsSince == null ? base : base + Math.max(0, now - runsSince);
}
