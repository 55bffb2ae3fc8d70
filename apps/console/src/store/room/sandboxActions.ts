import { type CmdAck, type CommandPayload, type RoomState, roomAfter } from '@kelvo/protocol';
import type { ConsoleActions } from '../consoleState';
import type { ConsoleContext } from '../context';
import { isUnanswered } from '../sending/outcome';
import { withTemplateLang } from '../sending/templateLanguage';
import { closedSandbox, isUnknownCmdError, sandboxInSight, sandboxIsInUse } from './sandbox';

export function createSandboxActions({
  environment,
  read,
  merge,
}: ConsoleContext): Pick<
  ConsoleActions,
  'openSandbox' | 'showSandbox' | 'closeSandbox' | 'changeClosedSandbox'
> {
  let opened = 0;
  const nextId = () => `sb-${environment.now().toString(36)}-${++opened}`;

  return {
    showSandbox(game: string, cmds: readonly CommandPayload[]) {
      const id = nextId();
      const noGames = { gauntlet: null, monopoly: null, grid: null, solo: null, interactionVotes: null };
      const shown = cmds.reduce(roomAfter, { ...read().state, ...noGames });
      const status = read().sandbox.status === 'unavailable' ? 'unavailable' : 'closed';
      merge({ sandbox: { id, game, state: null, status, shown } });
    },

    async openSandbox(
      game: string,
      cmds: readonly CommandPayload[],
      shown: RoomState | null = null,
    ): Promise<CmdAck> {
      const id = nextId();
      merge({ sandbox: { id, game, state: null, status: 'opening', ...(shown && { shown }) } });
      const seeds = cmds.map((seed) => withTemplateLang(seed));
      const ack = await read().sendCmdAwaitAck(
        { cmd: 'sandbox.open', sandbox: id, game, cmds: seeds },
        undefined,
        { takesLateAnswer: true },
      );
      const { sandbox } = read();
      // With its socket it has closed already, and what it showed can still be read.
      if (sandbox.id !== id || sandbox.status === 'closed') return ack;
      // What its server has told takes the place of what was shown meanwhile.
      if (ack.ok) merge({ sandbox: { ...sandbox, status: 'open', ...(sandbox.state && { shown: null }) } });
      else if (isUnanswered(ack)) merge({ sandbox: { ...sandbox, status: 'closed' } });
      else
        merge({
          sandbox: { ...closedSandbox(), status: isUnknownCmdError(ack.error) ? 'unavailable' : 'closed' },
        });
      return ack;
    },

    changeClosedSandbox(id, commands) {
      const { sandbox } = read();
      const seen = sandboxInSight(sandbox);
      if (sandbox.id !== id || !seen || sandbox.status === 'open') return;
      merge({ sandbox: { ...sandbox, shown: commands.reduce(roomAfter, seen) } });
    },

    closeSandbox() {
      const { sandbox, sendCmd } = read();
      if (sandbox.id !== null && sandboxIsInUse(sandbox)) {
        sendCmd({ cmd: 'sandbox.close', sandbox: sandbox.id }, { automatic: true });
      }
      if (sandbox.status !== 'unavailable') merge({ sandbox: closedSandbox() });
    },
  };
}
