import type { SongRoundEntry, TriggerMode } from '@kelvo/protocol';
import { useMemo } from 'react';
import { useConfigState } from '../../commands/targetContext';
import { CoinIcon, ParticipantRow } from '../../components/kit';
import { STR } from '../../locales';
import { groupDigits } from '../../locales/digits';
import { roundOf } from './room';
import styles from './song.module.css';

/** Where gifts sign viewers up, gifts are counted; else their worth. */
export function useTriggerMode(): TriggerMode {
  return useConfigState((room) => roundOf(room).triggerMode ?? 'diamonds');
}

/** Who has given something, the best first. */
export function EntryRows() {
  const mode = useTriggerMode();
  const entries = useConfigState((room) => roundOf(room).entries);
  const ranked = useMemo(() => sortEntries(entries, mode), [entries, mode]);
  if (ranked.length === 0) return <p className={styles.empty}>{STR.songPanel.noEntriesYet}</p>;
  return (
    <ol className={styles.entries}>
      {ranked.map((entry) => (
        <li key={entry.userId}>
          <ParticipantRow
            name={entry.nickname}
            avatarSize={28}
            badge={entry.reachedAt ? '✅' : undefined}
            muted={!entry.reachedAt}
            trailing={<EntryScore entry={entry} mode={mode} />}
          />
        </li>
      ))}
    </ol>
  );
}

export function EntryScore({ entry, mode }: { entry: SongRoundEntry; mode: TriggerMode }) {
  const amount = groupDigits(scoreOf(entry, mode));
  return (
    <span className={styles.score}>
      {mode === 'gift' ? (
        `🎁 ×${amount}`
      ) : (
        <>
          <CoinIcon /> {amount}
        </>
      )}
    </span>
  );
}

const scoreOf = ({ giftCount = 0, diamonds }: SongRoundEntry, mode: TriggerMode) =>
  mode === 'gift' ? giftCount : diamonds;

/** By score; of equal ones, whoever signed up earlier is first. */
export function sortEntries(
  entries: readonly SongRoundEntry[],
  mode: TriggerMode = 'diamonds',
): SongRoundEntry[] {
  const signedUpAt = ({ reachedAt }: SongRoundEntry) => reachedAt ?? Number.MAX_VALUE;
  return entries.toSorted(
    (one, other) => scoreOf(other, mode) - scoreOf(one, mode) || signedUpAt(one) - signedUpAt(other),
  );
}
