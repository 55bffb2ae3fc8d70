import { WsClient } from '@kelvo/ws-client';

/** Runs in a page of its own: the console's line to a room server, behind another window. */
const { searchParams } = new URL(location.href);
new WsClient({
  url: searchParams.get('server') ?? '',
  room: 'r1',
  role: 'console',
  heartbeatIntervalMs: 1000,
  silenceTimeoutMs: 2000,
}).connect();
window.open('about:blank');
