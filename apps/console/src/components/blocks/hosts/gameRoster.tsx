import { type ReactNode, useState } from 'react';
import type { ConfigSender } from '../../../commands/configSender';
import { useConfigSend, useGameConfigTarget } from '../../../commands/targetContext';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import { Button, SettingsGroup } from '../../kit';
import { AddHostModal } from './AddHostModal';
import { GameRosterActions } from './GameRosterList';
import styles from './gameRoster.module.css';
import { HostRosterDialog } from './HostRosterDialog';
import type { SavedHost } from './hostSaving';
import { useRoster } from './roster';

/** What every game editor that seats hosts shows around its own list of them. */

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
