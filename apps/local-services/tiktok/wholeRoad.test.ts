/*
 * Runs the path of a TikTok message inside one process: the local TikTok service pushes bytes to
 * the collector, its events go to the bridge, and the bridge writes to a WebSocket of the room
 * server, whose frames are compared with what was pushed. The same socket carries the room
 * server's "sys" messages back to the bridge. The services must be up before the shared deployment
 * record is pointed at them.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { deployment } from '../../console/common/deployment';
import type { CollectorEvent } from '../../console/common/records';
import { NativeCollector } from '../../console/shell/collector/nativeCollector';
import { requestCollectorGrant } from '../../console/src/services/collectorGrant';
import {
  type CollectorClient,
  createCollectorBridge,
} from '../../console/src/store/connection/collectorBridge';
import { startAccountService } from '../account/server';
import { startRoomServer } from '../room/server';
import { startTikTok } from './server';

test('what TikTok pushes reaches the room server through the streamer’s computer', async () => {
  const account = await startAccountService({ accountToken: 'account', room: 'demo' });
  const rooms = await startRoomServer({ isSignedOffer: account.isSignedOffer });
  const tiktok = await startTikTok();
  const push = tiktok.address.replace('http', 'ws');
  // A shallow copy is enough to restore from, because the nested tiktok object is replaced below
  // and not changed in place.
  const shipped = { ...deployment };
  deployment.accountService = account.address;
  deployment.tiktok = { site: tiktok.address, push, pushEu: push, pushUs: push };

  // The collector wants its callback before the bridge exists, so events go through this variable
  // until onEvent points it at the bridge's listener.
  let deliver = (_event: CollectorEvent) => {};
  const collector = new NativeCollector((event) => deliver(event), { allowed: true });
  const socket = new WebSocket(`${rooms.address}/?room=demo`);
  await new Promise((resolve) => socket.once('open', resolve));
  const write = (message: string | Uint8Array) => {
    socket.send(message);
    return true;
  };
  const client: CollectorClient = { send: (message) => write(JSON.stringify(message)), sendRaw: write };
  const status = vi.fn();
  const bridge = createCollectorBridge(client, 'demo', status, undefined, {
    native: {
      start: (assignment) => collector.start(assignment),
      stop: async () => collector.stop(),
      acknowledge: async (reply) => collector.acknowledge(reply),
      onEvent(listener) {
        deliver = listener;
        return () => {};
      },
    },
    getAccountToken: async () => 'account',
    accountCredentialsAllowed: () => true,
    requestGrant: requestCollectorGrant,
  });
  socket.on('message', (text) => {
    const { t, data } = JSON.parse(String(text));
    if (t === 'sys') void bridge.receive(data);
  });
  onTestFinished(async () => {
    bridge.stop();
    socket.terminate();
    Object.assign(deployment, shipped);
    await Promise.all([account.close(), rooms.close(), tiktok.close()]);
  });

  const collection = rooms.collection('demo');
  collection.collect('ann');
  // A push goes to the sockets connected at that moment, so pushing before the collector has
  // joined would reach nobody.
  await vi.waitFor(() => expect(status).toHaveBeenLastCalledWith('local', 0));
  // Byte 255 never occurs in UTF-8, so a detour through text would change the first message.
  const messages = [Buffer.from([0, 255]), Buffer.alloc(258_040, 7)];
  for (const message of messages) tiktok.push(message);
  await vi.waitFor(() => expect(collection.frames).toHaveLength(2));
  expect(messages.map((message, n) => collection.frames[n]?.equals(message))).toEqual([true, true]);
  expect(tiktok.heard.map(String)).toEqual(['enter']);

  collection.stop();
  await vi.waitFor(() => expect(tiktok.streams()).toBe(0));
});
