import { type CmdAck, type CommandPayload, emptyRoomState, type RoomState } from '@kelvo/protocol';
import { useConsole } from '../store/console';
import type { ToldRoom } from '../store/room/readableRoom';
import { dismissToast, getToasts } from '../store/toasts';

type Answer = Partial<CmdAck> | Promise<Partial<CmdAck>>;

/**
 * Stands in for the room server in tests: the page's console is connected to a room, and every command is noted and
 * answered. An answer without `error` accepts the command.
 */
export function playRoom(
  state: Partial<RoomState> = {},
  answer: (command: CommandPayload) => Answer = () => ({}),
) {
  const sent: CommandPayload[] = [];
  const note = (payload: CommandPayload, sandbox?: string) =>
    sent.push(sandbox === undefined ? payload : { ...payload, sandbox });
  for (const { id } of getToasts()) dismissToast(id);
  useConsole.setState({
    ...useConsole.getInitialState(),
    status: 'open',
    room: 'r1',
    state: { ...emptyRoomState('r1'), ...state } as ToldRoom,
    isRoomKnown: true,
    widgetSettingsSettled: true,
    sendCmd(payload, { sandbox }) {
      note(payload, sandbox);
      return 'sent';
    },
    async sendCmdAwaitAck(payload, _timeoutMs, { sandbox } = {}) {
      note(payload, sandbox);
      const ack = await answer(payload);
      return { id: 'c', ok: ack.error === undefined, ...ack };
    },
  });
  return sent;
}

export function changeRoom(state: Partial<RoomState>) {
  useConsole.setState((console) => ({ isRoomKnown: true, state: { ...console.state, ...state } }));
}

/** What the streamer has been told. */
export function toastTexts(): string[] {
  return getToasts()
    .filter(({ leaving }) => !leaving)
    .map(({ message }) => message);
}
