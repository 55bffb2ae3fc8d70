/**
 * What the console store uses of others: clock and timers, the machine, the account, and those who live on what the
 * room tells. The page's own are put together in `console.ts`.
 */

import type { VipEntranceEffect } from '@kelvo/protocol';
import type { Environment, WsClient, WsClientOptions } from '@kelvo/ws-client';
import type { AccountError, WsGrant } from '../services/accountService';
import type { PageStorage } from '../services/pageStorage';
import type { createCollectorBridge } from './connection/collectorBridge';
import type { SetupTelemetry } from './connection/setupTelemetry';
import type { HostRosterAutosave } from './hosts/hostRosterAutosave';
import type { WidgetSettingsAutosave } from './widgetSettings';

/** The console's own clock. */
export type Clock = Pick<Environment, 'now' | 'after'>;

export type RoomClient = Pick<
  WsClient,
  'connect' | 'close' | 'setAuth' | 'send' | 'sendRaw' | 'getDiagnostics'
>;

/** What the console may show to a room server. Reading a secret can fail. */
interface CredentialSource {
  getStoredAccountToken(): Promise<string | undefined>;
  getBackendSecret(): Promise<string | undefined>;
  requestWsGrant(role: 'console', accountToken: string): Promise<WsGrant | AccountError>;
}

export interface ConsoleEnvironment extends Clock, Pick<Environment, 'uptime'> {
  createClient: (options: WsClientOptions) => RoomClient;
  createCollectorBridge: typeof createCollectorBridge;
  /** The running program, as the room server's log names it. */
  machine: { version: () => Promise<string>; platform?: string | undefined; arch?: string | undefined };
  storage: PageStorage | undefined;
  credentials: CredentialSource;
  hostRosterAutosave: Pick<HostRosterAutosave, 'onSnapshot' | 'onPatch'>;
  widgetSettingsAutosave: Pick<
    WidgetSettingsAutosave,
    'onSnapshot' | 'onPatch' | 'needsConfirmedEdit' | 'onConfirmedEdit'
  >;
  setupTelemetry: Pick<
    SetupTelemetry,
    'begin' | 'observe' | 'commandAck' | 'sendFailed' | 'transportClosed' | 'cancel' | 'overlayRendered'
  >;
  showVipEntrancePrompt: (effect: VipEntranceEffect) => void;
}
