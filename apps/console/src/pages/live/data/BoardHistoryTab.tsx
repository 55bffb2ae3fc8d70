/*
 * Lists the boards of earlier rounds as radio buttons and loads the selected one back into the
 * room. The list comes from useBoardHistory, while useBoardLoading runs the commands and says when
 * the operator must first agree to stop a running round. A board that was loaded waits in the room
 * until it is continued, which the notice above the list offers. The tab itself holds just the
 * selected id and a counter for reading the list again.
 */
import type { BoardHistoryEntry } from '@kelvo/protocol';
import { useId, useState } from 'react';
import { gameLabel } from '../../../catalogue/scoringGames';
import { Button, ButtonRow, Hint, Modal } from '../../../components/kit';
import { dayAndTime, timeOfDay } from '../../../locales/dates';
import { groupDigits } from '../../../locales/digits';
import { STR } from '../../../locales/first';
import { useConsole } from '../../../store/console';
import { localizeBucketLabel } from '../buckets';
import { useBoardHistory } from '../reads/liveReads';
import styles from './BoardHistoryTab.module.css';
import { useBoardLoading } from './boardLoading';
import { sidesByScore } from './lastRound';
import { Diamonds, EmptyNote } from './parts';

/**
 * Entries with another restore value can still be selected, but the Load button stays disabled and
 * a note explains why.
 */
const canBeLoaded = (entry: BoardHistoryEntry) => entry.restore === 'progress';

/** The boards of the last rounds. One can be loaded again, with its line-up and its scores, and played on. */
export function BoardHistoryTab() {
  const isOpen = useConsole(({ status }) => status === 'open');
  // The waiting board is known from the room's state and not from a click here, so the notice
  // stays until the room clears the id.
  const isWaiting = useConsole(({ state }) => Boolean(state.boardHistoryPendingId));
  // Raising the count makes useBoardHistory read the list again. The updater form keeps the count
  // right even when a callback from an earlier render calls it.
  const [reloads, setReloads] = useState(0);
  const { payload, failed } = useBoardHistory(isOpen, reloads);
  const [selectedId, select] = useState<string>();
  const loading = useBoardLoading(() => setReloads((count) => count + 1));
  const { isBusy } = loading;
  // Looked up by id on each render, so a list that was read again supplies its own fresh entry. If
  // the board is no longer in it, nothing is selected and Load is disabled.
  const selected = payload?.entries?.find(({ id }) => id === selectedId);
  const texts = STR.liveData;

  // The connection is checked first, so a list read earlier is not shown while the room is closed.
  // A failure shows only when there is no list at all; after a failed repeat the old list stays.
  function body() {
    if (!isOpen) return <EmptyNote>{texts.boardHistoryNotConnected}</EmptyNote>;
    if (!payload) return <EmptyNote>{failed ? texts.boardHistoryLoadFailed : STR.common.loading}</EmptyNote>;
    const { entries = [] } = payload;
    return (
      <>
        <Hint>{texts.boardHistoryIntro}</Hint>
        {entries.length === 0 ? (
          <EmptyNote>{texts.boardHistoryEmpty}</EmptyNote>
        ) : (
          <Boards
            entries={entries}
            selected={selected}
            isBusy={isBusy}
            onSelect={select}
            onLoad={(board) => void loading.load(board)}
          />
        )}
      </>
    );
  }

  // The notice and the question stand outside body(), so they do not depend on the list being
  // loaded. Without a connection the notice remains, with its button disabled.
  return (
    <>
      {isWaiting && (
        <div role="status" className={styles.waiting}>
          <span>{texts.boardHistoryPending}</span>
          <Button tone="primary" pending={isBusy} disabled={!isOpen} onClick={() => void loading.resume()}>
            {texts.boardHistoryResume}
          </Button>
        </div>
      )}
      {body()}
      <Modal open={loading.asksToStop} onClose={loading.keepRound} title={texts.boardHistoryConfirmTitle}>
        <p>{texts.boardHistoryConfirmBody}</p>
        <ButtonRow
          trailing={
            <Button tone="danger" onClick={() => void loading.stopAndLoad(selected)}>
              {texts.boardHistoryConfirmYes}
            </Button>
          }
        >
          <Button onClick={loading.keepRound}>{texts.boardHistoryConfirmNo}</Button>
        </ButtonRow>
      </Modal>
    </>
  );
}

interface BoardsProps {
  entries: readonly BoardHistoryEntry[];
  /**
   * Has to be an object out of entries, not a copy, because the rows compare by identity to find
   * the checked one.
   */
  selected: BoardHistoryEntry | undefined;
  isBusy: boolean;
  onSelect: (id: string) => void;
  onLoad: (board: BoardHistoryEntry) => void;
}

function Boards({ entries, selected, isBusy, onSelect, onLoad }: BoardsProps) {
  // Serves as the name of the radio buttons. The browser allows one checked button per name, so
  // two lists on a page must not share it.
  const group = useId();
  const texts = STR.liveData;
  return (
    <>
      <div role="radiogroup" aria-label={texts.tabBoardHistory} className={styles.entries}>
        {entries.map((entry) => (
          <EntryRow
            key={entry.id}
            entry={entry}
            group={group}
            isSelected={entry === selected}
            onSelect={() => onSelect(entry.id)}
          />
        ))}
      </div>
      <footer className={styles.footer}>
        {selected && !canBeLoaded(selected) && <span>{texts.boardHistoryRosterOnly}</span>}
        <Button
          tone="primary"
          pending={isBusy}
          disabled={!selected || !canBeLoaded(selected)}
          onClick={() => selected && onLoad(selected)}
        >
          {texts.boardHistoryLoad}
        </Button>
      </footer>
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
  // With a known start, the start carries the day and the end just its time. Without one, the end
  // is shown alone and carries the day itself.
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
          {startedAt ? boardHistoryTime(dayAndTime(startedAt), timeOfDay(endedAt)) : dayAndTime(endedAt)}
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

/**
 * Gives the marks that apply, in a fixed order. A voided entry with two loads and restore
 * 'progress' gets two: voided, and loaded 2 times. The texts also serve as React keys, so no two
 * of them may read the same.
 */
function tagsOf(entry: BoardHistoryEntry): string[] {
  const texts = STR.liveData;
  const loads = entry.loads?.length ?? 0;
  return [
    entry.voided ? texts.boardHistoryVoided : '',
    entry.fromId ? texts.boardHistoryContinued : '',
    loads > 0 ? texts.boardHistoryLoadedTimes(loads) : '',
    canBeLoaded(entry) ? '' : texts.boardHistoryRosterOnlyTag,
  ].filter(Boolean);
}
