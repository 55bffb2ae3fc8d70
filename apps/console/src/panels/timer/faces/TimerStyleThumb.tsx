import {
  centiseconds,
  clamp,
  formatClock,
  formatCountdown,
  formatStopwatch,
  ownValue,
  remainingMs,
  stopwatchElapsedMs,
  TIMER_PALETTES,
  type TimerItem,
  type TimerStyleId,
} from '@kelvo/protocol';
import type { CSSProperties } from 'react';
import { Dial } from './Dial';
import { Digits } from './Digits';
import styles from './faces.module.css';
import { Ring } from './Ring';
import { useThumbNow } from './thumbTime';

interface TimerStyleThumbProps {
  timer: TimerItem;
  style: TimerStyleId;
  /** Height in px; it is twice as wide. */
  size: number;
}

/** The timer itself in one of its styles, at its present time. */
export function TimerStyleThumb({ timer, style, size }: TimerStyleThumbProps) {
  const now = useThumbNow(timer, (at) => {
    if (style === 'analog') return String(Math.floor(at / 1000));
    const { text, hundredths } = timeTexts(timer, style, at);
    return [text, hundredths, style === 'circle' && shareLeft(timer, at).toFixed(3)].join();
  });
  const { fg, bgRgb, accent, glow } = ownValue(TIMER_PALETTES, timer.color) ?? TIMER_PALETTES.dark;
  const colours = {
    '--fg': fg,
    '--panel': `rgb(${bgRgb}, ${clamp(timer.bgOpacity, 0, 100) / 100})`,
    '--accent': accent,
    '--glow': glow,
  };
  return (
    <span
      aria-hidden="true"
      className={styles.thumb}
      style={{ ...colours, inlineSize: 2 * size, blockSize: size } as CSSProperties}
    >
      <Face timer={timer} style={style} size={size} now={now} />
    </span>
  );
}

function Face({ timer, style, size, now }: TimerStyleThumbProps & { now: number }) {
  if (style === 'analog') {
    const showsSeconds = timer.type === 'clock' && timer.config.showSeconds;
    return <Dial size={size - 4} time={new Date(now)} showsSeconds={showsSeconds} />;
  }
  const { text, hundredths } = timeTexts(timer, style, now);
  if (style === 'circle') return <Ring size={size - 4} text={text} share={shareLeft(timer, now)} />;
  return <Digits style={style} size={size} text={text} hundredths={hundredths} />;
}

interface Reading {
  text: string;
  hundredths?: string | undefined;
}

/** What a timer reads. Beside hundredths, the seconds must not be rounded up. */
export function timeTexts(timer: TimerItem, style: TimerStyleId, now: number): Reading {
  const isFine = style === 'neon3';
  switch (timer.type) {
    case 'clock':
      return { text: formatClock(new Date(now), timer.config).time };
    case 'stopwatch': {
      const ms = stopwatchElapsedMs(timer, now);
      return {
        text: formatStopwatch(ms, timer.config.showHours),
        hundredths: isFine ? centiseconds(ms) : undefined,
      };
    }
    case 'countdown':
    case 'marathon': {
      const ms = remainingMs(timer, now);
      const text = formatCountdown(isFine ? Math.floor(ms / 1000) * 1000 : ms);
      return { text, hundredths: isFine ? centiseconds(ms) : undefined };
    }
  }
}

function shareLeft(timer: TimerItem, now: number): number {
  const durationMs = 'durationMs' in timer.config ? timer.config.durationMs : 0;
  return durationMs > 0 ? Math.min(1, remainingMs(timer, now) / durationMs) : 1;
}
