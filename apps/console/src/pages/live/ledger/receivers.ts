import type { RoomState } from '@kelvo/protocol';
import { useMemo } from 'react';
import { type PkSideNames, pkSideHostName, pkSideNameMap } from '../../../store/hosts/pkSideNames';
import { useReading } from '../reading';
import { sideColor } from '../sideColor';
import {
  type ReassignTarget,
  reassignTargets,
  SOLO_GAME,
  type TargetIdentity,
  targetIdentity,
} from './targets';

/** All that a gift's row needs of the room; it changes with the game and its hosts, not with the scores. */
export interface Receivers {
  game: string;
  /** Gifts can be moved only while the live goes on. */
  isLive: boolean;
  targets: (ReassignTarget & TargetIdentity & { color?: string | undefined })[];
  /** What the hosts of a battle of two are called, by what a record calls them. */
  sideNames: PkSideNames;
}

/** The same record until one of the game's hosts changes. */
export function useReceivers(): Receivers {
  const receivers = useReading(({ state }) => receiversOf(state));
  return useMemo(() => ({ ...receivers, sideNames: new Map(receivers.sideNames) }), [receivers]);
}

export function receiversOf(room: RoomState) {
  const { activeGame, pk, connection, hostProfiles, hostLibrary } = room;
  const hosts = { profiles: hostProfiles?.profiles ?? [], entries: hostLibrary?.entries ?? [] };
  const sideNames = pkSideNameMap({ activeGame, scores: pk.scores, ...hosts });
  const shownLabel = ({ side, label }: ReassignTarget) =>
    (sideNames.size > 0 && pkSideHostName(side, hosts.profiles, hosts.entries)) || label;
  return {
    game: activeGame,
    isLive: connection.source === 'connected',
    targets: reassignTargets(room).map((target) => ({
      side: target.side,
      label: shownLabel(target),
      color: sideColor(pk.scores, target.side),
      ...targetIdentity(room, target.side, hosts),
    })),
    sideNames: [...sideNames],
  };
}

/** Whom a gift counts for, as its record has it. */
export interface Attribution {
  key?: string | null | undefined;
  label: string;
  memberId?: string | null | undefined;
}

/** The target that a gift counts for now; none when that is not certain. */
export function currentReassignSide(
  { game, targets }: Pick<Receivers, 'game' | 'targets'>,
  { key, label, memberId }: Attribution,
): string | undefined {
  if (game === SOLO_GAME) return targets.find(({ side }) => side === memberId)?.side;
  const wantedKey = key?.trim().toLowerCase();
  if (wantedKey) {
    const named = targets.filter(({ keys }) => keys.includes(wantedKey));
    if (named.length > 0 || wantedKey.startsWith('host:')) return onlySideOf(named);
  }
  const wantedName = label.trim();
  return wantedName ? onlySideOf(targets.filter(({ names }) => names.includes(wantedName))) : undefined;
}

function onlySideOf(targets: readonly ReassignTarget[]): string | undefined {
  const sides = new Set(targets.map(({ side }) => side));
  return sides.size === 1 ? targets[0]?.side : undefined;
}

interface MovableGift {
  recordId?: string | null | undefined;
  ts: number;
  reassignClosed?: true | null | undefined;
}

/** Whether the room server would move the gift at all. */
export function canReassign(
  { game, isLive, targets }: Pick<Receivers, 'game' | 'isLive' | 'targets'>,
  { recordId, ts, reassignClosed }: MovableGift,
  roundStartTs: number | null,
): boolean {
  if (!recordId || reassignClosed || !isLive) return false;
  if (game === SOLO_GAME) return targets.length > 0;
  return targets.length > 1 && (roundStartTs === null || roundStartTs <= ts);
}
