import { emptyRoomState, giftsAfterSwap, type PkSideLetter, roomAfter } from '@kelvo/protocol';
import { useRef, useState } from 'react';
import { liveCard } from '../../../cards/liveCard';
import { useOnAir } from '../../../cards/onAir';
import { usePresets } from '../../../cards/presets';
import { describeAckError } from '../../../commands/ackErrors';
import { lineupCopy } from '../../../commands/texts';
import { bindGift, unbindGift } from '../../../panels/pk/giftBinding';
import { useConsole } from '../../../store/console';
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

  async function swapWith(row: LineupRow) {
    const { entry, side } = row;
    const source = rows.find((row) => row.entry.id === picked.current);
    pick(null);
    if (!source || source.entry.id === entry.id) return;
    if (isLive && (source.side !== null || side !== null)) {
      toast(lineupCopy().liveLocked, { tone: 'error', durationMs: FAILURE_TOAST_MS });
      return;
    }
    const ids = [source.entry.id, entry.id];
    setMovingIds((moving) => [...moving, ...ids]);
    const keepGifts = moveGifts(source, row);
    const ack = await useConsole.getState().sendCmdAwaitAck({
      cmd: 'hostLibrary.swap',
      firstId: source.entry.id,
      secondId: entry.id,
    });
    setMovingIds((moving) => moving.filter((id) => !ids.includes(id)));
    // On a line that stands still it is on its way; a line that breaks takes it along.
    keepGifts?.(ack.ok || ack.error === 'ack_timeout');
    if (!ack.ok) {
      toast(describeAckError(ack.error, ack.code), { tone: 'error', durationMs: FAILURE_TOAST_MS });
      return;
    }
    toast(lineupCopy().swapped, { tone: 'success', durationMs: SWAPPED_TOAST_MS });
  }

  return { pickedId, movingIds, pick, swapWith: (row) => void swapWith(row) };
}

/**
 * The room lets gifts go with their hosts, and those stay when another card follows: so the card on air gets them too. Gives what
 * takes the answer.
 */
function moveGifts(first: LineupRow, second: LineupRow): ((isDone: boolean) => void) | undefined {
  const onAir = useOnAir.getState();
  const cards = usePresets.getState();
  const live = liveCard(onAir, cards.file, useConsole.getState());
  const card = cards.expectedCard(live?.slotId ?? null);
  const bindings = card?.cmds?.reduce(roomAfter, emptyRoomState('')).giftBindings;
  if (!card || !bindings || !(first.side || second.side)) return undefined;
  const after = giftsAfterSwap(bindings, first, second);
  // Only what has moved: another exchange may be on its way, and refused.
  const cmds = [
    ...Object.keys(bindings).flatMap((giftId) => (after[giftId] ? [] : unbindGift(giftId))),
    ...Object.entries(after).flatMap(([giftId, side]) =>
      bindings[giftId] === side ? [] : bindGift(giftId, side as PkSideLetter),
    ),
  ];
  if (cmds.length === 0) return undefined;
  const { onAnswers } = cards.beginCardCommandSave(card.id, card.name, card, cmds);
  return (isDone) => {
    onAnswers(cmds.map(() => isDone));
    const changed = cards.expectedCard(card.id);
    if (changed) onAir.follow(card, changed);
  };
}
