import {
  ANALYTICS_WIDGET_IDS,
  type ConnectionLostState,
  type ConnectionOutcome,
  connectionErrorCode,
  type ElapsedBucket,
} from '@kelvo/product-analytics';
import { isOneOf, type RoomConnection, type RoomSource } from '@kelvo/protocol';
import { consoleAnalytics, consoleAnalyticsEnabled, onAnalyticsChange } from '../../services/analytics';
import { consoleAnalyticsContext } from '../../services/analyticsContext';

type SetupEvent =
  'console_tiktok_connection_attempted' | 'console_tiktok_connection_result' | 'console_overlay_rendered';

/** Every usage event of the console. */
export type ConsoleAnalyticsEvent =
  | SetupEvent
  | 'console_opened'
  | '$pageview'
  | 'console_connection_changed'
  | 'console_game_loaded'
  | 'console_live_connected';

interface Attempt {
  startedAt: number;
  connected: boolean;
}

/**
 * Reports how each attempt to link the room to a TikTok LIVE room ends, and the first time that each overlay widget
 * is drawn. The console store tells it what happens; while usage events are not allowed it forgets everything.
 */
export class SetupTelemetry {
  private attempt: Attempt | undefined;
  private lastSource: RoomSource | undefined;
  /** The "room.connect" whose ack has not come. */
  private commandId: string | undefined;
  private readonly rendered = new Set<string>();

  constructor(
    private readonly isEnabled: () => boolean,
    private readonly capture: (event: SetupEvent, properties: Record<string, string>) => void,
    /** Milliseconds of a clock that nobody can put back. */
    private readonly clock: () => number = () => performance.now(),
  ) {}

  reset() {
    this.attempt = undefined;
    this.lastSource = undefined;
    this.commandId = undefined;
    this.rendered.clear();
  }

  /** A "room.connect" was sent, or the room began to connect by itself. */
  begin(commandId?: string) {
    if (!this.allowed()) return;
    if (this.attempt?.connected === false) this.result('cancelled');
    this.lastSource = undefined;
    this.commandId = commandId;
    this.attempt = { startedAt: this.clock(), connected: false };
    this.capture('console_tiktok_connection_attempted', {});
  }

  /** The room's link to TikTok LIVE, after each message that may have changed it. */
  observe({ source, errorCode }: Pick<RoomConnection, 'source' | 'errorCode'>) {
    if (!this.allowed() || source === this.lastSource) return;
    switch (source) {
      case 'connecting':
      case 'reconnecting':
        if (this.attempt?.connected) this.result('lost', errorCode, 'reconnecting');
        if (!this.attempt) this.begin();
        break;
      case 'connected':
        if (this.attempt?.connected === false) this.result('connected');
        // Already connected when the console first looked.
        this.attempt ??= { startedAt: this.clock(), connected: true };
        break;
      case 'error':
        this.result(this.attempt?.connected ? 'lost' : 'failed', errorCode || 'unknown_error', source);
        break;
      case 'disconnected':
        this.result(this.attempt?.connected ? 'lost' : 'cancelled', errorCode, source);
    }
    this.lastSource = source;
  }

  commandAck(id: string, ok: boolean) {
    if (!this.allowed() || id !== this.commandId) return;
    this.commandId = undefined;
    if (!ok && this.attempt?.connected === false) this.result('failed', 'unknown_error');
  }

  /** The "room.connect" did not go out. */
  sendFailed() {
    if (!this.allowed()) return;
    this.result('failed', 'not_connected');
    this.lastSource = undefined;
  }

  /** The console's own socket closed. */
  transportClosed() {
    if (!this.allowed()) return;
    this.result(this.attempt?.connected ? 'lost' : 'failed', 'transport_closed', 'transport');
    this.lastSource = undefined;
  }

  /** The console leaves its room, or joins it anew. */
  cancel() {
    if (!this.allowed()) return;
    if (this.attempt?.connected === false) this.result('cancelled');
    this.attempt = undefined;
    this.commandId = undefined;
    this.lastSource = undefined;
  }

  overlayRendered(widget: unknown) {
    if (!this.allowed() || !isOneOf(ANALYTICS_WIDGET_IDS, widget) || this.rendered.has(widget)) return;
    this.rendered.add(widget);
    this.capture('console_overlay_rendered', { widget_id: widget });
  }

  private allowed(): boolean {
    const isAllowed = this.isEnabled();
    if (!isAllowed) this.reset();
    return isAllowed;
  }

  /** Ends the attempt, or marks it as connected; nothing happens without one. */
  private result(outcome: ConnectionOutcome, error?: string | null, lostState?: ConnectionLostState) {
    if (!this.attempt) return;
    const elapsedMs = this.clock() - this.attempt.startedAt;
    this.capture('console_tiktok_connection_result', {
      outcome,
      elapsed_bucket: elapsedBucket(elapsedMs),
      ...(error && { error_code: connectionErrorCode(error) }),
      ...(outcome === 'lost' && lostState && { lost_state: lostState }),
    });
    this.attempt = outcome === 'connected' ? { ...this.attempt, connected: true } : undefined;
  }
}

function elapsedBucket(ms: number): ElapsedBucket {
  if (ms < 5_000) return 'lt_5s';
  if (ms < 15_000) return '5_15s';
  if (ms < 30_000) return '15_30s';
  return ms < 60_000 ? '30_60s' : 'gte_60s';
}

export const setupTelemetry = new SetupTelemetry(
  consoleAnalyticsEnabled,
  (event, properties) =>
    void consoleAnalytics.capture(event, { ...consoleAnalyticsContext(), ...properties }),
);

onAnalyticsChange(() => {
  if (!consoleAnalyticsEnabled()) setupTelemetry.reset();
});
