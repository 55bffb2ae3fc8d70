import type {
  CommandMessage,
  CommandPayload,
  ConsoleGiftLedger,
  RoomState,
  RoomStatePatch,
} from '@kelvo/protocol';
import type { WsClientOptions } from '@kelvo/ws-client';
import { seeded } from '../../../local-services/room/chance';
import { Room } from '../../../local-services/room/liveRoom';
import {
  chosenManners,
  createDelays,
  PLAIN_MANNERS,
  patchesOf,
  tidied,
} from '../../../local-services/room/manners';
import { configSigOf } from '../cards/commandList';
import type { ConsoleEnvironment } from '../store/collaborators';
import { dismissToast, getToasts } from '../store/toasts';
import { PlayedClient, playedConsole } from './testConsole';

/** What a sandbox has been through: its configuration at first and after each accepted command. */
interface SandboxHistory {
  room: Room;
  configs: string[];
  /** How many of the accepted commands the console knows to be accepted. */
  answered: number;
  /** The client that opened it. */
  owner: unknown;
}

/** How often a room server looks for what is due. */
const TICK_MS = 50;

/**
 * A console and its room server in one process, with a slow line between them. The clock is the test's; half of
 * `delayMs` passes on each way.
 */
export function playedServer(environment: Partial<ConsoleEnvironment> = {}) {
  for (const { id } of getToasts()) dismissToast(id);
  const live = new Room({ key: 'r1', now: () => Date.now(), random: seeded(1) });
  const server = {
    ...chosenManners(),
    live,
    delayMs: 300,
    /** The error that a command is refused with. */
    refuses: (_command: CommandPayload): string | undefined => undefined,
    /** Such a command is lost: nothing happens, and no answer comes. */
    ignores: (_command: CommandPayload) => false,
    /** Every command that has arrived. */
    sent: [] as Pick<CommandMessage, 'data' | 'sandbox'>[],
    sandboxes: [] as SandboxHistory[],
    /** Each new sandbox takes the place of the one before. */
    keepsOneSandbox: false,
    endSandboxes: () => open.clear(),
    /** What it says to a command for a sandbox that it has ended. */
    unknownSandbox: 'sandbox_not_open',
    connect: () => connect(),
    /** Another client takes the place of the present one. */
    renewCredentials,
    /** The line breaks; what is on its way is lost. */
    drop(code?: number) {
      for (const each of clients) if (each.status === 'open') each.lose(code);
    },
    /** The line stands still without closing: what is on its way, or is sent meanwhile, arrives after that. */
    standStill(ms: number) {
      movesAgainAt = Date.now() + ms;
      setTimeout(moveAgain, ms);
    },
    /** Tells of changes at once, whatever the run has chosen: for tests in which every moment counts. */
    tellAtOnce: () => void Object.assign(server, PLAIN_MANNERS),
    /** Messages on their way. */
    underWay: 0,
    /** Another console joins the room. It comes from a module of its own, so that the two share nothing. */
    join: link,
  };
  const nextDelay = createDelays(server);
  const open = new Map<string, SandboxHistory>();
  const clients: LinkedClient[] = [];

  class LinkedClient extends PlayedClient {
    /** What one command brings about, until it is known in which order that goes out. */
    private outbox: (() => void)[] | undefined;

    override send: PlayedClient['send'] = (message) => {
      if (this.status !== 'open') return false;
      if (message.t !== 'cmd') return true;
      this.later(() => this.answer(message));
      return true;
    };

    /** One after another, as messages come over a socket. */
    tell(message: () => void) {
      if (this.outbox) this.outbox.push(message);
      else if (this.status === 'open') this.later(message, nextDelay());
    }

    private later(run: () => void, extraMs = 0) {
      const line = lineNumber;
      server.underWay += 1;
      const arrive = () => {
        if (line !== lineNumber) return;
        if (standsStill() || held.length > 0) return void held.push(arrive);
        server.underWay -= 1;
        if (this.status === 'open') run();
      };
      setTimeout(arrive, server.delayMs / 2 + extraMs);
    }

    override lose(code?: number) {
      lineNumber += 1;
      server.underWay = 0;
      open.clear();
      super.lose(code);
    }

    /** Its sandboxes end with a socket. */
    override close() {
      for (const [sandbox, { owner }] of open) if (owner === this) open.delete(sandbox);
      super.close();
    }

    showRoom(state: RoomState = roomNow()) {
      this.snapshot(state);
    }

    private answer({ id, data, sandbox }: CommandMessage) {
      server.sent.push({ data, ...(sandbox !== undefined && { sandbox }) });
      const command = server.tidiesTexts ? tidied(data) : data;
      if (server.ignores(command)) return;
      const history = sandbox === undefined ? undefined : open.get(sandbox);
      const outbox: (() => void)[] = [];
      this.outbox = outbox;
      // A sandbox that is there takes what changes nothing.
      const changesNothing = sandbox !== undefined && Object.keys(command).length === 1;
      const refusal = changesNothing ? undefined : server.refuses(command);
      const error = refusal ?? this.carryOut(command, sandbox);
      this.outbox = undefined;
      if (error === undefined && history) history.configs.push(configSigOf(history.room.state));
      const position = (history?.configs.length ?? 1) - 1;
      const acknowledge = () => {
        if (error === undefined && history) history.answered = position;
        const answer = { id, ok: error === undefined, ...(error !== undefined && { error }) };
        this.options.handlers?.onAck?.({ t: 'ack', room: 'r1', ts: 0, data: answer }, 0);
      };
      if (server.answersFirst) this.later(acknowledge);
      for (const message of outbox) this.later(message, nextDelay());
      if (!server.answersFirst) this.later(acknowledge);
    }

    private carryOut(command: CommandPayload, sandbox: string | undefined): string | undefined {
      if (command.cmd === 'snapshot.request') {
        const state = roomNow();
        return void this.tell(() => this.showRoom(state));
      }
      if (command.cmd === 'sandbox.close') return void open.delete(String(command.sandbox));
      if (command.cmd === 'sandbox.open') return this.openSandbox(command);
      const room = sandbox === undefined ? live : open.get(sandbox)?.room;
      if (!room) return server.unknownSandbox;
      return room.carryOut(command).error;
    }

    private openSandbox(command: CommandPayload) {
      const sandbox = String(command.sandbox);
      if (server.keepsOneSandbox) open.clear();
      const { room, rejected } = live.sandboxOf(command);
      const history = { room, configs: [configSigOf(room.state)], answered: 0, owner: this };
      open.set(sandbox, history);
      server.sandboxes.push(history);
      const { state } = room;
      this.tell(() =>
        this.sys({ kind: 'sandbox.snapshot', sandbox, state, ...(rejected.length > 0 && { rejected }) }),
      );
      room.watch({
        onPatch: (change) => {
          if (open.get(sandbox) !== history) return;
          const { state } = room;
          const messages = server.sendsSnapshots
            ? [{ kind: 'sandbox.snapshot', sandbox, state }]
            : patchesOf(server, change, state).map((patch) => ({ kind: 'sandbox.patch', sandbox, patch }));
          for (const message of messages) this.tell(() => this.sys(message));
        },
        onEffect() {},
      });
      return undefined;
    }
  }

  const roomNow = (): RoomState => ({ ...live.state, consoleGiftLedger: live.journal.ledger() });
  let lineNumber = 0;
  let movesAgainAt = 0;
  /** What would have arrived while the line stands still, in its order. */
  let held: (() => void)[] = [];
  const standsStill = () => Date.now() < movesAgainAt;

  function moveAgain() {
    if (standsStill()) return;
    const arriving = held;
    held = [];
    for (const arrive of arriving) arrive();
  }

  function link(makeConsole: typeof playedConsole) {
    let client: LinkedClient | undefined;
    const { store } = makeConsole({
      ...environment,
      createClient(options: WsClientOptions) {
        client = new LinkedClient(options);
        clients.push(client);
        return client;
      },
    });
    async function connect() {
      if (!client) await store.getState().connect('r1', { token: 't', expiresAt: 1 });
      client?.report('open');
      client?.showRoom();
    }
    return { store, connect };
  }
  const { store, connect } = link(playedConsole);
  live.watch({
    onPatch(change: RoomStatePatch, ledger?: ConsoleGiftLedger) {
      const state = roomNow();
      const patches = patchesOf(server, change, state);
      for (const each of clients) {
        if (server.sendsSnapshots) each.tell(() => each.showRoom(state));
        else
          for (const patch of patches)
            each.tell(() => each.patch(patch, patch === patches.at(-1) ? ledger : undefined));
      }
    },
    onEffect(effect) {
      for (const each of clients) each.tell(() => each.effect(effect));
    },
  });
  setInterval(() => live.advance(), TICK_MS);

  async function renewCredentials() {
    await store.getState().connect('r1', { token: 't', expiresAt: 2, hot: true });
    await connect();
  }

  return { server, store };
}
