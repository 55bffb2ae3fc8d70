import {
  AUDIENCE_BADGE_METRICS,
  audienceBadgeShownMetrics,
  audienceBadgeViewersShown,
  DRAW_TOOL_IDS,
  formatClock,
  formatCountdown,
  formatStopwatch,
  GIFT_DRAW_KINDS,
  type GiftDrawKind,
  type GiftDrawPrize,
  isOneOf,
  localized,
  memberBoardVisibleCount,
  ownValue,
  pollVotePercent,
  type RankBoardState,
  type RoomState,
  rankRangeOf,
  remainingMs,
  sliceRankRange,
  stopwatchElapsedMs,
  TEXT_SLOT_DEFAULTS,
  type TextSlotKey,
  type TimerItem,
  textMapOf,
  type WarmupTrack,
  warmupBoardTracks,
} from '@kelvo/protocol';

/** What a page shows beside the room: its address, and what the console's preview has asked for. */
export interface View {
  widget: string;
  lang: string;
  query: URLSearchParams;
  now: number;
  /** The preview's choice of one track, timer or metric. */
  chosen: { track?: string | null; id?: number | null; metric?: string | null };
  /** Machine prizes that are being edited. */
  draft?: { kind: GiftDrawKind; draft: { prizes: GiftDrawPrize[] } | null };
  /** The fan whose entrance video plays now. */
  entering?: string;
  /** Widgets that are held in their idle look. */
  idle: ReadonlySet<string>;
}

export interface Row {
  label: string;
  value?: string | number;
  /** How full the row's bar is, 0 to 1. */
  share?: number;
  picture?: string | null;
  isMarked?: boolean;
}

/** Any widget, simply: a title, perhaps a clock, and rows. */
export interface Drawing {
  title: string;
  clock?: string;
  rows: Row[];
  /** Its look; each gives the drawing a colour of its own. */
  style?: string;
}

type Draw = (room: RoomState, view: View) => Drawing | undefined;

/** Nothing for a widget that has nothing to show now, or that these pages don't know. */
export function drawingOf(room: RoomState, view: View): Drawing | undefined {
  const { widget } = view;
  if (isOneOf(DRAW_TOOL_IDS, widget)) return drawTool(room, view);
  if (isOneOf(GIFT_DRAW_KINDS, widget)) return machine(room, view);
  return ownValue(DRAWINGS, widget)?.(room, view);
}

const countdown = (endsAt: number | null | undefined, now: number) =>
  endsAt == null ? undefined : formatCountdown(endsAt - now);
const shareOf = (part: number, whole: number | null | undefined) => (whole ? Math.min(1, part / whole) : 0);

/** An overlay text: the streamer's own, else the language's. */
function textOf(room: RoomState, { lang }: View, key: TextSlotKey): string {
  return textMapOf(room.customText)[key] ?? localized(TEXT_SLOT_DEFAULTS, lang)[key];
}

const rankBoard =
  (board: 'topLikers' | 'roundRank', title: string): Draw =>
  (room, { query }) => {
    const state: RankBoardState | undefined = room[board];
    const range = rankRangeOf(state, { from: query.get('rankFrom'), to: query.get('rankTo') });
    return {
      title: state?.title ?? title,
      style: room.widgetStyles?.[board],
      rows: sliceRankRange(state?.entries ?? [], range).map(({ rank, entry }) => ({
        label: `${rank}. ${state?.showNickname === false ? '' : entry.nickname}`,
        value: state?.showCount === false ? '' : entry.count,
        picture: state?.showAvatar === false ? null : entry.avatarUrl,
      })),
    };
  };

const DRAWINGS: Readonly<Record<string, Draw>> = {
  topLikers: rankBoard('topLikers', '♥'),
  roundRank: rankBoard('roundRank', '◆'),

  song: ({ songRequest, widgetStyles }, { now }) => ({
    title: songRequest?.nowPlaying ? `♪ ${songRequest.nowPlaying.title}` : '♪',
    clock: countdown(songRequest?.round.endsAt, now),
    style: widgetStyles?.song,
    rows:
      songRequest?.round.status === 'open'
        ? songRequest.round.entries.map((entry) => ({ label: entry.nickname, value: entry.diamonds }))
        : (songRequest?.queue ?? []).map((item) => ({ label: item.title, value: item.requestedBy })),
  }),

  teams: ({ teams, pk, widgetStyles }) => ({
    title: '',
    style: widgetStyles?.teams,
    rows: (teams?.teams ?? []).map(({ side, name, roster }) => ({
      label: `${name} (${roster.length})`,
      value: pk.scores.find((row) => row.side === side)?.score,
    })),
  }),

  poll(room, view) {
    const { question = '', options = [], endsAt, winnerId, resultDisplay } = room.poll ?? {};
    const total = options.reduce((sum, option) => sum + (option.votes ?? 0), 0);
    return {
      title: question || textOf(room, view, 'poll.header'),
      clock: countdown(endsAt, view.now),
      style: room.widgetStyles?.poll,
      rows: options.map(({ id, label, votes = 0 }) => ({
        label: `${id.toUpperCase()} ${label}`,
        value: resultDisplay === 'count' ? votes : `${pollVotePercent(votes, total)} %`,
        share: shareOf(votes, total),
        isMarked: id === winnerId,
      })),
    };
  },

  warmup(room, view) {
    const only = view.chosen.track ?? view.query.get('track');
    const tracks = warmupBoardTracks(room.warmup, room.hiddenBlocks).filter(
      (track) => !only || track === only,
    );
    return {
      title: textOf(room, view, 'warmup.title'),
      style: room.widgetStyles?.warmup,
      rows: tracks.map((track: WarmupTrack) => {
        const { count = 0, target = null, reached } = room.warmup?.[track] ?? {};
        const label = textOf(room, view, reached ? `warmup.${track}Reached` : `warmup.${track}Label`);
        return {
          label,
          value: target ? `${count} / ${target}` : count,
          share: shareOf(count, target),
          isMarked: reached,
        };
      }),
    };
  },

  luckyFans(room, view) {
    const {
      drawPhase,
      endsAt,
      entries,
      ticketEntries = [],
      giftEntry,
      lastWinners,
      roundEndsAt,
    } = room.luckyFans ?? {};
    const isRolling = drawPhase === 'rolling';
    const waiting = giftEntry
      ? ticketEntries.map((entry) => ({ label: entry.nickname, value: entry.tickets }))
      : (entries ?? []).map((label) => ({ label }));
    return {
      title: textOf(room, view, isRolling ? 'luckyFans.rolling' : 'luckyFans.title'),
      clock: countdown(isRolling ? endsAt : roundEndsAt, view.now),
      style: room.widgetStyles?.luckyFans,
      rows:
        lastWinners && !isRolling
          ? lastWinners.map((label) => ({ label, isMarked: true }))
          : waiting.slice(0, 10),
    };
  },

  divination(room, view) {
    const reading = view.idle.has('divination') ? null : room.divination?.current;
    return {
      title: textOf(room, view, reading ? 'divination.title' : 'divination.idleHint'),
      rows: reading
        ? [
            {
              label: `${reading.viewer.name} ♥ ${reading.host.name}`,
              value: `${reading.score} %`,
              share: reading.score / 100,
            },
          ]
        : [],
    };
  },

  blindBox: ({ blindBox }) => ({
    title: '?',
    style: blindBox?.style,
    rows: (blindBox?.boxes ?? []).map((box, index) => {
      const isOpen = blindBox?.current?.box === index + 1;
      return {
        label: isOpen ? (box.giftName ?? '') : `# ${index + 1}`,
        picture: isOpen ? box.giftIcon : null,
        isMarked: isOpen,
      };
    }),
  }),

  giftCounter: ({ giftCounter }) => ({
    title: '',
    rows: (giftCounter?.items ?? [])
      .filter((item) => item.visible)
      .map((item) => {
        const { count = 0 } = item as { count?: number };
        return {
          label: item.customName || item.giftName,
          value: `${count} / ${item.target}`,
          share: shareOf(count, item.target),
        };
      }),
  }),

  timer(room, { chosen, query, now }) {
    const items = room.timer?.items ?? [];
    const item = items.find((each) => each.id === (chosen.id ?? Number(query.get('id')))) ?? items[0];
    return (
      item && { title: item.name, clock: timeOn(item, now), style: `${item.style} ${item.color}`, rows: [] }
    );
  },

  audienceBadge({ audienceBadge }, { chosen, query }) {
    if (!audienceBadge) return undefined;
    const metric = chosen.metric ?? query.get('metric');
    const one = AUDIENCE_BADGE_METRICS.filter((each) => each === metric);
    const icons = { viewersTotal: '👁', giftersTotal: '🎁', giftsTotal: '◆' };
    return {
      title: '',
      style: audienceBadge.looks[one[0] ?? 'viewersTotal'].style,
      rows: (one.length > 0 ? one : audienceBadgeShownMetrics(audienceBadge)).map((each) => ({
        label: icons[each],
        value: each === 'viewersTotal' ? audienceBadgeViewersShown(audienceBadge) : audienceBadge[each],
      })),
    };
  },

  vipEntrance({ vipEntrance }, { entering }) {
    const fan = vipEntrance?.fans.find((each) => each.handle === entering);
    return (
      fan && {
        title: `▶ ${fan.displayName || fan.nickname || fan.handle}`,
        rows: [{ label: fan.note ?? '' }],
      }
    );
  },

  textBanner: ({ textBanner }) => ({
    title: '',
    rows: (textBanner?.lines ?? []).filter((line) => line !== '').map((label) => ({ label })),
  }),

  profileBorder: ({ profileBorder }, { query }) => ({
    title: '',
    rows: (profileBorder?.slots ?? [])
      .filter((slot) => slot.enabled !== false && (!query.get('slot') || slot.id === query.get('slot')))
      .map((slot) => ({
        label: slot.labelText || slot.nickname || slot.handle || '',
        value: slot.titleText ?? slot.styleId,
        picture: slot.avatarUrl,
      })),
  }),

  grid: ({ grid, widgetStyles, giftCatalog }, { now }) => ({
    title: '',
    clock: countdown(grid?.endsAt, now),
    style: widgetStyles?.grid,
    rows: (grid?.slots ?? []).map((slot) => ({
      label: `${slot.name} ${slot.text || slot.giftName || ''}`,
      value: grid?.showScore === false ? '' : slot.votes,
      picture: slot.avatarUrl ?? giftCatalog?.items.find((gift) => gift.id === slot.giftId)?.icon,
      isMarked:
        (slot.votes ?? 0) > 0 &&
        slot.votes === Math.max(...(grid?.slots ?? []).map((each) => each.votes ?? 0)),
    })),
  }),

  solo({ solo }, { now }) {
    const { current, score = 0, passThreshold, effectiveThreshold, goalText, hallOfFame = [] } = solo ?? {};
    const goal = effectiveThreshold ?? passThreshold;
    return {
      title: current?.name ?? '',
      clock: countdown(solo?.endsAt, now),
      style: solo?.skin,
      rows: [
        {
          label: goalText || `◆ ${goal ?? ''}`,
          value: solo?.hideScore ? '' : score,
          share: shareOf(score, goal),
        },
        ...hallOfFame
          .slice(0, 5)
          .map((entry) => ({ label: entry.name, value: entry.score, isMarked: entry.passed === true })),
      ],
    };
  },

  memberBoard({ memberBoard }) {
    const { title = '', members = [], layout, style, currentMemberId } = memberBoard ?? {};
    const ranked = [...members].sort((a, b) => b.score - a.score);
    return {
      title,
      style,
      rows: ranked.slice(0, memberBoardVisibleCount(members.length, layout)).map((member, index) => ({
        label: `${index + 1}. ${member.name}`,
        value: member.score,
        picture: member.avatar,
        isMarked: member.id === currentMemberId,
      })),
    };
  },

  monopoly({ monopoly }, { now }) {
    const { seats = [], tiles = [], currentSide, funding, wheel, style } = monopoly ?? {};
    const result = wheel?.settled ? wheel.sectors[wheel.resultIndex ?? 0] : undefined;
    const money = funding && `${funding.raisedDiamonds} / ${funding.targetDiamonds} ◆`;
    return {
      title: money || result?.label || result?.action || (wheel ? '◔' : ''),
      clock: countdown(funding?.endsAt, now),
      style,
      rows: seats.map((seat) => ({
        label: `${seat.name} · ${seat.position}${seat.inJail ? ' ⛓' : ''}`,
        value: `${tiles.filter((tile) => tile.ownerSide === seat.side).length} ⌂`,
        isMarked: seat.side === currentSide,
      })),
    };
  },
};

function drawTool({ drawTools }: RoomState, { widget, now }: View): Drawing | undefined {
  const tool = isOneOf(DRAW_TOOL_IDS, widget) ? drawTools?.[widget] : undefined;
  if (!tool) return undefined;
  const isSpinning = (tool.spinEndsAt ?? 0) > now;
  const { title, sectors, lastResult, rimStyle, cardStyle, omikujiStyle, garaponStyle, diceStyle } = tool;
  const looks = {
    wheel: rimStyle,
    cards: cardStyle,
    omikuji: omikujiStyle,
    garapon: garaponStyle,
    dice: diceStyle,
  };
  // While it spins, another sector lights up five times a second.
  const lit = isSpinning ? sectors[Math.floor(now / 200) % sectors.length]?.label : lastResult?.label;
  return {
    title,
    style: looks[tool.tool],
    clock: tool.tool === 'dice' ? (isSpinning ? '⚀'.repeat(tool.diceCount) : lastResult?.label) : undefined,
    rows: sectors.map((sector) => ({ label: sector.label, isMarked: sector.label === lit })),
  };
}

function machine(room: RoomState, { widget, draft, now }: View): Drawing | undefined {
  const state = isOneOf(GIFT_DRAW_KINDS, widget) ? room[widget] : undefined;
  if (!state) return undefined;
  const { current, idleText, idleTextEnabled, skin } = state;
  const edited = draft?.kind === widget ? draft.draft?.prizes : undefined;
  const isRevealed = current !== null && now >= Number(current.revealAt);
  const { missText = '' } = state as { missText?: string };
  const outcome = String(current?.ball ?? current?.prizeLabel ?? missText);
  return {
    title: current ? String(current.nickname) : idleTextEnabled ? idleText : '',
    clock: current ? (isRevealed ? outcome : '…') : undefined,
    style: skin,
    rows:
      'drawn' in state
        ? [{ label: state.drawn.join(' ') }]
        : (edited ?? state.prizes).map((prize) => ({
            label: prize.label,
            isMarked: isRevealed && prize.id === current?.prizeId,
          })),
  };
}

function timeOn(item: TimerItem, now: number): string {
  if (item.type === 'clock') return formatClock(new Date(now), item.config).time;
  if (item.type === 'stopwatch') return formatStopwatch(stopwatchElapsedMs(item, now), item.config.showHours);
  return formatCountdown(remainingMs(item, now));
}
