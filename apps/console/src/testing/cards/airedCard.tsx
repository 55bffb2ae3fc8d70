import type { RoomState } from '@kelvo/protocol';
import { act } from '@testing-library/react';
import type { ReactNode } from 'react';
import type { Room } from '../../../../local-services/room/liveRoom';
import type { PresetSlot } from '../../cards/card';
import { buildPresetCmds } from '../../cards/commandList';
import { useCardEditor } from '../../cards/editor/useCardEditor';
import { useOnAir } from '../../cards/onAir';
import { usePresets } from '../../cards/presets';
import type { CardLocalState } from '../../commands/cardLocal';
import { GameConfigTargetProvider } from '../../commands/targetContext';
import { useConsole } from '../../store/console';
import type { PanelRoom } from '../randomStreamer';

/** Edits card 1 with the panel that `children` draws. */
export function EditedCard({
  game,
  children,
}: {
  game: string;
  children: (local: CardLocalState) => ReactNode;
}) {
  const { target, local, onUserCommand, keepWithoutRoom } = useCardEditor({
    slotId: 1,
    gameId: game,
    enabled: true,
  });
  return (
    <GameConfigTargetProvider {...{ target, local, onUserCommand, keepWithoutRoom }}>
      {children(local)}
    </GameConfigTargetProvider>
  );
}

/** Card 1 is on air with the room's present settings. The result tells what only the card has by then, or only viewers. */
export async function airCard({ state, server: { live } }: PanelRoom) {
  const { init, saveSlot } = usePresets.getState();
  const card = () => usePresets.getState().file.presets[0]!;
  const hosts = hostsOf(state);
  await act(async () => {
    await init();
    await saveSlot(1, 'Mine', { gameId: state.activeGame, cmds: buildPresetCmds(state), local: null });
    useOnAir.getState().removeAll();
    useOnAir.getState().put(useConsole.getState(), card());
  });
  return () => {
    // With a host who is removed from the roster the live room loses a player, and no card does.
    const isRosterWhole = hosts.every((host) => hostsOf(live.state).includes(host));
    return isRosterWhole ? differencesToRoom(live, card()) : [];
  };
}

const hostsOf = ({ hostLibrary }: RoomState) => hostLibrary?.entries.map(({ id }) => id) ?? [];

/** What would change for viewers if the card went on air once more. */
function differencesToRoom(live: Room, { gameId, cmds }: PresetSlot): string[] {
  const { room, leave } = live.sandboxOf({ cmd: 'sandbox.open', game: gameId, cmds });
  leave();
  const [ofCard, ofRoom] = [room, live].map(({ state }) =>
    buildPresetCmds(state).map((command) => JSON.stringify(command)),
  );
  return [
    ...ofCard!.filter((line) => !ofRoom!.includes(line)).map((line) => `only in the card: ${line}`),
    ...ofRoom!.filter((line) => !ofCard!.includes(line)).map((line) => `only on air: ${line}`),
  ];
}
