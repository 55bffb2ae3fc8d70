import type { EventProperties } from '@kelvo/product-analytics';
import { type BaseGame, baseGameOf, type RoomConnection } from '@kelvo/protocol';
import type { WsStatus } from '@kelvo/ws-client';
import { useEffect, useState } from 'react';
import { deployment } from '../../../common/deployment';
import { isOfferedTool } from '../../catalogue/interactTools';
import { SCORING_GAMES } from '../../catalogue/scoringGames';
import { consoleAnalytics, consoleAnalyticsEnabled, onAnalyticsChange } from '../../services/analytics';
import {
  type AnalyticsContext,
  consoleAnalyticsContext,
  consoleAnalyticsContextReady,
} from '../../services/analyticsContext';
import type { ConsoleAnalyticsEvent } from '../../store/connection/setupTelemetry';
import { useConsole } from '../../store/console';
import type { Route } from './route';

/** The installed console's page has no address of its own, so that its events name this one. */
const CONSOLE_HOST = `console.${deployment.webDomain}`;

/** TikTok LIVE rooms that were reported since the page was loaded. */
const reportedLiveRooms = new Set<string>();

/** The scoring game of an id, whatever its number of sides; nothing for a tool. */
export function analyticsGame(gameId: string): BaseGame | undefined {
  return SCORING_GAMES.find(({ id }) => id === baseGameOf(gameId))?.id;
}

interface UsageAnalytics {
  isEnabled: () => boolean;
  capture: (event: ConsoleAnalyticsEvent, properties: EventProperties) => void;
  reset: () => void;
  context: () => AnalyticsContext;
  /** The same once everything in it is known. */
  contextReady: () => Promise<AnalyticsContext>;
}

/** Reports which pages are used and what connects, while the streamer allows it. */
export class UsageEvents {
  private isOpenedReported = false;
  private lastPath: string | undefined;

  constructor(
    private readonly analytics: UsageAnalytics,
    private readonly liveRooms = reportedLiveRooms,
  ) {}

  /** To be called for every page shown, and whenever the streamer's choice may have changed. */
  page({ view, tool }: Route) {
    const { isEnabled, reset } = this.analytics;
    if (!isEnabled()) {
      this.lastPath = undefined;
      reset();
      return;
    }
    void this.opened();
    const known = isOfferedTool(tool) ? { tool } : {};
    const path = ['', view, ...Object.values(known)].join('/');
    if (path === this.lastPath) return;
    this.lastPath = path;
    this.report('$pageview', {
      view,
      ...known,
      $current_url: `https://${CONSOLE_HOST}${path}`,
      $pathname: path,
      $host: CONSOLE_HOST,
    });
  }

  connection(status: WsStatus) {
    this.report('console_connection_changed', { connection_status: status });
  }

  /** A game that was just sent to the live room. */
  gameLoaded(gameId: string) {
    const game = analyticsGame(gameId);
    if (game) this.report('console_game_loaded', { game });
  }

  live({ source, roomId }: Pick<RoomConnection, 'source' | 'roomId'>, activeGame: string) {
    if (source !== 'connected' || !roomId || this.liveRooms.has(roomId) || !this.analytics.isEnabled())
      return;
    this.liveRooms.add(roomId);
    const game = analyticsGame(activeGame);
    this.report('console_live_connected', game ? { game } : {});
  }

  private async opened() {
    if (this.isOpenedReported) return;
    this.isOpenedReported = true;
    const context = await this.analytics.contextReady();
    this.analytics.capture('console_opened', { ...context });
  }

  private report(event: ConsoleAnalyticsEvent, properties: EventProperties) {
    this.analytics.capture(event, { ...this.analytics.context(), ...properties });
  }
}

const pageAnalytics: UsageAnalytics = {
  isEnabled: consoleAnalyticsEnabled,
  capture: (event, properties) => void consoleAnalytics.capture(event, properties),
  reset: () => consoleAnalytics.reset(),
  context: consoleAnalyticsContext,
  contextReady: () => consoleAnalyticsContextReady(),
};

export function useUsageEvents(route: Route) {
  const [events] = useState(() => new UsageEvents(pageAnalytics));
  const status = useConsole((console) => console.status);
  const pendingGame = useConsole((console) => console.pendingGame);
  const source = useConsole(({ state }) => state.connection.source);
  const roomId = useConsole(({ state }) => state.connection.roomId);

  useEffect(() => {
    events.page(route);
    return onAnalyticsChange(() => events.page(route));
  }, [events, route]);
  useEffect(() => events.connection(status), [events, status]);
  useEffect(() => {
    if (pendingGame) events.gameLoaded(pendingGame);
  }, [events, pendingGame]);
  useEffect(() => {
    events.live({ source, roomId }, useConsole.getState().state.activeGame);
  }, [events, source, roomId]);
}
