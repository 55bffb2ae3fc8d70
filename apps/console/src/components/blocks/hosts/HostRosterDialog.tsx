/*
 * Shows the same roster body in two frames, a modal dialog and a panel. Only the dialog listens
 * for nested dialogs, since only it can be closed.
 */
import { useState } from 'react';
import { STR } from '../../../locales';
import { Modal, Panel } from '../../kit';
import { HostRosterBody } from './HostRosterBody';

interface HostRosterDialogProps {
  open: boolean;
  onClose: () => void;
}

/** The roster over an editor. */
export function HostRosterDialog({ open, onClose }: HostRosterDialogProps) {
  // Mounted only while open, so each opening starts afresh with no nested dialog noted.
  return open ? <OpenDialog onClose={onClose} /> : null;
}

function OpenDialog({ onClose }: Pick<HostRosterDialogProps, 'onClose'>) {
  const [isNestedOpen, setNestedOpen] = useState(false);
  const close = () => {
    // A request to close is ignored while a dialog of the roster is open.
    if (!isNestedOpen) onClose();
  };
  return (
    <Modal open title={STR.hostRoster.panelTitle} onClose={close}>
      <HostRosterBody onNestedOpenChange={setNestedOpen} />
    </Modal>
  );
}

/** The roster on a page of its own. */
export function HostRosterPanel() {
  return (
    <Panel title={STR.hostRoster.panelTitle}>
      <HostRosterBody />
    </Panel>
  );
}
