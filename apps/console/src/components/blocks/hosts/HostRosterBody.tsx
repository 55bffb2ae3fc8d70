/*
 * Puts the whole roster view together: file buttons, table or empty hint, buttons to add, and the
 * candidates. The entries come from the room through `useRoster`, and the parts below get them as
 * props or read them themselves. The only state kept here is which dialog is open, and it is also
 * reported to the parent so that the parent can hold back its own closing.
 */
import type { HostRosterEntry } from '@kelvo/protocol';
import { useState } from 'react';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import { canAddHost, HOST_ROSTER_MAX } from '../../../store/hosts/hostRoster';
import { Button } from '../../kit';
import { AddHostModal } from './AddHostModal';
import { BulkAddHostModal } from './BulkAddHostModal';
import { HostCandidates } from './HostCandidates';
import styles from './HostRosterBody.module.css';
import { RosterFileButtons } from './RosterFileButtons';
import { RosterTable } from './RosterTable';
import { useRoster } from './roster';

const texts = STR.hostRoster;

/**
 * One value holds the open dialog, so there can't be two at once. A 'host' without an entry adds a
 * new one; with an entry it edits that host, as the entry was when it was clicked.
 */
type NestedDialog = { kind: 'host'; entry?: HostRosterEntry } | { kind: 'bulk' };

interface HostRosterBodyProps {
  /** Learns whether a dialog of the roster is open. */
  onNestedOpenChange?: (isOpen: boolean) => void;
}

/** Today's hosts, in the order in which they take the seats of every game. */
export function HostRosterBody({ onNestedOpenChange }: HostRosterBodyProps) {
  // Tells an empty roster from one that hasn't arrived yet: until the room is known, an empty list
  // reads as loading.
  const isRoomKnown = useConsole((console) => console.isRoomKnown);
  const entries = useRoster();
  const [nested, setNested] = useState<NestedDialog | null>(null);

  // Every opening and closing goes through here. Calling `setNested` alone would leave the parent
  // with an outdated answer to whether it may close.
  function open(dialog: NestedDialog | null) {
    setNested(dialog);
    onNestedOpenChange?.(dialog !== null);
  }
  const close = () => open(null);

  return (
    <>
      <RosterFileButtons />
      <p className={styles.hint}>{texts.hint}</p>
      {entries.length === 0 ? (
        <>
          <HostCount count={0} />
          <p className={styles.empty}>{isRoomKnown ? texts.emptyHint : STR.common.loading}</p>
        </>
      ) : (
        <RosterTable
          entries={entries}
          head={<HostCount count={entries.length} />}
          onEdit={(entry) => open({ kind: 'host', entry })}
        />
      )}
      <div className={styles.foot}>
        {canAddHost(entries) ? (
          <>
            <Button tone="ghost" onClick={() => open({ kind: 'host' })}>
              {texts.addHostButton}
            </Button>
            <Button tone="ghost" onClick={() => open({ kind: 'bulk' })}>
              {texts.bulkAddButton}
            </Button>
          </>
        ) : (
          <p>{texts.fullHint}</p>
        )}
      </div>
      <HostCandidates isFull={!canAddHost(entries)} />
      {nested?.kind === 'host' && <AddHostModal entry={nested.entry} onClose={close} />}
      {nested?.kind === 'bulk' && <BulkAddHostModal onClose={close} />}
    </>
  );
}

function HostCount({ count }: { count: number }) {
  return <span className={styles.count}>{texts.countHint(count, HOST_ROSTER_MAX)}</span>;
}
