import {
  DRAW_TIER_MULTIPLIER_MAX,
  DRAW_TIER_NAME_MAX_LEN,
  DRAW_TIER_THRESHOLD_MAX,
  DRAW_TIERS_MAX,
  type DrawTier,
  defaultDrawTierMultiplier,
  isIntegerWithin,
  SLOT_MACHINE_MAX_TRIGGER_GIFTS,
  type TriggerGift,
} from '@kelvo/protocol';

/** A tier as it is being edited: its numbers are what stands in their fields. */
export interface DrawTierDraft extends Omit<DrawTier, 'thresholdDiamonds' | 'multiplier'> {
  thresholdDiamonds: string;
  multiplier: string;
}

type Drafts = readonly DrawTierDraft[];
/** The name that a tier has from its place, counted from 1, until the streamer gives it another. */
type DefaultName = (place: number) => string;

export type TierProblem = 'blankName' | 'threshold' | 'multiplier';

// ---------------------------------------------------------------- from the room and back

/** A game without tiers has one all the same, made from its threshold. */
export function effectiveTiers(
  { tiers, thresholdDiamonds }: { tiers: readonly DrawTier[]; thresholdDiamonds: number },
  name: string,
  tool: string,
): readonly DrawTier[] {
  if (tiers.length > 0) return tiers;
  return [{ id: 't1', name, tool, thresholdDiamonds, giftIds: [], multiplier: 1 }];
}

export function toDrafts(tiers: readonly DrawTier[]): Drafts {
  return tiers.map((tier, index) => ({
    ...tier,
    thresholdDiamonds: String(tier.thresholdDiamonds),
    multiplier: index === 0 ? '1' : String(tier.multiplier),
  }));
}

/** The tiers to save, or the first thing that is wrong with them. */
export function parseTierDrafts(drafts: Drafts): DrawTier[] | TierProblem {
  if (drafts.length === 0 || drafts.length > DRAW_TIERS_MAX) return 'threshold';
  const tiers: DrawTier[] = [];
  for (const { id, name: typedName, tool, giftIds, ...typed } of drafts) {
    const name = typedName.trim();
    const thresholdDiamonds = numberIn(typed.thresholdDiamonds);
    const multiplier = tiers.length === 0 ? 1 : parseMultiplier(typed.multiplier);
    const least = (tiers.at(-1)?.thresholdDiamonds ?? 0) + 1;
    if (name === '' || name.length > DRAW_TIER_NAME_MAX_LEN) return 'blankName';
    if (!isIntegerWithin(thresholdDiamonds, least, DRAW_TIER_THRESHOLD_MAX)) return 'threshold';
    if (Number.isNaN(multiplier)) return 'multiplier';
    tiers.push({ id, name, tool, thresholdDiamonds, giftIds, multiplier });
  }
  return tiers;
}

/** Not a number for what can't be a multiplier. */
export function parseMultiplier(text: string): number {
  const value = numberIn(text);
  const isValid = value >= 0 && value <= DRAW_TIER_MULTIPLIER_MAX && value === Math.round(value * 100) / 100;
  return isValid ? value : Number.NaN;
}

const numberIn = (text: string) => (text.trim() === '' ? Number.NaN : Number(text));

// ---------------------------------------------------------------- edits

export function changeTier(drafts: Drafts, id: string, fields: Partial<DrawTierDraft>): Drafts {
  return drafts.map((draft) => (draft.id === id ? { ...draft, ...fields } : draft));
}

/** A new last tier: twice as dear as the one before, with the tool of its place. */
export function nextTierDraft(drafts: Drafts, name: string, tools: readonly string[]): DrawTierDraft {
  const count = drafts.length;
  let number = count + 1;
  while (drafts.some(({ id }) => id === `t${number}`)) number += 1;
  const last = numberIn(drafts.at(-1)?.thresholdDiamonds ?? '');
  const threshold =
    Number.isFinite(last) && last > 0 ? Math.min(DRAW_TIER_THRESHOLD_MAX, 2 * Math.round(last)) : 1;
  return {
    id: `t${number}`,
    name,
    tool: tools[Math.min(count, tools.length - 1)] ?? '',
    thresholdDiamonds: String(threshold),
    giftIds: [],
    multiplier: String(defaultDrawTierMultiplier(count)),
  };
}

/** The others keep what the streamer has named; names that only count are counted anew. */
export function removeTierDraft(drafts: Drafts, id: string, defaultName: DefaultName): Drafts {
  if (drafts.length <= 1) return drafts;
  const counted = Array.from({ length: DRAW_TIERS_MAX }, (_, index) => defaultName(index + 1));
  return drafts
    .filter((draft) => draft.id !== id)
    .map((draft, index) => ({
      ...draft,
      name: counted.includes(draft.name) ? defaultName(index + 1) : draft.name,
      multiplier: index === 0 ? '1' : draft.multiplier,
    }));
}

// ---------------------------------------------------------------- the gifts of each tier

/** A gift that no tier names belongs to the first. */
export function tierIdOfGift(drafts: Drafts, giftId: string): string | undefined {
  return (drafts.find(({ giftIds }) => giftIds.includes(giftId)) ?? drafts[0])?.id;
}

export function giftsOfTier(drafts: Drafts, tierId: string, gifts: readonly TriggerGift[]): TriggerGift[] {
  return gifts.filter(({ id }) => tierIdOfGift(drafts, id) === tierId);
}

/** A gift sits in one tier only. */
export function setTierGifts(drafts: Drafts, tierId: string, giftIds: readonly string[]): Drafts {
  const chosen = [...new Set(giftIds)];
  return drafts.map((draft) => ({
    ...draft,
    giftIds: draft.id === tierId ? chosen : draft.giftIds.filter((id) => !chosen.includes(id)),
  }));
}

/** All trigger gifts once a tier has other ones; nothing when they would be too many. */
export function triggerGiftsWith(
  drafts: Drafts,
  tierId: string,
  chosen: readonly TriggerGift[],
  gifts: readonly TriggerGift[],
): readonly TriggerGift[] | undefined {
  const others = gifts.filter(
    ({ id }) => tierIdOfGift(drafts, id) !== tierId && !chosen.some((gift) => gift.id === id),
  );
  const next = [...others, ...chosen];
  return next.length > SLOT_MACHINE_MAX_TRIGGER_GIFTS ? undefined : next;
}
