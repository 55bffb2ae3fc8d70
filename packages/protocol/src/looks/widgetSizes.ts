import { AUDIENCE_BADGE_METRICS } from '../audience/audienceBadge';
import { rankRangeOf } from '../audience/rankBoards';
import { wholeCount } from '../room/values';
import { isWidgetStyleAllowed } from './widgetStyles';

/**
 * The canvas that each overlay widget draws on. The streamer opens one browser source of the suggested size for
 * each link, so a widget keeps its canvas whatever skin it wears, unless its function below says otherwise.
 */

/** Width and height in whole design pixels. */
export type DesignSize = readonly [width: number, height: number];

/** The five draw tools share one size, and so do most machine games: switching needs no new source. */
const DRAW_TOOL_SIZE = [520, 660] as const;
const MACHINE_GAME_SIZE = [440, 440] as const;

export const WIDGET_DESIGN_SIZE = {
  pk: [1200, 240],
  song: [560, 360],
  teams: [760, 200],
  poll: [820, 440],
  warmup: [260, 360],
  hostFrame: [480, 220],
  luckyFans: [380, 280],
  divination: [520, 600],
  blindBox: [420, 480],
  giftCounter: [320, 1040],
  timer: [600, 200],
  fountain: [800, 1000],
  audienceBadge: [360, 140],
  textBanner: [1000, 440],
  slotMachine: MACHINE_GAME_SIZE,
  fishing: MACHINE_GAME_SIZE,
  clawMachine: MACHINE_GAME_SIZE,
  gacha: MACHINE_GAME_SIZE,
  bingo: [440, 560],
  pinball: [480, 640],
  profileBorder: [300, 200],
  gauntlet: [640, 250],
  grid: [640, 720],
  solo: [760, 340],
  roundRank: [300, 600],
  topLikers: [480, 960],
  memberBoard: [280, 520],
  mergeRank: [640, 720],
  mergeRankTeam: [520, 560],
  monopoly: [800, 1080],
  wheel: DRAW_TOOL_SIZE,
  dice: DRAW_TOOL_SIZE,
  cards: DRAW_TOOL_SIZE,
  omikuji: DRAW_TOOL_SIZE,
  garapon: DRAW_TOOL_SIZE,
} as const satisfies Record<string, DesignSize>;

export type WidgetCanvasId = keyof typeof WIDGET_DESIGN_SIZE;

/** The widgets with a canvas of their own, in table order. */
export const WIDGET_CANVAS_IDS = Object.keys(WIDGET_DESIGN_SIZE) as readonly WidgetCanvasId[];

/** Factor of the browser source over the design size, where it is not 1. */
export const WIDGET_SOURCE_SCALE: Readonly<Partial<Record<WidgetCanvasId, number>>> = { profileBorder: 2 };

export const FULL_STAGE_PORTRAIT_SIZE: DesignSize = [1080, 1920];
/** The widgets whose suggested source is the whole stage. */
export const FULL_STAGE_WIDGETS: readonly WidgetCanvasId[] = ['pk'];

export function widgetSourceSize(id: WidgetCanvasId): DesignSize {
  const [width, height] = WIDGET_DESIGN_SIZE[id];
  const scale = WIDGET_SOURCE_SCALE[id] ?? 1;
  return [width * scale, height * scale];
}

export function widgetSuggestedSize(id: WidgetCanvasId): DesignSize {
  return FULL_STAGE_WIDGETS.includes(id) ? FULL_STAGE_PORTRAIT_SIZE : widgetSourceSize(id);
}

export function formatWidgetSize([width, height]: DesignSize): string {
  return `${width}×${height}`;
}

/** The combined audience badge: one slot for each metric, with margins along the side that does not grow. */
export const AUDIENCE_BADGE_GROUP = {
  slotWidth: 340,
  slotHeight: 112,
  gap: 12,
  /** Left and right of a row. */
  rowMarginX: 10,
  /** Above and below a column. */
  columnMarginY: 14,
} as const;

/** `count` is the number of metrics that the badge shows. */
export function audienceBadgeDesignSize(
  grouping?: string | null,
  layout?: string | null,
  count = 1,
): DesignSize {
  const [width, height] = WIDGET_DESIGN_SIZE.audienceBadge;
  if (grouping !== 'combined') return [width, height];
  const { slotWidth, slotHeight, gap, rowMarginX, columnMarginY } = AUDIENCE_BADGE_GROUP;
  const slots = wholeCount(count, AUDIENCE_BADGE_METRICS.length);
  const gaps = (slots - 1) * gap;
  return layout === 'column'
    ? [width, 2 * columnMarginY + slots * slotHeight + gaps]
    : [2 * rowMarginX + slots * slotWidth + gaps, height];
}

export const RANK_RANGE_PER_COLUMN = 10;
/** Width that each column of ranks beyond the first adds. */
export const ROUND_RANK_COLUMN_STEP = 232;
export const TOP_LIKERS_COLUMN_STEP = 412;

export function rankRangeColumns(...boardAndOverride: Parameters<typeof rankRangeOf>): number {
  const { from, to } = rankRangeOf(...boardAndOverride);
  return Math.ceil((to - from + 1) / RANK_RANGE_PER_COLUMN);
}

function withColumns([width, height]: DesignSize, columns: number, step: number): DesignSize {
  return [width + (Math.max(1, columns) - 1) * step, height];
}

export function roundRankDesignSize(columns = 1): DesignSize {
  return withColumns(WIDGET_DESIGN_SIZE.roundRank, columns, ROUND_RANK_COLUMN_STEP);
}

export function topLikersDesignSize(columns = 1): DesignSize {
  return withColumns(WIDGET_DESIGN_SIZE.topLikers, columns, TOP_LIKERS_COLUMN_STEP);
}

/** Every solo skin draws on the same canvas. */
export function soloDesignSize(_skin?: unknown): DesignSize {
  return WIDGET_DESIGN_SIZE.solo;
}

/** The portrait canvas of the ticket-stub looks of the song widget. */
export const SONG_TICKET_DESIGN_SIZE: DesignSize = [392, 686];

export function songDesignSize(style: unknown): DesignSize {
  const isTicket =
    typeof style === 'string' && style.startsWith('ticket_stub') && isWidgetStyleAllowed('song', style);
  return isTicket ? SONG_TICKET_DESIGN_SIZE : WIDGET_DESIGN_SIZE.song;
}
