import {
  CLAW_MACHINE_MISS_KINDS,
  CLAW_MACHINE_TOOLS,
  clawMachineMissKindsForSkin,
  FISHING_MISS_KINDS,
  FISHING_TIER_TOOLS,
  fishingMissKindsForSkin,
  GACHA_TOOLS,
  ownValue,
  type SpeciesKind,
} from '@kelvo/protocol';
import { publicAsset } from '../../components/kit';
import { STR } from '../../locales';

/** What viewers catch: fish, toys and capsules. Each prize is one of eight, which the skin draws and names. */

type BySkin<Value> = Readonly<Record<string, Value>>;

/** What viewers get who win nothing. */
export interface MissKinds {
  /** All of them, as the room keeps them. */
  order: readonly string[];
  /** Those that suit a skin. */
  forSkin: (skin: string) => readonly string[];
  labels: Readonly<Record<string, string>>;
  hint: string;
}

interface Species {
  /** What one of them is called. */
  caption: string;
  /** By symbol; a skin may have names of its own. */
  names: readonly string[];
  namesBySkin: BySkin<readonly string[]>;
  /** For a prize without a name. */
  placeholder: string;
  unnamed: string;
  hidden: {
    name: string;
    nameBySkin?: BySkin<string>;
    speciesBySkin: BySkin<string>;
    placeholder: string;
    hint: string;
  };
  /** A game without them lets everybody win. */
  misses?: MissKinds;
  /** Of the tiers, from the first. */
  tools: readonly string[];
  /** Where the pictures are, up to the symbol. */
  pictures: (skin: string) => string;
}

const { fishing, clawMachine, gacha } = STR;

export const SPECIES: Readonly<Record<SpeciesKind, Species>> = {
  fishing: {
    caption: fishing.fishLabel,
    names: fishing.fishNames,
    namesBySkin: fishing.fishNamesBySkin,
    placeholder: fishing.prizeLabelBlankPlaceholder,
    unnamed: fishing.unnamedPrize,
    hidden: {
      name: fishing.hiddenFishName,
      nameBySkin: fishing.hiddenFishNameBySkin,
      speciesBySkin: fishing.hiddenFishSkinNames,
      placeholder: fishing.hiddenFishLabelPlaceholder,
      hint: fishing.hiddenFishHint,
    },
    misses: {
      order: FISHING_MISS_KINDS,
      forSkin: fishingMissKindsForSkin,
      labels: fishing.missKinds,
      hint: fishing.missesHint,
    },
    tools: FISHING_TIER_TOOLS,
    pictures: (skin) => `fishingFish/${skin}-`,
  },
  clawMachine: {
    caption: clawMachine.toyLabel,
    names: clawMachine.toyNames,
    namesBySkin: clawMachine.toyNamesBySkin,
    placeholder: clawMachine.prizeLabelBlankPlaceholder,
    unnamed: clawMachine.unnamedPrize,
    hidden: {
      name: clawMachine.hiddenPrizeName,
      speciesBySkin: clawMachine.hiddenPrizeSkinNames,
      placeholder: clawMachine.hiddenPrizeLabelPlaceholder,
      hint: clawMachine.hiddenPrizeHint,
    },
    misses: {
      order: CLAW_MACHINE_MISS_KINDS,
      forSkin: clawMachineMissKindsForSkin,
      labels: clawMachine.missKinds,
      hint: clawMachine.missesHint,
    },
    tools: CLAW_MACHINE_TOOLS,
    pictures: (skin) => `clawMachinePrize/${skin}_`,
  },
  gacha: {
    caption: gacha.toyLabel,
    names: gacha.toyNames,
    namesBySkin: gacha.toyNamesBySkin,
    placeholder: gacha.prizeLabelBlankPlaceholder,
    unnamed: gacha.unnamedPrize,
    hidden: {
      name: gacha.hiddenPrizeName,
      speciesBySkin: gacha.hiddenPrizeSkinNames,
      placeholder: gacha.hiddenPrizeLabelPlaceholder,
      hint: gacha.hiddenPrizeHint,
    },
    tools: GACHA_TOOLS,
    pictures: (skin) => `gachaPrize/${skin}_`,
  },
};

/** Nothing for a symbol beyond those that there are. */
export function speciesName(kind: SpeciesKind, skin: string, symbol: number): string | undefined {
  const { names, namesBySkin } = SPECIES[kind];
  return (ownValue(namesBySkin, skin) ?? names)[symbol];
}

export function speciesHiddenName(kind: SpeciesKind, skin: string): string {
  const { name, nameBySkin = {} } = SPECIES[kind].hidden;
  return ownValue(nameBySkin, skin) ?? name;
}

export function speciesThumbPath(kind: SpeciesKind, skin: string, symbol: number | 'hidden'): string {
  return publicAsset(`styles/${SPECIES[kind].pictures(skin)}${symbol}.png`);
}
