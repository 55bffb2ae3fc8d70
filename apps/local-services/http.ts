import {
  createServer,
  type IncomingMessage,
  type RequestListener,
  type Server,
  type ServerResponse,
} from 'node:http';
import type { AddressInfo } from 'node:net';

export interface Answer {
  status?: number;
  body?: string | Buffer | object;
  headers?: Record<string, string>;
}

export interface Ask {
  method: string;
  path: string;
  query: URLSearchParams;
  headers: IncomingMessage['headers'];
  body: Buffer;
}

export interface HttpService {
  address: string;
  close(): Promise<void>;
}

/** What a service says to a request; nothing means that it knows no such address. */
export type Responder = (ask: Ask) => Answer | undefined | Promise<Answer | undefined>;

/** An answer that never comes. */
export const silence = new Promise<never>(() => {});

const MAX_BODY_BYTES = 256 * 1024 * 1024;

/** A small HTTP service on loopback that any page may call: the console's page has no origin of its own. */
export function startHttpService(port: number, answer: Responder): Promise<HttpService> {
  return listen(createServer(listenerFor(answer)), port);
}

/** Opens a server on loopback. */
export async function listen(server: Server, port: number): Promise<HttpService> {
  await new Promise<void>((resolve) => server.listen(port, '127.0.0.1', resolve));
  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    close() {
      server.closeAllConnections();
      return new Promise((resolve) => server.close(() => resolve()));
    },
  };
}

/** For a server that also does something else, as the room server does. */
export function listenerFor(answer: Responder): RequestListener {
  return (request, response) => void serve(request, response, answer);
}

async function serve(request: IncomingMessage, response: ServerResponse, answer: Responder) {
  response.setHeader('access-control-allow-origin', '*');
  response.setHeader('access-control-allow-headers', 'content-type, authorization');
  response.setHeader('access-control-allow-methods', 'GET, POST, DELETE');
  if (request.method === 'OPTIONS') {
    response.writeHead(204).end();
    return;
  }
  try {
    const url = new URL(request.url ?? '/', 'http://localhost');
    const body = await readBody(request);
    const ask = {
      method: request.method ?? 'GET',
      path: url.pathname,
      query: url.searchParams,
      headers: request.headers,
      body,
    };
    const { status = 200, body: content = '', headers = {} } = (await answer(ask)) ?? { status: 404 };
    const isData = typeof content === 'object' && !Buffer.isBuffer(content);
    if (isData) response.setHeader('content-type', 'application/json');
    response.writeHead(status, headers).end(isData ? JSON.stringify(content) : content);
  } catch (error) {
    console.error(error);
    response.writeHead(500).end();
  }
}

async function readBody(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    size += chunk.length;
    if (size > MAX_BODY_BYTES) throw new Error('The request is too large.');
    chunks.push(chunk);
  }
  return Buffer.concat(chunks);
}
