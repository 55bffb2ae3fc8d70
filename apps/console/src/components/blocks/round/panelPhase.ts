import { ownValue } from '@kelvo/protocol';
import type { PanelPhase } from '../../kit';

type PhaseTable = Readonly<Record<string, PanelPhase>>;

/** The words that the games' and tools' own records use for how far a round is. */
export const PANEL_PHASE_TABLE: PhaseTable = {
  idle: 'preparing',
  ready: 'preparing',
  running: 'running',
  open: 'running',
  fever: 'running',
  // A gauntlet round that waits for the streamer is still alive.
  revive_offer: 'running',
  reviving: 'running',
  awaitingRoll: 'running',
  moving: 'running',
  funding: 'running',
  penalty: 'running',
  chance: 'running',
  awaitingAdvance: 'running',
  paused: 'paused',
  settling: 'settling',
  closed: 'settling',
  locked: 'settling',
  ended: 'ended',
  finished: 'ended',
  drawn: 'ended',
  revealed: 'ended',
  settled: 'ended',
};

/** For a game that means something else by one of the words. */
const GAME_OVERRIDES: Readonly<Record<string, PhaseTable>> = {};

/** What a panel shows for a game's own phase word; null for a word that this console does not know. */
export function toPanelPhase(
  phase: string | null | undefined,
  { paused = false, game }: { paused?: boolean; game?: string } = {},
): PanelPhase | null {
  if (paused) return 'paused';
  if (!phase) return 'preparing';
  return ownValue(ownValue(GAME_OVERRIDES, game) ?? {}, phase) ?? ownValue(PANEL_PHASE_TABLE, phase) ?? null;
}
