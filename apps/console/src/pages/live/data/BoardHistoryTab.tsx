import type { BoardHistoryEntry } from '@kelvo/protocol';
import { useId, useState } from 'react';
import { gameLabel } from '../../../catalogue/scoringGames';
import { Button, ButtonRow, Modal } from '../../../components/kit';
import { groupDigits } from '../../../locales/digits';
import { STR } from '../../../locales/first';
import { useConsole } from '../../../store/console';
import { localizeBucketLabel } from '../buckets';
import { useBoardHistory } from '../reads/liveReads';
import styles from './BoardHistoryTab.module.css';
import { useBoardLoading } from './boardLoading';
import { sidesByScore } from './lastRound';
import { Diamonds, Hint } from './parts';
import { fmtClock, fmtTimeOnly } from './times';

const canBeLoaded = (entry: BoardHistoryEntry) => entry.restore === 'progress';

/** The boards of the last rounds. One can be loaded again, with its line-up and its scores, and played on. */
export function BoardHistoryTab() {
  const isOpen = useConsole(({ status }) => status === 'open');
  const isWaiting = useConsole(({ state }) => Boolean(state.boardHistoryPendingId));
  const [reloads, setReloads] = useState(0);
  const { payload, failed } = useBoardHistory(isOpen, reloads);
  const [selectedId, select] = useState<string>();
  const loading = useBoardLoading(() => setReloads((count) => count + 1));
  const { isBusy } = loading;
  const group = useId();
  const selected = payload?.entries?.find(({ id }) => id === selectedId);
  const t = STR.liveData;

  function body() {
    if (!isOpen) return <Hint>{t.boardHistoryNotConnected}</Hint>;
    if (!payload) return <Hint>{failed ? t.boardHistoryLoadFailed : STR.common.loading}</Hint>;
    const { entries = [] } = payload;
    return (
      <>
        <p className={styles.intro}>{t.boardHistoryIntro}</p>
        {entries.length === 0 ? (
          <Hint>{t.boardHistoryEmpty}</Hint>
        ) : (
          <>
            <div role="radiogroup" aria-label={t.tabBoardHistory} className={styles.entries}>
              {entries.map((entry) => (
                <EntryRow
                  key={entry.id}
                  entry={entry}
                  group={group}
                  isSelected={entry === selected}
                  onSelect={() => select(entry.id)}
                />
              ))}
            </div>
            <footer className={styles.footer}>
              {selected && !canBeLoaded(selected) && <span>{t.boardHistoryRosterOnly}</span>}
              <Button
                tone="primary"
                pending={isBusy}
                disabled={!selected || !canBeLoaded(selected)}
                onClick={() => selected && void loading.load(selected.id)}
              >
                {t.boardHistoryLoad}
              </Button>
            </footer>
          </>
        )}
      </>
    );
  }

  return (
    <>
      {isWaiting && (
        <div role="status" className={styles.waiting}>
          <span>{t.boardHistoryPending}</span>
          <Button tone="primary" pending={isBusy} disabled={!isOpen} onClick={() => void loading.resume()}>
            {t.boardHistoryResume}
          </Button>
        </div>
      )}
      {body()}
      <Modal open={loading.asksToStop} onClose={loading.keepRound} title={t.boardHistoryConfirmTitle}>
        <p>{t.boardHistoryConfirmBody}</p>
        <ButtonRow
          trailing={
            <Button tone="danger" onClick={() => void loading.stopAndLoad(selected?.id)}>
              {t.boardHistoryConfirmYes}
            </Button>
          }
        >
          <Button onClick={loading.keepRound}>{t.boardHistoryConfirmNo}</Button>
        </ButtonRow>
      </Modal>
    </>
  );
}

interface EntryRowProps {
  entry: BoardHistoryEntry;
  /** Only one of a group can be selected. */
  group: string;
  isSelected: boolean;
  onSelect: () => void;
}

function EntryRow({ entry, group, isSelected, onSelect }: EntryRowProps) {
  const { gameId, roundNo, startedAt, endedAt, hostCount, totalDiamonds } = entry;
  const { boardHistoryTime, boardHistoryHosts } = STR.liveData;
  const tags = tagsOf(entry);
  return (
    <label className={styles.entry}>
      <input type="radio" name={group} checked={isSelected} onChange={onSelect} />
      <span className={styles.head}>
        <strong>
          {gameLabel(gameId)} #{roundNo}
        </strong>
        <span>
          {startedAt ? boardHistoryTime(fmtClock(startedAt), fmtTimeOnly(endedAt)) : fmtClock(endedAt)}
        </span>
        <span>{boardHistoryHosts(hostCount)}</span>
        <Diamonds amount={totalDiamonds} />
      </span>
      <span className={styles.sides}>
        {sidesByScore(entry).map(({ key, label, score }) => (
          <span key={key}>
            <bdi>{localizeBucketLabel(label, key) || key}</bdi> {groupDigits(score)}
          </span>
        ))}
      </span>
      {tags.length > 0 && (
        <span className={styles.tags}>
          {tags.map((tag) => (
            <span key={tag}>{tag}</span>
          ))}
        </span>
      )}
    </label>
  );
}

function tagsOf(entry: BoardHistoryEntry): string[] {
  const t = STR.liveData;
  const loads = entry.loads?.length ?? 0;
  return [
    entry.voided ? t.boardHistoryVoided : '',
    entry.fromId ? t.boardHistoryContinued : '',
    loads > 0 ? t.boardHistoryLoadedTimes(loads) : '',
    canBeLoaded(entry) ? '' : t.boardHistoryRosterOnlyTag,
  ].filter(Boolean);
}
