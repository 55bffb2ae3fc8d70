/*
 * Runs a real room, socket client and console store against each other for an hour of faked time,
 * with in-memory wires in place of the network. Each round picks a fault, sends gifts and commands
 * under it for half a minute, ends it, waits for the connection to recover and then compares the
 * console's copy with the room. A rush of gifts and an orderly close follow. The faults, picks and
 * credential failures draw on one seeded sequence, so one more random() call shifts what comes
 * after it.
 */
import type { CmdAck, CommandPayload } from '@kelvo/protocol';
import { browserPage, createClientPage, WsClient } from '@kelvo/ws-client';
import { expect, test, vi } from 'vitest';
import type { WebSocket } from 'ws';
import { Collection } from '../../../local-services/room/collector';
import { noFaults } from '../../../local-services/room/faults';
import { Room } from '../../../local-services/room/liveRoom';
import { chosenManners } from '../../../local-services/room/manners';
import { Visit } from '../../../local-services/room/visit';
import { quietCollaborators } from '../testing/testConsole';
import { TestWire } from '../testing/testWire';
import { createConsoleStore } from './console';
import { HostRosterAutosave } from './hosts/hostRosterAutosave';
import { storedCommand } from './sending/storedCommand';
import { WidgetSettingsAutosave } from './widgetSettings';

const MINUTE = 60_000;
const GRANT_LIFE_MS = 10 * MINUTE;

/** Always the same numbers from 0 to 1. */
function seededRandom(seed: number) {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    // The unsigned value divided by 2 ** 32 is at least 0 and below 1, so an index made from it
    // stays within the list.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** The room server and everything between it and the console. */
function createWorld(random: () => number) {
  const now = Date.now;
  const room = new Room({ key: 'r1', now, random });
  const faults = noFaults();
  const manners = chosenManners();
  const collection = new Collection({ room: 'r1', now });
  let wire = new TestWire();
  let expiresAt = 0;
  let isDown = false;

  function openSocket(address: string) {
    const opened = new TestWire();
    setTimeout(() => {
      // While the server is down the new socket closes without ever opening, and the previous wire
      // stays the current one.
      if (isDown) return opened.client.close(1006);
      wire = opened;
      expiresAt = Number(new URL(address).searchParams.get('exp'));
      opened.open();
      const context = { faults, manners, now, collection, caps: ['mbLite', 'hb'], onRendered() {} };
      new Visit(opened.server as unknown as WebSocket, 'r1', room, context);
    }, 20);
    return opened.client;
  }

  return {
    room,
    openSocket,
    // A function, because each socket that opens replaces the wire; a plain property would keep
    // handing out the first.
    wire: () => wire,
    faults,
    restart(downForMs: number) {
      isDown = true;
      wire.server.close(1006);
      setTimeout(() => {
        isDown = false;
      }, downForMs);
    },
    /** What the server does by its clock. */
    tick() {
      room.advance();
      // A grant that has run out closes the socket on the next tick. This repeats each second
      // until a socket with a later expiry opens.
      if (expiresAt <= now()) wire.server.close(1008);
    },
  };
}

type World = ReturnType<typeof createWorld>;

/** Each spoils the next half minute; the result ends it. */
const FAULTS: Record<string, (world: World, random: () => number) => () => void> = {
  'the server restarts': (world, random) => {
    // At most 25 seconds, so the server is back before the 30 seconds of the fault are over.
    world.restart(random() * 25_000);
    return () => {};
  },
  'the line goes dead': (world) => {
    // Nothing to undo: the flag sits on this one wire, and the next socket brings a fresh one.
    world.wire().isDead = true;
    return () => {};
  },
  'the machine sleeps': (_world, random) => {
    // The clock jumps without running the timers in between. A jump of up to 20 minutes can
    // outlast a grant, which lives for 10.
    vi.setSystemTime(Date.now() + random() * 20 * MINUTE);
    return () => {};
  },
  'commands get no answer, or a late one': ({ faults }, random) => {
    faults.onCommand = () => (random() < 0.5 ? 'ignore' : undefined);
    faults.ackDelayMs = 6000;
    // The open visits were given this very object in their context, so it is overwritten in place
    // instead of being replaced.
    return () => Object.assign(faults, noFaults());
  },
  'messages are lost, doubled, late or damaged': ({ faults, wire }, random) => {
    faults.onSend = (message, write) => {
      const text = JSON.stringify(message);
      // One draw decides: below 0.1 the message is lost, from 0.3 it is cut to 99 characters, from
      // 0.4 it comes 50 ms late, so that later ones can overtake it, and from 0.5 it passes
      // unharmed.
      const fate = random();
      if (fate < 0.1) return;
      // No return here: a draw of 0.15 writes the text and then reaches the next branch too, which
      // writes it a second time.
      if (fate < 0.2) write(text);
      // The null goes in as the first field of the patch. Where the patch has a pk of its own,
      // that one comes later and wins when the text is parsed.
      if (fate < 0.3) write(text.replace('"patch":{', '"patch":{"pk":null,'));
      else if (fate < 0.4) write(text.slice(0, 99));
      else if (fate < 0.5) setTimeout(() => write(text), 50);
      else write(text);
    };
    return () => {
      Object.assign(faults, noFaults());
      // Nothing on the wire tells of a lost patch; the next socket begins with the whole room.
      wire().server.close(1012);
    };
  },
};

const COMMANDS: CommandPayload[] = [
  { cmd: 'game.load', game: 'pk_duel_3' },
  { cmd: 'game.load', game: 'cheer_grid' },
  { cmd: 'pk.start', durationMs: 20_000 },
  { cmd: 'room.connect', uniqueId: 'ann' },
  { cmd: 'poll.configure', question: 'Tea?' },
  { cmd: 'drawTool.setTitle', tool: 'dice', title: 'Dice' },
  { cmd: 'memberBoard.setMembers', members: [{ memberId: 'm1', name: 'Mia' }] },
  { cmd: 'hostLibrary.upsert', handle: 'mia', nickname: 'Mia' },
  { cmd: 'no.such' },
];

test('an hour in which everything goes wrong', async () => {
  vi.useFakeTimers({ now: 1_800_000_000_000 });
  const warnings = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const random = seededRandom(7);
  const pick = <Item>(items: readonly Item[]) => items[Math.floor(random() * items.length)]!;
  const world = createWorld(random);
  const { room } = world;

  const { now, uptime, after } = browserPage.environment;
  const page = createClientPage({
    ...browserPage.environment,
    random,
    openSocket: world.openSocket,
    requestHealth: () => null,
  });
  const store = createConsoleStore({
    ...quietCollaborators,
    now,
    uptime,
    after,
    createClient: (options) => new WsClient(options, page),
    widgetSettingsAutosave: new WidgetSettingsAutosave(),
    hostRosterAutosave: new HostRosterAutosave(),
    credentials: {
      getStoredAccountToken: async () => 'account',
      getBackendSecret: async () => undefined,
      requestWsGrant: async () =>
        random() < 0.2
          ? { error: 'network_error' }
          : { room: 'r1', token: 't', expiresAt: now() + GRANT_LIFE_MS },
    },
  });
  const { connectAuto, closeConnection, sendCmdAwaitAck, openSandbox, closeSandbox } = store.getState();

  const answers: CmdAck[] = [];
  let asked = 0;
  const ask = (answer: Promise<CmdAck>) => {
    asked += 1;
    // Not awaited, since an answer may take many seconds. The count at the end shows whether each
    // promise was settled.
    void answer.then((ack) => answers.push(ack));
  };
  const gift = () => {
    const viewer = { id: pick(['1', '2']), handle: 'v', nickname: 'V' };
    room.experience({ kind: 'gift', viewer, giftId: pick(['1001', '1004']), count: 1 });
  };
  const pass = async (ms: number) => {
    // Goes in steps of one second so that the server's clock ticks between the timers; a single
    // long advance would leave the room standing still.
    for (let passed = 0; passed < ms; passed += 1000) {
      world.tick();
      await vi.advanceTimersByTimeAsync(1000);
    }
  };

  /** Waits for what takes its time: the silence of a dead line, the next try to get credentials. */
  const recover = async () => {
    const isConnected = () => store.getState().status === 'open' && !world.wire().isDead;
    // Eight seconds outlast an answer that is 6 seconds late. After that, up to six more minutes
    // are granted, one at a time, until a live socket is open.
    await pass(8000);
    for (let waited = 0; waited < 6 && !isConnected(); waited += 1) await pass(MINUTE);
  };

  // The label is printed when a check fails, and here it hides the timer function of the same
  // name.
  const expectMirror = (after: string) => {
    const { state, status, recentGifts, giftDiamonds } = store.getState();
    // The ledger is kept out of the comparison. What remains must equal the room's state in full,
    // so another field of the console's own would have to be taken out here too.
    const { consoleGiftLedger, ...mirrored } = state;
    expect(status, after).toBe('open');
    expect(mirrored, after).toEqual(room.state);
    expect(giftDiamonds.session, after).toBe(room.journal.sessionDiamonds);
    // The console lists the newest gift first and is expected to hold the last 500, while the
    // journal runs from the oldest on.
    expect(
      recentGifts.map(({ id }) => id),
      after,
    ).toEqual(
      room.journal.gifts
        .slice(-500)
        .map(({ row }) => row.id)
        .reverse(),
    );
  };

  // Measured by the faked clock, so a round in which the machine sleeps uses up more of the hour.
  const start = Date.now();
  // More often than a console does, so that it meets every fault.
  const renewal = setInterval(() => void connectAuto({ hot: true }), 3 * MINUTE);
  await connectAuto();
  while (Date.now() - start < 60 * MINUTE) {
    const fault = pick(Object.keys(FAULTS));
    const endFault = FAULTS[fault]!(world, random);
    for (let second = 0; second < 30; second += 1) {
      gift();
      ask(sendCmdAwaitAck(storedCommand(pick(COMMANDS))));
      if (random() < 0.1) ask(openSandbox('cheer_grid', [{ cmd: 'game.load', game: 'cheer_grid' }]));
      if (random() < 0.1) closeSandbox();
      await pass(1000);
    }
    // The fault must end before the wait, or messages would go on being lost while the mirror is
    // meant to catch up.
    endFault();
    await recover();
    expectMirror(fault);
  }

  for (let second = 0; second < 60; second += 1) {
    // 167 gifts at one instant, 60 times over, make 10,020, far more than the 500 that the console
    // is compared on.
    for (let given = 0; given < 167; given += 1) gift();
    await pass(1000);
  }
  await recover();
  expectMirror('the rush');

  // No time passes between sending and closing, so both commands are still open when the
  // connection goes.
  const unanswered = (['pk.pause', 'pk.resume'] as const).map((cmd) => sendCmdAwaitAck({ cmd }));
  closeConnection();
  clearInterval(renewal);
  for (const answer of unanswered) expect(await answer).toMatchObject({ error: 'connection_changed' });
  expect(answers).toHaveLength(asked);
  // A last minute lets single timers run out; one that is still counted afterwards would be a
  // leak.
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(vi.getTimerCount()).toBe(0);
  // The socket client reports the errors of the store's handlers as warnings.
  expect(warnings.mock.calls.filter(([text]) => /^\[ws-client\].* failed$/.test(String(text)))).toEqual([]);
  vi.useRealTimers();
}, 30_000);
