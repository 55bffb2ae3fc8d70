import { createServer } from 'node:http';
import { type HttpService, listen, listenerFor } from '../http';

export interface UsageEvent {
  event: string;
  properties: Record<string, unknown>;
}

export interface EventReceiver extends HttpService {
  /** In the order in which they came. */
  events: UsageEvent[];
  /** Until it resolves, nobody gets an answer; browsers ask first whether they may send. */
  answersFrom: Promise<void>;
  /** How many wait for an answer. */
  waiting: number;
}

/** Takes the anonymous usage events, and only remembers them. */
export async function startEventReceiver(port = 0): Promise<EventReceiver> {
  const answer = listenerFor(({ method, path, body }) => {
    if (method !== 'POST' || path !== '/i/v0/e/') return undefined;
    receiver.events.push(JSON.parse(body.toString()));
    return { body: { status: 'Ok' } };
  });
  const server = createServer(async (request, response) => {
    receiver.waiting++;
    const givenUp = new Promise((resolve) => response.once('close', resolve));
    await Promise.race([receiver.answersFrom, givenUp]);
    receiver.waiting--;
    if (response.destroyed) return;
    // Browsers would remember the permission for a while.
    response.setHeader('access-control-max-age', 0);
    answer(request, response);
  });
  const receiver: EventReceiver = {
    ...(await listen(server, port)),
    events: [],
    answersFrom: Promise.resolve(),
    waiting: 0,
  };
  return receiver;
}
