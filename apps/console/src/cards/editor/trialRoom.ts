import type { ConsoleStore } from '../../store/consoleState';
import type { ToldRoom } from '../../store/room/readableRoom';
import { retainSandboxConfig, sandboxIsInUse } from '../../store/room/sandbox';
import { storedCommand } from '../../store/sending/storedCommand';
import { withTemplateLang } from '../../store/sending/templateLanguage';
import type { PresetSlot } from '../card';
import { sandboxSeedCmds } from '../cardCommands';

/**
 * A sandbox that only shows what the room server makes of a card. It gives way to the one that the streamer works in: nobody
 * knows how many a room server keeps.
 */
export interface TrialRoom {
  /** Null until the room server has told of it. */
  state: () => ToldRoom | null;
  hasFailed: () => boolean;
  close: () => void;
}

let opened = 0;

/** None while the streamer works in a sandbox. */
export function openTrialRoom(store: ConsoleStore, { cmds, gameId }: PresetSlot): TrialRoom | undefined {
  const console = store.getState();
  if (sandboxIsInUse(console.sandbox)) return undefined;
  opened += 1;
  const sandbox = `trial-${Date.now().toString(36)}-${opened}`;
  const held = retainSandboxConfig(sandbox, null);
  const seeds = sandboxSeedCmds(cmds, gameId ?? '').map((seed) => withTemplateLang(seed));
  const opening = console.sendCmdAwaitAck(
    storedCommand({ cmd: 'sandbox.open', sandbox, game: gameId, cmds: seeds }),
  );
  let isOpen = true;
  let hasFailed = false;
  void opening.then(({ ok }) => {
    hasFailed ||= !ok;
  });
  const close = () => {
    if (!isOpen) return;
    isOpen = false;
    stopWatching();
    held.release();
    console.sendCmd({ cmd: 'sandbox.close', sandbox }, { automatic: true });
  };
  const stopWatching = store.subscribe((now) => {
    if (!sandboxIsInUse(now.sandbox)) return;
    hasFailed = true;
    close();
  });
  return { state: held.state, hasFailed: () => hasFailed, close };
}
