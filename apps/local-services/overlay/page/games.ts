import {
  findCatalogGift,
  formatClock,
  formatCountdown,
  formatStopwatch,
  GRID_ARRANGEMENT_DEFAULT,
  GRID_FX_COLOR_DEFAULT,
  GRID_FX_COLOR_HEX,
  getBorderSkinData,
  gridSlotsPerPage,
  identityDisplayOf,
  ownValue,
  PROFILE_BORDER_CUSTOM_STYLE_ID,
  type ProfileBorderSlot,
  remainingMs,
  resolveGridCellBg,
  stopwatchElapsedMs,
  TIMER_PALETTES,
  type TimerItem,
  type TimerPalette,
} from '@kelvo/protocol';
import { countdown, type Draw, type Row, shareOf, styleOf } from './drawing';

/** Games without a score bar, and what stands on the stage for the whole evening. */

export const GAMES: Readonly<Record<string, Draw>> = {
  song: (room, { now }) => {
    const { nowPlaying, queue = [], round } = room.songRequest ?? {};
    return {
      title: nowPlaying ? `♪ ${nowPlaying.title}` : '♪',
      clock: countdown(round?.endsAt, now),
      look: styleOf(room, 'song'),
      rows:
        round?.status === 'open'
          ? round.entries.map((entry) => ({
              label: entry.nickname,
              value: entry.diamonds,
              share: shareOf(entry.diamonds, round.thresholdDiamonds),
            }))
          : queue.map((item) => ({ label: item.title, value: item.requestedBy ?? '' })),
    };
  },

  teams: (room) => ({
    look: styleOf(room, 'teams'),
    columns: 2,
    shape: 'card',
    rows: (room.teams?.teams ?? []).map(({ side, name, roster, color }) => ({
      label: `${name} (${roster.length})`,
      value: room.pk.scores.find((row) => row.side === side)?.score ?? 0,
      colour: color,
      share: 1,
    })),
  }),

  grid(room, { now }) {
    const {
      slots = [],
      showScore,
      fxColor,
      countdownPosition,
      countdownAlign,
      highlightTop,
    } = room.grid ?? {};
    const { arrangement = GRID_ARRANGEMENT_DEFAULT, pageSize, pages, slotLayout, cellBg } = room.grid ?? {};
    const perPage = pageSize ?? gridSlotsPerPage(arrangement);
    const turnMs = (pages?.[0]?.carouselSec ?? 10) * 1000;
    const page = Math.floor(now / turnMs) % Math.max(1, Math.ceil(slots.length / perPage));
    const shown = slots.slice(page * perPage, (page + 1) * perPage);
    const rows = Number(/^row(\d)/.exec(arrangement)?.[1]);
    const most = Math.max(0, ...slots.map(({ votes = 0 }) => votes));
    const clock = countdown(room.grid?.endsAt, now);
    return {
      ...(countdownPosition === 'bottom' ? { note: clock ?? '' } : { clock }),
      look: `grid/grid_${room.widgetStyles?.grid ?? 'classic'}`,
      columns: rows ? Math.ceil(shown.length / rows) : 1,
      shape: 'card',
      css: {
        '--mark': GRID_FX_COLOR_HEX[fxColor ?? GRID_FX_COLOR_DEFAULT],
        '--cell': resolveGridCellBg(cellBg) === 'solid' ? '#171b26' : '#171b2677',
        '--face': slotLayout === 'card' ? '2.6em' : '1.7em',
        '--head': countdownAlign?.split('_')[0] ?? 'center',
      },
      rows: shown.map((slot) => ({
        label: slot.flipped ? '?' : `${slot.name} ${slot.text || slot.giftName || ''}`,
        value: showScore === false ? '' : (slot.votes ?? 0),
        picture: slot.avatarUrl ?? findCatalogGift(room.giftCatalog?.items, slot.giftId)?.icon ?? null,
        isMarked: highlightTop !== false && most > 0 && slot.votes === most,
      })),
    };
  },

  solo({ solo }, { now }) {
    const { current, score = 0, passThreshold, effectiveThreshold, goalText, hallOfFame = [] } = solo ?? {};
    const { levels = [], timeProgress, countdownClock, durationMs } = solo ?? {};
    const { showName, showAvatar } = identityDisplayOf(solo?.identityDisplay);
    const goal = effectiveThreshold ?? passThreshold ?? levels.at(-1)?.at;
    const left = (solo?.endsAt ?? now) - now;
    return {
      title: showName ? (current?.name ?? '') : '',
      ...(countdownClock !== false && { clock: countdown(solo?.endsAt, now) }),
      look: `solo/${solo?.skin ?? 'classic'}`,
      rows: [
        {
          label: goalText || `◆ ${goal ?? ''}`,
          value: solo?.hideScore ? '' : score,
          share: shareOf(score, goal),
          picture: showAvatar ? (current?.avatarUrl ?? null) : null,
        },
        ...(timeProgress && durationMs ? [{ label: '⏱', share: shareOf(left, durationMs) }] : []),
        ...hallOfFame
          .slice(0, 4)
          .map((entry) => ({ label: entry.name, value: entry.score, isMarked: entry.passed === true })),
      ],
      note: levels.map(({ at, label }) => `${label} ${at}`).join(' · '),
    };
  },

  monopoly({ monopoly }, { now }) {
    const { seats = [], tiles = [], currentSide, funding, wheel, style, lastRoll } = monopoly ?? {};
    const result = wheel?.settled ? wheel.sectors[wheel.resultIndex ?? 0] : undefined;
    const money = funding && `${funding.raisedDiamonds} / ${funding.targetDiamonds} ◆`;
    return {
      title: money || result?.label || result?.action || (wheel ? '◔' : lastRoll ? '🎲' : ''),
      clock: countdown(funding?.endsAt, now),
      figure: [`monopoly/${style}`],
      columns: 2,
      shape: 'card',
      rows: seats.map((seat) => ({
        label: `${seat.name} · ${seat.position}${seat.inJail ? ' ⛓' : ''}`,
        value: `${tiles.filter((tile) => tile.ownerSide === seat.side).length} ⌂`,
        colour: seat.color,
        share: 1,
        isMarked: seat.side === currentSide,
      })),
    };
  },

  timer(room, { chosen, query, now, rehearsingUntil = 0 }) {
    const items = room.timer?.items ?? [];
    const item = items.find((each) => each.id === (chosen.id ?? Number(query.get('id')))) ?? items[0];
    if (!item) return undefined;
    const { fg, bgRgb, accent, warn } =
      ownValue<TimerPalette>(TIMER_PALETTES, item.color) ?? TIMER_PALETTES.dark;
    const isEnding = item.type === 'countdown' && item.phase === 'ended';
    const isWarning = rehearsingUntil > now || (item.phase === 'running' && isLate(item, now));
    return {
      title: item.type === 'marathon' ? item.config.title || item.name : item.name,
      clock: isEnding ? item.config.endText || timeOn(item, now) : timeOn(item, now),
      css: {
        color: isWarning ? warn : fg,
        background: `rgb(${bgRgb} / ${item.bgOpacity}%)`,
        'border-color': accent,
        '--clock': `${item.fontSize}px`,
        '--clock-font': TIMER_FONTS[item.style],
      },
      note: item.style,
    };
  },

  profileBorder: ({ profileBorder }, { query }) => ({
    shape: 'card',
    rows: (profileBorder?.slots ?? [])
      .filter((slot) => slot.enabled !== false && (!query.get('slot') || slot.id === query.get('slot')))
      .map((slot) => ({
        label: slot.labelText || slot.nickname || slot.handle || '',
        value: slot.titleText ?? '',
        picture: slot.avatarUrl ?? null,
        frame: frameOf(slot),
      })),
  }),

  vipEntrance({ vipEntrance }, { entering }) {
    const fan = vipEntrance?.fans.find(({ handle }) => handle === entering);
    return (
      fan && {
        title: `▶ ${fan.displayName || fan.nickname || fan.handle}`,
        rows: [{ label: fan.note ?? '', picture: fan.avatarUrl ?? null }],
      }
    );
  },

  hostFrame: ({ connection }) => ({
    rows: [{ label: connection.nickname ?? '', picture: connection.avatarUrl }],
  }),
  textBanner: ({ textBanner }) => ({
    css: { color: textBanner?.color ?? '#fff', '--clock': `${textBanner?.fontSize ?? 40}px` },
    rows: (textBanner?.lines ?? []).filter(Boolean).map((label) => ({ label })),
  }),
  fansBubble: ({ fansBubble }) => (fansBubble?.enabled ? { title: '💬' } : undefined),
  fountain: () => ({ title: '⛲' }),
};

function frameOf({ styleId, customFrame }: ProfileBorderSlot): Row['frame'] {
  if (styleId === PROFILE_BORDER_CUSTOM_STYLE_ID && customFrame) {
    return { picture: customFrame.url, aperture: customFrame.aperture };
  }
  const { image, thumbnail, aperture } = getBorderSkinData(styleId);
  return { picture: (thumbnail ?? image).replace(/^\/|\.webp$/g, ''), aperture };
}

const TIMER_FONTS: Readonly<Record<TimerItem['style'], string>> = {
  simple: 'system-ui',
  neon3: 'cursive',
  digital: 'ui-monospace, monospace',
  flip: 'Impact, sans-serif',
  circle: 'ui-rounded, system-ui',
  analog: 'Georgia, serif',
  copper: 'fantasy',
};

function timeOn(item: TimerItem, now: number): string {
  if (item.type === 'clock') return formatClock(new Date(now), item.config).time;
  if (item.type === 'stopwatch') return formatStopwatch(stopwatchElapsedMs(item, now), item.config.showHours);
  return formatCountdown(remainingMs(item, now));
}

function isLate(item: TimerItem, now: number): boolean {
  return (
    item.type === 'countdown' &&
    item.config.warningOn &&
    remainingMs(item, now) <= item.config.warningSec * 1000
  );
}
