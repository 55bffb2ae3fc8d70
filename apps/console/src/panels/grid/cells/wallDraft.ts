import { gridMaxSlotsTotal, type HostRosterEntry, type RoomCommand, type RoomState } from '@kelvo/protocol';
import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { toastAckFailure } from '../../../commands/checkedSend';
import type { ConfigSender } from '../../../commands/configSender';
import { roomReader } from '../../../commands/editing/roomReader';
import { useSavingDraft } from '../../../commands/editing/savingDraft';
import { steadyList } from '../../../commands/editing/steadyList';
import { useConfigSend, useConfigState, useConfirmedState } from '../../../commands/targetContext';
import { useRoster } from '../../../components/blocks/hosts/roster';
import { useStillShown } from '../../../components/kit/stillShown';
import { STR } from '../../../locales';
import { rosterEntryName } from '../../../store/hosts/hostRoster';
import { outcomeOf } from '../../../store/sending/outcome';
import { useRoomAtRest, useTargetOpen } from '../../common/roomAtRest';
import type { PanelMode } from '../../registry';
import { hasVotes, isRoundOn, settings, slotsOf } from '../wall';
import {
  type Cells,
  createDefaultDraftSlots,
  type GridDraftSlot,
  isBlank,
  relinkDraftSlots,
  sameSlotSet,
  slotsSignature,
  toDraft,
  usableHosts,
  withImportedHosts,
  withSignatureGifts,
} from './draftSlots';

const AUTO_APPLY_MS = 400;

const cellsOf = roomReader(slotsOf, (slots): Cells => slots.map(toDraft));

export interface WallDraft {
  cells: Cells;
  /** Who can stand on the wall. */
  hosts: readonly HostRosterEntry[];
  /** Why the room did not take the cells; they go out again by themselves. */
  error: string | null;
  /** `sender` was captured when a dialog was opened, and sends what follows from it. */
  edit: (change: (cells: Cells) => Cells, sender?: ConfigSender) => void;
}

/**
 * The cells of the wall as the streamer edits them. They reach the room after a pause. What the panel changes by itself,
 * such as the first cells of an empty wall, always gives way to a wall that the room has.
 */
export function useWallDraft(mode: PanelMode): WallDraft {
  const sender = useConfigSend();
  const [steady] = useState(() => steadyList<GridDraftSlot>(({ id }) => id));
  const stored = useConfigState((room) => steady(cellsOf(room)));
  const roster = useRoster();
  const hosts = useMemo(() => usableHosts(roster), [roster]);
  const isLoaded = useConfirmedState(({ grid }) => Boolean(grid));
  const isAtRest = useRoomAtRest();
  const isReady = isLoaded && isAtRest;
  const [error, setError] = useState<string | null>(null);
  const isShown = useStillShown();

  const saveThrough =
    ({ getState, sendAwaitAck }: ConfigSender) =>
    async (cells: Cells): Promise<boolean> => {
      const next = relinkDraftSlots(cells, hosts);
      const command = applyCommand(cellsOf(getState()), next, firstPageOf(getState()));
      setError(null);
      if (!command) return true;
      const ack = await sendAwaitAck(command);
      if (ack.ok) return true;
      if (isShown()) setError((outcomeOf(ack) === 'refused' && ack.error) || STR.grid.applyErrorFallback);
      else toastAckFailure(ack.error, ack.code);
      return false;
    };

  const { value, change, propose } = useSavingDraft(stored, {
    pauseMs: AUTO_APPLY_MS,
    isPersistent: true,
    // Blank cells are a beginning for the streamer; viewers have nothing of them.
    canSave: (cells, isOwn) => isOwn || (isReady && (mode === 'config' || !cells.every(isBlank))),
    captureSave: () => saveThrough(sender.captureUserAction()),
  });

  useOwnChanges(mode, isReady, hosts, (improve) => propose(improve, saveThrough(sender.asUserAction())));

  return {
    cells: value,
    hosts,
    error,
    edit(makeNext, by) {
      const next = makeNext(value);
      if (next === value) return;
      const beginsAnew = stored.every(isBlank) && next.every(isBlank);
      change(next, {
        ...(by && { save: saveThrough(by) }),
        ...(beginsAnew && { rebase: (room) => (room.every(isBlank) ? next : room) }),
      });
    },
  };
}

const firstPageOf = ({ grid }: RoomState) => grid?.pages?.[0]?.name ?? 'A';

/** What brings the wall to the wanted cells; nothing when it has them. */
function applyCommand(wall: Cells, cells: Cells, page: string): RoomCommand | undefined {
  if (slotsSignature(wall) === slotsSignature(cells)) return undefined;
  if (cells.length > 0 && sameSlotSet(wall, cells)) {
    return { cmd: 'grid.reorderSlots', slotIds: cells.map(({ id }) => id) };
  }
  return { cmd: 'grid.setSlots', slots: cells.map(({ id, ...cell }) => ({ slotId: id, page, ...cell })) };
}

/** Fills an empty wall from the roster, gives cells their host's gift, and finds hosts whose entries were made anew. */
function useOwnChanges(
  mode: PanelMode,
  isReady: boolean,
  hosts: WallDraft['hosts'],
  propose: (improve: (cells: Cells) => Cells) => void,
) {
  const mostCells = useConfigState((room) => gridMaxSlotsTotal(settings.read(room).arrangement));
  const canFillGifts = useConfigState((room) => !isRoundOn(room) && !hasVotes(room)) && mode === 'config';
  const roster = JSON.stringify(
    hosts.map((host) => [
      host.id,
      rosterEntryName(host),
      host.signatureGiftId,
      host.handle,
      host.tiktokUserId,
    ]),
  );
  const isWallBlank = useConfigState((room) => cellsOf(room).every(isBlank));
  const seen = useRef<string>(undefined);

  const improve = useEffectEvent(() => {
    // A wall that the streamer has emptied is filled again only for other hosts.
    const mayImport = seen.current !== roster && isWallBlank;
    seen.current = roster;
    propose((cells) => {
      let next = cells;
      if (mayImport && cells.every(isBlank)) next = withImportedHosts(next, hosts, mostCells);
      if (canFillGifts) next = withSignatureGifts(next, hosts);
      next = relinkDraftSlots(next, hosts);
      return slotsSignature(next) === slotsSignature(cells) ? cells : next;
    });
  });

  const isOpen = useTargetOpen();
  const hasBegun = useRef(false);
  const begin = useEffectEvent(() => {
    if (hasBegun.current) return;
    hasBegun.current = true;
    propose((cells) => (cells.length === 0 ? createDefaultDraftSlots() : cells));
  });
  useEffect(() => {
    if (isOpen) begin();
  }, [isOpen]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs whenever there may be something new to do
  useEffect(() => {
    if (isReady) improve();
  }, [isReady, roster, canFillGifts]);
}
