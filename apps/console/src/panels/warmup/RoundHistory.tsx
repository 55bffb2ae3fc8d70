import type { WarmupRound, WarmupTrack } from '@kelvo/protocol';
import { useState } from 'react';
import { useLiveState } from '../../commands/targetContext';
import { Button } from '../../components/kit';
import { STR } from '../../locales';
import { roundLine, roundsOfTrack } from './rounds';
import styles from './WarmupLive.module.css';

/** More would push the other goals out of sight. */
const ROUND_HISTORY_VISIBLE = 3;

const NO_ROUNDS: readonly WarmupRound[] = [];

/** The rounds of one goal, newest first. */
export function RoundHistory({ track }: { track: WarmupTrack }) {
  const all = useLiveState(({ warmup }) => warmup?.rounds) ?? NO_ROUNDS;
  const [isExpanded, setExpanded] = useState(false);
  const { title, showAll, showLess } = STR.warmupRounds;
  const rounds = roundsOfTrack(all, track);
  if (rounds.length === 0) return null;
  return (
    <div className={styles.rounds}>
      <h3>{title}</h3>
      <ol>
        {rounds.slice(0, isExpanded ? undefined : ROUND_HISTORY_VISIBLE).map((round) => (
          <li key={`${round.round} ${round.endedAt}`} data-reached={round.reached || undefined}>
            {roundLine(round)}
          </li>
        ))}
      </ol>
      {rounds.length > ROUND_HISTORY_VISIBLE && (
        <Button tone="ghost" edge="start" onClick={() => setExpanded(!isExpanded)}>
          {isExpanded ? showLess : showAll(rounds.length)}
        </Button>
      )}
    </div>
  );
}
