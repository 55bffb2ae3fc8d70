/*
 * Draws the queue of a game as an editable list, for the settings ('config') and for a running
 * game ('live'). Both modes share the notices, the rows and the box for names; they differ in the
 * frame and in where the roster picker stands. All changes go through the methods of `queue`,
 * which the caller owns, and the new rows come back with it. The lock passes down to each part,
 * while the result of `row` can override it for a single row.
 */
import type { ReactNode } from 'react';
import { STR } from '../../../locales';
import { rosterEntryAvatar } from '../../../store/hosts/hostRoster';
import { rosterEntryFor } from '../../../store/hosts/rosterLinks';
import { Button, ConfirmButton, Input, rowsNeedingHandle, SettingsGroup } from '../../kit';
import { usePendingFlash } from '../../kit/flash';
import { useSentForm } from '../../kit/sentForm';
import { GameRosterActions, GameRosterList, GameRosterRow } from './GameRosterList';
import { GameRosterSection } from './gameRoster';
import styles from './gameRoster.module.css';
import type { HostQueue, QueueMember } from './hostQueue';
import { OrderButtons } from './RosterOrderButtons';
import { useRoster } from './roster';
import { RosterNamePicker } from './rosterPickers';

/** What a game has to say about one of the rows. */
export interface QueueRow {
  /** Stands first; in a live view among the badges. */
  position?: ReactNode;
  badge?: ReactNode;
  /** Stand before the buttons that move and remove. */
  trailing?: ReactNode;
  details?: ReactNode;
  /** False for a row without buttons to move it. */
  isMovable?: boolean;
  /**
   * Left out, it follows `locked`. An explicit true keeps the button usable in a locked queue, but
   * never on the first row.
   */
  canMoveUp?: boolean;
  /**
   * Works like `canMoveUp`, with the last row as the limit.
   */
  canMoveDown?: boolean;
  /** False for a row without the button. */
  isRemovable?: boolean;
  /**
   * Left out, it follows `locked`; an explicit true allows removal in a locked queue too.
   */
  canRemove?: boolean;
}

interface HostQueueEditorProps<Member extends QueueMember> {
  queue: HostQueue<Member>;
  mode: 'config' | 'live';
  title: string;
  help?: string;
  /** Nothing can be changed, but for what `row` says. */
  locked?: boolean;
  /** False for a view in which nobody is added. */
  canAdd?: boolean;
  /** False hides the box for typed names. */
  canType?: boolean;
  /** Offers to take over the whole roster. */
  canImport?: boolean;
  texts: { placeholder: string; add: string; remove: string };
  /** Stands above the rows. */
  notices?: ReactNode;
  /**
   * Called for each row on every render, with the row's place counted from 0. Without it all rows
   * get the defaults.
   */
  row?: (member: Member, index: number) => QueueRow;
}

/** The hosts who wait for a game: added by name or from the roster, put in order, removed. */
export function HostQueueEditor<Member extends QueueMember>({
  queue,
  mode,
  title,
  help,
  locked = false,
  canAdd = true,
  canType = canAdd,
  canImport = false,
  texts,
  notices,
  row = () => ({}),
}: HostQueueEditorProps<Member>) {
  // False when nobody may be added, and then the live view leaves out the whole line of actions as
  // well.
  const sources = canAdd && <QueueSources queue={queue} locked={locked} canImport={canImport} />;
  const content = (
    <>
      {notices}
      <QueueRows
        queue={queue}
        mode={mode}
        title={title}
        locked={locked}
        removeLabel={texts.remove}
        row={row}
      />
      {canType && <QueueNameBox queue={queue} locked={locked} {...texts} />}
    </>
  );
  if (mode === 'live') {
    return (
      <SettingsGroup title={title} help={help}>
        {content}
        {sources && <GameRosterActions>{sources}</GameRosterActions>}
      </SettingsGroup>
    );
  }
  return (
    <GameRosterSection
      title={title}
      help={help}
      addDisabled={locked}
      onHostSaved={queue.addHost}
      actions={sources}
    >
      {content}
    </GameRosterSection>
  );
}

/** Its width would follow the longest name. */
const PICKER_WIDTH = { flex: '1 1 180px', maxInlineSize: 260 };

type PartProps = { queue: Omit<HostQueue, 'edit'>; locked: boolean };

/** From the roster, one by one or all. */
function QueueSources({ queue, locked, canImport }: PartProps & { canImport: boolean }) {
  const [isPending, flash] = usePendingFlash();
  // Only hosts that can still be imported are counted: the number stands on the button, and at 0
  // the button is disabled.
  const { length } = queue.importable;
  return (
    <>
      <RosterNamePicker
        style={PICKER_WIDTH}
        disabled={locked}
        isTaken={queue.isQueued}
        onPick={(_name, host) => queue.addHost(host)}
      />
      {canImport && (
        <Button
          disabled={locked || length === 0}
          pending={isPending}
          onClick={() => {
            flash();
            queue.importHosts();
          }}
        >
          {STR.grid.importRoster(length)}
        </Button>
      )}
    </>
  );
}

/**
 * Adds a host by a typed name, by Enter or by the button. A name that is already queued brings up
 * a notice, but the notice itself doesn't block sending: `addByName` decides.
 */
function QueueNameBox({ queue, locked, placeholder, add }: PartProps & { placeholder: string; add: string }) {
  const [name, type, send] = useSentForm('');
  const [isPending, flash] = usePendingFlash();
  const isBlank = name.trim() === '';

  function submit() {
    // Enter gets here with a blank name too, since only the button is disabled for it, so
    // `addByName` has to cope with one. When it returns nothing, the text is not sent and the
    // button doesn't flash.
    const adding = locked ? undefined : queue.addByName(name);
    if (!adding) return;
    void send(adding);
    flash();
  }

  return (
    <div className={styles.nameBox}>
      <Input
        value={name}
        placeholder={placeholder}
        aria-label={placeholder}
        disabled={locked}
        onChange={({ target }) => type(target.value)}
        onKeyDown={({ key, nativeEvent }) => {
          // While an input method is composing, Enter confirms the composed characters and must
          // not add a half-written name.
          if (key === 'Enter' && !nativeEvent.isComposing) submit();
        }}
      />
      {queue.isNameQueued(name) && (
        <span role="status" className={styles.queued}>
          {STR.grid.alreadyInQueue}
        </span>
      )}
      <Button tone="primary" disabled={locked || isBlank} pending={isPending} onClick={submit}>
        {add}
      </Button>
    </div>
  );
}

// ---------------------------------------------------------------- rows

interface QueueRowsProps<Member extends QueueMember> {
  queue: HostQueue<Member>;
  mode: 'config' | 'live';
  title: string;
  locked: boolean;
  removeLabel: string;
  row: (member: Member, index: number) => QueueRow;
}

/**
 * Joins three sources for each row: the queue's member, the roster's entry for that member, and
 * what the game says through `row`.
 */
function QueueRows<Member extends QueueMember>({
  queue,
  mode,
  title,
  locked,
  removeLabel,
  row,
}: QueueRowsProps<Member>) {
  const roster = useRoster();
  // Guests have no account that could be shown.
  const needsHandle = rowsNeedingHandle(queue.rows.map(({ name }) => ({ name, handle: name })));
  return (
    <GameRosterList label={title} rows={queue.rows.map((member) => ({ id: member.memberId, member }))}>
      {({ member }, index) => {
        // `needsHandle` runs parallel to `queue.rows`, so `index` must be the place in that same
        // unfiltered list.
        const { memberId, name, hostId, handle, avatarUrl } = member;
        // Where the roster has an entry for the member, its handle and picture come before the
        // copies the member carries, so a change on the roster shows in the queue.
        const host = rosterEntryFor(roster, { hostId, handle, stageId: memberId });
        // Whatever isn't drawn by the row itself goes on to `RowControls`. A key that `row` leaves
        // out stays undefined there, which is what lets the defaults apply.
        const { position, badge, details, ...controls } = row(member, index);
        return (
          <GameRosterRow
            name={name}
            handle={needsHandle[index] ? (host?.handle ?? handle) : null}
            avatarUrl={(host && rosterEntryAvatar(host)) ?? avatarUrl}
            position={position}
            badge={badge}
            isNarrow={mode === 'live'}
            trailing={
              <RowControls
                {...controls}
                queue={queue}
                memberId={memberId}
                index={index}
                locked={locked}
                removeLabel={removeLabel}
              />
            }
          >
            {details}
          </GameRosterRow>
        );
      }}
    </GameRosterList>
  );
}

interface RowControlsProps extends Omit<QueueRow, 'position' | 'badge' | 'details'> {
  queue: Pick<HostQueue, 'rows' | 'move' | 'remove'>;
  memberId: string;
  index: number;
  locked: boolean;
  removeLabel: string;
}

/**
 * The defaults tie the buttons to the lock, and the place in the list is checked on top of them.
 * With three rows, index 0 can't move up, and index 2 can't move down because 2 < 2 is false, even
 * if `row` returned true for both. `isMovable` and `isRemovable` take the buttons away instead of
 * disabling them.
 */
function RowControls({
  queue,
  memberId,
  index,
  locked,
  removeLabel,
  trailing,
  isMovable = true,
  canMoveUp = !locked,
  canMoveDown = !locked,
  isRemovable = true,
  canRemove = !locked,
}: RowControlsProps) {
  return (
    <>
      {trailing}
      {isMovable && (
        <OrderButtons
          id={memberId}
          canMoveUp={canMoveUp && index > 0}
          canMoveDown={canMoveDown && index < queue.rows.length - 1}
          onMove={queue.move}
        />
      )}
      {isRemovable && (
        <ConfirmButton
          tone="danger-quiet"
          confirmLabel={STR.common.removeConfirm}
          disabled={!canRemove}
          onConfirm={() => queue.remove(memberId)}
        >
          {removeLabel}
        </ConfirmButton>
      )}
    </>
  );
}
