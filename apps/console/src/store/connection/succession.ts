import { CLOSE_UNAUTHORIZED } from '@kelvo/protocol';
import { SingleTimer } from '@kelvo/ws-client';
import type { RoomClient } from '../collaborators';
import type { ConsoleContext } from '../context';
import type { RoomCallbacks } from '../room/inbound';

const LOOK_AGAIN_MS = 500;

/**
 * Renews the credentials of a healthy line without a gap: another client connects beside the present one, and takes
 * its place once it shows the room and no command waits for its answer. Until then nobody hears of it.
 */
export function prepareSuccessor(
  { environment, read, link, ackWaiters, nextId }: ConsoleContext,
  start: (callbacks: RoomCallbacks) => RoomClient,
  /** Makes the successor the room's client. */
  takeOver: (successor: RoomClient) => RoomCallbacks,
) {
  const timer = new SingleTimer(environment);
  let serving: RoomCallbacks | undefined;
  let greeting: Parameters<NonNullable<RoomCallbacks['handlers']['onSys']>> | undefined;

  /** Every command waits for a limited time only. */
  function waitForAnswers() {
    timer.start(LOOK_AGAIN_MS, () => {
      if (link.successor !== successor) return;
      if (ackWaiters.isIdle) askForNewerRoom();
      else waitForAnswers();
    });
  }

  function askForNewerRoom() {
    const id = `succession-${nextId()}`;
    const ts = environment.now();
    successor.send({ t: 'cmd', v: 1, room: read().room, id, ts, data: { cmd: 'snapshot.request' } });
  }

  const successor = start({
    onStatus: (status) => serving?.onStatus(status),
    onPathSwitch: () => serving?.onPathSwitch(),
    onClose(code, reason) {
      serving?.onClose(code, reason);
      // The present connection stays in use.
      if (!serving && code === CLOSE_UNAUTHORIZED) successor.close();
    },
    handlers: {
      onSnapshot(...message) {
        if (!serving && !ackWaiters.isIdle) return waitForAnswers();
        if (!serving) {
          serving = takeOver(successor);
          serving.onStatus('open');
          if (greeting) serving.handlers.onSys?.(...greeting);
        }
        serving.handlers.onSnapshot?.(...message);
      },
      onSys(...message) {
        if (message[0].data.kind === 'hello') greeting = message;
        serving?.handlers.onSys?.(...message);
      },
      onPatch: (...message) => serving?.handlers.onPatch?.(...message),
      onAck: (...message) => serving?.handlers.onAck?.(...message),
      onEffect: (...message) => serving?.handlers.onEffect?.(...message),
    },
  });
  link.successor = successor;
  successor.connect();
}
