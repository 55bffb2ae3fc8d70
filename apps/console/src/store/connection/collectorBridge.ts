import { type CollectorControl, isFiniteNumber, isOneOf, type KindPayload } from '@kelvo/protocol';
import { browserPage, Generation } from '@kelvo/ws-client';
import type { DesktopBridge } from '../../../common/channels';
import type { CollectorAck, CollectorAssignment, CollectorEvent } from '../../../common/records';
import { requestCollectorGrant } from '../../services/collectorGrant';
import { accountCredentialsAllowed, getStoredAccountToken } from '../../services/credentials';
import { desktop } from '../../services/desktop';
import { encodeCollectorBatch } from './collectorBatch';

/**
 * The page's half of collecting a TikTok LIVE room on this computer: it carries the room server's orders to the host's
 * collector, and the collector's frames and events to the room server. Without the host it does nothing.
 */

const HELLO_INTERVAL_MS = 5000;
const ROUTE_TIMEOUT_MS = 15_000;

/** Who collects: the room server's choice, the room server itself, or this computer. */
const COLLECTOR_ROUTES = ['auto', 'cloud', 'local'] as const;
export type CollectorRoute = (typeof COLLECTOR_ROUTES)[number];

/** The room server's refusal to switch to this computer while its own collection works. */
export const COLLECTOR_LOCAL_REQUIRES_CLOUD_FAILURE = 'collector_local_requires_cloud_failure';

/** The route as the room server reports it. */
export interface CollectorRouteState {
  /** Null while there is nothing to choose. */
  route: CollectorRoute | null;
  switching: boolean;
  error: string | null;
  /** Where collecting on this computer failed. */
  failureStage?: string;
}

export function emptyRouteState(): CollectorRouteState {
  return { route: null, switching: false, error: null };
}

export interface CollectorClient {
  /** False when the message was not handed to an open socket. */
  send(message: CollectorControl): boolean;
  /** False also when too much waits to be sent. */
  sendRaw(bytes: Uint8Array<ArrayBuffer>): boolean;
}

export interface CollectorDependencies {
  native: DesktopBridge['collector'] | undefined;
  getAccountToken: () => Promise<string | undefined>;
  accountCredentialsAllowed: () => boolean;
  requestGrant: typeof requestCollectorGrant;
}

const PAGE_DEPENDENCIES: CollectorDependencies = {
  native: desktop?.collector,
  getAccountToken: getStoredAccountToken,
  accountCredentialsAllowed: () => accountCredentialsAllowed(),
  requestGrant: requestCollectorGrant,
};

interface RouteRequest {
  id: string;
  /** Ends the request; without an error the switch is confirmed. */
  settle: (error?: string) => void;
}

/** Counts on across connections, so that a late answer never meets another request. */
let routeRequestSequence = 0;

export class CollectorBridge {
  private current: CollectorAssignment | null = null;
  private batch = 0;
  private stopped = false;
  private offering = false;
  /** Ends with the connection: a grant that arrives later is dropped. */
  private readonly generation = new Generation();
  private routeState = emptyRouteState();
  private pending: RouteRequest | null = null;
  /** Whether the room server of this connection may get a grant; the address in the settings may change meanwhile. */
  private readonly grantsAllowed: boolean;
  private endHost = () => {};

  constructor(
    private readonly client: CollectorClient,
    private readonly room: string,
    private readonly publishStatus: (status: string, gaps?: number) => void,
    private readonly publishRoute: (state: CollectorRouteState) => void,
    private readonly dependencies: CollectorDependencies,
  ) {
    this.grantsAllowed = dependencies.accountCredentialsAllowed();
    const { native } = dependencies;
    if (!native) return;
    const unsubscribe = native.onEvent((event) => this.relay(event));
    const stopGreeting = browserPage.environment.every(HELLO_INTERVAL_MS, () => this.control('hello'));
    this.endHost = () => {
      stopGreeting();
      unsubscribe();
    };
    this.control('hello');
  }

  /** Asks for another route. Completes when the room server has confirmed it; fails with a code. */
  async requestRoute(route: CollectorRoute, cancel?: AbortSignal): Promise<void> {
    if (!this.dependencies.native || this.stopped || this.routeState.route === null) {
      throw new Error('route_unavailable');
    }
    if (cancel?.aborted) throw new Error('route_cancelled');
    if (this.pending) throw new Error('route_pending');
    routeRequestSequence += 1;
    const id = `route-${routeRequestSequence}`;
    await new Promise<void>((resolve, reject) => {
      const onCancel = () => settle('route_cancelled');
      const timer = setTimeout(() => settle('route_timeout'), ROUTE_TIMEOUT_MS);
      const settle = (error?: string) => {
        clearTimeout(timer);
        cancel?.removeEventListener('abort', onCancel);
        this.pending = null;
        if (error === undefined) resolve();
        else reject(new Error(error));
      };
      cancel?.addEventListener('abort', onCancel);
      this.pending = { id, settle };
      if (!this.control('route', { route, requestId: id })) settle('route_disconnected');
    });
  }

  /** Takes what the room server says to the collector. Never fails. */
  async receive(data: KindPayload): Promise<void> {
    const { native } = this.dependencies;
    if (!native || this.stopped || data.version !== 1) return;
    switch (data.kind) {
      case 'collector.challenge':
        return this.answerChallenge(data.challenge);
      case 'collector.assignment':
        // The host checks the record before it acts on it.
        return this.assign(native, data as unknown as CollectorAssignment);
      case 'collector.stop':
        if (this.current && this.current.epoch === data.epoch) this.stopCollecting();
        return;
      case 'collector.routeAck':
        return this.answerRouteRequest(data);
      case 'collector.ack':
        return native.acknowledge(data as unknown as CollectorAck).catch(warn);
      case 'collector.status':
        this.takeStatus(data);
    }
  }

  /** A collection or a change of route is under way, which would end with the connection. */
  get isBusy(): boolean {
    return this.current !== null || this.offering || this.pending !== null;
  }

  /**
   * To be called whenever a connection has opened: collecting need not wait for the next greeting, nor the streamer for
   * the route that the room server answers with.
   */
  connected() {
    if (this.dependencies.native) this.control('hello');
  }

  /** To be called whenever the connection is not open. The bridge goes on when it opens again. */
  disconnected() {
    if (this.stopped) return;
    this.dropConnection();
    this.publishStatus('cloud');
    this.setRoute(emptyRouteState());
  }

  /** Ends the bridge for good. */
  stop() {
    this.stopped = true;
    this.endHost();
    this.dropConnection();
    this.setRoute(emptyRouteState());
  }

  private dropConnection() {
    this.generation.advance();
    this.offering = false;
    this.pending?.settle('route_disconnected');
    this.stopCollecting();
  }

  private stopCollecting() {
    this.current = null;
    this.dependencies.native?.stop().catch(warn);
  }

  private control(kind: string, fields: object = {}): boolean {
    if (this.stopped) return false;
    try {
      return this.client.send({ t: 'collector', room: this.room, data: { version: 1, kind, ...fields } });
    } catch (error) {
      warn(error);
      return false;
    }
  }

  private async answerChallenge(challenge: unknown) {
    if (this.offering || !this.grantsAllowed || !this.dependencies.accountCredentialsAllowed()) return;
    this.offering = true;
    const isCurrent = this.generation.ticket();
    try {
      const token = await this.dependencies.getAccountToken();
      if (!token || !isCurrent()) return;
      const grant = await this.dependencies.requestGrant(token, this.room, challenge);
      if (grant && isCurrent()) this.control('offer', grant);
    } catch (error) {
      warn(error);
      if (isCurrent()) this.publishStatus('unavailable');
    } finally {
      if (isCurrent()) this.offering = false;
    }
  }

  private async assign(native: DesktopBridge['collector'], assignment: CollectorAssignment) {
    const { epoch, lease } = assignment;
    if (this.current?.epoch !== epoch) this.batch = 0;
    this.current = assignment;
    try {
      await native.start(assignment);
    } catch (error) {
      warn(error);
      this.control('failed', { epoch, lease });
    }
  }

  private relay(event: CollectorEvent) {
    const { current } = this;
    if (!current || event.epoch !== current.epoch || event.lease !== current.lease) return;
    if (event.kind !== 'frame') {
      this.control(event.kind, event);
    } else if (!this.sendFrame(current, event.bytes)) {
      this.control('gap', { epoch: current.epoch, lease: current.lease, dropped: 1 });
    }
  }

  private sendFrame(assignment: CollectorAssignment, frame: Uint8Array): boolean {
    // A frame that can't be sent uses up its number too, so that the room server sees the hole.
    const { batch } = this;
    this.batch += 1;
    try {
      return this.client.sendRaw(encodeCollectorBatch(assignment, batch, [frame]));
    } catch {
      return false;
    }
  }

  private answerRouteRequest({ requestId, ok, error }: KindPayload) {
    if (!this.pending || this.pending.id !== requestId) return;
    this.pending.settle(ok === true ? undefined : (textIn(error) ?? 'route_rejected'));
  }

  private takeStatus({
    status,
    gaps,
    route,
    routeAvailable,
    switching,
    routeError,
    failureStage,
  }: KindPayload) {
    this.publishStatus(String(status), isFiniteNumber(gaps) ? gaps : undefined);
    const stage = textIn(failureStage);
    this.setRoute({
      route: routeAvailable !== false && isOneOf(COLLECTOR_ROUTES, route) ? route : null,
      switching: switching === true,
      error: textIn(routeError) ?? null,
      ...(stage && { failureStage: stage }),
    });
  }

  private setRoute(state: CollectorRouteState) {
    this.routeState = state;
    this.publishRoute(state);
  }
}

function textIn(value: unknown): string | undefined {
  return typeof value === 'string' && value ? value : undefined;
}

function warn(error: unknown) {
  console.warn('Collector:', error);
}

/** The bridge of one connection. */
export function createCollectorBridge(
  client: CollectorClient,
  room: string,
  status: (status: string, gaps?: number) => void,
  routeStatus: (state: CollectorRouteState) => void = () => {},
  dependencies = PAGE_DEPENDENCIES,
): CollectorBridge {
  return new CollectorBridge(client, room, status, routeStatus, dependencies);
}
