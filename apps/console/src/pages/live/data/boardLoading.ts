import type { BoardHistoryEntry, RoomCommand } from '@kelvo/protocol';
import { useState } from 'react';
import { useOnAir } from '../../../cards/onAir';
import { reportAcks } from '../../../commands/checkedSend';
import { STR } from '../../../locales/first';
import { useConsole } from '../../../store/console';
import { roundPhaseOf } from '../../../store/room/round';

/** Brings a saved board back into the room. `onChanged`: from now on the list of boards is another one. */
export function useBoardLoading(onChanged: () => void) {
  const [isBusy, setBusy] = useState(false);
  /** Loading would end the round that runs. */
  const [asksToStop, setAsking] = useState(false);
  const { boardHistoryLoadOk, boardHistoryResumeOk } = STR.liveData;

  async function send(command: RoomCommand) {
    setBusy(true);
    const ack = await useConsole.getState().sendCmdAwaitAck(command);
    setBusy(false);
    if (ack.ok || ack.error === 'board_history_not_found') onChanged();
    return ack;
  }

  async function bringBack({ id, gameId }: BoardHistoryEntry, options: { stopRunning?: true } = {}) {
    const { activeGame } = useConsole.getState().state;
    const ack = await send({ cmd: 'boardHistory.load', id, ...options });
    if (ack.ok && gameId !== activeGame) leaveCard();
    return ack;
  }

  return {
    isBusy,
    asksToStop,
    async load(board: BoardHistoryEntry) {
      if (roundPhaseOf(useConsole.getState().state) === 'running') return setAsking(true);
      const ack = await bringBack(board);
      // The room server knows of a round that this console has not heard of yet.
      if (ack.error === 'board_history_round_running') setAsking(true);
      else reportAcks([ack], boardHistoryLoadOk);
    },
    keepRound: () => setAsking(false),
    async stopAndLoad(board: BoardHistoryEntry | undefined) {
      setAsking(false);
      if (board) reportAcks([await bringBack(board, { stopRunning: true })], boardHistoryLoadOk);
    },
    /** The loaded board is played on. */
    resume: async () => reportAcks([await send({ cmd: 'boardHistory.resume' })], boardHistoryResumeOk),
  };
}

/** The board has another game than the card on air: home shows what runs, until a card is pressed. */
function leaveCard() {
  const { homeFocus, setHomeFocus } = useConsole.getState();
  useOnAir.getState().leave();
  if (homeFocus?.kind === 'game') setHomeFocus(null, { auto: true });
}
