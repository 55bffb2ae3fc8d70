import {
  type CommandPayload,
  defaultPkPowerupsConfig,
  GAUNTLET_GAME,
  GRID_ARRANGEMENT_DEFAULT,
  GRID_CELL_BG_DEFAULT,
  GRID_SLOT_LAYOUT_DEFAULT,
  isPkDuelGame,
  isRecord,
  type JsonRecord,
  MAX_PK_POWERUP_GIFTS,
  normalizeLaggingSceneId,
  normalizeLaggingSceneLevels,
  normalizePkStyleId,
  ownValue,
  PK_BAR_COLORS_DEFAULT,
  PK_CARD_GAME,
  PK_DIVIDER_DEFAULT,
  pkBarColorsOf,
  pkBarMotionOf,
  pkScoreLayoutOf,
} from '@kelvo/protocol';
import type { PresetCmds, PresetSlot } from './card';
import { isRoomCustomizationCmd } from './cardCommands';
import { stripRetiredPkCommands } from './retiredCommands';

/**
 * Cards of older consoles, brought up to date. Such a card relied on defaults that have changed since: what it left
 * unsaid is written into it, so that it looks on air as it always did. This runs at every read of a card and marks
 * nothing, so a second run must change nothing.
 */
export function migrateLegacySlots(slots: readonly PresetSlot[]): PresetSlot[] {
  return slots.map(migrateLegacySlot);
}

/** The commands of a card of that game. */
export function migrateLegacyCmds(gameId: string | null, cmds: PresetCmds): PresetCmds {
  return MIGRATIONS.filter(({ games }) => games(gameId)).reduce(
    (migrated, { migrate }) => migrate(migrated),
    cmds,
  );
}

const LEGACY_GAME_ID_MAP: Readonly<Record<string, string>> = { pk_duel: PK_CARD_GAME };
const REMOVED_GAME_IDS: readonly unknown[] = ['leaderboard_cpos'];

function migrateLegacySlot(slot: PresetSlot): PresetSlot {
  if (REMOVED_GAME_IDS.includes(slot.gameId)) {
    return { ...slot, savedAt: null, gameId: null, cmds: null, local: null };
  }
  const gameId = ownValue(LEGACY_GAME_ID_MAP, slot.gameId) ?? slot.gameId;
  return { ...slot, gameId, cmds: slot.cmds && migrateLegacyCmds(gameId, slot.cmds) };
}

// ---------------------------------------------------------------- editing a command list

/** A stored list may hold anything; what is no command passes every migration. */
const is = (cmd: string) => (entry: unknown) => isRecord(entry) && entry.cmd === cmd;

function change(
  cmds: PresetCmds,
  cmd: string,
  edit: (command: CommandPayload) => CommandPayload,
): PresetCmds {
  return cmds.map((entry) => (is(cmd)(entry) ? edit(entry) : entry));
}

/**
 * What a card leaves unsaid belongs into the first command of a kind: those behind it are later edits, which would take
 * back what stands before them.
 */
function changeFirst(
  cmds: PresetCmds,
  isMeant: (entry: unknown) => boolean,
  edit: (command: CommandPayload) => CommandPayload,
): PresetCmds {
  const first = cmds.findIndex(isMeant);
  return cmds.map((entry, index) => (index === first ? edit(entry) : entry));
}

function insertAfterLoad(cmds: PresetCmds, command: CommandPayload): PresetCmds {
  const place = cmds.findIndex(is('game.load')) + 1;
  return cmds.toSpliced(place, 0, command);
}

const holds = (cmd: string, field: string) => (entry: unknown) =>
  isRecord(entry) && entry.cmd === cmd && isRecord(entry[field]);

/** The record with the fields that it lacks; those that it has keep value and place. */
const completed = <T extends JsonRecord>(record: T, defaults: JsonRecord): T => ({
  ...record,
  ...defaults,
  ...record,
});

/** Changes a field that holds a record, and leaves commands alone in which it holds none. */
const inRecord = (field: string, edit: (record: JsonRecord) => JsonRecord) => (command: CommandPayload) => {
  const record = command[field];
  return isRecord(record) ? { ...command, [field]: edit(record) } : command;
};

const completeFirst = (cmds: PresetCmds, cmd: string, field: string, defaults: JsonRecord) =>
  changeFirst(
    cmds,
    holds(cmd, field),
    inRecord(field, (record) => completed(record, defaults)),
  );

/** Brings fields of a record up to date wherever they are said. */
function reread(
  cmds: PresetCmds,
  cmd: string,
  field: string,
  readers: Readonly<Record<string, (stored: unknown) => unknown>>,
): PresetCmds {
  const readField = ([name, value]: [string, unknown]) => [name, ownValue(readers, name)?.(value) ?? value];
  return change(
    cmds,
    cmd,
    inRecord(field, (record) => Object.fromEntries(Object.entries(record).map(readField))),
  );
}

// ---------------------------------------------------------------- gauntlet

const PLAIN_BOARD = {
  showLeaderGlow: false,
  barMotion: 'none',
  identityLayout: 'below',
  showBackplate: false,
};

function pinGauntletSeatCount(cmds: PresetCmds): PresetCmds {
  const isPinned = cmds.some(
    (entry) => is('gauntlet.configure')(entry) && Object.hasOwn(entry, 'playerCount'),
  );
  return isPinned ? cmds : insertAfterLoad(cmds, { cmd: 'gauntlet.configure', playerCount: 2 });
}

function pinGauntletLeaderGlow(cmds: PresetCmds): PresetCmds {
  return cmds.some(holds('gauntlet.configure', 'boardDisplay'))
    ? completeFirst(cmds, 'gauntlet.configure', 'boardDisplay', PLAIN_BOARD)
    : insertAfterLoad(cmds, { cmd: 'gauntlet.configure', boardDisplay: PLAIN_BOARD });
}

function pinGauntletStyle(cmds: PresetCmds): PresetCmds {
  return cmds.some(is('widget.setStyle'))
    ? cmds
    : [...cmds, { cmd: 'widget.setStyle', widget: 'gauntlet', style: 'classic' }];
}

/** The streak bonus is switched off for everyone. */
function pinReleasedGauntletStreakBonus(cmds: PresetCmds): PresetCmds {
  return change(cmds, 'gauntlet.configure', (command) => ({
    ...command,
    streakBonus: { ...(isRecord(command.streakBonus) && command.streakBonus), enabled: false },
  }));
}

// ---------------------------------------------------------------- solo and grid

function pinLegacySoloDisplay(cmds: PresetCmds): PresetCmds {
  const display = {
    judge: true,
    targetMode: 'fixed',
    chaseFallback: 'fixedTarget',
    goalText: '',
    hideScore: false,
    timeProgress: false,
    bigFinalCountdown: false,
    identityDisplay: { showName: true, showAvatar: true },
    countdownClock: false,
    celebrateStyle: 'original',
  };
  if (!cmds.some(is('solo.config'))) return insertAfterLoad(cmds, { cmd: 'solo.config', ...display });
  return changeFirst(cmds, is('solo.config'), (command) =>
    typeof command.countdownClock === 'boolean'
      ? command
      : completed(command, { ...display, judge: command.style !== 'mood' }),
  );
}

function pinLegacyGridLayout(cmds: PresetCmds): PresetCmds {
  const layout = {
    arrangement: GRID_ARRANGEMENT_DEFAULT,
    pageSize: null,
    slotLayout: GRID_SLOT_LAYOUT_DEFAULT,
    highlightTop: true,
    cellBg: GRID_CELL_BG_DEFAULT,
    countdownPosition: 'top',
  };
  return cmds.some(is('grid.configure'))
    ? changeFirst(cmds, is('grid.configure'), (command) => completed(command, layout))
    : insertAfterLoad(cmds, { cmd: 'grid.configure', ...layout });
}

function pinGridCommentJoin(cmds: PresetCmds): PresetCmds {
  if (!cmds.some(is('votes.configure'))) {
    return [...cmds, { cmd: 'votes.configure', join: { gridCommentEnabled: false } }];
  }
  return changeFirst(cmds, is('votes.configure'), (command) => {
    const join = isRecord(command.join) ? command.join : {};
    return { ...command, join: { ...join, gridCommentEnabled: join.gridCommentEnabled ?? false } };
  });
}

// ---------------------------------------------------------------- duels

function pinLegacyPowerups(cmds: PresetCmds): PresetCmds {
  if (!cmds.some(is('pk.configurePowerups'))) {
    return [...cmds, { cmd: 'pk.configurePowerups', config: defaultPkPowerupsConfig() }];
  }
  return change(
    cmds,
    'pk.configurePowerups',
    inRecord('config', (config) =>
      isRecord(config.items) ? { ...config, items: trimmedRules(config.items) } : config,
    ),
  );
}

function trimmedRules(items: JsonRecord): JsonRecord {
  return Object.fromEntries(
    Object.entries(items).map(([kind, rule]) => {
      if (!isRecord(rule)) return [kind, rule];
      const { giftIds, targets } = rule;
      return [
        kind,
        {
          ...rule,
          ...(Array.isArray(giftIds) && { giftIds: giftIds.slice(0, MAX_PK_POWERUP_GIFTS) }),
          ...(isRecord(targets) && { targets: {} }),
        },
      ];
    }),
  );
}

function replaceRetiredPkStyles(cmds: PresetCmds): PresetCmds {
  return change(cmds, 'widget.setStyle', (command) =>
    command.widget === 'pk' && command.style
      ? { ...command, style: normalizePkStyleId(command.style) }
      : command,
  );
}

const PLAIN_SCORE = {
  showBackplate: false,
  blackBackground: false,
  barMotion: 'none',
  identityLayout: 'below',
};

function pinLegacyPkAppearance(cmds: PresetCmds): PresetCmds {
  const [cmd, field] = ['pk.setScoreDisplay', 'scoreDisplay'];
  const withDisplay = cmds.some(holds(cmd, field)) ? cmds : [...cmds, { cmd, [field]: {} }];
  return reread(completeFirst(withDisplay, cmd, field, PLAIN_SCORE), cmd, field, {
    barMotion: pkBarMotionOf,
    identityLayout: pkScoreLayoutOf,
  });
}

/** Colours that a card leaves unsaid would stay those of the card before it. */
const pinLegacyBarColors = (cmd: string, field: string) => (cmds: PresetCmds) => {
  const barColors = PK_BAR_COLORS_DEFAULT;
  return cmds.some(holds(cmd, field))
    ? reread(completeFirst(cmds, cmd, field, { barColors }), cmd, field, { barColors: pkBarColorsOf })
    : insertAfterLoad(cmds, { cmd, [field]: { barColors } });
};

function pinDivider(cmds: PresetCmds): PresetCmds {
  return cmds.some(is('pk.setDivider')) ? cmds : [...cmds, { cmd: 'pk.setDivider', ...PK_DIVIDER_DEFAULT }];
}

// ---------------------------------------------------------------- every game

function replaceLegacyGameIds(cmds: PresetCmds): PresetCmds {
  return change(cmds, 'game.load', (command) => {
    const game = ownValue(LEGACY_GAME_ID_MAP, command.game);
    return game ? { ...command, game } : command;
  });
}

function pinLegacyLaggingScenes(cmds: PresetCmds): PresetCmds {
  const isReadable = (level: unknown) =>
    isRecord(level) && normalizeLaggingSceneId(level.scene) !== undefined;
  return change(
    cmds,
    'fx.configure',
    inRecord('laggingScene', (scene) =>
      Array.isArray(scene.levels) && scene.levels.length === 3 && scene.levels.every(isReadable)
        ? { ...scene, levels: normalizeLaggingSceneLevels(scene.levels) }
        : scene,
    ),
  );
}

function dropRoomCommands(cmds: PresetCmds): PresetCmds {
  const isRoomCmd = (entry: CommandPayload) =>
    isRoomCustomizationCmd(entry) || entry.cmd === 'scoring.setSettlementGrace';
  return cmds.filter((entry) => !isRecord(entry) || !isRoomCmd(entry));
}

// ---------------------------------------------------------------- the order

interface Migration {
  games: (gameId: string | null) => boolean;
  migrate: (cmds: PresetCmds) => PresetCmds;
}

const everyGame = () => true;
const only = (game: string) => (gameId: unknown) => gameId === game;
const gauntlet = only(GAUNTLET_GAME);

const MIGRATIONS: readonly Migration[] = [
  { games: everyGame, migrate: replaceLegacyGameIds },
  { games: everyGame, migrate: stripRetiredPkCommands },
  { games: gauntlet, migrate: pinGauntletSeatCount },
  { games: gauntlet, migrate: pinGauntletLeaderGlow },
  { games: gauntlet, migrate: pinReleasedGauntletStreakBonus },
  { games: gauntlet, migrate: pinGauntletStyle },
  { games: (gameId) => isPkDuelGame(gameId) || gauntlet(gameId), migrate: pinLegacyPowerups },
  { games: everyGame, migrate: pinLegacyLaggingScenes },
  { games: only('solo_spotlight'), migrate: pinLegacySoloDisplay },
  { games: only('cheer_grid'), migrate: pinLegacyGridLayout },
  { games: only('cheer_grid'), migrate: pinGridCommentJoin },
  { games: everyGame, migrate: replaceRetiredPkStyles },
  { games: isPkDuelGame, migrate: pinLegacyPkAppearance },
  { games: isPkDuelGame, migrate: pinLegacyBarColors('pk.setScoreDisplay', 'scoreDisplay') },
  { games: gauntlet, migrate: pinLegacyBarColors('gauntlet.configure', 'boardDisplay') },
  { games: (gameId) => isPkDuelGame(gameId) || gauntlet(gameId), migrate: pinDivider },
  { games: everyGame, migrate: dropRoomCommands },
];
