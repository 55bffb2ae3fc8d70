/*
 * Plays the bottom bar through a whole connection: typing an account, looking it up, confirming,
 * going live and stopping. Changes of the room are pushed in with link and answer, user actions go
 * through type and press, and the tests read the result from the sent commands, the console store,
 * the toasts and the status line.
 */
import type { RoomConnection } from '@kelvo/protocol';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { STR } from '../../locales/first';
import { useConsole } from '../../store/console';
import { recentAccounts } from '../../store/hosts/recentAccounts';
import { changeRoom, playRoom, toastTexts } from '../../testing/playedRoom';
import { BottomBar } from './BottomBar';

// Recent accounts and the last handle outlive a test in storage and would fill the next one's
// field.
beforeEach(() => localStorage.clear());
afterEach(cleanup);

const show = (change: Parameters<typeof changeRoom>[0]) => act(() => changeRoom(change));
/**
 * Starts from the current connection but drops its errorCode, so an earlier error does not leak
 * into the next step unless change sets one.
 */
const link = (change: Partial<RoomConnection>) =>
  show({ connection: { ...useConsole.getState().state.connection, errorCode: null, ...change } });
/**
 * Answers about foo with status ok unless the preview says otherwise.
 */
const answer = (preview: object) =>
  show({
    hostLibrary: { entries: [], candidates: [], preview: { handle: 'foo', status: 'ok', ...preview } },
  });
/**
 * The timer lets promise chains started by the click finish inside act.
 */
const press = (name: string) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
    await new Promise((resolve) => setTimeout(resolve));
  });
const type = (value: string) => fireEvent.change(screen.getByRole('textbox'), { target: { value } });

test('only the answer about the typed account counts; a failed one is remembered once it did connect', async () => {
  const sent = playRoom();
  render(<BottomBar />);
  type(' @Foo ');
  await press('Connect');
  answer({ handle: 'bar', nickname: 'Bar!' });
  expect(screen.getByRole('dialog').textContent).toContain('Looking up account');
  answer({ status: 'error', errorKind: 'notFound' });
  await press('Connect Anyway');
  expect(sent.map(({ cmd, handle, uniqueId }) => [cmd, handle ?? uniqueId])).toEqual([
    ['hostLibrary.lookup', 'foo'],
    ['room.connect', 'foo'],
    ['hostLibrary.lookup', ''],
  ]);
  // Confirming is not enough to be remembered; the list fills once the room reports connected.
  expect(recentAccounts.shown.getState()).toEqual([]);
  link({ source: 'connected', nickname: 'Foo!' });
  await act(() => recentAccounts.load());
  const remembered = [{ handle: 'foo', nickname: 'Foo!' }];
  expect(recentAccounts.shown.getState()).toMatchObject(remembered);
  // A colleague connects another account.
  link({ source: 'disconnected', nickname: null });
  // This connection was not started from here, so Bar! neither joins the list nor renames foo.
  link({ source: 'connected', nickname: 'Bar!' });
  await act(() => recentAccounts.load());
  expect(recentAccounts.shown.getState()).toMatchObject(remembered);
});

test('live mode outlasts every trouble but the end of the live; a refused stop changes nothing', async () => {
  playRoom({}, ({ cmd }) => (cmd === 'room.disconnect' ? { error: 'internal error' } : {}));
  render(<BottomBar />);
  // The order counts: connected turns live mode on, and the three states after it must leave it
  // on.
  const modes = (['connected', 'reconnecting', 'error', 'disconnected'] as const).map((source) => {
    link({ source });
    return useConsole.getState().liveMode;
  });
  expect(modes).toEqual([true, true, true, true]);
  // Stopping takes two presses, as the button first changes to its question. The room refuses, so
  // there is one toast and live mode stays.
  await press('Stop connection');
  await press('Stop the connection?');
  expect(toastTexts()).toHaveLength(1);
  expect(useConsole.getState().liveMode).toBe(true);
  link({ source: 'disconnected', errorCode: 'live_ended' });
  expect(useConsole.getState().liveMode).toBe(false);
  expect(screen.getByRole('status').textContent).toBe('LIVE ended. Press Connect after you go live');
});

test('who reads why nothing is being connected is not told to wait', () => {
  playRoom();
  const text = STR.storedHere.noCredential;
  useConsole.setState({ status: 'closed', log: [{ id: 1, ts: Date.now(), kind: 'notice', text }] as never });
  render(<BottomBar />);
  expect(screen.getByRole('status').textContent).toBe(text);
  // The label is Connect and not the preparing one because a reason is shown; the button is still
  // disabled, as the console is not open.
  expect(screen.getByRole('button', { name: 'Connect' })).toHaveProperty('disabled', true);
});

test('once the account is on its way, what is typed no longer changes it', () => {
  playRoom();
  render(<BottomBar />);
  screen.getByRole('textbox').focus();
  // An error leaves the account editable, so the focus stays. Connecting takes it away, and with
  // no main element on this page it ends on the body.
  link({ source: 'error' });
  expect(document.activeElement).toBe(screen.getByRole('textbox'));
  link({ source: 'connecting' });
  expect(document.activeElement).toBe(document.body);
});

test('the account of last time fills the empty field, but not over what was typed meanwhile', async () => {
  localStorage.setItem('moonrail.lastConnectHandle', ' @Last.Time');
  playRoom();
  const { unmount } = render(<BottomBar />);
  // Typed before the stored handle has been read: the field keeps it, while the store receives
  // last.time.
  type('typed');
  await act(async () => {});
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('typed');
  expect(useConsole.getState().connectHandle).toBe('last.time');
  unmount();
  // The second mount finds the handle in the store and shows it without waiting.
  render(<BottomBar />);
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('last.time');
});

test('a console that does not connect says why, and not what was wrong an hour ago', () => {
  playRoom();
  render(<BottomBar />);
  // The notice from time 20 explains a closing at 10, but is too old for one at 30.
  const log = [{ id: 1, ts: 20, kind: 'notice', text: 'No credentials.' } as const];
  const close = (disconnectedSince: number) =>
    act(() => useConsole.setState({ status: 'closed', disconnectedSince, log }));
  close(10);
  expect(screen.getByRole('status').textContent).toBe('No credentials.');
  close(30);
  expect(screen.getByRole('status').textContent).toBe('');
});
