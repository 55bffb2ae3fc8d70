import { SONG_SELECTIONS, TRIGGER_MODES } from '@kelvo/protocol';
import {
  anyOf,
  choice,
  flag,
  list,
  mapOf,
  orNull,
  type SchemaNode,
  type Shape,
  shape,
  without,
} from '../../services/schema';
import { CARD_COMMANDS } from './commandRecords';
import { COMMANDS_OF_THE_SECOND, COMMANDS_OF_THE_THIRD } from './olderGenerations';

const songRound = shape(
  { threshold: 'string', winners: 'string', selection: choice(...SONG_SELECTIONS), seconds: 'number' },
  {
    triggerMode: choice(...TRIGGER_MODES),
    triggerGifts: list(shape({ id: 'string', name: 'string' })),
  },
);

const TOOLS_OF_ALL = [
  'poll',
  'topLikers',
  'roundRank',
  'warmup',
  'luckyFans',
  'wheel',
  'dice',
  'cards',
  'omikuji',
  'garapon',
  'slotMachine',
  'profileBorder',
  'memberBoard',
  'showFx',
  'divination',
  'fishing',
  'clawMachine',
  'gacha',
  'bingo',
  'pinball',
  'blindBox',
  'giftCounter',
  'timer',
  'mergeRank',
  'fountain',
  'audienceBadge',
  'fansBubble',
] as const;

interface Generation {
  commands: Readonly<Record<string, Shape>>;
  tools: readonly string[];
  songRound: Shape;
}

function cardFile({ commands, tools, songRound: round }: Generation): Shape {
  const local = shape(
    { durationMinutes: 'number', widgets: mapOf(shape({ enabled: flag })) },
    { durationSec: 'number', songRound: round },
  );
  const slot = shape(
    {
      id: 'number',
      name: 'string',
      savedAt: orNull('number'),
      gameId: orNull('string'),
      cmds: orNull(list(anyOf(...Object.values(commands)))),
      local: orNull(local),
    },
    { nameAuto: flag },
  );
  const gamePin = shape({ kind: { literal: 'game' }, slotId: 'number' });
  const toolPin = shape({ kind: { literal: 'interact' }, toolId: choice(...tools) });
  return shape({
    version: { literal: 2 },
    presets: list(slot),
    pinnedOrder: list(anyOf(gamePin, toolPin)),
    visibleSlots: 'number',
  });
}

/** The card files that may be imported, the present generation first. A file must fit one of them as a whole. */
export const CARD_FILE_SCHEMA: SchemaNode = anyOf(
  cardFile({
    commands: CARD_COMMANDS,
    tools: [...TOOLS_OF_ALL, 'vipEntrance', 'textBanner', 'soundLibrary'],
    songRound,
  }),
  cardFile({
    commands: COMMANDS_OF_THE_SECOND,
    tools: TOOLS_OF_ALL,
    songRound: without(songRound, 'triggerMode', 'triggerGifts'),
  }),
  cardFile({ commands: COMMANDS_OF_THE_THIRD, tools: TOOLS_OF_ALL, songRound }),
);
