/*
 * Plays the update banner, the update dialog and the client update banner against a faked desktop
 * bridge. The stores are the real ones: tests change the room or publish an update snapshot, then
 * look at the buttons on the screen and at the calls that reached the bridge. Stores and mocks are
 * shared by the whole file, so they are reset before each test. The bridge has to exist before the
 * components are loaded.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { DesktopBridge } from '../../../common/channels';
import type { UpdateSnapshot } from '../../../common/records';
import { useConsole } from '../../store/console';
import { freshRoomFields } from '../../store/consoleState';
import { changeRoom, playRoom } from '../../testing/playedRoom';

/**
 * Vitest runs this ahead of the imports, so modules that look for the bridge while loading already
 * find it.
 */
const update = vi.hoisted(() => {
  // Stands for a subscription that never reports anything; the inner function is its unsubscribe.
  const quiet = () => () => {};
  const group = {
    check: vi.fn(async (): Promise<string | null> => null),
    download: vi.fn(async () => {}),
    install: vi.fn(async () => {}),
    holdOnQuit: vi.fn(async (_isHeld: boolean) => {}),
    getState: async () => null,
    onEvent: quiet,
    onProblem: quiet,
    takeProblems: async () => [],
  };
  globalThis.desktop = { update: group, appVersion: async () => '1.0' } as unknown as DesktopBridge;
  return group;
});

/**
 * Loaded dynamically, after the bridge has been put in place.
 */
const { ClientUpdateBanner } = await import('./ClientUpdateBanner');
const { UpdateBanner } = await import('./UpdateBanner');
const { UpdateDialog } = await import('./UpdateDialog');
const { useUpdate } = await import('../../store/machine/update');

// Clearing the mocks forgets their calls but keeps what they return. The update store outlives a
// test, so it goes back to its initial state with a known running version.
beforeEach(() => {
  playRoom();
  vi.clearAllMocks();
  useUpdate.setState({ ...useUpdate.getInitialState(), currentVersion: '1.0' });
});
afterEach(cleanup);

/**
 * Publishes a snapshot as the store would receive it, with a revision one above the last: after
 * revision 3 comes 4. The changes are spread last and win over the defaults, and the required
 * argument is read from the merged result so that the two agree.
 */
const publish = (changes: Partial<UpdateSnapshot>) =>
  act(() => {
    const { apply, snapshotRevision } = useUpdate.getState();
    const snapshot: UpdateSnapshot = {
      version: '2.0',
      required: false,
      revision: snapshotRevision + 1,
      phase: 'available',
      percent: 0,
      errorKind: 'other',
      ...changes,
    };
    apply('available', '2.0', undefined, snapshot.required, snapshot);
  });
/**
 * Gives an empty list, not an error, when there are no buttons, so a hidden banner can be compared
 * with [].
 */
const buttons = () => screen.queryAllByRole('button').map(({ textContent }) => textContent);
/**
 * The async act also lets promises started by the click settle before the test goes on.
 */
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })));
const setRound = (isRunning: boolean) =>
  act(() => changeRoom({ songRequest: { round: isRunning ? { status: 'open' } : null } as never }));
const setSource = (source: 'connected' | 'disconnected') =>
  act(() => changeRoom({ connection: { ...useConsole.getState().state.connection, source } }));

test('an update is loaded by itself between two lives; a required one can’t be put off', async () => {
  setSource('connected');
  render(<UpdateBanner />);
  publish({});
  // During a live the update is known, yet it is neither loaded nor shown.
  expect([update.download.mock.calls.length, buttons()]).toEqual([0, []]);
  setSource('disconnected');
  expect(update.download).toHaveBeenCalledOnce();

  publish({ phase: 'downloaded', percent: 100 });
  expect(buttons()).toEqual(['Restart to finish updating', 'View update', 'Later']);
  await press('Later');
  expect(buttons()).toEqual([]);
  // The banner was put off just before; the required snapshot brings it back, now without the
  // button for later.
  publish({ phase: 'downloaded', required: true });
  expect(buttons()).toEqual(['Restart to finish updating', 'View update']);
  setSource('connected');
  expect(buttons()).toEqual([]);
});

test('in the middle of a live, the console waits for what a room says that it does not know yet', () => {
  vi.useFakeTimers();
  setRound(true);
  render(<UpdateBanner />);
  // A minute passes while the room is known. It must not use up the patience, which starts to
  // count only when the room becomes unknown.
  vi.advanceTimersByTime(60_000);
  act(() => useConsole.setState(freshRoomFields('other')));
  publish({});
  // 9 of the 10 seconds of patience: still no download and no banner. The host has heard only of
  // the running round, since an unknown room sends nothing.
  act(() => void vi.advanceTimersByTime(9000));
  expect([update.download.mock.calls, buttons()]).toEqual([[], []]);
  expect(update.holdOnQuit.mock.calls).toEqual([[true]]);

  // The room's word ends the wait at once, without the tenth second.
  setRound(false);
  expect(update.download).toHaveBeenCalledOnce();
  expect(update.holdOnQuit.mock.calls).toEqual([[true], [false]]);

  update.download.mockClear();
  // Again an unknown room, but this one never answers. The wait starts anew: nothing after 9000
  // ms, the download at 9000 + 1000 = 10,000 ms.
  act(() => useConsole.setState(freshRoomFields('out of reach')));
  publish({});
  act(() => void vi.advanceTimersByTime(9000));
  expect(update.download).not.toHaveBeenCalled();
  act(() => void vi.advanceTimersByTime(1000));
  expect(update.download).toHaveBeenCalledOnce();
  vi.useRealTimers();
});

test('a restart that is refused can be tried again, and says what stands in its way', async () => {
  render(<UpdateBanner />);
  publish({ phase: 'downloaded' });
  // The mocked install resolves without changing the phase, so the button stays at restarting
  // until the next snapshot.
  await press('Restart to finish updating');
  expect(buttons()).toEqual(['Restarting…', 'View update', 'Later']);
  publish({ phase: 'error', errorKind: 'readOnly' });
  expect(buttons()).toEqual(['Try again']);
  expect(screen.getByRole('status').textContent).toContain('move it to the Applications folder');
  publish({ phase: 'downloaded' });
  expect(buttons()).toContain('Restart to finish updating');
});

test('nobody can install during a round', async () => {
  useConsole.setState({ clientUpdate: { level: 'required' } });
  setRound(true);
  render(
    <>
      <ClientUpdateBanner />
      <UpdateDialog />
    </>,
  );
  publish({ phase: 'downloaded' });
  await press('Update console');
  expect(screen.getByRole('dialog').textContent).toContain('A round is running.');
  // The button is disabled during a round, so the click does not reach its handler.
  await press('Restart to finish updating');
  expect(update.install).not.toHaveBeenCalled();
  setRound(false);
  await press('Restart to finish updating');
  expect(update.install).toHaveBeenCalledOnce();
  expect(screen.getByRole('button', { name: 'Restarting…' })).toHaveProperty('disabled', true);
});

test('a console that the server calls old leads to the web site when the updater has nothing', async () => {
  useConsole.setState({ clientUpdate: { level: 'recommended' } });
  render(<ClientUpdateBanner />);
  // The link is not offered up front; it appears after the button was pressed and the mocked check
  // answered null.
  expect(screen.queryByRole('link')).toBeNull();
  await press('Update console');
  expect(screen.getByRole('link').getAttribute('href')).toBe('https://kelvo.example/en/download');
  // A recommended update is hidden during a live, while a required one is shown even then.
  setSource('connected');
  expect(buttons()).toEqual([]);
  act(() => useConsole.setState({ clientUpdate: { level: 'required' } }));
  expect(screen.getByRole('alert').textContent).toContain('too old to use');
});
