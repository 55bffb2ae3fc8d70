import { isSameJson, type RoomState } from '@kelvo/protocol';
import { useRef, useState } from 'react';
import { liveCard } from '../../../cards/liveCard';
import { useOnAir } from '../../../cards/onAir';
import { usePresets } from '../../../cards/presets';
import { describeAckError } from '../../../commands/ackErrors';
import { liveRoom } from '../../../commands/targetContext';
import { lineupCopy } from '../../../commands/texts';
import { useConsole } from '../../../store/console';
import { CHANGE_BEHIND_MS } from '../../../store/sending/sending';
import { toast } from '../../../store/toasts';
import type { LineupRow } from './stageAndBench';

const FAILURE_TOAST_MS = 6000;
const SWAPPED_TOAST_MS = 300;

export interface HostSwap {
  /** The host who waits for another to change places with. */
  pickedId: string | null;
  /** Who is about to change places. */
  movingIds: readonly string[];
  pick: (id: string | null) => void;
  /** Changes places with the picked host. */
  swapWith: (row: LineupRow) => void;
}

/** Two hosts change places, with two presses or by dragging one onto the other. The room server does it. */
export function useHostSwap(rows: readonly LineupRow[], isLive: boolean): HostSwap {
  const [pickedId, setPickedId] = useState<string | null>(null);
  // A drop can come before the pick has been drawn.
  const picked = useRef<string | null>(null);
  const [movingIds, setMovingIds] = useState<readonly string[]>([]);

  function pick(id: string | null) {
    picked.current = id;
    setPickedId(id);
  }

  async function swapWith({ entry, side }: LineupRow) {
    const source = rows.find((row) => row.entry.id === picked.current);
    pick(null);
    if (!source || source.entry.id === entry.id) return;
    if (isLive && (source.side !== null || side !== null)) {
      toast(lineupCopy().liveLocked, { tone: 'error', durationMs: FAILURE_TOAST_MS });
      return;
    }
    const ids = [source.entry.id, entry.id];
    setMovingIds((moving) => [...moving, ...ids]);
    const card = cardOnAir();
    const { giftBindings } = liveRoom();
    const { ok, error, code } = await useConsole.getState().sendCmdAwaitAck({
      cmd: 'hostLibrary.swap',
      firstId: source.entry.id,
      secondId: entry.id,
    });
    setMovingIds((moving) => moving.filter((id) => !ids.includes(id)));
    if (!ok) {
      toast(describeAckError(error, code), { tone: 'error', durationMs: FAILURE_TOAST_MS });
      return;
    }
    toast(lineupCopy().swapped, { tone: 'success', durationMs: SWAPPED_TOAST_MS });
    setTimeout(() => keepGifts(card, giftBindings), CHANGE_BEHIND_MS);
  }

  return { pickedId, movingIds, pick, swapWith: (row) => void swapWith(row) };
}

const cardOnAir = () =>
  liveCard(useOnAir.getState(), usePresets.getState().file, useConsole.getState())?.slotId ?? null;

/** The room lets gifts go with their hosts, and those stay when another card follows: so the card on air gets them too. */
function keepGifts(slotId: number | null, before: RoomState['giftBindings']) {
  const { giftBindings } = liveRoom();
  const cards = usePresets.getState();
  const card = cards.expectedCard(slotId);
  if (!card || !giftBindings || isSameJson(giftBindings, before) || slotId !== cardOnAir()) return;
  const cmds = [{ cmd: 'attribution.giftReplace', bindings: giftBindings }];
  cards.beginCardCommandSave(card.id, card.name, card, cmds).onAnswers([true]);
  const after = cards.expectedCard(slotId);
  if (after) useOnAir.getState().follow(card, after);
}
