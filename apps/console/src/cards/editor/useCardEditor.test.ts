import { emptyRoomState } from '@kelvo/protocol';
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useConsole } from '../../store/console';
import { readableRoom } from '../../store/room/readableRoom';
import { playRoom } from '../../testing/playedRoom';
import { usePresets } from '../presets';
import { useCardEditor } from './useCardEditor';

beforeEach(async () => {
  localStorage.clear();
  vi.useFakeTimers();
  await usePresets.getState().init();
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

function openPage(gameId: string, reactStrictMode = false) {
  const sent = playRoom();
  let drawings = 0;
  const hook = renderHook(
    ({ slotId }) => {
      drawings += 1;
      return useCardEditor({ slotId, gameId, enabled: true });
    },
    { initialProps: { slotId: 3 }, reactStrictMode },
  );
  const sandboxesOf = (cmd: string) => sent.filter((each) => each.cmd === cmd).map(({ sandbox }) => sandbox);
  return {
    ...hook,
    drawings: () => drawings,
    openSandboxes: () =>
      sandboxesOf('sandbox.open').filter((id) => !sandboxesOf('sandbox.close').includes(id)),
  };
}

const settle = () => act(() => vi.advanceTimersByTimeAsync(50));

test.each([false, true])(
  'a page has one sandbox, for the card that it shows (mounted twice: %s)',
  async (isStrict) => {
    const complaints = vi.spyOn(console, 'error');
    const { result, rerender, unmount, drawings, openSandboxes } = openPage('cheer_grid', isStrict);
    await settle();
    const [first, ...others] = openSandboxes();
    expect([result.current.target, others]).toEqual([{ kind: 'sandbox', id: first }, []]);

    const room = readableRoom({ ...emptyRoomState('r1'), activeGame: 'cheer_grid' });
    act(() => useConsole.setState(({ sandbox }) => ({ sandbox: { ...sandbox, state: room } })));
    expect(result.current).toMatchObject({ loading: false, pendingSave: { id: 3, gameId: 'cheer_grid' } });
    expect(useConsole.getState().stagePreviewOverride).toBe(room);
    // Most of what comes from a live room changes nothing that the page shows.
    const before = drawings();
    act(() => useConsole.setState({ roundStartTs: 5 }));
    expect(drawings()).toBe(before);

    rerender({ slotId: 4 });
    await settle();
    expect(openSandboxes()).toEqual([useConsole.getState().sandbox.id]);
    expect(openSandboxes()).not.toEqual([first]);
    unmount();
    expect([openSandboxes(), useConsole.getState().stagePreviewOverride]).toEqual([[], null]);
    expect(complaints).not.toHaveBeenCalled();
  },
);

test('what a card holds beside its room is stored at once', async () => {
  const { result } = openPage('solo_spotlight');
  await settle();
  act(() => result.current.local.setDurationSec(77));
  const file = JSON.parse(localStorage.getItem('moonrail.presets') ?? '{}');
  expect(file.presets[2]).toMatchObject({ gameId: 'solo_spotlight', local: { durationSec: 77 } });
});
