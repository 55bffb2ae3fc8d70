import type { CommandName } from '../commands';
import { isRecord } from './values';

/**
 * The commands that the room server accepts in a sandbox: those that configure a game. Everything else, such as
 * starting a round or drawing a winner, changes the live room only.
 */
export const SANDBOX_CONFIG_CMDS = [
  'game.load',
  'pk.setPlayMode',
  'pk.setIdentityDisplay',
  'pk.setRecordDisplay',
  'pk.setScoreDisplay',
  'pk.setEffectStyle',
  'pk.setDivider',
  'pk.setClimaxStyle',
  'pk.setEffectsEnabled',
  'pk.setMvpStyle',
  'pk.setScoreSound',
  'pk.setEffectThresholds',
  'pk.setTimeBonus',
  'pk.configurePowerups',
  'fx.configure',
  'scoring.setSettlementGrace',
  'attribution.giftBind',
  'attribution.giftUnbind',
  'attribution.giftReplace',
  'teams.setAssignMode',
  'teams.setMembers',
  'widget.setStyle',
  'text.set',
  'text.reset',
  'block.setVisible',
  'gauntlet.configure',
  'gauntlet.setQueue',
  'monopoly.config',
  'monopoly.setSeats',
  'monopoly.setStyle',
  'monopoly.setPlaceSet',
  'monopoly.setDiceStyle',
  'grid.configure',
  'grid.setSlots',
  'grid.reorderSlots',
  'grid.setSlotText',
  'grid.setSlotFlip',
  'solo.config',
  'solo.setQueue',
  'votes.configure',
] as const satisfies readonly CommandName[];

export const SANDBOX_CONFIG_CMD_SET: ReadonlySet<string> = new Set(SANDBOX_CONFIG_CMDS);

export function isSandboxConfigCmd(payload: unknown): boolean {
  return isRecord(payload) && typeof payload.cmd === 'string' && SANDBOX_CONFIG_CMD_SET.has(payload.cmd);
}
