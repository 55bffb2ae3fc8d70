import { createServer } from 'node:http';
import { CLOSE_UNAUTHORIZED, isLanguageCode, type LanguageCode, ownValue } from '@kelvo/protocol';
import { type WebSocket, WebSocketServer } from 'ws';
import { type Answer, type Ask, listen, listenerFor, silence } from '../http';
import { Collection, type CollectionOptions } from './collector';
import { type Faults, noFaults } from './faults';
import { Room } from './liveRoom';
import { chosenManners, type Manners } from './manners';
import { READS } from './reads';
import { Visit } from './visit';

export interface Credentials {
  room: string;
  token: string | null;
  exp: string | null;
  /** The permanent key of an overlay link. */
  key?: string | null;
}

export interface RoomServerOptions {
  port?: number;
  /** Decides whether a socket or an HTTP read may enter a room; everyone may when it is missing. */
  authorize?: (credentials: Credentials) => boolean;
  /** Checks what the account service has signed for a console that offers to collect. */
  isSignedOffer?: CollectionOptions['isSigned'];
  /** Makes a room for its first visitor, who may speak a language. */
  newRoom?: (key: string, lang?: LanguageCode) => Room;
}

export interface RoomServer {
  /** The WebSocket address without a query. */
  address: string;
  /** Set by tests: refuse, delay, drop, reorder. */
  faults: Faults;
  /** How it tells of changes. */
  manners: Manners;
  /** The live room of that name; it begins to exist with its first visitor or call. */
  room(name: string, lang?: LanguageCode): Room;
  /** Another room under that name, such as one with a past. Who is there comes in again. */
  put(name: string, room: Room): void;
  /** What the room's console collects on the streamer's computer. */
  collection(name: string): Collection;
  /** Closes the sockets of overlay pages whose key has been reset. */
  dropEndedKeys(): void;
  /** Closes every socket of the room, as a server does that goes down or refuses credentials. */
  dropSockets(room: string, code?: number): void;
  close(): Promise<void>;
}

/** Rooms behind a WebSocket, as the console expects them. Bound to loopback. */
export async function startRoomServer(options: RoomServerOptions = {}): Promise<RoomServer> {
  const { newRoom = (key, lang) => new Room({ key, lang, now: Date.now }) } = options;
  const faults = noFaults();
  const manners = chosenManners();
  const rooms = new Map<string, Room>();
  const collections = new Map<string, Collection>();
  const sockets = new Map<WebSocket, { name: string; query: URLSearchParams; visit: Visit }>();

  function room(name: string, lang?: LanguageCode): Room {
    const known = rooms.get(name) ?? newRoom(name, lang);
    rooms.set(name, known);
    return known;
  }

  function collection(name: string): Collection {
    const known =
      collections.get(name) ?? new Collection({ room: name, now: Date.now, isSigned: options.isSignedOffer });
    collections.set(name, known);
    return known;
  }

  function mayEnter(name: string, query: URLSearchParams): boolean {
    const credentials = {
      room: name,
      token: query.get('token'),
      exp: query.get('exp'),
      key: query.get('key'),
    };
    return name !== '' && (options.authorize?.(credentials) ?? true);
  }

  function answer({ path, query }: Ask): Answer | undefined | Promise<never> {
    const fault = faults.onRead(path);
    if (fault) return fault === 'ignore' ? silence : fault;
    if (path === '/healthz') return { body: { status: 'ok' } };
    if (path === '/healthz/full') return { body: health([...rooms.values()], Date.now()) };
    const [, read, name = ''] = path.split('/').map(decodeURIComponent);
    const told = ownValue(READS, read);
    if (!told) return undefined;
    if (!mayEnter(name, query)) return { status: 401 };
    const known = rooms.get(name);
    return known ? { body: told(known, query, Date.now()) } : { status: 410 };
  }

  const server = createServer(listenerFor(answer));
  const wss = new WebSocketServer({ server });
  wss.on('connection', (socket, request) => {
    const query = new URL(request.url ?? '/', 'http://localhost').searchParams;
    const name = query.get('room') ?? '';
    if (!mayEnter(name, query)) {
      socket.close(CLOSE_UNAUTHORIZED, 'unauthorized');
      return;
    }
    const lang = query.get('lang');
    const visit = new Visit(socket, name, room(name, isLanguageCode(lang) ? lang : undefined), {
      faults,
      manners,
      now: Date.now,
      collection: collection(name),
      caps: query.get('caps')?.split(',') ?? [],
      onRendered(widget) {
        for (const other of sockets.values()) {
          if (other.name === name) other.visit.tell({ kind: 'overlay_rendered', widget });
        }
      },
    });
    sockets.set(socket, { name, query, visit });
    socket.on('close', () => sockets.delete(socket));
  });
  const clock = setInterval(() => {
    for (const each of rooms.values()) each.advance();
    for (const each of collections.values()) each.advance();
  }, 50);

  function dropSockets(name: string, code?: number) {
    for (const [socket, visitor] of sockets) {
      if (visitor.name !== name) continue;
      if (code === undefined) socket.terminate();
      else socket.close(code);
    }
  }

  const http = await listen(server, options.port ?? 0);
  return {
    address: http.address.replace('http', 'ws'),
    faults,
    manners,
    room,
    collection,
    put(name, room) {
      rooms.set(name, room);
      dropSockets(name);
    },
    dropEndedKeys() {
      for (const [socket, { name, query }] of sockets) {
        if (query.has('key') && !mayEnter(name, query)) socket.close(CLOSE_UNAUTHORIZED, 'unauthorized');
      }
    },
    dropSockets,
    close() {
      clearInterval(clock);
      for (const socket of sockets.keys()) socket.terminate();
      wss.close();
      return http.close();
    },
  };
}

function health(rooms: readonly Room[], now: number) {
  const connected = rooms.filter((room) => room.state.connection.source === 'connected').length;
  const last = Math.max(...rooms.map((room) => room.journal.lastActivityAt ?? 0), 0);
  return {
    status: 'ok',
    rooms: rooms.length,
    activeSources: connected,
    connectedSources: connected,
    lastEventAgeSeconds: last > 0 ? Math.round((now - last) / 1000) : null,
    eulerQuotaRemaining: null,
    tierFallbackTotal: 0,
  };
}
