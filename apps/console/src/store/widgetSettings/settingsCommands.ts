import type { RoomCommand, RoomState } from '@kelvo/protocol';
import {
  exportInteractionSettingsTransfer,
  INTERACTION_ROOTS,
  type InteractionRoots,
} from '../tools/interactionSettings';
import {
  audienceBadgeCmds,
  audienceBadgeSettings,
  fansBubbleCmds,
  profileBorderCmds,
  vipEntranceCmds,
} from './audience';
import { giftCounterCmds, memberBoardCmds, rankBoardCmds } from './boards';
import { machineGameCmds } from './machineGames';
import { blockCmds, outputCmds, textCmds, widgetStyleCmds } from './overlay';
import { blindBoxCmds, divinationCmds, luckyFansCmds, timerCmds, warmupCmds } from './tools';

interface Family {
  reads: readonly (keyof RoomState)[];
  build: (room: RoomState) => RoomCommand[];
  /** What is compared in place of the roots, where one also holds figures that change with every gift. */
  settings?: (room: RoomState) => readonly unknown[];
}

/** `build` gets no more of the room than it says to read. */
function family<Root extends keyof RoomState>(
  reads: readonly Root[],
  build: (room: Pick<RoomState, Root>) => RoomCommand[],
  settings?: (room: Pick<RoomState, Root>) => readonly unknown[],
): Family {
  return { reads, build, ...(settings && { settings }) };
}

/** In the order in which a room must get them. */
const FAMILIES: readonly Family[] = [
  family(INTERACTION_ROOTS, interactionSettingsCmds),
  family(['luckyFans'], luckyFansCmds),
  family(['warmup'], warmupCmds),
  family(['memberBoard', 'activeGame'], memberBoardCmds),
  family(['roundRank', 'topLikers'], rankBoardCmds),
  family(['giftCounter'], giftCounterCmds),
  family(['timer'], timerCmds),
  family(['divination'], divinationCmds),
  family(['blindBox'], blindBoxCmds),
  family(['slotMachine', 'fishing', 'clawMachine', 'gacha', 'bingo', 'pinball'], machineGameCmds),
  family(['audienceBadge'], audienceBadgeCmds, audienceBadgeSettings),
  family(['fansBubble'], fansBubbleCmds),
  family(['vipEntrance'], vipEntranceCmds),
  family(['profileBorder'], profileBorderCmds),
  family(['widgetStyles'], widgetStyleCmds),
  family(['customText'], textCmds),
  family(['hiddenBlocks'], blockCmds),
  family(['interactionFeed', 'overlayFont', 'sound', 'settlementGraceMs'], outputCmds),
];

/** The commands that set up in any room what this one has, but for the saved sets. */
export function widgetSettingsCmds(room: RoomState): RoomCommand[] {
  return FAMILIES.filter(({ reads }) => reads !== INTERACTION_ROOTS).flatMap(({ build }) => build(room));
}

function interactionSettingsCmds(room: InteractionRoots): RoomCommand[] {
  return [
    { cmd: 'interactionSettings.restore', backup: JSON.parse(exportInteractionSettingsTransfer(room)) },
  ];
}

/**
 * The commands that give a fresh room everything set up in this one that no card keeps, for one room after another.
 * Most patches touch none of the settings, and they come many times a second: a family is built anew only when a part
 * of the room that it reads is another one.
 */
export class RememberedList {
  private readonly built = new Map<Family, string>();
  private json: string | undefined;
  /** The room that all families were built from. */
  private room: RoomState | undefined;

  /** Fails when the room holds saved sets that can't be backed up. */
  jsonOf(room: RoomState): string {
    for (const entry of FAMILIES)
      if (!this.room || hasChanged(entry, this.room, room)) this.build(entry, room);
    this.room = room;
    this.json ??= `[${[...this.built.values()].filter((cmds) => cmds !== '').join(',')}]`;
    return this.json;
  }

  private build(entry: Family, room: RoomState) {
    const cmds = JSON.stringify(entry.build(room)).slice(1, -1);
    if (cmds !== this.built.get(entry)) this.json = undefined;
    this.built.set(entry, cmds);
  }
}

function hasChanged({ reads, settings }: Family, before: RoomState, room: RoomState): boolean {
  if (reads.every((root) => room[root] === before[root])) return false;
  if (!settings) return true;
  const parts = settings(before);
  return settings(room).some((part, index) => part !== parts[index]);
}
