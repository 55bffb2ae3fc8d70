/*
 * Gives the machine games one common record to read and one way to change it, so that shared
 * panels need not know which game they edit. Reading takes the room's record for the kind and
 * fills its gaps in complete. Writing looks up the changed field in COMMANDS and returns the
 * command without sending it.
 */
import {
  DEFAULT_HIDDEN_PRIZE,
  type DrawTier,
  emptyBingo,
  emptyClawMachine,
  emptyFishing,
  emptyGacha,
  emptyPinball,
  emptySlotMachine,
  type GiftDrawKind,
  type GiftDrawState,
  type GiftDrawTiming,
  type HiddenPrize,
  type PrizeDrawState,
  type RoomCommand,
  type SpeciesMiss,
} from '@kelvo/protocol';
import { roomReader } from '../../commands/editing/roomReader';
import { LOADED_LANG } from '../../locales';
import { giftDrawCmd } from '../../store/widgetSettings/machineGames';
import type { SettingsRecord } from '../common/settings';

/** The record of any machine game. What a game does not have is empty, and no part of its panel asks for it. */
export interface MachineRecord extends PrizeDrawState, GiftDrawTiming {
  missText: string;
  showBackground: boolean;
  showPanel: boolean;
  showBoard: boolean;
  tiers: DrawTier[];
  misses: SpeciesMiss[];
  hidden: HiddenPrize;
}

/**
 * Functions rather than ready records, since the defaults depend on the language.
 */
const FRESH: Readonly<Record<GiftDrawKind, (lang: string) => GiftDrawState>> = {
  slotMachine: emptySlotMachine,
  fishing: emptyFishing,
  clawMachine: emptyClawMachine,
  gacha: emptyGacha,
  bingo: emptyBingo,
  pinball: emptyPinball,
};

const NOTHING: Pick<MachineRecord, 'prizes' | 'missWeight' | 'missText' | 'tiers' | 'misses'> = {
  prizes: [],
  missWeight: 0,
  missText: '',
  tiers: [],
  misses: [],
};

/**
 * A room holds the hidden prize under hiddenFish or hiddenPrize; complete reads both into hidden.
 */
type Stored = Partial<MachineRecord & Record<'hiddenFish' | 'hiddenPrize', HiddenPrize>>;

/** A room may lack the whole record, and an older one the fields that came later. */
function complete(kind: GiftDrawKind, stored: Stored | null | undefined): MachineRecord {
  const fresh: Stored = FRESH[kind](LOADED_LANG);
  // The order of the spreads decides the gaps. In a stored record a missing list of prizes reads
  // as empty, not as the default prizes; only without any record do the defaults win over NOTHING.
  const record = stored ? { ...fresh, ...NOTHING, ...stored } : { ...NOTHING, ...fresh };
  const hidden = record.hiddenFish ?? record.hiddenPrize ?? DEFAULT_HIDDEN_PRIZE;
  // The cast hides gaps from the type check: a field that neither the defaults nor NOTHING provide
  // stays undefined.
  return { ...record, hidden } as MachineRecord;
}

/** The command that changes a field. */
const COMMANDS: {
  readonly [Field in keyof MachineRecord]?: (kind: GiftDrawKind, value: MachineRecord[Field]) => RoomCommand;
} = {
  enabled: (kind, enabled) => giftDrawCmd(kind, 'setEnabled', { enabled }),
  triggerMode: (kind, mode) => giftDrawCmd(kind, 'setTriggerMode', { mode }),
  thresholdDiamonds: (kind, thresholdDiamonds) => giftDrawCmd(kind, 'setThreshold', { thresholdDiamonds }),
  triggerGifts: (kind, gifts) => giftDrawCmd(kind, 'setTriggerGifts', { gifts }),
  tiers: (kind, tiers) => giftDrawCmd(kind, 'setTiers', { tiers }),
  idleText: (kind, text) => giftDrawCmd(kind, 'setIdleText', { text }),
  idleTextEnabled: (kind, enabled) => giftDrawCmd(kind, 'setIdleTextEnabled', { enabled }),
  missText: (kind, text) => giftDrawCmd(kind, 'setMissText', { text }),
  misses: (kind, misses) => giftDrawCmd(kind, 'setMisses', { misses }),
  // Fishing has a command and a field name of its own for this, the counterpart of the two names
  // read in complete.
  hidden: (kind, hidden) =>
    kind === 'fishing'
      ? { cmd: 'fishing.setHiddenFish', hiddenFish: hidden }
      : giftDrawCmd(kind, 'setHiddenPrize', { hiddenPrize: hidden }),
  skin: (kind, skin) => giftDrawCmd(kind, 'setSkin', { skin }),
  showBackground: (kind, showBackground) => giftDrawCmd(kind, 'setShowBackground', { showBackground }),
  showPanel: (kind, showPanel) => giftDrawCmd(kind, 'setShowPanel', { showPanel }),
  showBoard: (kind, showBoard) => giftDrawCmd(kind, 'setShowBoard', { showBoard }),
  ...timings('castMs', 'grabMs', 'turnMs', 'launchMs', 'cruiseMs', 'revealMs'),
};

function timings(...fields: readonly (keyof GiftDrawTiming)[]) {
  // Makes one entry for each timing, all with the same command: castMs with 500 sends setTiming
  // with castMs: 500.
  return Object.fromEntries(
    fields.map((field) => [
      field,
      (kind: GiftDrawKind, ms: number) => giftDrawCmd(kind, 'setTiming', { [field]: ms }),
    ]),
  );
}

/** The settings of a game. They are the live room's, whatever card is being edited. */
export function settingsOf(kind: GiftDrawKind): SettingsRecord<MachineRecord> {
  return {
    read: roomReader(
      (room) => room[kind],
      (stored) => complete(kind, stored),
    ),
    command(change) {
      // Only the first field of a change is used, so callers must pass one at a time. The never
      // type lets the value fit whichever command is picked.
      const [field, value] = Object.entries(change)[0] as [keyof MachineRecord, never];
      const command = COMMANDS[field]?.(kind, value);
      // Reached for prizes and missWeight, for example: they have no entry here and are saved
      // together by usePrizeDraft.
      if (!command) throw new Error(`No command changes the ${field} of ${kind}.`);
      return command;
    },
  };
}
