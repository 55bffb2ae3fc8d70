import { type CSSProperties, type ReactNode, useState } from 'react';
import type { ConfigSender } from '../../../commands/configSender';
import { useConfigSend, useGameConfigTarget } from '../../../commands/targetContext';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import { AccountLine, Button, ParticipantAvatar, SettingsGroup } from '../../kit';
import { AddHostModal } from './AddHostModal';
import styles from './gameRoster.module.css';
import { HostRosterDialog } from './HostRosterDialog';
import type { SavedHost } from './hostSaving';
import { useRoster } from './roster';

/** What every game editor that seats hosts shows around its own list of them. */

// ---------------------------------------------------------------- section and toolbar

interface ToolbarProps {
  /** For an editor with an add dialog of its own. */
  onAddHost?: () => void;
  /** `sender` sends what follows as the streamer's own edit. */
  onHostSaved?: ((saved: SavedHost, sender: ConfigSender) => void) | undefined;
  addDisabled?: boolean;
  /** Stand after the two buttons. */
  actions?: ReactNode;
}

interface GameRosterSectionProps extends ToolbarProps {
  title: string;
  hint?: ReactNode;
  help?: string;
  testId?: string;
  children?: ReactNode;
}

export function GameRosterSection({
  title,
  hint,
  help,
  testId,
  children,
  ...toolbar
}: GameRosterSectionProps) {
  const buttons = <RosterButtons {...toolbar} />;
  // Beside the title there is room for two.
  const isLong = Boolean(toolbar.actions);
  return (
    <SettingsGroup
      title={title}
      hint={hint}
      help={help}
      testId={testId}
      action={isLong ? undefined : buttons}
    >
      {isLong && buttons}
      <HostRosterEmptyNotice />
      {children}
    </SettingsGroup>
  );
}

type OpenDialog = { situation: string } & ({ kind: 'roster' } | { kind: 'add'; sender: ConfigSender });

/** Adds a host to the roster, or puts the roster in order, without leaving the editor. */
export function GameRosterToolbar(toolbar: ToolbarProps) {
  return (
    <>
      <RosterButtons {...toolbar} />
      <HostRosterEmptyNotice />
    </>
  );
}

function RosterButtons({ onAddHost, onHostSaved, addDisabled = false, actions }: ToolbarProps) {
  const { captureUserAction } = useConfigSend();
  const situation = useSituation(addDisabled);
  const [open, setOpen] = useState<OpenDialog | null>(null);
  const close = () => setOpen(null);
  // What a dialog shows belongs to the room and the card under which it was opened.
  if (open && open.situation !== situation) close();

  return (
    <>
      <GameRosterActions>
        <Button
          tone="primary"
          disabled={addDisabled}
          onClick={onAddHost ?? (() => setOpen({ kind: 'add', situation, sender: captureUserAction() }))}
        >
          {STR.hostRoster.addHostButton}
        </Button>
        <Button
          tone="ghost"
          {...(!actions && { edge: 'end' })}
          onClick={() => setOpen({ kind: 'roster', situation })}
        >
          {STR.hostRoster.manageButton}
        </Button>
        {actions}
      </GameRosterActions>
      {open?.kind === 'add' && (
        <AddHostModal onClose={close} onSaved={onHostSaved && ((saved) => onHostSaved(saved, open.sender))} />
      )}
      <HostRosterDialog open={open?.kind === 'roster'} onClose={close} />
    </>
  );
}

function useSituation(addDisabled: boolean): string {
  const room = useConsole((console) => console.room);
  const target = useGameConfigTarget();
  return JSON.stringify([room, target, addDisabled]);
}

export function HostRosterEmptyNotice() {
  const isRoomKnown = useConsole((console) => console.isRoomKnown);
  if (useRoster().length > 0 || !isRoomKnown) return null;
  return (
    <p role="status" className={styles.notice}>
      {STR.hostRoster.settingsEmptyHint}
    </p>
  );
}

// ---------------------------------------------------------------- rows

export function GameRosterList({ children }: { children: ReactNode }) {
  return <div className={styles.list}>{children}</div>;
}

/** Controls side by side, on as many lines as they need. */
export function GameRosterActions({ children }: { children?: ReactNode }) {
  return <div className={styles.actions}>{children}</div>;
}

interface GameRosterRowProps {
  name: string;
  handle?: string | null | undefined;
  avatarUrl?: string | null | undefined;
  /** In place of the usual avatar; null for none. */
  avatar?: ReactNode;
  /** A number, a letter or a small element. */
  position?: ReactNode;
  /** In place of the name and its badge. */
  nameControl?: ReactNode;
  badge?: ReactNode;
  /** Controls at the end of the row. */
  trailing?: ReactNode;
  /** Details. They take lines of their own, or with `inlineDetails` share the row's. */
  children?: ReactNode;
  inlineDetails?: boolean;
  muted?: boolean;
  testId?: string;
  ariaLabel?: string;
  style?: CSSProperties;
}

/** One participant of a game that is being set up. */
export function GameRosterRow({
  name,
  handle,
  avatarUrl,
  avatar = <ParticipantAvatar src={avatarUrl} name={name} />,
  position,
  nameControl,
  badge,
  trailing,
  children,
  inlineDetails = false,
  muted = false,
  testId,
  ariaLabel,
  style,
}: GameRosterRowProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring a look and a legend
    <div
      role="group"
      aria-label={ariaLabel ?? name}
      data-testid={testId}
      className={styles.row}
      style={style}
    >
      {position != null && <span className={styles.position}>{position}</span>}
      {avatar}
      <div className={styles.who} title={name}>
        {nameControl ?? (
          <div className={styles.nameLine}>
            <span dir="auto" className={styles.name} data-muted={muted || undefined}>
              {name}
            </span>
            {badge}
          </div>
        )}
        <AccountLine handle={handle} />
      </div>
      {trailing != null && <GameRosterActions>{trailing}</GameRosterActions>}
      <div className={styles.details} data-inline={inlineDetails || undefined}>
        {children}
      </div>
    </div>
  );
}
