import type { RoomCommand } from '@kelvo/protocol';
import { useConsole } from '../store/console';
import { SANDBOX_NOT_OPEN, sandboxIsOpen } from '../store/room/sandbox';
import type { AutomaticSend } from '../store/sending/sendOptions';
import { toast } from '../store/toasts';
import { describeAckError } from './ackErrors';
import { PENDING_SANDBOX_ID } from './target';

const DEFER_TIMEOUT_MS = 5000;

/** Sends without waiting for the ack; gives the command's id, or "deferred" while the sandbox is being opened. */
export function sendToSandbox(
  command: RoomCommand,
  sandboxId: string,
  options: Pick<AutomaticSend, 'automatic'>,
): string {
  const { sandbox, sendCmd } = useConsole.getState();
  if (sandboxIsOpen(sandbox, sandboxId)) return sendCmd(command, { ...options, sandbox: sandboxId });
  const isComing =
    sandboxId === PENDING_SANDBOX_ID || (sandbox.id === sandboxId && sandbox.status === 'opening');
  if (isComing) {
    sendWhenOpen(command, sandboxId);
    return 'deferred';
  }
  toastSandboxNotOpen();
  return sendCmd(command, { ...options, sandbox: sandboxId });
}

/** Holds a command back until its sandbox is open. It is sent once, or the streamer hears that it was not. */
export function sendWhenOpen(command: RoomCommand, sandboxId: string) {
  const isPending = sandboxId === PENDING_SANDBOX_ID;
  const { sandbox: present } = useConsole.getState();
  // A sandbox that is open already belongs to the card edited before, so it is not the awaited one.
  const staleId = isPending && present.status === 'open' ? present.id : null;

  const stopWatching = useConsole.subscribe(({ sandbox, sendCmd }) => {
    const { id, status } = sandbox;
    if (status === 'unavailable' || (!isPending && id !== sandboxId)) {
      stop();
      toastSandboxNotOpen();
    } else if (status === 'open' && id !== null && id !== staleId) {
      stop();
      sendCmd(command, { automatic: true, sandbox: id });
    }
  });
  const timer = setTimeout(() => {
    stop();
    toastSandboxNotOpen();
  }, DEFER_TIMEOUT_MS);

  function stop() {
    stopWatching();
    clearTimeout(timer);
  }
}

function toastSandboxNotOpen() {
  toast(describeAckError(SANDBOX_NOT_OPEN), { tone: 'error' });
}
