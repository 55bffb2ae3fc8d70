/*
 * Lists the commands that set up the gift-driven machine games as they stand in a room. The shared
 * settings come first, for every kind in GIFT_DRAW_KINDS, and then single games add what the
 * shared part doesn't cover. A game that is missing from the room adds nothing. Small helpers at
 * the end build the commands that several games have in common. giftDrawCmd joins game and verb
 * into the command's name, and its cast leaves it to the callers to pair them rightly.
 */
import {
  type CommandName,
  type DrawTier,
  GIFT_DRAW_KINDS,
  type GiftDrawKind,
  type GiftDrawTiming,
  type HiddenPrize,
  type PrizeDrawState,
  type RoomCommand,
  type RoomCommands,
  type RoomState,
  type SpeciesMiss,
} from '@kelvo/protocol';
import { roomCommands } from '../sending/roomCommands';
import { isEmptyRecord, presentFields } from './changedFields';

type MachineGames = Pick<RoomState, GiftDrawKind>;

/** The six machine games that gifts set going. */
export function machineGameCmds(room: MachineGames): RoomCommand[] {
  return [
    ...GIFT_DRAW_KINDS.flatMap((kind) => commonCmds(room, kind)),
    ...fishingCmds(room),
    ...clawMachineCmds(room),
    ...gachaCmds(room),
    ...bingoCmds(room),
    ...pinballCmds(room),
  ];
}

/** What any machine game's record may hold. */
type AnyMachineGame = Partial<
  PrizeDrawState & {
    missText: string;
    showBackground: boolean;
    tiers: DrawTier[];
    hiddenPrize: HiddenPrize;
    hiddenFish: HiddenPrize;
  }
>;

type MachineCommandName = Extract<CommandName, `${GiftDrawKind}.${string}`>;
/**
 * Takes the part after the dot, so gacha.setTiming gives setTiming.
 */
type Verb = MachineCommandName extends `${string}.${infer Each}` ? Each : never;
/**
 * Spreads over a union, so each command keeps its own field names. Values become optional and
 * unknown, which lets a setting that is undefined through.
 */
type FieldsOf<Command> = Command extends object ? { [Field in keyof Command]?: unknown } : never;

/** A setting's command, unchecked: the caller knows which verbs the game has, and older rooms lack some values. */
export function giftDrawCmd<Name extends Verb>(
  kind: GiftDrawKind,
  verb: Name,
  fields: FieldsOf<RoomCommands[Extract<MachineCommandName, `${string}.${Name}`>]>,
): RoomCommand {
  return { cmd: `${kind}.${verb}`, ...fields } as RoomCommand;
}

function commonCmds(room: MachineGames, kind: GiftDrawKind): RoomCommand[] {
  // Widened to a type with every field optional, so one function can ask any game for a field that
  // only some have.
  const game: AnyMachineGame | undefined = room[kind];
  if (!game) return [];
  return roomCommands([
    giftDrawCmd(kind, 'setSkin', { skin: game.skin }),
    giftDrawCmd(kind, 'setTriggerMode', { mode: game.triggerMode }),
    // With tiers, each of them has a threshold of its own.
    !game.tiers?.length && giftDrawCmd(kind, 'setThreshold', { thresholdDiamonds: game.thresholdDiamonds }),
    giftDrawCmd(kind, 'setTriggerGifts', { gifts: game.triggerGifts }),
    ...(game.prizes === undefined ? [] : prizeCmds(game, kind)),
    game.missText !== undefined && giftDrawCmd(kind, 'setMissText', { text: game.missText }),
    !game.idleTextAuto && giftDrawCmd(kind, 'setIdleText', { text: game.idleText }),
    giftDrawCmd(kind, 'setIdleTextEnabled', { enabled: game.idleTextEnabled }),
    // The slot machine has no such command; a single unknown one would keep all settings from being remembered.
    game.showBackground !== undefined &&
      kind !== 'slotMachine' &&
      giftDrawCmd(kind, 'setShowBackground', { showBackground: game.showBackground }),
    giftDrawCmd(kind, 'setEnabled', { enabled: game.enabled }),
  ]);
}

/**
 * Called only when the game has a prizes field, so a hidden prize goes out only along with the
 * list. Gacha and claw machine hold theirs as hiddenPrize and fishing as hiddenFish, with a
 * command name to match.
 */
function prizeCmds(game: AnyMachineGame, kind: GiftDrawKind): RoomCommand[] {
  const { hiddenPrize, hiddenFish, missWeight } = game;
  // Copies only these four fields; a weight of 0 stays, as only undefined is dropped.
  const prizes = game.prizes?.map((prize) => presentFields(prize, ['id', 'label', 'symbol', 'weight']));
  return roomCommands([
    (kind === 'gacha' || kind === 'clawMachine') &&
      hiddenPrize && { cmd: `${kind}.setHiddenPrize`, hiddenPrize },
    kind === 'fishing' && hiddenFish && { cmd: 'fishing.setHiddenFish', hiddenFish },
    giftDrawCmd(kind, 'setPrizes', { prizes, missWeight }),
  ]);
}

function fishingCmds({ fishing }: MachineGames): RoomCommand[] {
  if (!fishing) return [];
  return [
    missesCmd('fishing', fishing.misses),
    ...tiersCmds('fishing', fishing.tiers),
    ...timingCmds('fishing', presentFields(fishing, ['castMs', 'revealMs'])),
  ];
}

function clawMachineCmds({ clawMachine }: MachineGames): RoomCommand[] {
  if (!clawMachine) return [];
  return [
    missesCmd('clawMachine', clawMachine.misses),
    ...tiersCmds('clawMachine', clawMachine.tiers),
    ...timingCmds('clawMachine', presentFields(clawMachine, ['grabMs', 'revealMs'])),
    ...showPanelCmds('clawMachine', clawMachine.showPanel),
  ];
}

function gachaCmds({ gacha }: MachineGames): RoomCommand[] {
  if (!gacha) return [];
  return [
    ...tiersCmds('gacha', gacha.tiers),
    ...timingCmds('gacha', presentFields(gacha, ['turnMs', 'revealMs'])),
    ...showPanelCmds('gacha', gacha.showPanel),
  ];
}

function bingoCmds({ bingo }: MachineGames): RoomCommand[] {
  if (!bingo) return [];
  // All three commands go out whatever the record lacks; a missing minNumber becomes 1.
  const { minNumber, maxNumber, showBoard } = bingo;
  return [
    { cmd: 'bingo.setMaxNumber', minNumber: minNumber ?? 1, maxNumber },
    { cmd: 'bingo.setTiming', ...presentFields(bingo, ['cruiseMs', 'revealMs']) },
    { cmd: 'bingo.setShowBoard', showBoard },
  ];
}

/**
 * Builds its timing command directly, so unlike with timingCmds a record without either time still
 * gives a setTiming.
 */
function pinballCmds({ pinball }: MachineGames): RoomCommand[] {
  if (!pinball) return [];
  return [
    { cmd: 'pinball.setTiming', ...presentFields(pinball, ['launchMs', 'revealMs']) },
    { cmd: 'pinball.setTestText', text: pinball.testText },
  ];
}

/**
 * The kind among the copied fields is the miss's own, such as boot, and not the game's. With no
 * misses stored the command still goes out, with misses undefined.
 */
function missesCmd(kind: GiftDrawKind, misses: readonly SpeciesMiss[] | undefined): RoomCommand {
  const settings = misses?.map((miss) => presentFields(miss, ['kind', 'enabled', 'text']));
  return giftDrawCmd(kind, 'setMisses', { misses: settings });
}

/**
 * The counterpart of the threshold rule in commonCmds: with two tiers only setTiers goes out, with
 * an empty or missing list only setThreshold.
 */
function tiersCmds(kind: GiftDrawKind, tiers: readonly DrawTier[] | undefined): RoomCommand[] {
  return tiers?.length ? [giftDrawCmd(kind, 'setTiers', { tiers })] : [];
}

/**
 * A fishing record with neither castMs nor revealMs gives an empty timing and so no command.
 */
function timingCmds(kind: GiftDrawKind, timing: Partial<GiftDrawTiming>): RoomCommand[] {
  return isEmptyRecord(timing) ? [] : [giftDrawCmd(kind, 'setTiming', timing)];
}

/**
 * False is a setting and is sent; only undefined means that the room has none.
 */
function showPanelCmds(kind: GiftDrawKind, showPanel: boolean | undefined): RoomCommand[] {
  return showPanel === undefined ? [] : [giftDrawCmd(kind, 'setShowPanel', { showPanel })];
}
