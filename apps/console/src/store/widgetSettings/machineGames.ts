import {
  type CommandPayload,
  type DrawTier,
  GIFT_DRAW_KINDS,
  type GiftDrawKind,
  type HiddenPrize,
  type PrizeDrawState,
  type RoomState,
  type SpeciesMiss,
} from '@kelvo/protocol';
import { isEmptyRecord, presentFields } from './changedFields';

type MachineGames = Pick<RoomState, GiftDrawKind>;

/** The six machine games that gifts set going. */
export function machineGameCmds(room: MachineGames): CommandPayload[] {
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

function commonCmds(room: MachineGames, kind: GiftDrawKind): CommandPayload[] {
  const game: AnyMachineGame | undefined = room[kind];
  if (!game) return [];
  return [
    { cmd: `${kind}.setSkin`, skin: game.skin },
    { cmd: `${kind}.setTriggerMode`, mode: game.triggerMode },
    // With tiers, each of them has a threshold of its own.
    ...(game.tiers?.length
      ? []
      : [{ cmd: `${kind}.setThreshold`, thresholdDiamonds: game.thresholdDiamonds }]),
    { cmd: `${kind}.setTriggerGifts`, gifts: game.triggerGifts },
    ...(game.prizes === undefined ? [] : prizeCmds(game, kind)),
    ...(game.missText === undefined ? [] : [{ cmd: `${kind}.setMissText`, text: game.missText }]),
    ...(game.idleTextAuto ? [] : [{ cmd: `${kind}.setIdleText`, text: game.idleText }]),
    { cmd: `${kind}.setIdleTextEnabled`, enabled: game.idleTextEnabled },
    // The slot machine has no such command; a single unknown one would keep all settings from being remembered.
    ...(game.showBackground === undefined || kind === 'slotMachine'
      ? []
      : [{ cmd: `${kind}.setShowBackground`, showBackground: game.showBackground }]),
    { cmd: `${kind}.setEnabled`, enabled: game.enabled },
  ];
}

function prizeCmds(game: AnyMachineGame, kind: GiftDrawKind): CommandPayload[] {
  const { prizes, missWeight, hiddenPrize, hiddenFish } = game;
  const hasHiddenPrize = (kind === 'gacha' || kind === 'clawMachine') && hiddenPrize;
  return [
    ...(hasHiddenPrize ? [{ cmd: `${kind}.setHiddenPrize`, hiddenPrize }] : []),
    ...(kind === 'fishing' && hiddenFish ? [{ cmd: 'fishing.setHiddenFish', hiddenFish }] : []),
    {
      cmd: `${kind}.setPrizes`,
      prizes: prizes?.map((prize) => presentFields(prize, ['id', 'label', 'symbol', 'weight'])),
      missWeight,
    },
  ];
}

function fishingCmds({ fishing }: MachineGames): CommandPayload[] {
  if (!fishing) return [];
  return [
    missesCmd('fishing', fishing.misses),
    ...tiersCmds('fishing', fishing.tiers),
    ...timingCmds('fishing', presentFields(fishing, ['castMs', 'revealMs'])),
  ];
}

function clawMachineCmds({ clawMachine }: MachineGames): CommandPayload[] {
  if (!clawMachine) return [];
  return [
    missesCmd('clawMachine', clawMachine.misses),
    ...tiersCmds('clawMachine', clawMachine.tiers),
    ...timingCmds('clawMachine', presentFields(clawMachine, ['grabMs', 'revealMs'])),
    ...showPanelCmds('clawMachine', clawMachine.showPanel),
  ];
}

function gachaCmds({ gacha }: MachineGames): CommandPayload[] {
  if (!gacha) return [];
  return [
    ...tiersCmds('gacha', gacha.tiers),
    ...timingCmds('gacha', presentFields(gacha, ['turnMs', 'revealMs'])),
    ...showPanelCmds('gacha', gacha.showPanel),
  ];
}

function bingoCmds({ bingo }: MachineGames): CommandPayload[] {
  if (!bingo) return [];
  const { minNumber, maxNumber, showBoard } = bingo;
  return [
    { cmd: 'bingo.setMaxNumber', minNumber: minNumber ?? 1, maxNumber },
    { cmd: 'bingo.setTiming', ...presentFields(bingo, ['cruiseMs', 'revealMs']) },
    { cmd: 'bingo.setShowBoard', showBoard },
  ];
}

function pinballCmds({ pinball }: MachineGames): CommandPayload[] {
  if (!pinball) return [];
  return [
    { cmd: 'pinball.setTiming', ...presentFields(pinball, ['launchMs', 'revealMs']) },
    { cmd: 'pinball.setTestText', text: pinball.testText },
  ];
}

function missesCmd(kind: GiftDrawKind, misses: readonly SpeciesMiss[] | undefined): CommandPayload {
  const settings = misses?.map((miss) => presentFields(miss, ['kind', 'enabled', 'text']));
  return { cmd: `${kind}.setMisses`, misses: settings };
}

function tiersCmds(kind: GiftDrawKind, tiers: readonly DrawTier[] | undefined): CommandPayload[] {
  return tiers?.length ? [{ cmd: `${kind}.setTiers`, tiers }] : [];
}

function timingCmds(kind: GiftDrawKind, timing: object): CommandPayload[] {
  return isEmptyRecord(timing) ? [] : [{ cmd: `${kind}.setTiming`, ...timing }];
}

function showPanelCmds(kind: GiftDrawKind, showPanel: boolean | undefined): CommandPayload[] {
  return showPanel === undefined ? [] : [{ cmd: `${kind}.setShowPanel`, showPanel }];
}
