import { randomBytes } from 'node:crypto';
import { isRecord, type JsonRecord } from '@kelvo/protocol';

/** A collection through the streamer's computer: the console's host process reads TikTok, this room server decodes. */

const LEASE_MS = 15_000;
/** The lease is renewed when so much of it is left. */
const RENEW_MS = 8_000;
const MAGIC = 'KVC1';

export interface CollectorOffer {
  room: string;
  challenge: string;
  expiresAt: number;
  signature: string;
}

export interface CollectionOptions {
  room: string;
  now: () => number;
  /** Whether the account service has signed the offer; every offer passes when it is missing. */
  isSigned?: (offer: CollectorOffer) => boolean;
}

interface Assignment {
  version: 1;
  kind: 'collector.assignment';
  epoch: number;
  lease: string;
  uniqueId: string;
  roomId: string;
  expiresAt: number;
  phase: 'bootstrap' | 'collect';
  supportsRoomChanged: true;
  enterFrame?: string;
  heartbeatFrame?: string;
}

export type CollectorRoute = 'auto' | 'cloud' | 'local';

export class Collection {
  /** The server collects by itself; only when it can't, the streamer's computer may take over. */
  cloudWorks = true;
  /** Everything that the console has said, and every TikTok frame that has arrived. */
  readonly heard: JsonRecord[] = [];
  readonly frames: Buffer[] = [];
  private send: ((data: JsonRecord) => void) | undefined;
  private uniqueId: string | undefined;
  private challenge = '';
  private epoch = 0;
  private assignment: Assignment | undefined;
  private route: CollectorRoute = 'auto';
  private status = 'cloud';
  private gaps = 0;

  constructor(private readonly options: CollectionOptions) {}

  /** Has the console collect this account's live, as soon as it offers to. */
  collect(uniqueId: string) {
    this.uniqueId = uniqueId;
    this.report('connecting');
    this.askForProof();
  }

  stop() {
    if (this.assignment) this.say('stop', { epoch: this.assignment.epoch });
    this.uniqueId = undefined;
    this.assignment = undefined;
    this.report('cloud');
  }

  /** One message of the console's collector. `account` is the one that the room is linked to. */
  hear(data: JsonRecord, account: string | undefined, send: (data: JsonRecord) => void) {
    this.heard.push(data);
    this.send = send;
    const isCurrent = data.epoch === this.assignment?.epoch && data.lease === this.assignment?.lease;
    if (data.kind === 'hello') this.greet();
    else if (data.kind === 'offer') this.accept(data);
    else if (data.kind === 'route') this.change(data, account);
    else if (isCurrent) this.follow(data);
  }

  /** A binary message: one or more TikTok frames behind a header. */
  take(message: Buffer) {
    if (message.toString('latin1', 0, 4) !== MAGIC) return;
    const start = 8 + message.readUInt32BE(4);
    const header = JSON.parse(message.toString('utf8', 8, start)) as { epoch: number; lengths: number[] };
    if (header.epoch !== this.assignment?.epoch) return;
    let offset = start;
    for (const length of header.lengths) {
      this.frames.push(message.subarray(offset, offset + length));
      offset += length;
      this.say('ack', { epoch: header.epoch, ok: true });
    }
  }

  /** Keeps the lease alive. */
  advance() {
    const { assignment } = this;
    if (assignment && assignment.expiresAt - this.options.now() < RENEW_MS) this.assign(assignment);
  }

  /** A console is gone, and its collection with it. */
  lose(send: (data: JsonRecord) => void) {
    if (send !== this.send) return;
    this.send = undefined;
    this.assignment = undefined;
    this.status = 'cloud';
  }

  private greet() {
    if (this.uniqueId && !this.assignment) this.askForProof();
    else this.report(this.status);
  }

  private askForProof() {
    this.challenge = randomBytes(16).toString('hex');
    this.say('challenge', { challenge: this.challenge });
  }

  private accept({ expiresAt, signature }: JsonRecord) {
    if (!this.uniqueId || this.assignment) return;
    const { room, isSigned = () => true } = this.options;
    const offer = {
      room,
      challenge: this.challenge,
      expiresAt: Number(expiresAt),
      signature: String(signature),
    };
    if (!isSigned(offer)) return this.report('cloud', { failureStage: 'signature' });
    this.begin(this.uniqueId);
  }

  /** Every collection has an epoch and a lease of its own. */
  private begin(uniqueId: string) {
    this.epoch += 1;
    const lease = randomBytes(16).toString('hex');
    const assignment = {
      version: 1,
      kind: 'collector.assignment',
      epoch: this.epoch,
      lease,
      uniqueId,
    } as const;
    this.assign({ ...assignment, roomId: '', expiresAt: 0, phase: 'bootstrap', supportsRoomChanged: true });
  }

  private assign(assignment: Assignment) {
    this.assignment = { ...assignment, expiresAt: this.options.now() + LEASE_MS };
    this.send?.({ ...this.assignment });
  }

  private follow({ kind, bootstrap, dropped, failureStage }: JsonRecord) {
    const { assignment } = this;
    if (!assignment) return;
    if (kind === 'ready') {
      const frames = { enterFrame: base64('enter'), heartbeatFrame: base64('heartbeat') };
      this.assign({ ...assignment, phase: 'collect', roomId: roomIdIn(bootstrap), ...frames });
    } else if (kind === 'connected') {
      this.report('local');
    } else if (kind === 'gap') {
      this.gaps += Number(dropped) || 1;
      this.report(this.status);
    } else if (kind === 'roomChanged') {
      this.begin(assignment.uniqueId);
    } else if (kind === 'failed') {
      this.assignment = undefined;
      this.uniqueId = undefined;
      this.report('cloud', { failureStage });
    }
  }

  private change({ route, requestId }: JsonRecord, account: string | undefined) {
    if (route === 'local' && this.cloudWorks) {
      this.say('routeAck', { requestId, ok: false, error: 'collector_local_requires_cloud_failure' });
      return;
    }
    this.route = route as CollectorRoute;
    this.say('routeAck', { requestId, ok: true });
    if (route === 'local' && account) this.collect(account);
    else this.stop();
  }

  private report(status: string, more: JsonRecord = {}) {
    this.status = status;
    const { gaps, route } = this;
    const switching = status === 'connecting';
    this.say('status', { status, gaps, route, routeAvailable: true, switching, routeError: null, ...more });
  }

  private say(kind: string, fields: JsonRecord) {
    this.send?.({ kind: `collector.${kind}`, version: 1, ...fields });
  }
}

const base64 = (text: string) => Buffer.from(text).toString('base64');

/** The live room that TikTok's answer names. */
function roomIdIn(bootstrap: unknown): string {
  const answer: unknown = JSON.parse(String(bootstrap));
  const data = isRecord(answer) && isRecord(answer.data) ? answer.data : {};
  return isRecord(data.user) ? String(data.user.roomId ?? '') : '';
}
