import type { AudienceBadgeMetric, RoomState, WarmupTrack } from '@kelvo/protocol';
import { SingleTimer } from '@kelvo/ws-client';
import { createStore } from 'zustand/vanilla';
import type { ForceIdle, Showcase } from '../../commands/stageEvents';
import type { Clock } from '../../store/collaborators';
import {
  ackMatches,
  audienceBadgeMetricMessage,
  canSwitchByMessage,
  forceIdleMessage,
  isStateOverrideShownMessage,
  PREVIEW_DISPLAY,
  type PreviewMessage,
  parseWidgetShownMessage,
  previewMessageOrigin,
  showcaseMessage,
  stateOverrideMessage,
  timerPreviewIdMessage,
  type WidgetShown,
  warmupTrackMessage,
  widgetSwitchMessage,
} from './previewMessages';

const ACK_TIMEOUT_MS = 400;
const STATE_OVERRIDE_ACK_TIMEOUT_MS = 1500;
/** The overlay's pages say something as soon as they draw. */
const SILENCE_MS = 1000;
const FIRST_RETRY_MS = 5000;
const LAST_RETRY_MS = 60_000;

export type PreviewFrame = Pick<HTMLIFrameElement, 'contentWindow'>;

/** What the frame is to load, and how it is doing. */
interface PreviewView {
  /** Nothing while there is no page to load: then there is no frame either. */
  src: string | undefined;
  /** Another number asks for another page, also at the same address. */
  load: number;
  /** The frame does not show yet what it should. */
  isStale: boolean;
  /** The page does not know how to show a card that is being edited. */
  overrideUnsupported: boolean;
}

/**
 * Keeps one overlay page on the widget of the stage. The page is told to show another one, which takes no time; it is
 * loaded anew where telling can't help or it does not answer. A fresh page hears again what the panels have asked for.
 */
export class PreviewSwitch {
  readonly view = createStore<PreviewView>(() => ({
    src: undefined,
    load: 0,
    isStale: false,
    overrideUnsupported: false,
  }));
  private widget: string | undefined;
  private previewSrc: string | undefined;
  /** Null while there is none. */
  readonly frame: { current: PreviewFrame | null } = { current: null };
  private isLoaded = false;
  /** A page of this overlay has said something: whatever keeps silent is none. */
  private knowsVoice = false;
  /** How many pages in a row have said nothing. */
  private silentPages = 0;
  /** As far as the page has told, or as it was loaded. */
  private shown: WidgetShown | undefined;
  private readonly switching: SingleTimer;
  private readonly overriding: SingleTimer;
  private readonly listening: SingleTimer;

  private readonly idleKinds = new Set<string>();
  private readonly showcases = new Set<string>();
  private metric: AudienceBadgeMetric | null = null;
  private track: WarmupTrack | null = null;
  private timerId: number | null = null;
  private override: RoomState | null = null;

  constructor(clock: Pick<Clock, 'after'>) {
    this.switching = new SingleTimer(clock);
    this.overriding = new SingleTimer(clock);
    this.listening = new SingleTimer(clock);
  }

  /** Without a widget, a page that is there stays as it is. */
  show(widget: string | undefined, previewSrc: string | undefined) {
    if (widget === this.widget && previewSrc === this.previewSrc) return;
    this.widget = widget;
    this.previewSrc = previewSrc;
    this.switching.stop();
    const { src } = this.view.getState();
    if (!src || !previewSrc) {
      this.reload();
      return;
    }
    if (!widget || (src === previewSrc && this.showsWidget())) return;
    if (!this.isLoaded || !canSwitchByMessage(src, previewSrc)) {
      this.reload();
      return;
    }
    this.shown = undefined;
    this.view.setState({ isStale: true });
    this.post(widgetSwitchMessage(widget, PREVIEW_DISPLAY));
    this.switching.start(ACK_TIMEOUT_MS, () => {
      if (!this.showsWidget()) this.reload();
    });
  }

  /** The frame's element as it comes and goes. */
  readonly attach = (frame: PreviewFrame | null) => {
    this.frame.current = frame;
    this.isLoaded = false;
    this.listening.stop();
  };

  readonly onFrameLoad = () => {
    if (!this.isForeign()) this.brief();
    this.listening.start(SILENCE_MS, () => this.askPage());
  };

  /** The page is there: it hears what still counts. */
  private brief() {
    this.isLoaded = true;
    this.view.setState({ isStale: false });
    for (const kind of this.idleKinds) this.post(forceIdleMessage({ kind, idle: true }));
    if (this.metric !== null) this.post(audienceBadgeMetricMessage(this.metric));
    if (this.track !== null) this.post(warmupTrackMessage(this.track));
    if (this.timerId !== null) this.post(timerPreviewIdMessage(this.timerId));
    for (const kind of this.showcases) this.post(showcaseMessage({ kind, on: true }));
    if (this.override) this.sendOverride();
  }

  /** What the page in the frame says. */
  hear(data: unknown) {
    const isBack = this.isForeign();
    this.listening.stop();
    this.knowsVoice = true;
    this.silentPages = 0;
    if (isBack) this.brief();
    if (isStateOverrideShownMessage(data)) {
      this.overriding.stop();
      this.view.setState({ overrideUnsupported: false });
      return;
    }
    const shown = parseWidgetShownMessage(data);
    if (!shown) return;
    this.shown = shown;
    if (this.showsWidget()) this.view.setState({ isStale: false });
  }

  /** For what counts only now. False when there is no page that could hear it. */
  post(message: PreviewMessage): boolean {
    return this.isLoaded && this.deliver(message);
  }

  private deliver(message: PreviewMessage): boolean {
    const page = this.frame.current?.contentWindow;
    page?.postMessage(message, previewMessageOrigin(this.previewSrc ?? '') ?? '*');
    return Boolean(page);
  }

  postForceIdle(hold: ForceIdle) {
    remember(this.idleKinds, hold.kind, hold.idle);
    this.post(forceIdleMessage(hold));
  }

  postShowcase(showcase: Showcase) {
    remember(this.showcases, showcase.kind, showcase.on);
    this.post(showcaseMessage(showcase));
  }

  postAudienceBadgeMetric(metric: AudienceBadgeMetric | null) {
    this.metric = metric;
    this.post(audienceBadgeMetricMessage(metric));
  }

  postWarmupTrack(track: WarmupTrack | null) {
    this.track = track;
    this.post(warmupTrackMessage(track));
  }

  postTimerPreviewId(id: number | null) {
    this.timerId = id;
    this.post(timerPreviewIdMessage(id));
  }

  /** Another room in place of the live one; null for the live one. */
  postPreviewState(state: RoomState | null) {
    this.override = state;
    if (!state) {
      this.overriding.stop();
      this.view.setState({ overrideUnsupported: false });
    }
    this.sendOverride();
  }

  end() {
    this.switching.stop();
    this.overriding.stop();
    this.listening.stop();
  }

  private showsWidget(): boolean {
    return this.widget !== undefined && ackMatches(this.shown, this.widget, PREVIEW_DISPLAY);
  }

  /** What the frame holds is most likely the error page of a server, or of the browser itself. */
  private isForeign(): boolean {
    return this.knowsVoice && this.silentPages > 0;
  }

  /**
   * An error page would stay after the overlay is back. A good page that does not speak is loaded again, too, but less and
   * less often.
   */
  private askPage() {
    if (this.widget === undefined) return;
    this.deliver(widgetSwitchMessage(this.widget, PREVIEW_DISPLAY));
    this.listening.start(ACK_TIMEOUT_MS, () => {
      const pause = Math.min(FIRST_RETRY_MS * 2 ** this.silentPages, LAST_RETRY_MS);
      this.silentPages += 1;
      if (this.isForeign()) {
        this.isLoaded = false;
        this.overriding.stop();
        this.view.setState({ isStale: true, overrideUnsupported: false });
      }
      this.listening.start(pause, () => this.reload());
    });
  }

  private reload() {
    this.isLoaded = false;
    this.listening.stop();
    this.shown = this.widget === undefined ? undefined : { widget: this.widget, ...PREVIEW_DISPLAY };
    this.view.setState(({ load }) => ({ src: this.previewSrc, load: load + 1, isStale: true }));
  }

  private sendOverride() {
    if (!this.post(stateOverrideMessage(this.override)) || !this.override) return;
    this.overriding.start(STATE_OVERRIDE_ACK_TIMEOUT_MS, () =>
      this.view.setState({ overrideUnsupported: true }),
    );
  }
}

function remember(kinds: Set<string>, kind: string, isOn: boolean) {
  if (isOn) kinds.add(kind);
  else kinds.delete(kind);
}
