/*
 * Turns one timer of the room into a drawing for the moment given in the view. The timer is chosen
 * first, then its palette and lateness, and from these come the title, the time or clock hands,
 * and the CSS variables. Nothing is kept between calls, so each drawing depends only on the room
 * and the view.
 */
import {
  centiseconds,
  formatClock,
  formatCountdown,
  formatStopwatch,
  isClock,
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
  // The chosen id goes before the one in the address; if neither matches, the first timer is
  // shown.
  const item = items.find((each) => each.id === (chosen.id ?? Number(query.get('id')))) ?? items[0];
  if (!item) return undefined;
  const { fg, bgRgb, accent, glow, warn } =
    ownValue<TimerPalette>(TIMER_PALETTES, item.color) ?? TIMER_PALETTES.dark;
  // A rehearsal shows the late look at once, whatever the phase. Otherwise a paused or ended timer
  // is not late.
  const isLate = isRehearsing(view) || (item.phase === 'running' && isWarning(item, now));
  const isRunning = item.phase === 'running' || isClock(item);
  // Commas leave the colour because the slash before the opacity needs the space-separated form:
  // "10, 20, 30" at 50 gives rgb(10 20 30 / 50%). The share is set only for timers with a
  // duration.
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

/**
 * Variables left out here fall back to the defaults in the stylesheet.
 */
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
  // With hundredths, a second that has begun no longer counts.
  const isFine = item.style === 'neon3';
  const withHundredths = (time: string, ms: number) => (isFine ? `${time}.${centiseconds(ms)}` : time);
  switch (item.type) {
    case 'clock': {
      const { time, period } = formatClock(new Date(now), item.config);
      return period ? `${time} ${period.toUpperCase()}` : time;
    }
    case 'stopwatch': {
      const ms = stopwatchElapsedMs(item, now);
      return withHundredths(formatStopwatch(ms, item.config.showHours), ms);
    }
    case 'countdown':
    case 'marathon': {
      // An empty end text falls through to the ordinary remaining time.
      if (item.phase === 'ended' && 'endText' in item.config && item.config.endText)
        return item.config.endText;
      // In the fine style, 12340 ms reaches the formatter as 12000, while the hundredths still
      // come from 12340.
      const ms = remainingMs(item, now);
      return withHundredths(formatCountdown(isFine ? Math.floor(ms / 1000) * 1000 : ms), ms);
    }
  }
}

/**
 * Degrees for hour, minute and second: 3:30:20 gives 105, 180 and 120. Afternoon hours pass 360,
 * which is only a further full turn.
 */
function handsAt(date: Date): number[] {
  const minutes = date.getMinutes();
  return [30 * date.getHours() + minutes / 2, 6 * minutes, 6 * date.getSeconds()];
}

/**
 * The limit itself counts: with 10 warning seconds, exactly 10000 ms left already warns.
 */
function isWarning(item: TimerItem, now: number): boolean {
  return (
    item.type === 'countdown' &&
    item.config.warningOn &&
    remainingMs(item, now) <= item.config.warningSec * 1000
  );
}
