import type { BingoSkin, BingoState } from '../machines/bingo';
import type { ClawMachineMissKind, ClawMachineSkin } from '../machines/clawMachine';
import type { FishingMissKind, FishingSkin } from '../machines/fishing';
import type { GachaSkin } from '../machines/gacha';
import type { GiftDrawPrize, GiftDrawTiming, TriggerGift, TriggerMode } from '../machines/machineGames';
import type { PinballSkin } from '../machines/pinball';
import type { SlotMachineSkin } from '../machines/slotMachine';
import type { DrawTier, HiddenPrize, SpeciesMiss } from '../machines/speciesGames';
import type { CommandsOf, NoFields } from './command';

interface AnyMachine<Skin> {
  setEnabled: { enabled: boolean };
  setTriggerMode: { mode: TriggerMode };
  setThreshold: { thresholdDiamonds: number };
  setTriggerGifts: { gifts: readonly TriggerGift[] };
  setIdleText: { text: string };
  setIdleTextEnabled: { enabled: boolean };
  setSkin: { skin: Skin };
  clearHistory: NoFields;
}

interface PrizeMachine<Skin> extends AnyMachine<Skin> {
  setPrizes: { prizes: readonly GiftDrawPrize[]; missWeight: number };
}

interface SpeciesMachine<Skin> extends PrizeMachine<Skin>, Scene {
  setTiers: { tiers: readonly DrawTier[] };
}

interface Scene {
  setShowBackground: { showBackground: boolean };
}

interface Timed<Travel extends keyof GiftDrawTiming> {
  setTiming: Partial<Pick<GiftDrawTiming, Travel | 'revealMs'>>;
}

interface WithPanel {
  setShowPanel: { showPanel: boolean };
  setHiddenPrize: { hiddenPrize: HiddenPrize };
}

interface WithMisses<Kind extends string> {
  setMisses: { misses: readonly SpeciesMiss<Kind>[] };
}

/** A play that nobody has paid for. */
interface TestPlay {
  nickname: string;
}

interface SlotMachine extends PrizeMachine<SlotMachineSkin> {
  setMissText: { text: string };
  spinTest: TestPlay;
}

interface Fishing extends SpeciesMachine<FishingSkin>, Timed<'castMs'>, WithMisses<FishingMissKind> {
  setHiddenFish: { hiddenFish: HiddenPrize };
  castTest: TestPlay;
}

interface ClawMachine
  extends SpeciesMachine<ClawMachineSkin>,
    Timed<'grabMs'>,
    WithMisses<ClawMachineMissKind>,
    WithPanel {
  grabTest: TestPlay;
}

interface Gacha extends SpeciesMachine<GachaSkin>, Timed<'turnMs'>, WithPanel {
  turnTest: TestPlay;
}

interface Bingo extends AnyMachine<BingoSkin>, Scene, Timed<'cruiseMs'> {
  setShowBoard: { showBoard: boolean };
  setMaxNumber: Pick<BingoState, 'minNumber' | 'maxNumber'>;
  resetRound: NoFields;
  shotTest: TestPlay;
}

interface Pinball extends PrizeMachine<PinballSkin>, Scene, Timed<'launchMs'> {
  setMissText: { text: string };
  setTestText: { text: string };
  launchTest: TestPlay;
}

/** The games that viewers play with gifts. */
export interface MachineCommands
  extends CommandsOf<'slotMachine', SlotMachine>,
    CommandsOf<'fishing', Fishing>,
    CommandsOf<'clawMachine', ClawMachine>,
    CommandsOf<'gacha', Gacha>,
    CommandsOf<'bingo', Bingo>,
    CommandsOf<'pinball', Pinball> {}
