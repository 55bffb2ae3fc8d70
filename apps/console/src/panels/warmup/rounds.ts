import { ownValue, WARMUP_TRACKS, type WarmupRound, type WarmupTrack } from '@kelvo/protocol';
import { STR } from '../../locales';
import { groupDigits } from '../../locales/digits';
import { twoDigits } from '../../services/localTime';

/** How the rounds of the goals that the audience fills together are told, in the panel and in the report. */

interface TrackSummary {
  track: WarmupTrack;
  rounds: number;
  reached: number;
}

/** Tracks without a round are left out. */
export function summarizeRounds(rounds: readonly WarmupRound[]): TrackSummary[] {
  return WARMUP_TRACKS.flatMap((track) => {
    const own = rounds.filter((round) => round.track === track);
    const reached = own.filter((round) => round.reached).length;
    return own.length > 0 ? [{ track, rounds: own.length, reached }] : [];
  });
}

/** Newest first. */
export function roundsOfTrack(rounds: readonly WarmupRound[], track: WarmupTrack): WarmupRound[] {
  return rounds.filter((round) => round.track === track).reverse();
}

const hasTarget = ({ target }: WarmupRound) => target !== null && target > 0;

export function roundCountText(round: WarmupRound): string {
  const count = groupDigits(round.count);
  return hasTarget(round) ? `${count} / ${groupDigits(round.target ?? 0)}` : count;
}

/** None for a round without a target. */
export function roundResultText(round: WarmupRound): string | undefined {
  const { reached, notReached } = STR.warmupRounds;
  if (!hasTarget(round)) return undefined;
  return round.reached ? reached : notReached;
}

export function roundLine(round: WarmupRound): string {
  const parts = [STR.warmupRounds.roundLabel(round.round), roundCountText(round), roundResultText(round)];
  return parts.filter(Boolean).join('  ');
}

export function roundReasonText({ reason }: WarmupRound): string {
  return ownValue<string>(STR.warmupRounds.reasons, reason) ?? reason;
}

/** Such as 5:09 or 1:05:09. */
export function roundDuration({ startedAt, endedAt }: WarmupRound): string | undefined {
  if (startedAt === null || endedAt < startedAt) return undefined;
  const seconds = Math.round((endedAt - startedAt) / 1000);
  const [hours, minutes] = [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60];
  const head = hours > 0 ? `${hours}:${twoDigits(minutes)}` : minutes;
  return `${head}:${twoDigits(seconds % 60)}`;
}
