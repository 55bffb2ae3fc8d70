/**
 * Overlay texts that the streamer may reword, and overlay parts that the streamer may hide. Room server and overlay
 * pages hold the same keys. The default texts stand in textSlotDefaults.ts.
 */

export interface TextVariable {
  /** Written in a text between braces, as in "{n}". */
  name: string;
}

/** The state of the lucky-fan draw in which a slot is on screen and offered in the editor. */
export type SlotGate = 'luckyFans.round' | 'luckyFans.giftEntry' | 'luckyFans.timed';

interface SlotRow {
  key: string;
  /** The tool whose panel edits the slot. */
  group: string;
  gate?: SlotGate;
}

interface TextSlotRow extends SlotRow {
  /** The text may be cleared, so that nothing is drawn; otherwise it stays, and so does each of its variables. */
  canHide: boolean;
  vars?: readonly TextVariable[];
}

// The audience must be able to work out its chance of winning, so the counts and the threshold cannot be hidden.
const TEXT_SLOT_ROWS = [
  { key: 'luckyFans.title', group: 'luckyFans', canHide: true },
  { key: 'luckyFans.winnerCountLabel', group: 'luckyFans', canHide: false, gate: 'luckyFans.round' },
  {
    key: 'luckyFans.winnerCountValue',
    group: 'luckyFans',
    canHide: false,
    vars: [{ name: 'n' }],
    gate: 'luckyFans.round',
  },
  { key: 'luckyFans.entryCountLabel', group: 'luckyFans', canHide: false, gate: 'luckyFans.round' },
  {
    key: 'luckyFans.entryCountValue',
    group: 'luckyFans',
    canHide: false,
    vars: [{ name: 'n' }],
    gate: 'luckyFans.round',
  },
  { key: 'luckyFans.thresholdLabel', group: 'luckyFans', canHide: false, gate: 'luckyFans.giftEntry' },
  {
    key: 'luckyFans.thresholdValue',
    group: 'luckyFans',
    canHide: false,
    vars: [{ name: 'n' }],
    gate: 'luckyFans.giftEntry',
  },
  {
    key: 'luckyFans.ticketToast',
    group: 'luckyFans',
    canHide: true,
    vars: [{ name: 'name' }, { name: 'n' }],
    gate: 'luckyFans.giftEntry',
  },
  {
    key: 'luckyFans.lockBanner',
    group: 'luckyFans',
    canHide: true,
    vars: [{ name: 'entries' }, { name: 'tickets' }],
    gate: 'luckyFans.round',
  },
  { key: 'luckyFans.rolling', group: 'luckyFans', canHide: true, gate: 'luckyFans.round' },
  { key: 'luckyFans.winnerPrefix', group: 'luckyFans', canHide: true, gate: 'luckyFans.round' },
  { key: 'warmup.title', group: 'warmup', canHide: true },
  { key: 'warmup.commentLabel', group: 'warmup', canHide: true },
  { key: 'warmup.likeLabel', group: 'warmup', canHide: true },
  { key: 'warmup.commentReached', group: 'warmup', canHide: true },
  { key: 'warmup.likeReached', group: 'warmup', canHide: true },
  { key: 'warmup.giftLabel', group: 'warmup', canHide: true },
  { key: 'warmup.followLabel', group: 'warmup', canHide: true },
  { key: 'warmup.giftReached', group: 'warmup', canHide: true },
  { key: 'warmup.followReached', group: 'warmup', canHide: true },
  { key: 'warmup.commentCaption', group: 'warmup', canHide: true },
  { key: 'warmup.likeCaption', group: 'warmup', canHide: true },
  { key: 'warmup.giftCaption', group: 'warmup', canHide: true },
  { key: 'warmup.followCaption', group: 'warmup', canHide: true },
  { key: 'poll.header', group: 'poll', canHide: true, vars: [{ name: 'total' }] },
  { key: 'omikuji.fortuneLabel', group: 'omikuji', canHide: true },
  { key: 'divination.title', group: 'divination', canHide: true },
  { key: 'divination.idleHint', group: 'divination', canHide: true },
] as const satisfies readonly TextSlotRow[];

export type TextSlotKey = (typeof TEXT_SLOT_ROWS)[number]['key'];
export type TextSlotGroup = (typeof TEXT_SLOT_ROWS)[number]['group'];

export interface TextSlot extends TextSlotRow {
  key: TextSlotKey;
  group: TextSlotGroup;
}

export const TEXT_SLOTS: readonly TextSlot[] = TEXT_SLOT_ROWS;

export const SLOT_BY_KEY: ReadonlyMap<string, TextSlot> = new Map(TEXT_SLOTS.map((slot) => [slot.key, slot]));

export function textSlotsOf(group: string): TextSlot[] {
  return TEXT_SLOTS.filter((slot) => slot.group === group);
}

export function textSlotByKey(key: string): TextSlot | undefined {
  return SLOT_BY_KEY.get(key);
}

/** The variables that a new text for the slot must still name before it may be stored. */
export function missingRequiredVars(slot: Pick<TextSlot, 'canHide' | 'vars'>, text: string): string[] {
  if (slot.canHide || !slot.vars || text.trim() === '') return [];
  return slot.vars.map((variable) => variable.name).filter((name) => !text.includes(`{${name}}`));
}

// Where a block bears the key of a text, it is the switch of the banner that shows that text.
const BLOCK_SLOT_ROWS = [
  { key: 'luckyFans.countdown', group: 'luckyFans', gate: 'luckyFans.timed' },
  { key: 'warmup.comment', group: 'warmup' },
  { key: 'warmup.like', group: 'warmup' },
  { key: 'warmup.gift', group: 'warmup' },
  { key: 'warmup.follow', group: 'warmup' },
  { key: 'warmup.commentReached', group: 'warmup' },
  { key: 'warmup.likeReached', group: 'warmup' },
  { key: 'warmup.giftReached', group: 'warmup' },
  { key: 'warmup.followReached', group: 'warmup' },
  { key: 'warmup.giftName', group: 'warmup' },
] as const satisfies readonly SlotRow[];

export type BlockSlotKey = (typeof BLOCK_SLOT_ROWS)[number]['key'];

export interface BlockSlot extends SlotRow {
  key: BlockSlotKey;
  group: (typeof BLOCK_SLOT_ROWS)[number]['group'];
}

export const BLOCK_SLOTS: readonly BlockSlot[] = BLOCK_SLOT_ROWS;

/** Hidden-block keys of older rooms and the blocks that each of them hides. */
export const LEGACY_BLOCK_ALIASES: Readonly<Record<string, readonly BlockSlotKey[]>> = {
  'warmup.reached': ['warmup.commentReached', 'warmup.likeReached'],
};

export function blockSlotsOf(group: string): BlockSlot[] {
  return BLOCK_SLOTS.filter((slot) => slot.group === group);
}

export function isBlockVisible(hiddenBlocks: readonly string[] | null | undefined, key: string): boolean {
  if (!hiddenBlocks || hiddenBlocks.length === 0) return true;
  if (hiddenBlocks.includes(key)) return false;
  return !Object.entries(LEGACY_BLOCK_ALIASES).some(
    ([oldKey, blocks]) => (blocks as readonly string[]).includes(key) && hiddenBlocks.includes(oldKey),
  );
}
