import {
  type CmdAck,
  type CommandPayload,
  isPkDuelGame,
  PK_SIDE_LETTERS,
  type RoomState,
  roomAfter,
  sidesOf,
} from '@kelvo/protocol';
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
      const shown = [...BEGINNING, ...cmds].reduce(roomAfter, withGame(read().state, game));
      merge({ sandbox: { id, game, state: null, status: 'closed', shown } });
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

/** They set nothing, but with them the games' own records begin. */
const BEGINNING = (
  ['gauntlet.configure', 'monopoly.config', 'grid.configure', 'solo.config', 'votes.configure'] as const
).map((cmd) => ({ cmd }));

/** Only a room server loads a game. A duel shows its sides without one, and what is on air stays out of the card. */
function withGame(live: RoomState, game: string): RoomState {
  const noGames = { gauntlet: null, monopoly: null, grid: null, solo: null, interactionVotes: null };
  const room = { ...live, ...noGames, activeGame: game };
  const { pk } = room;
  if (!isPkDuelGame(game) || pk.scores.length === sidesOf(game)) return room;
  const sides = PK_SIDE_LETTERS.slice(0, sidesOf(game));
  const scores = sides.map((side) => ({ side, label: side, score: 0 }));
  return { ...room, pk: { ...pk, scores } };
}
