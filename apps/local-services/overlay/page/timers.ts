import {
  centiseconds,
  formatClock,
  formatCountdown,
  formatStopwatch,
  ownValue,
  remainingMs,
  stopwatchElapsedMs,
  TIMER_PALETTES,
  type TimerItem,
  type TimerPalette,
} from '@kelvo/protocol';
import { type Draw, type Drawing, isRehearsing, shareOf } from './drawing';

export const timer: Draw = (room, view) => {
  const { chosen, query, now } = view;
  const items = room.timer?.items ?? [];
  const item = items.find((each) => each.id === (chosen.id ?? Number(query.get('id')))) ?? items[0];
  if (!item) return undefined;
  const { fg, bgRgb, accent, glow, warn } =
    ownValue<TimerPalette>(TIMER_PALETTES, item.color) ?? TIMER_PALETTES.dark;
  const isLate = isRehearsing(view) || (item.phase === 'running' && isWarning(item, now));
  const isRunning = item.phase === 'running' || item.type === 'clock';
  return {
    ...titleOf(item),
    ...(item.style === 'analog'
      ? { figure: { hands: handsAt(new Date(now)) } }
      : { time: timeOn(item, now) }),
    kind: `timer ${item.style}${isLate ? ' late' : ''}`,
    isMoving: isRunning && item.style === 'neon3',
    css: {
      '--ink': isLate ? warn : fg,
      '--surface': `rgb(${bgRgb.replaceAll(',', '')} / ${item.bgOpacity}%)`,
      '--accent': accent,
      '--glow': glow,
      '--size': `${item.fontSize}px`,
      ...('durationMs' in item.config && {
        '--share': `${100 * shareOf(remainingMs(item, now), item.config.durationMs)}%`,
      }),
      ...titleCss(item),
    },
  };
};

const titleOf = (item: TimerItem): Drawing => ({
  title: item.type === 'marathon' ? item.config.title || item.name : item.name,
});

function titleCss(item: TimerItem): Record<string, string> {
  if (item.type !== 'marathon') return {};
  const { titleFontSize, titleBgOn, titleBgColor } = item.config;
  const isWhite = titleBgColor === 'white';
  return {
    '--title-size': `${titleFontSize}px`,
    ...(titleBgOn && {
      '--title-surface': isWhite ? '#fff' : '#000',
      '--title-ink': isWhite ? '#000' : '#fff',
    }),
  };
}

function timeOn(item: TimerItem, now: number): string {
  if (item.type === 'clock') {
    const { time, period } = formatClock(new Date(now), item.config);
    return period ? `${time} ${period.toUpperCase()}` : time;
  }
  const isStopwatch = item.type === 'stopwatch';
  const ms = isStopwatch ? stopwatchElapsedMs(item, now) : remainingMs(item, now);
  if (item.type === 'countdown' && item.phase === 'ended' && item.config.endText) return item.config.endText;
  // With hundredths, a second that has begun no longer counts.
  const isFine = item.style === 'neon3';
  const rest = isFine ? Math.floor(ms / 1000) * 1000 : ms;
  const time = isStopwatch ? formatStopwatch(ms, item.config.showHours) : formatCountdown(rest);
  return isFine ? `${time}.${centiseconds(ms)}` : time;
}

function handsAt(date: Date): number[] {
  const minutes = date.getMinutes();
  return [30 * date.getHours() + minutes / 2, 6 * minutes, 6 * date.getSeconds()];
}

function isWarning(item: TimerItem, now: number): boolean {
  return (
    item.type === 'countdown' &&
    item.config.warningOn &&
    remainingMs(item, now) <= item.config.warningSec * 1000
  );
}
