import { emptyRoomState, type RoomState } from '@kelvo/protocol';
import { act, cleanup, configure, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ConsoleApp } from './ConsoleApp';
import { STR } from './locales';
import { useConsole } from './store/console';
import { catalogReadStore, toolEntryId } from './store/room/catalogRead';
import { changeRoom, playRoom } from './testing/playedRoom';

// One part that reads the room without a care.
vi.mock('./components/stage/StagePreview', () => ({
  StagePreview: () => useConsole(({ state }) => state.vipEntrance?.fans?.map(({ handle }) => handle).join()),
}));

// Pages are loaded when they are first opened, which takes its time on a busy machine.
configure({ asyncUtilTimeout: 15_000 });

beforeEach(() => {
  vi.useFakeTimers({ shouldAdvanceTime: true });
  vi.spyOn(console, 'error').mockReturnValue();
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('a part of the window that cannot show the room says so, and the rest stands; a better room brings it back', async () => {
  const damaged = { vipEntrance: { fans: [null] }, hostLibrary: { entries: { a: {} } } };
  playRoom(damaged as unknown as Partial<RoomState>);
  useConsole.setState({ connectAuto: async () => {}, closeConnection() {} });
  await act(async () => render(<ConsoleApp />));
  expect(screen.getByText(STR.common.partFailed)).toBeDefined();
  expect(screen.getByRole('navigation')).toBeDefined();
  expect(screen.getByRole('contentinfo')).toBeDefined();

  await act(() => vi.advanceTimersByTimeAsync(5000));
  act(() => changeRoom(emptyRoomState('r1')));
  expect(screen.queryByText(STR.common.partFailed)).toBeNull();
});

test('the interact page opens with the tool of the address, and never shows the last one first', async () => {
  playRoom();
  useConsole.setState({ connectAuto: async () => {}, closeConnection() {} });
  await act(async () => render(<ConsoleApp />));
  const go = (address: string) => act(async () => location.assign(address));
  const tools = STR.interactTools.labels.drawTools;
  await go('#/interact/wheel');
  await screen.findByText(tools);
  await go('#/roster');
  await waitFor(() => expect(screen.queryByText(tools)).toBeNull());

  const markRead = vi.spyOn(catalogReadStore, 'markRead');
  await go('#/interact/dice');
  await screen.findByText(tools);
  expect(markRead.mock.calls).toEqual([[toolEntryId('dice')]]);
});
