import { randomBytes } from 'node:crypto';
import { createServer, type IncomingMessage } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';
import { type Answer, type Ask, type HttpService, listen, listenerFor, silence } from '../http';

const LIVE_PAGE = '/live';
const LOOKUP = '/api-live/user/room/';
const PUSH_STREAM = '/webcast/im/ws_proxy/ws_reuse_supplement/';
/** Where a redirect leads to; what lies there is in order. */
const MOVED = '/moved';

export type TikTokFault = 'redirect' | 'error' | 'silence';

export interface TikTok extends HttpService {
  /** What the look-up tells of every account; `uniqueId` only when it names another one than was asked for. */
  live: { roomId: string | number; status: number; uniqueId?: string; clusterRegion?: string };
  /** The look-up's answer is filled up to this size. */
  lookupBytes: number;
  /** Hold until they are cleared. */
  faults: {
    livePage?: TikTokFault | undefined;
    lookup?: TikTokFault | undefined;
    push?: 'error' | undefined;
  };
  /** How often the room was looked up, whatever came of it. */
  lookups: number;
  /** The binary messages that came in over the push stream. */
  readonly heard: Buffer[];
  /** Sends a message to everyone on the push stream. */
  push(message: Uint8Array | string): void;
  /** How many push streams are open. */
  streams(): number;
  dropStreams(): void;
}

/** TikTok LIVE's web page, room look-up and push stream, bound to loopback. Every account is live. */
export async function startTikTok(port = 0): Promise<TikTok> {
  const sessions = new Set<string>();
  const hasSession = ({ cookie }: IncomingMessage['headers']) => sessions.has(cookie ?? '');

  function answer({ path, query, headers }: Ask): Answer | undefined | Promise<never> {
    if (path.startsWith(MOVED)) return serve(path.slice(MOVED.length), query, headers);
    const fault = path === LIVE_PAGE ? tiktok.faults.livePage : tiktok.faults.lookup;
    if (path === LOOKUP) tiktok.lookups += 1;
    if (fault === 'silence') return silence;
    if (fault === 'redirect') return { status: 302, headers: { location: `${MOVED}${path}?${query}` } };
    // The answer itself is in order, so that only its status tells.
    return { ...serve(path, query, headers), ...(fault === 'error' && { status: 500 }) };
  }

  function serve(path: string, query: URLSearchParams, headers: Ask['headers']): Answer {
    if (path === LIVE_PAGE) {
      const session = `ttwid=${randomBytes(16).toString('hex')}`;
      sessions.add(session);
      return { body: '<!doctype html><title>LIVE</title>', headers: { 'set-cookie': `${session}; Path=/` } };
    }
    if (path !== LOOKUP) return { status: 404 };
    if (!hasSession(headers)) return { status: 403 };
    const { roomId, status, clusterRegion, uniqueId = query.get('uniqueId') } = tiktok.live;
    const text = JSON.stringify({
      data: { user: { roomId, uniqueId }, liveRoom: { status, clusterRegion } },
    });
    return { body: text.padEnd(tiktok.lookupBytes), headers: { 'content-type': 'application/json' } };
  }

  function mayWatch({ url = '/', headers }: IncomingMessage): boolean {
    const { pathname, searchParams } = new URL(url, 'http://localhost');
    const isLive = searchParams.get('room_id') === String(tiktok.live.roomId);
    return pathname === PUSH_STREAM && isLive && hasSession(headers) && !tiktok.faults.push;
  }

  const server = createServer(listenerFor(answer));
  const streams = new WebSocketServer({
    server,
    verifyClient: ({ req }: { req: IncomingMessage }) => mayWatch(req),
  });
  streams.on('connection', (socket: WebSocket) => {
    socket.on('message', (data, isBinary) => void (isBinary && tiktok.heard.push(data as Buffer)));
  });
  const http = await listen(server, port);

  const tiktok: TikTok = {
    address: http.address,
    live: { roomId: '7300000000000000001', status: 2 },
    lookupBytes: 0,
    faults: {},
    lookups: 0,
    heard: [],
    push(message) {
      for (const socket of streams.clients) socket.send(message);
    },
    streams: () => streams.clients.size,
    dropStreams() {
      for (const socket of streams.clients) socket.terminate();
    },
    close() {
      tiktok.dropStreams();
      streams.close();
      return http.close();
    },
  };
  return tiktok;
}
