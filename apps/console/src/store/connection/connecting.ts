import { SingleTimer } from '@kelvo/ws-client';
import { getLanguage, STR } from '../../locales/first';
import {
  accountCredentialsAllowedFor,
  allowsCredentiallessConnect,
  deriveToken,
  isServedLocally,
  MANUAL_TOKEN_TTL_MS,
} from '../../services/credentials';
import type { RoomClient } from '../collaborators';
import { type ConnectGrant, type ConsoleActions, freshRoomFields } from '../consoleState';
import { type ConsoleContext, pushLog } from '../context';
import { handleKey } from '../hosts/hostRoster';
import { NO_DIAMONDS } from '../room/giftRows';
import { createRoomCallbacks, type RoomCallbacks } from '../room/inbound';
import { roundIdentityOf } from '../room/round';
import { sandboxWithoutSocket } from '../room/sandbox';
import { resetConfigurationSaves } from '../sending/configurationSaves';
import type { PendingGame } from '../sending/pendingGame';
import { setUpdateProblemSender } from './clientUpdate';
import { CREDENTIAL_RETRY_DELAYS_MS, createCredentialRecovery, orNone } from './credentialRecovery';
import { prepareSuccessor } from './succession';

/** How often the credentials of a running connection are renewed. */
export const GRANT_REFRESH_INTERVAL_MS = 2_700_000;
export const ROOM_CONNECT_ACK_TIMEOUT_MS = 30_000;

/** Whether the streamer went over to another TikTok account. */
export function isDifferentAccount(previous: string | null | undefined, next: string): boolean {
  const [before, after] = [handleKey(previous), handleKey(next)];
  return before !== '' && after !== '' && before !== after;
}

type Connecting = Pick<
  ConsoleActions,
  'setCollectorRoute' | 'sendRoomConnect' | 'connect' | 'connectAuto' | 'connectManual' | 'closeConnection'
>;

export function createConnecting(context: ConsoleContext, pendingGame: PendingGame): Connecting {
  const { environment, read, merge, link, ackWaiters } = context;
  const { credentials, setupTelemetry, machine } = environment;
  /** One try to get credentials at a time, whatever it is for. */
  const retryTimer = new SingleTimer(environment);
  const recoverCredentials = createCredentialRecovery(context, retryTimer);
  let failedGrants = 0;
  let lastAcceptedHandle: string | null = null;

  /** Gives a test that turns false once another connection is begun, closed, or the address changes. */
  function takeTurn(): () => boolean {
    const isCurrent = link.connectGeneration.ticket();
    const { wsUrl } = read();
    return () => isCurrent() && read().wsUrl === wsUrl;
  }

  function dropClient() {
    // First, so that callbacks of the old client are ignored.
    link.connectGeneration.advance();
    link.clientGeneration.advance();
    setupTelemetry.cancel();
    setUpdateProblemSender(null);
    failedGrants = 0;
    ackWaiters.failAll('connection_changed');
    resetConfigurationSaves();
    link.bridge?.stop();
    link.client?.close();
    link.successor?.close();
    link.bridge = null;
    link.client = null;
    link.successor = null;
    link.target = null;
  }

  /** Makes the record ready for the room; a swap of the credentials alone leaves what is known of it. */
  function enterRoom(room: string, isSameRoom: boolean, isHotSwap: boolean) {
    link.roundBeforeSwap = isHotSwap ? roundIdentityOf(read().state) : null;
    if (isHotSwap) {
      merge({ room, ...sandboxWithoutSocket(read()) });
      return;
    }
    link.liveRoomId = null;
    const waiting = isSameRoom ? read().edits.filter(({ isWaiting }) => isWaiting) : [];
    merge({ ...freshRoomFields(room), edits: waiting });
  }

  async function derivedCredential(room: string, secret: string | undefined): Promise<ConnectGrant> {
    if (!secret) return {};
    const expiresAt = environment.now() + MANUAL_TOKEN_TTL_MS;
    return { token: await deriveToken(secret, room, 'console', expiresAt), expiresAt };
  }

  async function connectWithSecret(room: string, hot: boolean) {
    const isMyTurn = takeTurn();
    const isCurrent = link.connectGeneration.ticket();
    const secret = await credentials.getBackendSecret().catch((error) => {
      console.error(error);
      if (isCurrent()) pushLog(context, 'notice', STR.feedback.secureStorageUnavailable);
      return null;
    });
    if (secret !== null && isMyTurn()) await join(room, hot, () => derivedCredential(room, secret));
  }

  const connect: ConsoleActions['connect'] = (room, grant) =>
    grant ? join(room, grant.hot === true, () => grant) : connectWithSecret(room, false);

  /** Replaces the connection. */
  async function join(room: string, hot: boolean, credentialFor: () => ConnectGrant | Promise<ConnectGrant>) {
    const { wsUrl, room: previousRoom, status } = read();
    const isSameRoom = link.client !== null && link.target === wsUrl && previousRoom === room;
    const isHotSwap = hot && isSameRoom;
    const isHealthy = isHotSwap && status === 'open';
    if (!isHealthy) {
      dropClient();
      enterRoom(room, isSameRoom, isHotSwap);
    }
    const isMyTurn = takeTurn();
    const { token, expiresAt } = await credentialFor();
    const clientVersion = await machine.version();
    if (!isMyTurn()) return;

    const createClient = (callbacks: RoomCallbacks) =>
      environment.createClient({
        url: wsUrl,
        room,
        role: 'console',
        token,
        exp: expiresAt,
        lang: getLanguage(),
        clientVersion,
        clientPlatform: machine.platform,
        clientArch: machine.arch,
        ...callbacks,
      });
    if (isHealthy) {
      link.successor?.close();
      // Collecting would begin anew on another line, at the cost of some seconds of gifts.
      if (link.bridge?.isBusy) return link.client?.setAuth(token, expiresAt);
      prepareSuccessor(context, createClient, takeOver);
      return;
    }
    const client = createClient(createRoomCallbacks(context, pendingGame, recoverCredentials));
    link.target = wsUrl;
    link.client = client;
    link.bridge = environment.createCollectorBridge(
      // Whichever client serves at that moment.
      {
        send: (message) => link.client?.send(message) ?? false,
        sendRaw: (bytes) => link.client?.sendRaw(bytes) ?? false,
      },
      room,
      (collectorStatus, gaps) =>
        merge({ collectorStatus, ...(gaps === undefined ? {} : { collectorGaps: gaps }) }),
      (collectorRoute) => merge({ collectorRoute }),
    );
    client.connect();
  }

  /** Replaces the client by its successor. The sandbox closes; its users open another one and show its last state. */
  function takeOver(successor: RoomClient): RoomCallbacks {
    const former = link.client;
    link.clientGeneration.advance();
    link.client = successor;
    link.successor = null;
    link.roundBeforeSwap = roundIdentityOf(read().state);
    ackWaiters.failAll('connection_changed');
    if (link.bridge?.isBusy) link.bridge.disconnected();
    former?.close();
    merge(sandboxWithoutSocket(read()));
    return createRoomCallbacks(context, pendingGame, recoverCredentials);
  }

  function retryGrantLater() {
    const attempt = failedGrants;
    failedGrants += 1;
    const delay = CREDENTIAL_RETRY_DELAYS_MS[attempt] ?? CREDENTIAL_RETRY_DELAYS_MS[2];
    const { grantRetryTransient, grantRetryStill } = STR.connection;
    if (attempt < 2) pushLog(context, 'notice', grantRetryTransient(delay / 1000));
    else if (attempt === 2) pushLog(context, 'notice', grantRetryStill);
    const isCurrent = link.connectGeneration.ticket();
    retryTimer.start(delay, () => {
      if (isCurrent()) void connectAuto({ hot: true });
    });
  }

  async function connectWithGrant(accountToken: string, hot: boolean) {
    const isMyTurn = takeTurn();
    const grant = await credentials.requestWsGrant('console', accountToken);
    if (!isMyTurn()) return;
    if (!('error' in grant)) {
      merge({ authMode: 'auto' });
      await connect(grant.room, { token: grant.token, expiresAt: grant.expiresAt, hot });
      return;
    }
    const { status, authMode } = read();
    // A running connection keeps its credentials until the next renewal.
    if (status === 'closed' || (!hot && authMode !== 'auto')) retryGrantLater();
  }

  async function connectWithoutGrant(hot: boolean) {
    const isCurrent = link.connectGeneration.ticket();
    const { wsUrl, room } = read();
    const hasSecret = Boolean(await orNone(credentials.getBackendSecret()));
    if (!isCurrent()) return;
    const isClosed = read().status === 'closed';
    // A connection that was made without credentials has none to renew.
    if (hot && !hasSecret && !isClosed) return;
    if (hasSecret || allowsCredentiallessConnect(wsUrl)) {
      merge({ authMode: 'fallback' });
      await connectWithSecret(room, hot);
    } else if (isClosed) {
      merge({ authMode: 'fallback' });
      const { noCredential, openNewestAddress } = STR.storedHere;
      pushLog(context, 'notice', isServedLocally() ? `${noCredential} ${openNewestAddress}` : noCredential);
    }
  }

  async function connectAuto({ hot = false } = {}) {
    const isCurrent = link.connectGeneration.ticket();
    const accountToken = await orNone(credentials.getStoredAccountToken());
    if (!isCurrent()) return;
    if (accountToken && accountCredentialsAllowedFor(read().wsUrl)) await connectWithGrant(accountToken, hot);
    else await connectWithoutGrant(hot);
  }

  /** The gifts of another account are no longer this show's; a room server with a ledger forgets them itself. */
  function forgetAccount() {
    const { state, roundStartTs } = read();
    merge({
      log: [],
      ...(!state.consoleGiftLedger && {
        recentGifts: [],
        recentVotes: [],
        giftDiamonds: NO_DIAMONDS,
        roundStartTs: roundStartTs === null ? null : environment.now(),
      }),
    });
  }

  return {
    connect,
    connectAuto,

    async connectManual(room) {
      merge({ authMode: 'fallback' });
      await connectWithSecret(room, false);
    },

    closeConnection() {
      dropClient();
      retryTimer.stop();
      merge({
        status: 'closed',
        disconnectedSince: read().disconnectedSince ?? environment.uptime(),
        widgetSettingsSettled: false,
      });
    },

    async setCollectorRoute(route, cancel) {
      if (read().status !== 'open' || !link.bridge) throw new Error('route_disconnected');
      await link.bridge.requestRoute(route, cancel);
    },

    async sendRoomConnect(handle, options) {
      const command = { cmd: 'room.connect', uniqueId: handle } as const;
      const { ok } = await read().sendCmdAwaitAck(command, ROOM_CONNECT_ACK_TIMEOUT_MS, options);
      if (!ok) return;
      const isSwitch = isDifferentAccount(lastAcceptedHandle, handle);
      lastAcceptedHandle = handle;
      if (isSwitch) forgetAccount();
    },
  };
}
