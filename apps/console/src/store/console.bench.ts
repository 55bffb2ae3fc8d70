// @vitest-environment happy-dom
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { emptyRoomState } from '@kelvo/protocol';
import { browserPage, type ClientSocket, createClientPage, WsClient } from '@kelvo/ws-client';
import { expect, test } from 'vitest';
import { report } from '../../../../scripts/lib/figures';
import { burstMessages } from '../../../local-services/room/shows/burst';
import { playedConsole } from '../testing/testConsole';
import { HostRosterAutosave } from './hosts/hostRosterAutosave';
import { WidgetSettingsAutosave } from './widgetSettings';

const ROOM = 'r1';
/**
 * The first 150 blocks only warm up, so the figure rests on the other 150, which are 15,000
 * patches.
 */
const BLOCKS = 300;
const BLOCK_SIZE = 100;

/** A console whose socket is played by hand. */
async function openConsole() {
  const socket: ClientSocket = {
    readyState: 1,
    bufferedAmount: 0,
    onopen: null,
    onmessage: null,
    onerror: null,
    onclose: null,
    // Whatever the console sends is swallowed, so no command gets an answer here.
    send() {},
    close() {},
  };
  const page = createClientPage({ ...browserPage.environment, openSocket: () => socket });
  const { store } = playedConsole({
    createClient: (options) => new WsClient(options, page),
    widgetSettingsAutosave: new WidgetSettingsAutosave(),
    hostRosterAutosave: new HostRosterAutosave(),
  });
  // The client has to be connected before the socket opens: the optional calls below do nothing
  // while a handler is still null.
  await store.getState().connect(ROOM, { token: 't', expiresAt: 1 });
  socket.onopen?.();
  const receive = (data: string) => socket.onmessage?.({ data });
  const state = { ...emptyRoomState(ROOM), settingsRestorable: false };
  // The snapshot gives the store a room at sequence 0 for the later messages to build on.
  receive(JSON.stringify({ t: 'state.snapshot', v: 1, room: ROOM, ts: Date.now(), seq: 0, data: { state } }));
  return { store, receive };
}

test('a patch on its way from the socket to the store', async (context) => {
  const { store, receive } = await openConsole();
  let gifts = 0;
  let parsing = 0;
  let receiving = 0;
  for (let block = 0; block < BLOCKS; block++) {
    const texts = Array.from({ length: BLOCK_SIZE }, () => {
      // Only the last message of each burst is kept. The gift counter moves on by two, so the next
      // burst continues where this one ended.
      const patch = burstMessages(ROOM, gifts, 2, Date.now()).at(-1)!;
      gifts += 2;
      return patch;
    });
    // Parsing and receiving take turns, so that both meet the same state of the machine.
    const started = performance.now();
    const messages = texts.map((text) => JSON.parse(text));
    const parsed = performance.now();
    for (const text of texts) receive(text);
    // The first half lets the engine compile both.
    if (block >= BLOCKS / 2) {
      parsing += parsed - started;
      receiving += performance.now() - parsed;
    }
    // Outside the timed span, this proves that the block's last patch reached the store; otherwise
    // ignored messages would look like fast ones.
    expect(store.getState().state.sessionRank).toMatchObject(messages.at(-1).data.patch.sessionRank);
  }
  store.getState().closeConnection();
  // Dividing by the plain parsing time of the same texts takes most of the machine's speed out of
  // the figure: 30 ms against 20 ms gives 1.50.
  report(context, [
    ['Store: patch from socket to store / JSON.parse', (receiving / parsing).toFixed(2), 'below 2'],
  ]);
});

test('memory during a long show', async (context) => {
  // The flag affects only contexts created after it is set, so the collector function is fetched
  // from a new one.
  setFlagsFromString('--expose-gc');
  const collectGarbage: () => void = runInNewContext('gc');
  const { store, receive } = await openConsole();
  let gifts = 0;
  let messages = 0;
  // The count is a total, not an addition: both counters live outside, so the second call plays
  // about 90,000 further messages. A burst is finished even if it passes the count.
  const memoryAfter = (count: number) => {
    for (; messages < count; gifts += 2) {
      for (const text of burstMessages(ROOM, gifts, 2, Date.now())) {
        receive(text);
        messages += 1;
      }
    }
    // Without a forced collection the reading would include garbage that just happens to be
    // waiting.
    collectGarbage();
    return process.memoryUsage().heapUsed;
  };
  const early = memoryAfter(10_000);
  const late = memoryAfter(100_000);
  // The newest gift carries the last number played, so the messages were really processed up to
  // the end.
  expect(store.getState().recentGifts[0]?.id).toBe(gifts);
  store.getState().closeConnection();
  report(context, [
    ['Store: memory after 100,000 messages / 10,000', (late / early).toFixed(2), 'below 1.1'],
  ]);
});
