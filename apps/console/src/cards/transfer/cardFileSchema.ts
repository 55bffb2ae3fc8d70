import { SONG_SELECTIONS, TRIGGER_MODES } from '@kelvo/protocol';
import { INTERACT_TOOL_IDS } from '../../catalogue/interactTools';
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
import { COMMANDS_OF_THE_SECOND, COMMANDS_OF_THE_THIRD, OLDER_TOOLS } from './olderGenerations';

const songRound = shape(
  { threshold: 'string', winners: 'string', selection: choice(...SONG_SELECTIONS), seconds: 'number' },
  {
    triggerMode: choice(...TRIGGER_MODES),
    triggerGifts: list(shape({ id: 'string', name: 'string' })),
  },
);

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
    tools: INTERACT_TOOL_IDS,
    songRound,
  }),
  cardFile({
    commands: COMMANDS_OF_THE_SECOND,
    tools: OLDER_TOOLS,
    songRound: without(songRound, 'triggerMode', 'triggerGifts'),
  }),
  cardFile({ commands: COMMANDS_OF_THE_THIRD, tools: OLDER_TOOLS, songRound }),
);
