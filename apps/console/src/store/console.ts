import { browserPage, WsClient } from '@kelvo/ws-client';
import { create } from 'zustand';
import { requestWsGrant } from '../services/accountService';
import {
  getBackendSecret,
  getStoredAccountToken,
  setAccountCredentialTargetSource,
  setAuthEventLog,
} from '../services/credentials';
import { desktop } from '../services/desktop';
import { pageStorage } from '../services/pageStorage';
import { CmdAckWaiters } from './ackWaiters';
import type { ConsoleEnvironment } from './collaborators';
import { createCollectorBridge } from './collectorBridge';
import { createConnecting } from './connecting';
import { type Console, initialConsoleState } from './consoleState';
import { getConsoleVersion } from './consoleVersion';
import { type ConsoleContext, emptyRoomLink } from './context';
import { setEntranceConsole } from './entranceVideos';
import { logEvent } from './eventLog';
import { HostRosterAutosave } from './hostRosterAutosave';
import { tellHostsNotAdded } from './localCopyNotices';
import { PendingGame } from './pendingGame';
import { createSandboxActions } from './sandbox';
import { createSending } from './sending';
import { setupTelemetry } from './setupTelemetry';
import { createViewChoices } from './viewChoices';
import { showVipEntrancePrompt } from './vipEntrance';
import { WidgetSettingsAutosave } from './widgetSettings';

/** A console of its own: one room, one connection. The page has `useConsole`; tests make fresh ones. */
export function createConsoleStore(environment: ConsoleEnvironment) {
  return create<Console>()((merge, read) => {
    let lastId = 0;
    const context: ConsoleContext = {
      environment,
      read,
      merge,
      link: emptyRoomLink(),
      ackWaiters: new CmdAckWaiters(environment),
      nextId: () => ++lastId,
    };
    const pendingGame = new PendingGame(context);
    return {
      ...initialConsoleState(environment),
      ...createViewChoices(context),
      ...createConnecting(context, pendingGame),
      ...createSending(context, pendingGame),
      ...createSandboxActions(context),
    };
  });
}

const pageEnvironment: ConsoleEnvironment = {
  now: browserPage.environment.now,
  after: browserPage.environment.after,
  createClient: (options) => new WsClient(options),
  createCollectorBridge,
  machine: { version: getConsoleVersion, platform: desktop?.platform, arch: desktop?.arch },
  storage: pageStorage(),
  credentials: { getStoredAccountToken, getBackendSecret, requestWsGrant },
  hostRosterAutosave: new HostRosterAutosave(pageStorage(), tellHostsNotAdded),
  widgetSettingsAutosave: new WidgetSettingsAutosave(),
  setupTelemetry,
  showVipEntrancePrompt,
};

/** The page's console store. */
export const useConsole = createConsoleStore(pageEnvironment);

setAccountCredentialTargetSource(() => useConsole.getState().wsUrl);
setAuthEventLog(logEvent);
setEntranceConsole(useConsole.getState);
