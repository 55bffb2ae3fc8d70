import {
  type CommandPayload,
  gauntletLineup,
  gauntletSeatCount,
  isFiniteNumber,
  isRecord,
  type JsonRecord,
  ownValue,
  PK_SIDE_LETTERS,
  seatedLineup,
  sidesOf,
  textOr,
} from '@kelvo/protocol';
import { type ConfigIssue, type ScoringSetup, scoringConfigIssue, type Trigger } from './configIssues';

/**
 * What keeps a stored card from starting, found by playing its commands into a fresh room. `liveBindings` are the
 * gifts of a PK card that stores none, `hostLibrary` the roster that sits down to play monopoly.
 */
export function slotCmdsConfigIssue(
  gameId: string,
  cmds: readonly CommandPayload[],
  liveBindings?: ScoringSetup['giftBindings'],
  songRound?: Trigger,
  hostLibrary?: ScoringSetup['hostLibrary'],
): ConfigIssue | undefined {
  let setup: ScoringSetup = {
    pk: {
      playMode: 'sticker',
      scores: PK_SIDE_LETTERS.slice(0, sidesOf(gameId)).map((side) => ({ side })),
    },
    giftBindings: liveBindings,
    hostLibrary,
    gauntlet: { playerCount: 2, queue: [] },
  };
  for (const command of recordsIn(cmds)) {
    setup = { ...setup, ...ownValue(REPLAYED, command.cmd)?.(command, setup) };
  }
  return scoringConfigIssue(gameId, setup, songRound);
}

/** The commands that decide whether a game can start, and what each changes. */
const REPLAYED: Readonly<Record<string, (command: JsonRecord, room: ScoringSetup) => Partial<ScoringSetup>>> =
  {
    'pk.setPlayMode': ({ playMode }, { pk }) => ({ pk: { ...pk, playMode: textOr(playMode, pk.playMode) } }),
    'attribution.giftReplace': bindGifts,
    'attribution.giftBind': bindGifts,
    'attribution.giftUnbind': bindGifts,
    'gauntlet.configure': ({ playerCount }, { gauntlet }) =>
      isFiniteNumber(playerCount) ? seated(gauntletLineup(gauntlet), playerCount) : {},
    'gauntlet.setQueue': ({ members }, { gauntlet }) => {
      const fighters = recordsIn(members).map(({ name, giftId }) => ({ name: textOr(name, ''), giftId }));
      return seated(fighters, gauntlet?.playerCount);
    },
    'grid.setSlots': ({ slots }) => ({
      grid: { slots: recordsIn(slots).map(({ type, giftId }) => ({ type, giftId })) },
    }),
    'solo.setQueue': ({ members }) => ({ solo: { queue: recordsIn(members) } }),
    'monopoly.setSeats': ({ sides }) => ({ monopoly: { seats: Array.isArray(sides) ? sides : [] } }),
  };

type Fighters = NonNullable<ScoringSetup['gauntlet']>['queue'];

/** With another number of seats the next ones come on stage, or go back to the queue. */
function seated(fighters: Fighters, playerCount: number | undefined): Partial<ScoringSetup> {
  return {
    gauntlet: { playerCount, ...seatedLineup(fighters, gauntletSeatCount({ playerCount })) },
  };
}

function bindGifts(command: JsonRecord, { giftBindings }: ScoringSetup): Partial<ScoringSetup> {
  return { giftBindings: giftBindingsAfter(giftBindings ?? {}, command) };
}

/** The gifts of the sides after a command. */
function giftBindingsAfter(before: JsonRecord, { cmd, bindings, giftId, side }: JsonRecord): JsonRecord {
  if (cmd === 'attribution.giftReplace') return isRecord(bindings) ? bindings : {};
  const { [String(giftId)]: _, ...others } = before;
  if (cmd === 'attribution.giftBind') return { ...others, [String(giftId)]: side };
  return cmd === 'attribution.giftUnbind' ? others : before;
}

/** A stored list may hold anything. */
function recordsIn(list: unknown): JsonRecord[] {
  return Array.isArray(list) ? list.filter(isRecord) : [];
}
