import type { AccountLookupStatus, HostLookupPreview, RoomConnection, RoomSource } from '@kelvo/protocol';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { sendCmdChecked } from '../../commands/checkedSend';
import { STR } from '../../locales/first';
import { loadLastConnectHandle, saveLastConnectHandle } from '../../services/lastConnectHandle';
import { useConsole } from '../../store/console';
import { parseHandleInput } from '../../store/hosts/hostRoster';
import { type RecentAccounts, recentAccounts, useRecentAccounts } from '../../store/hosts/recentAccounts';
import { resetRoundStartedThisSession } from '../../store/room/round';
import { CHANGE_BEHIND_MS } from '../../store/sending/sending';
import { toast } from '../../store/toasts';
import { clearLookup, useLiveLookup } from '../blocks/hosts/liveLookup';
import {
  type ConnectionDisplay,
  connectionError,
  connectionHint,
  getConnectionDisplayState,
} from './connectionDisplay';

const ATTACHED_TOAST_MS = 8000;

/** The account that the streamer is asked to confirm, as far as it has been looked up. */
export interface ConnectConfirmation {
  handle: string;
  status: AccountLookupStatus;
  nickname: string | null;
  avatarUrl: string | null;
  errorKind: string | null;
}

export interface RoomConnect {
  /** The text in the account field. */
  handle: string;
  setHandle: (text: string) => void;
  /** The text names an account. */
  handleReady: boolean;
  /** The text names none, though something was typed. */
  handleInvalid: boolean;
  stopping: boolean;
  recentAccounts: RecentAccounts;
  connSource: RoomSource;
  roomId: string | null;
  connDisplay: ConnectionDisplay;
  connError: string | null;
  connHint: string | null;
  confirm: ConnectConfirmation | null;
  /** Looks the typed account up and asks the streamer whether it is the right one. */
  connect: () => void;
  confirmConnect: () => void;
  cancelConnect: () => void;
  disconnect: (onStopped?: () => void) => Promise<void>;
}

function confirmationOf(handle: string, profile: HostLookupPreview | undefined): ConnectConfirmation {
  const { status = 'loading', nickname = null, avatarUrl = null, errorKind = null } = profile ?? {};
  return { handle, status, nickname, avatarUrl, errorKind };
}

/** The way of one TikTok account into the live room and out of it. One bottom bar runs it. */
export function useRoomConnect(): RoomConnect {
  const source = useConsole(({ state }) => state.connection.source);
  const errorCode = useConsole(({ state }) => state.connection.errorCode);
  const roomId = useConsole(({ state }) => state.connection.roomId);
  const liveMode = useConsole((console) => console.liveMode);
  const [handle, setHandle] = useState(() => useConsole.getState().connectHandle ?? '');
  const [pending, setPending] = useState<string | null>(null);
  const [stopping, setStopping] = useState(false);
  /** The room does not show yet that it connects. */
  const [isAsked, setAsked] = useState(false);
  /** Confirmed last from this bar. */
  const attempted = useRef<string | null>(null);
  /** Each attempt asks anew: the account may have changed since. */
  const [attempts, setAttempts] = useState(0);
  const profile = useLiveLookup(pending ?? '', 0, attempts);

  const toldDisplay = getConnectionDisplayState(source, errorCode);
  const connDisplay = isAsked && toldDisplay === 'idle' ? 'handshaking' : toldDisplay;
  const parsedHandle = parseHandleInput(handle);
  const confirm = pending === null ? null : confirmationOf(pending, profile);

  useRememberedHandle((remembered) => setHandle((typed) => typed || remembered));
  useLiveMode(source, errorCode);
  useAttachedNotice(connDisplay, attempted);
  useAccountRecording(source, attempted);

  function endConfirmation() {
    setPending(null);
    clearLookup();
  }

  async function ask(account: string) {
    setAsked(true);
    await useConsole.getState().sendRoomConnect(account);
    setTimeout(() => setAsked(false), CHANGE_BEHIND_MS);
  }

  return {
    handle,
    setHandle,
    handleReady: parsedHandle !== undefined,
    handleInvalid: parsedHandle === undefined && !['', '@'].includes(handle.trim()),
    stopping,
    recentAccounts: useRecentAccounts(),
    connSource: source,
    roomId,
    connDisplay,
    connError: connectionError({ source, errorCode }),
    connHint: connectionHint({ source, errorCode }, liveMode),
    confirm,
    connect() {
      if (stopping || !parsedHandle) return;
      setPending(parsedHandle);
      setAttempts(attempts + 1);
    },
    confirmConnect() {
      if (!confirm) return;
      const { setConnectHandle } = useConsole.getState();
      attempted.current = confirm.handle;
      // A pasted link would hide whose room it is.
      setHandle(confirm.handle);
      setConnectHandle(confirm.handle);
      void saveLastConnectHandle(confirm.handle);
      if (confirm.status === 'ok') void recentAccounts.record(confirm.handle, confirm);
      resetRoundStartedThisSession();
      void ask(confirm.handle);
      endConfirmation();
    },
    cancelConnect: endConfirmation,
    async disconnect(onStopped) {
      if (stopping) return;
      setStopping(true);
      const isStopped = await sendCmdChecked({ cmd: 'room.disconnect' });
      if (isStopped) {
        resetRoundStartedThisSession();
        useConsole.getState().setLiveMode(false);
        onStopped?.();
      }
      setStopping(false);
    },
  };
}

/** Starts with the account of last time, unless this run has had one already. */
function useRememberedHandle(offer: (handle: string) => void) {
  const take = useEffectEvent((handle: string | null) => {
    if (!handle) return;
    const { connectHandle, setConnectHandle } = useConsole.getState();
    if (!connectHandle) setConnectHandle(handle);
    offer(handle);
  });
  useEffect(() => {
    if (useConsole.getState().connectHandle) return;
    let isGone = false;
    void loadLastConnectHandle().then((handle) => {
      if (!isGone) take(handle);
    });
    return () => {
      isGone = true;
    };
  }, []);
}

/** Live mode lasts through a bad line; only the end of the live, or the streamer, ends it. */
function useLiveMode(source: RoomSource, errorCode: RoomConnection['errorCode']) {
  useEffect(() => {
    const { setLiveMode } = useConsole.getState();
    if (source === 'connected') setLiveMode(true);
    if (source === 'disconnected' && errorCode === 'live_ended') {
      setLiveMode(false);
      resetRoundStartedThisSession();
    }
  }, [source, errorCode]);
}

type Attempted = Readonly<{ current: string | null }>;

/** The streamer may have waited long, and must still press Start. */
function useAttachedNotice(display: ConnectionDisplay, attempted: Attempted) {
  const last = useRef(display);
  useEffect(() => {
    if (last.current === 'waitingForLive' && display === 'connected') {
      const { connectHandle, state } = useConsole.getState();
      const handle = attempted.current ?? connectHandle ?? state.connection.nickname ?? '?';
      toast(STR.shell.attachedToast(handle), { tone: 'success', durationMs: ATTACHED_TOAST_MS });
    }
    last.current = display;
  }, [display, attempted]);
}

/** An account that did connect is remembered, also when it could not be looked up before. */
function useAccountRecording(source: RoomSource, attempted: { current: string | null }) {
  const nickname = useConsole(({ state }) => state.connection.nickname);
  const avatarUrl = useConsole(({ state }) => state.connection.avatarUrl);
  useEffect(() => {
    // Whoever connects next may be a colleague, with another account.
    if (source === 'disconnected') attempted.current = null;
  }, [source, attempted]);
  useEffect(() => {
    if (source === 'connected' && attempted.current) {
      void recentAccounts.record(attempted.current, { nickname, avatarUrl });
    }
  }, [source, nickname, avatarUrl, attempted]);
}
