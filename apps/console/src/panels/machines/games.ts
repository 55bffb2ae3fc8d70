import {
  BINGO_CRUISE_MS_MAX,
  BINGO_CRUISE_MS_MIN,
  BINGO_REVEAL_MS_MAX,
  BINGO_REVEAL_MS_MIN,
  BINGO_SKIN_IDS,
  CLAW_MACHINE_GRAB_MS_MAX,
  CLAW_MACHINE_GRAB_MS_MIN,
  CLAW_MACHINE_REVEAL_MS_MAX,
  CLAW_MACHINE_REVEAL_MS_MIN,
  CLAW_MACHINE_SKIN_IDS,
  FISHING_CAST_MS_MAX,
  FISHING_CAST_MS_MIN,
  FISHING_REVEAL_MS_MAX,
  FISHING_REVEAL_MS_MIN,
  FISHING_SKIN_IDS,
  GACHA_REVEAL_MS_MAX,
  GACHA_REVEAL_MS_MIN,
  GACHA_SKIN_IDS,
  GACHA_TURN_MS_MAX,
  GACHA_TURN_MS_MIN,
  type GiftDrawKind,
  type GiftDrawTiming,
  PINBALL_LAUNCH_MS_MAX,
  PINBALL_LAUNCH_MS_MIN,
  PINBALL_REVEAL_MS_MAX,
  PINBALL_REVEAL_MS_MIN,
  PINBALL_SKIN_IDS,
  pinballSlotCount,
  SLOT_MACHINE_MAX_PRIZES,
  SLOT_MACHINE_SKIN_IDS,
} from '@kelvo/protocol';
import type { StyleOption } from '../../components/blocks/styles/StyleSwatches';
import { STR } from '../../locales';
import type { SettingsRecord } from '../common/settings';
import { type MachineRecord, settingsOf } from './record';
import { type GiftDrawStrings, giftDrawStrings } from './strings';

/** One of the six games that viewers play with gifts. What sets it apart for the panel stands in its entry below. */
export interface MachineGame {
  kind: GiftDrawKind;
  strings: GiftDrawStrings;
  settings: SettingsRecord<MachineRecord>;
  /** With their names, from the default one. */
  skins: readonly StyleOption[];
  /** Marks the default skin while the room has one that is not of the game. */
  alwaysMarksSkin?: true;
  /** The skins whose background can be left out. */
  bareSkins?: readonly string[];
  /** What the widget can do without. */
  parts?: readonly { field: 'showPanel' | 'showBoard'; label: string; help?: string }[];
  /** How long a play travels, and how long its result stays. */
  timings?: readonly Timing[];
  /** Bingo draws numbers instead. */
  prizes?: PrizeRules;
}

export interface Timing {
  field: keyof GiftDrawTiming;
  label: string;
  help: string;
  minMs: number;
  maxMs: number;
}

export interface PrizeRules {
  alwaysHits?: true;
  needsLabels?: true;
  /** The widget has little room for a name. */
  hasShortLabels?: true;
  keepsOne?: true;
  /** The streamer words what stands there after a miss. */
  hasMissText?: true;
}

const { bingo, clawMachine, fishing, gacha, pinball, slotMachine } = STR;

const skins = <Id extends string>(
  ids: readonly Id[],
  { skinNames }: { skinNames: Readonly<Record<NoInfer<Id>, string>> },
): StyleOption<Id>[] => ids.map((key) => ({ key, label: skinNames[key] }));

const common = (kind: GiftDrawKind) => ({
  kind,
  strings: giftDrawStrings(kind),
  settings: settingsOf(kind),
});

export const MACHINES: Readonly<Record<GiftDrawKind, MachineGame>> = {
  slotMachine: {
    ...common('slotMachine'),
    skins: skins(SLOT_MACHINE_SKIN_IDS, slotMachine),
    prizes: { needsLabels: true, keepsOne: true, hasMissText: true },
  },
  fishing: {
    ...common('fishing'),
    skins: skins(FISHING_SKIN_IDS, fishing),
    bareSkins: ['night_market_goldfish', 'koi_garden', 'ice_fishing', 'shrimp_pond'],
    timings: [
      {
        field: 'castMs',
        label: fishing.castSecondsLabel,
        help: fishing.castSecondsHelp,
        minMs: FISHING_CAST_MS_MIN,
        maxMs: FISHING_CAST_MS_MAX,
      },
      {
        field: 'revealMs',
        label: fishing.revealSecondsLabel,
        help: fishing.revealSecondsHelp,
        minMs: FISHING_REVEAL_MS_MIN,
        maxMs: FISHING_REVEAL_MS_MAX,
      },
    ],
    prizes: {},
  },
  clawMachine: {
    ...common('clawMachine'),
    skins: skins(CLAW_MACHINE_SKIN_IDS, clawMachine),
    parts: [{ field: 'showPanel', label: clawMachine.showPanelLabel }],
    timings: [
      {
        field: 'grabMs',
        label: clawMachine.grabSecondsLabel,
        help: clawMachine.grabSecondsHelp,
        minMs: CLAW_MACHINE_GRAB_MS_MIN,
        maxMs: CLAW_MACHINE_GRAB_MS_MAX,
      },
      {
        field: 'revealMs',
        label: fishing.revealSecondsLabel,
        help: clawMachine.revealSecondsHelp,
        minMs: CLAW_MACHINE_REVEAL_MS_MIN,
        maxMs: CLAW_MACHINE_REVEAL_MS_MAX,
      },
    ],
    prizes: { hasShortLabels: true },
  },
  gacha: {
    ...common('gacha'),
    skins: skins(GACHA_SKIN_IDS, gacha),
    parts: [{ field: 'showPanel', label: gacha.showPanelLabel }],
    timings: [
      {
        field: 'turnMs',
        label: gacha.turnSecondsLabel,
        help: gacha.turnSecondsHelp,
        minMs: GACHA_TURN_MS_MIN,
        maxMs: GACHA_TURN_MS_MAX,
      },
      {
        field: 'revealMs',
        label: fishing.revealSecondsLabel,
        help: gacha.revealSecondsHelp,
        minMs: GACHA_REVEAL_MS_MIN,
        maxMs: GACHA_REVEAL_MS_MAX,
      },
    ],
    prizes: { alwaysHits: true },
  },
  bingo: {
    ...common('bingo'),
    skins: skins(BINGO_SKIN_IDS, bingo),
    alwaysMarksSkin: true,
    bareSkins: BINGO_SKIN_IDS,
    parts: [{ field: 'showBoard', label: bingo.showBoardLabel, help: bingo.showBoardHint }],
    timings: [
      {
        field: 'cruiseMs',
        label: bingo.cruiseSecondsLabel,
        help: bingo.cruiseSecondsHelp,
        minMs: BINGO_CRUISE_MS_MIN,
        maxMs: BINGO_CRUISE_MS_MAX,
      },
      {
        field: 'revealMs',
        label: bingo.revealSecondsLabel,
        help: bingo.revealSecondsHelp,
        minMs: BINGO_REVEAL_MS_MIN,
        maxMs: BINGO_REVEAL_MS_MAX,
      },
    ],
  },
  pinball: {
    ...common('pinball'),
    skins: skins(PINBALL_SKIN_IDS, pinball),
    alwaysMarksSkin: true,
    timings: [
      {
        field: 'launchMs',
        label: pinball.launchSecondsLabel,
        help: pinball.launchSecondsHelp,
        minMs: PINBALL_LAUNCH_MS_MIN,
        maxMs: PINBALL_LAUNCH_MS_MAX,
      },
      {
        field: 'revealMs',
        label: pinball.revealSecondsLabel,
        help: pinball.revealSecondsHelp,
        minMs: PINBALL_REVEAL_MS_MIN,
        maxMs: PINBALL_REVEAL_MS_MAX,
      },
    ],
    prizes: { alwaysHits: true, keepsOne: true },
  },
};

/** The skin itself, or the default one for a skin that the game does not have. */
export function knownSkin({ skins }: MachineGame, skin: string): string {
  return skins.some(({ key }) => key === skin) ? skin : (skins[0]?.key ?? skin);
}

/** The one that the panel marks; none for a skin that the game does not have. */
export function markedSkin(game: MachineGame, skin: string): string {
  return game.alwaysMarksSkin ? knownSkin(game, skin) : skin;
}

/** On pinball each prize is a hole of the board. */
export function mostPrizes(kind: GiftDrawKind, skin: string): number {
  return kind === 'pinball' ? pinballSlotCount(skin) : SLOT_MACHINE_MAX_PRIZES;
}
