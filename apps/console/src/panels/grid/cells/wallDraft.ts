import { gridMaxSlotsTotal, type HostRosterEntry, type RoomCommand, type RoomState } from '@kelvo/protocol';
import { useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { toastAckFailure } from '../../../commands/checkedSend';
import type { ConfigSender } from '../../../commands/configSender';
import { roomReader } from '../../../commands/editing/roomReader';
import { useSavingDraft } from '../../../commands/editing/savingDraft';
import { steadyList } from '../../../commands/editing/steadyList';
import { useConfigSend, useConfigState } from '../../../commands/targetContext';
import { useRoster } from '../../../components/blocks/hosts/roster';
import { useStillShown } from '../../../components/kit/stillShown';
import { STR } from '../../../locales';
import { rosterEntryName } from '../../../store/hosts/hostRoster';
import { outcomeOf } from '../../../store/sending/outcome';
import { useOwnTurn, useSuggestedHosts, useTargetOpen } from '../../common/roomAtRest';
import type { PanelMode } from '../../panelProps';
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
  const canFillGifts = useConfigState((room) => !isRoundOn(room) && !hasVotes(room)) && mode === 'config';
  const news = `${canFillGifts} ${rosterKeyOf(hosts)}`;
  const isTurn = useOwnTurn(mode);
  const isReady = useConfigState(({ grid }) => Boolean(grid)) && isTurn;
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

  const proposeOwn: Propose = (improve) => propose(improve, saveThrough(sender.asUserAction()));
  useFirstCells(mode, hosts, proposeOwn);
  const improve = useEffectEvent(() =>
    proposeOwn((cells) => {
      const next = relinkDraftSlots(canFillGifts ? withSignatureGifts(cells, hosts) : cells, hosts);
      return slotsSignature(next) === slotsSignature(cells) ? cells : next;
    }),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs whenever there may be something new to do
  useEffect(() => {
    if (isReady) improve();
  }, [isReady, news]);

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

const rosterKeyOf = (hosts: WallDraft['hosts']) =>
  JSON.stringify(
    hosts.map((host) => [
      host.id,
      rosterEntryName(host),
      host.signatureGiftId,
      host.handle,
      host.tiktokUserId,
    ]),
  );

type Propose = (improve: (cells: Cells) => Cells) => void;

/** A wall without any cells begins with a few, and an empty one with the hosts of the roster. */
function useFirstCells(mode: PanelMode, hosts: WallDraft['hosts'], propose: Propose) {
  const isOpen = useTargetOpen();
  const hasBegun = useRef(false);
  const begin = useEffectEvent(() => {
    if (hasBegun.current) return;
    hasBegun.current = true;
    propose((cells) => (cells.length === 0 ? createDefaultDraftSlots() : cells));
  });
  useLayoutEffect(() => {
    if (isOpen) begin();
  }, [isOpen]);

  const mostCells = useConfigState((room) => gridMaxSlotsTotal(settings.read(room).arrangement));
  const isLoaded = useConfigState(({ grid }) => Boolean(grid));
  const places = useConfigState((room) => (cellsOf(room).every(isBlank) ? 'free' : 'taken'));
  useSuggestedHosts(mode, rosterKeyOf(hosts), isLoaded ? places : 'unknown', () =>
    propose((cells) => (cells.every(isBlank) ? withImportedHosts(cells, hosts, mostCells) : cells)),
  );
}
