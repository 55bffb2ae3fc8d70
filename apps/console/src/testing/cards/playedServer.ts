import {
  type CommandMessage,
  type CommandPayload,
  emptyRoomState,
  type ServerMessage,
} from '@kelvo/protocol';
import type { WsClientOptions } from '@kelvo/ws-client';
import { Room } from '../../../../local-services/room/liveRoom';
import { configSigOf } from '../../cards/commandList';
import { PlayedClient, playedConsole } from '../testConsole';

/** What a sandbox has been through: its configuration at first and after each accepted command. */
interface SandboxHistory {
  room: Room;
  configs: string[];
  /** How many of the accepted commands the console knows to be accepted. */
  answered: number;
}

/**
 * A console and its room server in one process, with a slow line between them. The clock is the test's; half of
 * `delayMs` passes on each way.
 */
export function playedServer() {
  const live = new Room({ key: 'r1', now: () => 0, random: () => 0.5 });
  const server = {
    live,
    delayMs: 300,
    /** The answer to a command comes before the change that it made. */
    answersFirst: false,
    refuses: (_command: CommandPayload): string | undefined => undefined,
    sandboxes: [] as SandboxHistory[],
    connect,
    /** The line breaks; what is on its way is lost. */
    drop: () => client?.lose(),
  };
  const open = new Map<string, SandboxHistory>();
  let client: LinkedClient | undefined;

  class LinkedClient extends PlayedClient {
    override send: PlayedClient['send'] = (message) => {
      if (this.status !== 'open') return false;
      if (message.t === 'cmd') this.later(() => this.answer(message));
      return true;
    };

    private later(run: () => void) {
      const line = lineNumber;
      setTimeout(() => {
        if (line === lineNumber) run();
      }, server.delayMs / 2);
    }

    override lose() {
      lineNumber += 1;
      open.clear();
      super.lose();
    }

    private answer({ id, data: command, sandbox }: CommandMessage) {
      const messages: (() => void)[] = [];
      const history = sandbox === undefined ? undefined : open.get(sandbox);
      const room = sandbox === undefined ? live : history?.room;
      const stopWatching = room?.watch({
        onPatch: (patch) =>
          messages.push(() =>
            sandbox === undefined ? this.patch(patch) : this.sys({ kind: 'sandbox.patch', sandbox, patch }),
          ),
        onEffect() {},
      });
      const error = server.refuses(command) ?? this.carryOut(command, room, messages);
      stopWatching?.();
      if (error === undefined && history) history.configs.push(configSigOf(history.room.state));
      const position = (history?.configs.length ?? 1) - 1;
      const acknowledge = () => {
        if (error === undefined && history) history.answered = position;
        const data = { id, ok: error === undefined, ...(error !== undefined && { error }) };
        this.options.handlers?.onAck?.(
          { t: 'ack', room: 'r1', ts: 0, data } as Extract<ServerMessage, { t: 'ack' }>,
          0,
        );
      };
      if (server.answersFirst) messages.unshift(acknowledge);
      else messages.push(acknowledge);
      // One after another, as they come over a socket.
      for (const message of messages) this.later(message);
    }

    private carryOut(
      command: CommandPayload,
      room: Room | undefined,
      messages: (() => void)[],
    ): string | undefined {
      if (command.cmd === 'sandbox.close') return void open.delete(String(command.sandbox));
      if (command.cmd !== 'sandbox.open') return room ? room.carryOut(command).error : 'sandbox_not_open';
      const sandbox = String(command.sandbox);
      const copy = new Room({ key: 'r1', now: () => 0, state: structuredClone(live.state), isSandbox: true });
      for (const seed of [{ cmd: 'game.load', game: command.game }, ...(command.cmds as CommandPayload[])]) {
        copy.carryOut(seed);
      }
      const history = { room: copy, configs: [configSigOf(copy.state)], answered: 0 };
      open.set(sandbox, history);
      server.sandboxes.push(history);
      messages.push(() => this.sys({ kind: 'sandbox.snapshot', sandbox, state: copy.state }));
      return undefined;
    }
  }

  let lineNumber = 0;
  const { store } = playedConsole({
    createClient(options: WsClientOptions) {
      client = new LinkedClient(options);
      return client;
    },
  });

  async function connect() {
    if (!client) await store.getState().connect('r1', { token: 't', expiresAt: 1 });
    client?.report('open');
    client?.snapshot({ ...emptyRoomState('r1'), ...live.state });
  }

  return { server, store };
}
