import type { HostRosterEntry } from '@kelvo/protocol';
import type { CSSProperties } from 'react';
import { STR } from '../../../locales';
import { normalizeHandle, rosterEntryName } from '../../../store/hosts/hostRoster';
import { Select } from '../../kit';
import { useRoster } from './roster';

interface PickerProps {
  disabled?: boolean;
  style?: CSSProperties;
}

interface RosterNamePickerProps extends PickerProps {
  onPick: (name: string, host: HostRosterEntry) => void;
  /** Shown, but not to be chosen. */
  isTaken?: (host: HostRosterEntry) => boolean;
}

/** Chooses a host of the roster. */
export function RosterNamePicker({ onPick, isTaken = () => false, ...look }: RosterNamePickerProps) {
  const choices = useRoster().flatMap((host) => {
    const label = rosterEntryName(host);
    return label ? [{ label, isTaken: isTaken(host), pick: () => onPick(label, host) }] : [];
  });
  return <RosterPicker {...look} choices={choices} />;
}

interface RosterHandlePickerProps extends PickerProps {
  onPick: (handle: string) => void;
  isTaken?: ((handle: string) => boolean) | undefined;
}

/** Chooses the handle of a host of the roster. */
export function RosterHandlePicker({ onPick, isTaken = () => false, ...look }: RosterHandlePickerProps) {
  const choices = useRoster().flatMap((host) => {
    const handle = normalizeHandle(host.handle ?? '');
    return handle
      ? [{ label: rosterEntryName(host), isTaken: isTaken(handle), pick: () => onPick(handle) }]
      : [];
  });
  return <RosterPicker {...look} choices={choices} />;
}

interface RosterPickerProps extends PickerProps {
  choices: readonly { label: string; isTaken: boolean; pick: () => void }[];
}

/** After a choice it shows its invitation again. */
function RosterPicker({ choices, disabled = false, style }: RosterPickerProps) {
  const invitation = STR.grid.rosterPick;
  return (
    <Select
      value=""
      ariaLabel={invitation}
      disabled={disabled || choices.length === 0}
      style={style}
      options={[
        { value: '', label: invitation },
        ...choices.map(({ label, isTaken }, index) => ({ value: index, label, disabled: isTaken })),
      ]}
      onChange={(value) => {
        const choice = value === '' ? undefined : choices[Number(value)];
        if (choice && !choice.isTaken) choice.pick();
      }}
    />
  );
}
