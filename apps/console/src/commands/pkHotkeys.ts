import { isOneOf, type RoomCommand, type RoomState, usesPkWorkbench } from '@kelvo/protocol';
import { PK_HOTKEY_ACTIONS, type PkHotkeyAction } from '../../common/records';
import { pkRoundPhase } from '../store/room/round';
import type { ToastOptions } from '../store/toasts';
import { pkStartCmd } from './pkStartCmd';

/** The global hotkeys start, pause and resume the PK round of the live room. */

export type PkHotkeyDecision =
  | { kind: 'ignore' }
  | { kind: 'blocked'; reason: 'notPkGame' | 'pkInProgress' }
  | { kind: 'send'; cmd: PkHotkeyAction };

export function decidePkHotkey(action: string, { activeGame, pk }: RoomState): PkHotkeyDecision {
  if (!isOneOf(PK_HOTKEY_ACTIONS, action)) return { kind: 'ignore' };
  if (!usesPkWorkbench(activeGame)) return { kind: 'blocked', reason: 'notPkGame' };
  const isRoundRunning = pkRoundPhase(pk?.phase ?? 'idle') === 'running';
  if (action === 'pk.start' && isRoundRunning) return { kind: 'blocked', reason: 'pkInProgress' };
  return { kind: 'send', cmd: action };
}

/** What the handler reads and calls at each key press. */
interface PkHotkeyCollaborators {
  getState: () => RoomState;
  getRoundDurationSec: () => number;
  /** What still keeps the round from starting, in words. */
  startBlockedMessage: () => string | undefined;
  /** Tells the streamer when it failed. */
  sendLive: (command: RoomCommand) => unknown;
  markRoundStarted: () => void;
  notify: (message: string, options: ToastOptions) => void;
  messages: () => Readonly<Record<'notPkGame' | 'pkInProgress', string>>;
}

export function createPkHotkeyHandler(desk: PkHotkeyCollaborators): (action: string) => void {
  const refuse = (message: string) => desk.notify(message, { tone: 'error' });

  return (action) => {
    const decision = decidePkHotkey(action, desk.getState());
    if (decision.kind === 'blocked') refuse(desk.messages()[decision.reason]);
    if (decision.kind !== 'send') return;
    if (decision.cmd !== 'pk.start') {
      desk.sendLive({ cmd: decision.cmd });
      return;
    }
    const blocked = desk.startBlockedMessage();
    if (blocked) {
      refuse(blocked);
      return;
    }
    desk.sendLive(pkStartCmd(desk.getRoundDurationSec()));
    desk.markRoundStarted();
  };
}
