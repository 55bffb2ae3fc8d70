import type { Console } from '../../store/consoleState';
import type { ToldRoom } from '../../store/room/readableRoom';
import { retainSandboxConfig } from '../../store/room/sandbox';
import { storedCommand } from '../../store/sending/storedCommand';
import { withTemplateLang } from '../../store/sending/templateLanguage';
import type { PresetSlot } from '../card';
import { sandboxSeedCmds } from '../cardCommands';

/** A sandbox beside the one that the streamer works in: it only shows what the room server makes of a card. */
export interface TrialRoom {
  /** Null until the room server has told of it. */
  state: () => ToldRoom | null;
  hasFailed: () => boolean;
  close: () => void;
}

let opened = 0;

export function openTrialRoom(console: Console, { cmds, gameId }: PresetSlot): TrialRoom {
  opened += 1;
  const sandbox = `trial-${Date.now().toString(36)}-${opened}`;
  const held = retainSandboxConfig(sandbox, null);
  const seeds = sandboxSeedCmds(cmds, gameId ?? '').map((seed) => withTemplateLang(seed));
  const opening = console.sendCmdAwaitAck(
    storedCommand({ cmd: 'sandbox.open', sandbox, game: gameId, cmds: seeds }),
  );
  let hasFailed = false;
  void opening.then(({ ok }) => {
    hasFailed = !ok;
  });
  return {
    state: held.state,
    hasFailed: () => hasFailed,
    close() {
      held.release();
      console.sendCmd({ cmd: 'sandbox.close', sandbox }, { automatic: true });
    },
  };
}
