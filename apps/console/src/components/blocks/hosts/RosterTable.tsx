/*
 * Draws the roster as a table that can be edited, with a search box once the list is long. Entries
 * become rows that carry their place in the full roster, the query filters those rows, and a
 * single custom column draws what is left. Redrawing is kept small in two ways: a row object is
 * reused while its host, place and last mark stay the same, and the columns are rebuilt only when
 * a search starts or ends. Moving and removing go out by host id; the rows change when new entries
 * come in.
 */
import type { HostRosterEntry } from '@kelvo/protocol';
import { type ReactNode, useDeferredValue, useMemo, useState } from 'react';
import { sendCmdChecked } from '../../../commands/checkedSend';
import { STR } from '../../../locales';
import { rosterEntryAvatar, rosterEntryName } from '../../../store/hosts/hostRoster';
import { ConfirmButton, Input, ParticipantAvatar, ParticipantName } from '../../kit';
import { type Column, EditTable } from '../../kit/editTable';
import { useLatest } from '../../kit/latest';
import { DefaultAvatarGlyph } from './DefaultAvatarGlyph';
import { GameRosterRow } from './GameRosterList';
import { OrderButtons } from './RosterOrderButtons';
import styles from './RosterTable.module.css';
import { moveHost, placeHost } from './rosterOrder';

const texts = STR.hostRoster;

/** With so many hosts the streamer would have to look for one. */
const SEARCHED_FROM = 10;

interface RosterTableProps {
  entries: readonly HostRosterEntry[];
  /** Stands above the hosts. */
  head: ReactNode;
  onEdit: (host: HostRosterEntry) => void;
}

/** One line for each host; a click on it opens the host. */
export function RosterTable({ entries, head, onEdit }: RosterTableProps) {
  const [search, setSearch] = useState('');
  // Strictly more: ten hosts show no search box, eleven do.
  const isSearched = entries.length > SEARCHED_FROM;
  // When the roster shrinks to ten hosts the box goes away, but `search` keeps its text. Taking an
  // empty query then stops that text from hiding hosts with no box left to clear it. The deferred
  // value lets typing go ahead while the table catches up.
  const query = useDeferredValue(isSearched ? search : '')
    .trim()
    .toLowerCase();
  const rows = useRows(entries);
  const shown = query ? rows.filter(({ host }) => isMeant(host, query)) : rows;
  // The same condition takes `move` from the table below: among filtered rows a drop position
  // would not be a place in the full roster.
  const columns = useColumns(onEdit, query !== '');
  return (
    <>
      <div className={styles.head}>
        {head}
        {isSearched && (
          <Input
            type="search"
            className={styles.search}
            value={search}
            placeholder={texts.searchPlaceholder}
            aria-label={texts.searchPlaceholder}
            onChange={({ target }) => setSearch(target.value)}
          />
        )}
      </div>
      <EditTable
        label={texts.panelTitle}
        rows={shown}
        columns={columns}
        move={query ? undefined : { label: texts.dragHint, onMove: (row, place) => placeHost(row.id, place) }}
      />
      {shown.length === 0 && <p className={styles.none}>{texts.searchEmpty}</p>}
    </>
  );
}

/** A host, and the place among all, also when only some are shown. */
interface Row {
  id: string;
  host: HostRosterEntry;
  /**
   * Counts from 1 before any filtering, so a search that leaves only the seventh host still shows
   * 7.
   */
  place: number;
  isLast: boolean;
}

/** The same row for as long as nothing about it changes, so that it is not drawn again. */
function useRows(entries: readonly HostRosterEntry[]): readonly Row[] {
  // State with an initializer keeps one map for the life of the component. The keys are the entry
  // objects, not their ids: an entry that arrives as a new object gets a new row, and the row of a
  // dropped entry can be collected with it.
  const [known] = useState(() => new WeakMap<HostRosterEntry, Row>());
  return entries.map((host, index) => {
    const row = { id: host.id, host, place: index + 1, isLast: index === entries.length - 1 };
    const before = known.get(host);
    // The host itself needs no comparison, being the key. When a fourth host is appended and the
    // other entries stay the same objects, rows 1 and 2 are reused, row 3 is made anew because it
    // is no longer last, and row 4 is added.
    if (before && before.place === row.place && before.isLast === row.isLast) return before;
    known.set(host, row);
    return row;
  });
}

/** Whatever the streamer knows the host by. */
function isMeant({ nickname, resolvedNickname, handle }: HostRosterEntry, query: string): boolean {
  const account = query.replace(/^@+/, '');
  return (
    [nickname, resolvedNickname].some((name) => name?.toLowerCase().includes(query)) ||
    (handle ?? '').toLowerCase().includes(account)
  );
}

/** Always the same columns: a table of a hundred hosts then draws only the rows that have changed. */
function useColumns(onEdit: (host: HostRosterEntry) => void, isSearching: boolean): readonly Column<Row>[] {
  // Read through `current` at the click, `onEdit` stays out of what the columns are built from. A
  // parent that passes a new function at each render therefore doesn't rebuild them.
  const edit = useLatest(onEdit);
  return useMemo(
    () => [
      {
        kind: 'custom',
        label: texts.panelTitle,
        hideLabel: true,
        // `place` stands after the spread to override the row's own. During a search the index
        // counts matches only, so the row's place is used instead.
        render: (row, index) => (
          // While a host is moved, each row shows the place that it would get.
          <Host {...row} place={isSearching ? row.place : index + 1} onEdit={() => edit.current(row.host)} />
        ),
      },
    ],
    [edit, isSearching],
  );
}

interface HostProps {
  host: HostRosterEntry;
}

function Host({ host, place, isLast, onEdit }: Row & { onEdit: () => void }) {
  const name = rosterEntryName(host);
  return (
    <GameRosterRow
      name={name}
      position={place}
      avatar={<Face host={host} name={name} />}
      nameControl={
        <button type="button" className={styles.host} onClick={onEdit}>
          <ParticipantName name={name} handle={host.handle} />
        </button>
      }
      trailing={
        <>
          <LookupState host={host} />
          <OrderButtons id={host.id} canMoveUp={place > 1} canMoveDown={!isLast} onMove={moveHost} />
          <ConfirmButton
            tone="danger-quiet"
            confirmLabel={texts.removeConfirm}
            onConfirm={() =>
              void sendCmdChecked(
                { cmd: 'hostLibrary.remove', id: host.id },
                { okMessage: STR.feedback.removed },
              )
            }
          >
            {texts.removeLabel}
          </ConfirmButton>
        </>
      }
    />
  );
}

function Face({ host, name }: HostProps & { name: string }) {
  const avatarUrl = rosterEntryAvatar(host);
  const isFound = host.status !== 'loading' && host.status !== 'error';
  // A known picture is shown even while a lookup is running or has failed. Without one, only those
  // two states get the placeholder, which holds a glyph after an error and is empty while loading.
  if (avatarUrl || isFound) return <ParticipantAvatar src={avatarUrl} name={name} size={36} />;
  return <span className={styles.face}>{host.status === 'error' && <DefaultAvatarGlyph size={36} />}</span>;
}

function LookupState({ host: { status, errorKind } }: HostProps) {
  if (status === 'loading') return <span className={styles.state}>{texts.parsingLabel}</span>;
  if (status !== 'error') return null;
  // `notFound` is tested first in the markup, so this choice matters for the other kinds only; an
  // error without a kind gets `failedLabel`.
  const isTryingLater = errorKind === 'fetchFailed' || errorKind === 'rateLimited';
  const failure = isTryingLater ? texts.failedFetchLabel : texts.failedLabel;
  return (
    <span className={styles.state} data-failed="">
      {errorKind === 'notFound' ? texts.failedNotFoundLabel : failure}
    </span>
  );
}
