/*
 * Builds the console's state store and ties it to the page. createConsoleStore joins the initial
 * state with groups of actions that share one context, through which they read and merge state,
 * reach the room link and wait for answers. What the outside world provides comes in as an
 * environment, so the same code runs with real or substitute clocks, clients and storage.
 * Importing the module creates the page's store at once and then hands it to services that need
 * it.
 */
import { browserPage, WsClient } from '@kelvo/ws-client';
import { createStore } from 'zustand';
import { requestWsGrant } from '../services/accountService';
import {
  getBackendSecret,
  getStoredAccountToken,
  setAccountCredentialTargetSource,
  setAuthEventLog,
} from '../services/credentials';
import { desktop } from '../services/desktop';
import { ownAddresses } from '../services/ownAddresses';
import { onStorageFailure, pageStorage } from '../services/pageStorage';
import { calmHook } from './calmHook';
import type { ConsoleEnvironment } from './collaborators';
import { createCollectorBridge } from './connection/collectorBridge';
import { createConnecting } from './connection/connecting';
import { getConsoleVersion } from './connection/consoleVersion';
import { setupTelemetry } from './connection/setupTelemetry';
import { type Console, initialConsoleState } from './consoleState';
import { type ConsoleContext, emptyRoomLink } from './context';
import { HostRosterAutosave } from './hosts/hostRosterAutosave';
import { tellHostsNotAdded, tellNotStored } from './machine/localCopyNotices';
import { createViewChoices } from './machine/viewChoices';
import { logEvent } from './room/eventLog';
import { createSandboxActions } from './room/sandboxActions';
import { CmdAckWaiters } from './sending/ackWaiters';
import { PendingGame } from './sending/pendingGame';
import { createSending } from './sending/sending';
import { setEntranceConsole } from './tools/entranceVideos';
import { showVipEntrancePrompt } from './tools/vipEntrance';
import { WidgetSettingsAutosave } from './widgetSettings';

/** A console of its own: one room, one connection. The page has `useConsole`; tests make fresh ones. */
export function createConsoleStore(environment: ConsoleEnvironment) {
  const store = createStore<Console>()((merge, read) => {
    // Counted per store, so ids start at 1 and are unique only within one console.
    let lastId = 0;
    const context: ConsoleContext = {
      environment,
      read,
      merge,
      // The calmly function is declared further down and exists only after createStore has
      // returned. Calling mergeNews while the actions are still being created would therefore
      // throw.
      mergeNews: (news) => calmly(() => merge(news)),
      link: emptyRoomLink(),
      ackWaiters: new CmdAckWaiters(environment),
      nextId: () => ++lastId,
    };
    // Connecting and sending get the same instance, so both work on one pending game.
    const pendingGame = new PendingGame(context);
    return {
      ...initialConsoleState(environment),
      ...createViewChoices(context),
      ...createConnecting(context, pendingGame),
      ...createSending(context, pendingGame),
      ...createSandboxActions(context),
    };
  });
  // Callers receive the hook made from the store, not the bare store.
  const { hook, calmly } = calmHook(store);
  return hook;
}

/**
 * The real clock, timers, storage and services of the page. Without a desktop host, platform and
 * arch are undefined.
 */
const pageEnvironment: ConsoleEnvironment = {
  now: browserPage.environment.now,
  uptime: browserPage.environment.uptime,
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

// Where own addresses are given, they replace all three initial values together, before this
// module has finished loading.
if (ownAddresses) {
  const { wsUrl, overlayBase, room } = ownAddresses;
  useConsole.setState({ wsUrl, overlayBase, room });
}

onStorageFailure(tellNotStored);
// Passed as a function so that the address is read at each use; a plain value would stay at the
// one set during loading.
setAccountCredentialTargetSource(() => useConsole.getState().wsUrl);
setAuthEventLog(logEvent);
// Hands over the getter, not a state, because each state object is a snapshot that later changes
// leave behind.
setEntranceConsole(useConsole.getState);
