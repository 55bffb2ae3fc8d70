/*
 * Tests the settings cards through what a user sees and presses, against a played room and a
 * stubbed desktop bridge. The bridge is put on the global object before the modules load, and the
 * cards are imported after it. Tests steer the cards by setting state in the real console store
 * and by replacing its actions with mocks, then check the page, the toasts or the commands sent.
 * Store and secret mocks are shared, so each test sets the state it depends on.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { DesktopBridge } from '../../../common/channels';
import { useConsole } from '../../store/console';
import { changeRoom, playRoom, toastTexts } from '../../testing/playedRoom';

/**
 * `vi.hoisted` runs before the imports of this file, so a module that looks for `desktop` while
 * loading finds the stub.
 */
const host = vi.hoisted(() => {
  // By default no secret is stored. Tests replace these answers to play a stored key or a storage
  // failure.
  const secrets = { get: vi.fn(async (): Promise<string | null> => null), set: vi.fn(async () => {}) };
  // Stands in for the subscriptions: it takes a listener, never calls it, and returns an
  // unsubscribe function that does nothing.
  const quiet = () => () => {};
  globalThis.desktop = {
    secrets,
    collector: { onEvent: quiet },
    store: { get: async (_key: string, fallback: unknown) => fallback, set: async () => {} },
    appVersion: async () => '4.2.18',
    update: {
      onProblem: quiet,
      takeProblems: async () => [],
      onDiagnosticsChanged: quiet,
      // An update to 1.1 that was not applied, one check and one failed download, both at time 0.
      // The first test looks for the texts made from these.
      diagnostics: async () => ({
        currentVersion: '1.0',
        platform: 'win32',
        arch: 'x64',
        notAppliedTarget: '1.1',
        lastCheck: { at: 0, result: 'available' },
        entries: [{ at: 0, kind: 'error', stage: 'download', message: 'no room' }],
      }),
    },
    onHotkey: quiet,
  } as unknown as DesktopBridge;
  return { secrets };
});

const { Connection } = await import('./connection/Connection');
const { IngestRouteSettings } = await import('./IngestRouteSettings');
const { SettlementGraceCard } = await import('./SettlementGraceCard');
const { SoundCard } = await import('./SoundCard');
const { getContactChannel } = await import('./contactChannel');

beforeEach(() => localStorage.clear());
afterEach(cleanup);

/**
 * The async `act` lets promises started by the click settle before the test goes on.
 */
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })));
const type = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });

// Reading fails for the whole test, so the key field stays unread until something is typed.
test('a key that can’t be read is in nobody’s way; a typed one is stored before the connection', async () => {
  host.secrets.get.mockRejectedValue(new Error('SECRET_STORAGE_READ_FAILED'));
  playRoom();
  const connectManual = vi.fn(async () => {});
  useConsole.setState({ connectManual });
  await act(async () => void render(<Connection startsWithDiagnosis={false} />));
  await press('Show connection details');
  const { textContent } = document.body;
  // Time 0 appears as 08:00, eight hours ahead of UTC, so these texts depend on the time zone used
  // for formatting.
  for (const text of [
    'Update 1.1 was downloaded but not installed',
    'Last check: 1970-01-01 08:00 Update available: ?',
    'Last error: 1970-01-01 08:00 [download] no room',
  ]) {
    expect(textContent).toContain(text);
  }
  // A valid URL with a scheme the room server can't be reached by: the button must stay disabled.
  type('Server address', 'ftp://room.example');
  expect(screen.getByRole('button', { name: 'Save and connect' })).toHaveProperty('disabled', true);
  type('Server address', 'wss://room.example');
  type('Room name', 'mine');
  await press('Save and connect');
  // With nothing typed and the read failing, saving falls back to an empty key and does not stop
  // the connection.
  expect(host.secrets.set).toHaveBeenLastCalledWith('moonrail.backend', '');
  // The connection is started from a timeout after the save, hence the wait.
  await vi.waitFor(() => expect(connectManual).toHaveBeenCalledWith('mine'));

  type('Connection key', 'sesame');
  await press('Save and connect');
  expect(host.secrets.set).toHaveBeenCalledWith('moonrail.backend', 'sesame');
  // The button has this name because the typed key now counts as saved.
  await press('Reconnect');

  // Fails a single write. The error must reach the toast and leave before the connection is
  // scheduled; the calls of the earlier presses are cleared so that none of them is counted.
  host.secrets.set.mockRejectedValueOnce(new Error('SECRET_STORAGE_WRITE_FAILED'));
  connectManual.mockClear();
  await press('Reconnect');
  expect(toastTexts().at(-1)).toContain("Couldn't save securely.");
  expect(connectManual).not.toHaveBeenCalled();
});

test('back to automatic connection, the fields forget what was typed for another server', async () => {
  host.secrets.get.mockResolvedValue('stored');
  playRoom();
  const { wsUrl } = useConsole.getState();
  // Any mode but 'auto' counts as manual, so the fields are open without a further press. The
  // mocked `connectAuto` leaves the mode as it is.
  useConsole.setState({ authMode: 'fallback', connectAuto: vi.fn(async () => {}) });
  await act(async () => void render(<Connection startsWithDiagnosis={false} />));
  await press('Show connection details');
  const address = screen.getByLabelText<HTMLInputElement>('Server address');
  type('Server address', 'wss://mine.example');
  // Moves the console itself to the typed server, as a save would, so that going back changes the
  // store's address.
  act(() => useConsole.setState({ wsUrl: 'wss://mine.example' }));
  await press('Back to automatic connection');
  expect(address.value).toBe(wsUrl);
  // This time the store already has the default address and does not change. The field can be
  // reset only by `backToAutomatic` setting it directly.
  type('Server address', 'wss://typo.example');
  await press('Back to automatic connection');
  expect(address.value).toBe(wsUrl);
});

test('while the connection is closed, the panel names the causes and what the console knows', async () => {
  playRoom();
  // 61 seconds is past the 60-second limit, so the diagnosis button is due at once, though still
  // through a timer; that is why it is awaited below.
  useConsole.setState({
    status: 'closed',
    authMode: 'fallback',
    disconnectedSince: performance.now() - 61_000,
    wsDiagnostics: { attempt: 0, lastClose: { code: 1008, reason: 'expired', at: 0 } },
    log: [
      { id: 2, ts: performance.now(), kind: 'sys', text: 'sys.hello' },
      { id: 1, ts: performance.now(), kind: 'notice', text: 'No credentials.' },
    ],
  });
  await act(async () => void render(<Connection startsWithDiagnosis={false} />));
  await screen.findByRole('button', { name: 'Diagnose now' });
  const { textContent } = document.body;
  for (const text of ['code=1008 (expired)', 'The server is running', 'refused']) {
    expect(textContent).toContain(text);
  }
  // Without the last close this is no longer a refusal, and the trouble text takes over. It is the
  // text of the notice in the log, although a 'sys' entry stands before it.
  act(() => useConsole.setState({ wsDiagnostics: null }));
  expect(document.body.textContent).toContain('No credentials.');
  act(() => useConsole.setState({ status: 'open', disconnectedSince: null }));
  expect(screen.queryByRole('button', { name: 'Diagnose now' })).toBeNull();
});

test('a refused route leaves the present one, and says why', async () => {
  playRoom();
  const setCollectorRoute = vi.fn().mockRejectedValue(new Error('collector_local_requires_cloud_failure'));
  // The store keeps reporting the cloud route, and the radio buttons must follow that report and
  // not the click.
  const reported = { route: 'cloud', switching: false, error: null, failureStage: 'signature' } as const;
  useConsole.setState({ setCollectorRoute, collectorRoute: reported });
  render(<IngestRouteSettings />);
  await act(async () => void fireEvent.click(screen.getByRole('radio', { name: 'This computer' })));
  expect(setCollectorRoute).toHaveBeenCalledWith('local', expect.any(AbortSignal));
  expect(screen.getByRole('radio', { name: 'Cloud' }).getAttribute('aria-checked')).toBe('true');
  expect(document.body.textContent).toContain('The cloud is working, so the current route was kept.');
  expect(document.body.textContent).toContain('Failure stage: Signature service');

  // Once the connection is lost, the message about the kept route has to go as well.
  act(() => useConsole.setState({ status: 'reconnecting' }));
  expect(screen.getByRole('status').textContent).toBe('Currently using: Disconnected');
  expect(document.body.textContent).not.toContain('the current route was kept');
});

test('room settings are sent as the room server wants them, and show what the room has', async () => {
  // `playRoom` returns the list that later commands are added to, so it can be compared after the
  // clicks.
  const sent = playRoom({ settlementGraceMs: 7500 });
  render(
    <>
      <SettlementGraceCard />
      <SoundCard />
    </>,
  );
  const [grace, volume] = [screen.getByRole('combobox'), screen.getByRole('slider')];
  expect([grace, volume].map((control) => (control as HTMLInputElement).value)).toEqual(['10', '80']);
  fireEvent.change(grace, { target: { value: '15' } });
  fireEvent.change(volume, { target: { value: '35' } });
  fireEvent.click(screen.getByRole('checkbox'));
  // The controls work in seconds and percent, the commands in milliseconds and fractions: 15
  // becomes 15,000 and 35 becomes 0.35.
  expect(sent).toEqual([
    { cmd: 'scoring.setSettlementGrace', settlementGraceMs: 15_000 },
    { cmd: 'sound.set', volume: 0.35 },
    { cmd: 'sound.set', enabled: false },
  ]);
  // Plays the room's answer: the slider keeps its value but is disabled while sound is off.
  act(() => changeRoom({ sound: { enabled: false, volume: 0.35 } }));
  expect(volume).toMatchObject({ disabled: true, value: '35' });
});

test('every language has its chat with support', () => {
  // The empty Zalo link sends Vietnamese to Lark, and Arabic, which has no channel of its own,
  // gets WhatsApp.
  const links = { line: 'l', kakao: 'k', zalo: '', whatsapp: 'w', discord: 'd', lark: 'la' };
  const channels = (['ja', 'ko', 'vi', 'en', 'zh-CN', 'ar'] as const).map(
    (language) => getContactChannel(language, links).name,
  );
  expect(channels).toEqual(['LINE', 'KakaoTalk', 'Lark', 'Discord', 'Lark', 'WhatsApp']);
});
