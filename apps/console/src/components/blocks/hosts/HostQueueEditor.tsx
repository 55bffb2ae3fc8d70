import type { CSSProperties, ReactNode } from 'react';
import { STR } from '../../../locales';
import { rosterEntryAvatar } from '../../../store/hosts/hostRoster';
import { rosterEntryFor } from '../../../store/hosts/rosterLinks';
import { Button, ConfirmButton, Input, ParticipantRow, rowsNeedingHandle, SettingsGroup } from '../../kit';
import { useKeyedFlash, usePendingFlash } from '../../kit/flash';
import { useListParts } from '../../kit/listParts';
import { movedRow } from '../../kit/quickMoves';
import { useSentForm } from '../../kit/sentForm';
import { GameRosterActions, GameRosterList, GameRosterRow, GameRosterSection } from './gameRoster';
import styles from './gameRoster.module.css';
import type { HostQueue, QueueMember } from './hostQueue';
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
  style?: CSSProperties;
  /** False for a row without buttons to move it. */
  isMovable?: boolean;
  canMoveUp?: boolean;
  canMoveDown?: boolean;
  /** False for a row without the button. */
  isRemovable?: boolean;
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
  const sources = canAdd && <QueueSources queue={queue} locked={locked} canImport={canImport} />;
  const content = (
    <>
      {notices}
      <QueueRows queue={queue} mode={mode} locked={locked} removeLabel={texts.remove} row={row} />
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

function QueueNameBox({ queue, locked, placeholder, add }: PartProps & { placeholder: string; add: string }) {
  const [name, type, send] = useSentForm('');
  const [isPending, flash] = usePendingFlash();
  const isBlank = name.trim() === '';

  function submit() {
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
  locked: boolean;
  removeLabel: string;
  row: (member: Member, index: number) => QueueRow;
}

function QueueRows<Member extends QueueMember>({
  queue,
  mode,
  locked,
  removeLabel,
  row,
}: QueueRowsProps<Member>) {
  const roster = useRoster();
  const { drawn, more } = useListParts(queue.rows);
  const participants = drawn.map((member) => {
    const { memberId, name, hostId, handle, avatarUrl } = member;
    const host = rosterEntryFor(roster, { hostId, handle, stageId: memberId });
    return {
      name,
      handle: host?.handle ?? handle,
      avatarUrl: (host && rosterEntryAvatar(host)) ?? avatarUrl,
    };
  });
  const needsHandle = rowsNeedingHandle(participants);
  if (participants.length === 0) return null;

  return (
    <GameRosterList>
      {drawn.map((member, index) => {
        const { position, badge, details, style, ...controls } = row(member, index);
        const participant = participants[index]!;
        const look = { ...participant, handle: needsHandle[index] ? participant.handle : null };
        const trailing = (
          <RowControls
            {...controls}
            queue={queue}
            memberId={member.memberId}
            index={index}
            locked={locked}
            removeLabel={removeLabel}
          />
        );
        if (mode === 'config') {
          return (
            <GameRosterRow
              key={member.memberId}
              {...look}
              position={position}
              badge={badge}
              trailing={trailing}
              style={style}
            >
              {details}
            </GameRosterRow>
          );
        }
        return (
          <div key={member.memberId} className={styles.liveRow} style={style}>
            <ParticipantRow
              {...look}
              avatarSize={28}
              badge={
                <>
                  {position != null && <span className={styles.position}>{position}</span>}
                  {badge}
                </>
              }
              trailing={<GameRosterActions>{trailing}</GameRosterActions>}
            />
            {details}
          </div>
        );
      })}
      {more}
    </GameRosterList>
  );
}

interface RowControlsProps extends Omit<QueueRow, 'position' | 'badge' | 'details' | 'style'> {
  queue: Pick<HostQueue, 'rows' | 'move' | 'remove'>;
  memberId: string;
  index: number;
  locked: boolean;
  removeLabel: string;
}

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
  const [pressed, flash] = useKeyedFlash<string>();
  const move = (label: string, arrow: string, by: number, canMove: boolean) => (
    <Button
      ariaLabel={label}
      title={label}
      disabled={!canMove || !queue.rows[index + by]}
      flash={pressed === arrow}
      onClick={(event) => {
        flash(arrow);
        queue.move(movedRow(event, memberId), by);
      }}
    >
      {arrow}
    </Button>
  );
  return (
    <>
      {trailing}
      {isMovable && move(STR.hostRoster.moveUpLabel, '↑', -1, canMoveUp)}
      {isMovable && move(STR.hostRoster.moveDownLabel, '↓', 1, canMoveDown)}
      {isRemovable && (
        <ConfirmButton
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
