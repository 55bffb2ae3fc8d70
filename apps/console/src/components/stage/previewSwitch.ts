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
const LOST_PAGE_RETRY_MS = 5000;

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
  /** Whether anybody answered when the page was asked for. */
  private wasServed = Promise.resolve(true);
  /** As far as the page has told, or as it was loaded. */
  private shown: WidgetShown | undefined;
  private readonly switching: SingleTimer;
  private readonly overriding: SingleTimer;
  private readonly returning: SingleTimer;

  private readonly idleKinds = new Set<string>();
  private readonly showcases = new Set<string>();
  private metric: AudienceBadgeMetric | null = null;
  private track: WarmupTrack | null = null;
  private timerId: number | null = null;
  private override: RoomState | null = null;

  /** `isServed`: whether anybody answers at the address of a page. */
  constructor(
    clock: Pick<Clock, 'after'>,
    private readonly isServed: (src: string) => Promise<boolean>,
  ) {
    this.switching = new SingleTimer(clock);
    this.overriding = new SingleTimer(clock);
    this.returning = new SingleTimer(clock);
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
    const { src } = this.view.getState();
    // Asked together with the page: a service that comes back in between has not served it.
    if (frame && src) this.wasServed = this.isServed(src);
  };

  readonly onFrameLoad = () => {
    this.isLoaded = true;
    this.view.setState({ isStale: false });
    for (const kind of this.idleKinds) this.post(forceIdleMessage({ kind, idle: true }));
    if (this.metric !== null) this.post(audienceBadgeMetricMessage(this.metric));
    if (this.track !== null) this.post(warmupTrackMessage(this.track));
    if (this.timerId !== null) this.post(timerPreviewIdMessage(this.timerId));
    for (const kind of this.showcases) this.post(showcaseMessage({ kind, on: true }));
    if (this.override) this.sendOverride();
    void this.lookForPage(this.wasServed);
  };

  /** What the page in the frame says. */
  hear(data: unknown) {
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
    const page = this.isLoaded ? this.frame.current?.contentWindow : undefined;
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
    this.returning.stop();
  }

  private showsWidget(): boolean {
    return this.widget !== undefined && ackMatches(this.shown, this.widget, PREVIEW_DISPLAY);
  }

  /** Where nobody answers, the browser loads a page of its own: it stays out of sight until there is a better one. */
  private async lookForPage(answer: Promise<boolean>, isLost = false) {
    const { src = '', load } = this.view.getState();
    const isServed = await answer;
    // Meanwhile there may be another page, or none that anybody looks at.
    if (load !== this.view.getState().load || !this.frame.current) return;
    if (!isServed) {
      this.isLoaded = false;
      this.overriding.stop();
      this.view.setState({ isStale: true, overrideUnsupported: false });
      this.returning.start(LOST_PAGE_RETRY_MS, () => void this.lookForPage(this.isServed(src), true));
    } else if (isLost) this.reload();
  }

  private reload() {
    this.isLoaded = false;
    this.returning.stop();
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
