import type { WarmupRound } from '@kelvo/protocol';
import { Panel } from '../../components/kit';
import { warmupTrackLabel } from '../../components/stage/stageItem';
import { STR } from '../../locales';
import {
  roundCountText,
  roundDuration,
  roundReasonText,
  roundResultText,
  summarizeRounds,
} from '../../panels/warmup/rounds';
import styles from './Goals.module.css';

/** The rounds of the goals that the audience filled together. */
export function WarmupRoundsReport({ rounds }: { rounds: readonly WarmupRound[] }) {
  const texts = STR.warmupRounds;
  const heads = [
    texts.trackHeader,
    texts.roundHeader,
    texts.countHeader,
    texts.resultHeader,
    texts.durationHeader,
    texts.reasonHeader,
  ];
  return (
    <Panel title={texts.tab}>
      <ul className={styles.summary}>
        {summarizeRounds(rounds).map(({ track, rounds: played, reached }) => (
          <li key={track}>
            <strong>{warmupTrackLabel(track)}</strong> {texts.summary(played, reached)}
          </li>
        ))}
      </ul>
      <div className={styles.rounds}>
        <table aria-label={texts.tab}>
          <thead>
            <tr>
              {heads.map((head) => (
                <th key={head}>{head}</th>
              ))}
            </tr>
          </thead>
          <tbody>
            {rounds.map((round) => (
              <tr key={`${round.track} ${round.round} ${round.endedAt}`}>
                <td>{warmupTrackLabel(round.track)}</td>
                <td>{texts.roundLabel(round.round)}</td>
                <td>{roundCountText(round)}</td>
                <td data-reached={round.reached}>{roundResultText(round) ?? '—'}</td>
                <td>{roundDuration(round) ?? '—'}</td>
                <td>{roundReasonText(round)}</td>
              </tr>
            ))}
          </tbody>
        </table>
      </div>
    </Panel>
  );
}
