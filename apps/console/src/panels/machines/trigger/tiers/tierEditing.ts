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
  gifts: readonly TriggerGift[];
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
    return { tiers: isAsSent ? sent : tiers, gifts: storedGifts };
  }, [storedTiers, storedGifts, thresholdDiamonds, strings, kind]);

  function sendGifts(gifts: TierDraft['gifts']) {
    if (isSameJson(gifts, settings.read(liveRoom()).triggerGifts)) return;
    void sendCmdChecked(settings.command({ triggerGifts: [...gifts] }));
  }

  async function save({ tiers, gifts }: TierDraft): Promise<boolean> {
    const parsed = parseTierDrafts(tiers);
    if (typeof parsed === 'string') return false;
    sentTiers.current = tiers;
    sendGifts(gifts);
    const isKnown = (giftId: string) => gifts.some(({ id }) => id === giftId);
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
  const sendChosen = () => state !== 'clean' && sendGifts(value.gifts);
  const latest = useRef(sendChosen);
  latest.current = sendChosen;
  useEffect(() => {
    if (mode !== 'gift') latest.current();
  }, [mode]);
  useEffect(() => () => void latest.current(), []);

  const parsed = parseTierDrafts(value.tiers);
  return {
    tiers: value.tiers,
    gifts: value.gifts,
    problem: state === 'held' && typeof parsed === 'string' ? parsed : undefined,
    change: (edit) => change((draft) => ({ ...draft, tiers: edit(draft.tiers) })),
    setGifts(tierId, chosen) {
      const gifts = triggerGiftsWith(value.tiers, tierId, chosen, value.gifts);
      if (!gifts) return;
      const ids = chosen.map(({ id }) => id);
      change(({ tiers }) => ({ tiers: setTierGifts(tiers, tierId, ids), gifts }));
    },
  };
}
