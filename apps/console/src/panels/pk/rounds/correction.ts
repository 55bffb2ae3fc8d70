import type { HostProfile, PkScore, PkState, RoomCommand } from '@kelvo/protocol';
import { handleKey } from '../../../store/hosts/hostRoster';

/** Which round's points the streamer can put right by hand: the one that runs, or the last one once it is over. */

/** What must not change while a correction is being made. The room server refuses it for any other round. */
export interface CorrectionTicket
  extends Pick<RoomCommand<'pk.correctScore'>, 'target' | 'roundNo' | 'roundToken'> {
  /** Who is on which side, as text. */
  identity: string;
}

interface CorrectionContext {
  ticket: CorrectionTicket;
  isEligible: boolean;
  /** In seat order. */
  scores: readonly PkScore[];
  participants: readonly HostProfile[];
}

export function correctionContext(pk: PkState, profiles: readonly HostProfile[]): CorrectionContext {
  const result = pk.phase === 'ended' ? pk.result : undefined;
  const { roundNo = 0, roundToken = '', scores } = result ?? pk;
  const participants = result?.profiles ?? profiles;
  const handleOn = (side: string) => handleKey(participants.find(({ slot }) => slot === side)?.handle);
  const isOpen = result || pk.phase === 'running' || pk.phase === 'paused' || pk.phase === 'settling';
  return {
    ticket: {
      target: result ? 'result' : 'live',
      roundNo,
      roundToken,
      identity: JSON.stringify(scores.map(({ side }) => [side, handleOn(side)])),
    },
    isEligible: Boolean(isOpen && Number.isInteger(roundNo) && roundNo > 0 && roundToken),
    scores,
    participants,
  };
}

/** The points that were typed; nothing while they can't be counted exactly. */
export function pointsOf(typed: string): number | undefined {
  const text = typed.trim();
  const points = /^\d+$/.test(text) ? Number(text) : 0;
  return points > 0 && Number.isSafeInteger(points) ? points : undefined;
}
