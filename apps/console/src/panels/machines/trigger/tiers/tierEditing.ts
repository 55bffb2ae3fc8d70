import { isSameJson, type SpeciesKind, type TriggerGift, type TriggerMode } from '@kelvo/protocol';
import { useEffect, useMemo, useRef } from 'react';
import { sendCmdChecked } from '../../../../commands/checkedSend';
import { useSavingDraft } from '../../../../commands/editing/savingDraft';
import { liveRoom } from '../../../../commands/targetContext';
import { useSetting } from '../../../common/settings';
import type { MachineGame } from '../../games';
import { SPECIES } from '../../species';
import {
  type DrawTierDraft,
  effectiveTiers,
  parseTierDrafts,
  setTierGifts,
  type TierProblem,
  toDrafts,
  triggerGiftsWith,
} from './tierList';

const AUTOSAVE_DELAY_MS = 600;

interface TierDraft {
  tiers: readonly DrawTierDraft[];
  /** The trigger gifts as the streamer has changed them; null while they are the room's. */
  gifts: readonly TriggerGift[] | null;
}

export interface TierEditing {
  tiers: readonly DrawTierDraft[];
  gifts: readonly TriggerGift[];
  /** Why the tiers can't be saved. */
  problem: TierProblem | undefined;
  change: (edit: (tiers: readonly DrawTierDraft[]) => readonly DrawTierDraft[]) => void;
  /** Does nothing when the game would have too many gifts. */
  setGifts: (tierId: string, chosen: readonly TriggerGift[]) => void;
}

/** The tiers as the streamer edits them, and the gifts that buy them. Both save themselves, the gifts first. */
export function useTierEditing(game: MachineGame, kind: SpeciesKind, mode: TriggerMode): TierEditing {
  const { strings, settings } = game;
  const [storedTiers] = useSetting(settings, 'tiers');
  const [thresholdDiamonds] = useSetting(settings, 'thresholdDiamonds');
  const [storedGifts] = useSetting(settings, 'triggerGifts');
  const sentTiers = useRef<TierDraft['tiers']>(null);
  const stored = useMemo((): TierDraft => {
    const tool = SPECIES[kind].tools[0] ?? '';
    const room = { tiers: storedTiers, thresholdDiamonds };
    const tiers = toDrafts(effectiveTiers(room, strings.tierDefaultName(1), tool));
    // The streamer may still be typing: "Gold " is kept as "Gold", but stays in its field for the next word.
    const sent = sentTiers.current;
    const isAsSent = sent !== null && isSameJson(parseTierDrafts(sent), parseTierDrafts(tiers));
    return { tiers: isAsSent ? sent : tiers, gifts: null };
  }, [storedTiers, thresholdDiamonds, strings, kind]);

  const sentGifts = useRef<TierDraft['gifts']>(null);
  async function sendGifts(gifts: TierDraft['gifts']) {
    if (!gifts || gifts === sentGifts.current) return;
    sentGifts.current = gifts;
    const isTaken = await sendCmdChecked(settings.command({ triggerGifts: [...gifts] }));
    if (!isTaken && sentGifts.current === gifts) sentGifts.current = null;
  }

  async function save({ tiers, gifts }: TierDraft): Promise<boolean> {
    const parsed = parseTierDrafts(tiers);
    if (typeof parsed === 'string') return false;
    sentTiers.current = tiers;
    void sendGifts(gifts);
    const known = gifts ?? settings.read(liveRoom()).triggerGifts;
    const isKnown = (giftId: string) => known.some(({ id }) => id === giftId);
    return sendCmdChecked(
      settings.command({ tiers: parsed.map((tier) => ({ ...tier, giftIds: tier.giftIds.filter(isKnown) })) }),
    );
  }

  const { value, state, change } = useSavingDraft(stored, {
    pauseMs: AUTOSAVE_DELAY_MS,
    canSave: ({ tiers }) => typeof parseTierDrafts(tiers) !== 'string',
    captureSave: () => save,
  });

  // Gifts don't wait for tiers that can't be saved, once the game does not ask for them any more or the editor closes.
  const latest = useRef(() => sendGifts(value.gifts));
  latest.current = () => sendGifts(value.gifts);
  useEffect(() => {
    if (mode !== 'gift') void latest.current();
  }, [mode]);
  useEffect(() => () => void latest.current(), []);

  const parsed = parseTierDrafts(value.tiers);
  return {
    tiers: value.tiers,
    gifts: value.gifts ?? storedGifts,
    problem: state === 'held' && typeof parsed === 'string' ? parsed : undefined,
    change: (edit) => change((draft) => ({ ...draft, tiers: edit(draft.tiers) })),
    setGifts(tierId, chosen) {
      const gifts = triggerGiftsWith(value.tiers, tierId, chosen, value.gifts ?? storedGifts);
      if (!gifts) return;
      const ids = chosen.map(({ id }) => id);
      change(({ tiers }) => ({ tiers: setTierGifts(tiers, tierId, ids), gifts }));
    },
  };
}
