/// <reference types="node" />
import { EventEmitter, once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';

export interface TestRequest {
  method: string | undefined;
  path: string | undefined;
  body: string;
}

export interface TestReply {
  status: number;
  body: string;
}

/** For tests: a real server on this machine. No reply from `answer` leaves the caller with half of one. */
export async function startTestServer(answer: (request: TestRequest) => TestReply | undefined) {
  const requests = new EventEmitter();
  const server = createServer(async (request, response) => {
    response.setHeader('Access-Control-Allow-Origin', '*');
    response.setHeader('Access-Control-Allow-Headers', '*');
    // A browser's preflight is answered before the body is read, so it reaches neither `answer`
    // nor `nextRequest`.
    if (request.method === 'OPTIONS') return response.writeHead(204).end();
    const body = await text(request);
    const reply = answer({ method: request.method, path: request.url, body });
    if (reply) response.writeHead(reply.status).end(reply.body);
    else response.write('{');
    // Comes after `answer` has returned, and for half replies too, so a waiting test finds what
    // `answer` recorded.
    requests.emit('request');
  });
  await once(server.listen(0, '127.0.0.1'), 'listening');
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    // Hears only requests still to come: call it before the request is triggered, or that one is
    // missed.
    nextRequest: () => once(requests, 'request'),
    stop: () => {
      // A half reply keeps its connection open, and closing the server alone would wait for it.
      server.closeAllConnections();
      server.close();
    },
  };
}
