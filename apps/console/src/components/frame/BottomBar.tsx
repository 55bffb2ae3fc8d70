/*
 * Shows the account field, the connect, cancel and stop buttons and the notes between them.
 * useRoomConnect holds the handle and the course of connecting; the bar combines it with the
 * console's own status and live mode to decide which buttons exist and which can be pressed.
 * Button and Enter key both lead to room.connect, and when room.confirm is set a dialog asks
 * before going on.
 */
import { useEffect, useRef } from 'react';
import { useTiktokNotConnectedWarning } from '../../commands/tiktokWarning';
import { STR } from '../../locales/first';
import { useConsole } from '../../store/console';
import { troubleOf } from '../../store/context';
import { toast } from '../../store/toasts';
import { TIKTOK_HANDLE_INPUT_ID } from '../blocks/handleInput';
import { tiktokNotConnectedOutline } from '../blocks/outlines';
import { RecentAccountPicker } from '../blocks/RecentAccountPicker';
import { Button, ConfirmButton, Input } from '../kit';
import styles from './BottomBar.module.css';
import { ConnectConfirmModal } from './ConnectConfirmModal';
import type { ConnectionDisplay } from './connectionDisplay';
import { type RoomConnect, useRoomConnect } from './roomConnect';
import { shareHeight } from './sharedHeight';

const STOPPED_TOAST_MS = 6000;

/**
 * Made once outside the component, so React gets the same ref on every render instead of detaching
 * and attaching a new one.
 */
const shareBarHeight = shareHeight('--bottom-bar-height');

/**
 * Read only while the console is open. The button disappears by connSource, not by this display
 * state, so connected needs a label as well.
 */
const CONNECT_LABELS: Readonly<Record<ConnectionDisplay, string>> = {
  idle: STR.bottomBar.connect,
  error: STR.bottomBar.connect,
  waitingForLive: STR.bottomBar.waitingForLive,
  handshaking: STR.bottomBar.connecting,
  connected: STR.bottomBar.connecting,
};

/** Always in reach: which TikTok account feeds the show, and the way to connect or stop it. */
export function BottomBar() {
  const room = useRoomConnect();
  const isOpen = useConsole(({ status }) => status === 'open');
  // Asks for a reason only when the status is closed; while the console is reconnecting this is
  // undefined and Notes shows its own hint.
  const whyClosed = useConsole((console) => (console.status === 'closed' ? troubleOf(console) : undefined));
  const liveMode = useConsole((console) => console.liveMode);
  const { connDisplay, connSource, handleReady, stopping, confirm } = room;
  const isUsable = isOpen && !stopping;
  // The reason that stands beside the button may be that nothing is being connected.
  const closedLabel = whyClosed ? STR.bottomBar.connect : STR.bottomBar.connectPreparing;
  // With an open console and a ready handle, idle allows connecting, while waitingForLive does not
  // and leaves cancelling as the way out.
  const canConnect = isUsable && handleReady && connDisplay !== 'waitingForLive';
  // Live mode has the confirmed stop button instead, so a handshake during a live never offers
  // both ways to disconnect.
  const canCancel = !liveMode && (connDisplay === 'handshaking' || connDisplay === 'waitingForLive');

  return (
    <footer ref={shareBarHeight} className={styles.bar} data-bar>
      <RecentAccountPicker accounts={room.recentAccounts} onPick={room.setHandle} />
      <AccountField
        room={room}
        isOpen={isOpen}
        onEnter={() => {
          // Enter must check for itself what the button shows by being absent or disabled, because
          // the field remains in both cases.
          if (connSource !== 'connected' && canConnect) room.connect();
        }}
      />
      {connSource !== 'connected' && (
        <Button
          tone="primary"
          disabled={!canConnect}
          pending={isOpen && connDisplay === 'handshaking'}
          onClick={room.connect}
        >
          {isOpen ? CONNECT_LABELS[connDisplay] : closedLabel}
        </Button>
      )}
      {canCancel && (
        <Button tone="ghost" disabled={!isUsable} onClick={() => void room.disconnect()}>
          {STR.bottomBar.cancelConnect}
        </Button>
      )}
      <Notes room={room} whyClosed={whyClosed} />
      {liveMode && (
        <ConfirmButton
          confirmLabel={STR.shell.endLiveConfirm}
          disabled={!isUsable}
          onConfirm={() =>
            void room.disconnect(() =>
              toast(STR.shell.connectionStoppedToast, { tone: 'success', durationMs: STOPPED_TOAST_MS }),
            )
          }
        >
          {STR.shell.endLive}
        </ConfirmButton>
      )}
      {confirm && (
        <ConnectConfirmModal
          confirm={confirm}
          onConfirm={room.confirmConnect}
          onCancel={room.cancelConnect}
        />
      )}
    </footer>
  );
}

interface AccountFieldProps {
  room: RoomConnect;
  isOpen: boolean;
  onEnter: () => void;
}

/**
 * The text lives in room.handle and not here, so an account picked from the recent ones appears in
 * the same field.
 */
function AccountField({ room, isOpen, onEnter }: AccountFieldProps) {
  const warning = useTiktokNotConnectedWarning();
  const field = useRef<HTMLInputElement>(null);
  // Covers waitingForLive, handshaking and connected; in idle and error the account is still being
  // edited.
  const isLinked = room.connDisplay !== 'idle' && room.connDisplay !== 'error';
  // Depends on the boolean alone, so going from handshaking to connected does not move the focus
  // again. Focus that is elsewhere on the page is left there.
  useEffect(() => {
    if (!isLinked || document.activeElement !== field.current) return;
    // What is typed from here on is not meant for the account. The show goes on with the page.
    field.current?.blur();
    // The page keeps its scroll position; without preventScroll the browser might jump to the top
    // of main.
    document.querySelector('main')?.focus({ preventScroll: true });
  }, [isLinked]);
  const { tiktokAccountPlaceholder } = STR.bottomBar;
  return (
    // The account is written from left to right in every language.
    <div className={styles.account} dir="ltr">
      <label htmlFor={TIKTOK_HANDLE_INPUT_ID}>@</label>
      <Input
        ref={field}
        id={TIKTOK_HANDLE_INPUT_ID}
        value={room.handle}
        disabled={!isOpen || room.stopping}
        placeholder={tiktokAccountPlaceholder}
        aria-label={tiktokAccountPlaceholder}
        autoComplete="off"
        spellCheck={false}
        style={warning && tiktokNotConnectedOutline(warning)}
        onChange={(event) => room.setHandle(event.target.value)}
        onKeyDown={(event) => {
          // Enter that ends the choice of a Chinese or Japanese word must not start a connection.
          if (event.key === 'Enter' && !event.nativeEvent.isComposing) onEnter();
        }}
      />
    </div>
  );
}

/** What keeps the account from being connected, and what the streamer can do. */
function Notes({ room, whyClosed }: { room: RoomConnect; whyClosed: string | undefined }) {
  // The status cannot be reconnecting and closed at once, so this hint and whyClosed do not appear
  // together.
  const isRetrying = useConsole(({ status }) => status === 'reconnecting');
  return (
    <div className={styles.notes} role="status">
      {isRetrying && <p data-tone="warning">{STR.bottomBar.connectRetryHint}</p>}
      {whyClosed && <p data-tone="warning">{whyClosed}</p>}
      {room.handleInvalid && <p data-tone="danger">{STR.addHostModal.invalidHint}</p>}
      {room.connError && <p data-tone="danger">{room.connError}</p>}
      {room.connHint && <p data-tone="warning">{room.connHint}</p>}
    </div>
  );
}
