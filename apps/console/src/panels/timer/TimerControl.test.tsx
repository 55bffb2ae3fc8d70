import { defaultTimers, type MarathonConfig, type TimerItem, type TimerSettings } from '@kelvo/protocol';
import { browserPage, serverNow } from '@kelvo/ws-client';
import { fireEvent, screen, within } from '@testing-library/react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { onStageEvent, TIMER_PREVIEW_ID_EVENT } from '../../commands/stageEvents';
import { showPanel } from '../../testing/panelRoom';
import { toastTexts } from '../../testing/playedRoom';
import { timeTexts } from './faces/TimerStyleThumb';
import { TimerControl } from './TimerControl';
import { newTimer, withTimerType } from './timers';

const [COUNTDOWN] = defaultTimers().items as [TimerItem];
const timerOf = (fields: object) => ({ ...COUNTDOWN, ...fields }) as TimerItem;

const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const enter = (name: string, value: string) => {
  const field = screen.getByLabelText(name);
  fireEvent.change(field, { target: { value } });
  fireEvent.blur(field);
};

async function setUp(items: readonly TimerItem[], mode: 'live' | 'config') {
  const onStage = vi.fn();
  onTestFinished(onStageEvent(TIMER_PREVIEW_ID_EVENT, onStage));
  const room = await showPanel(<TimerControl tool="timer" mode={mode} />, {
    patch: { timer: { items: [...items] } },
  });
  return { room, onStage, items: () => room.state.timer?.items ?? [] };
}

test('quick edits build on each other, and a sixth timer is refused', async () => {
  const { room, items } = await setUp(
    [COUNTDOWN, timerOf({ id: 2, name: 'Two' }), timerOf({ id: 4 })],
    'config',
  );
  const first = within(
    screen.getByRole('heading', { name: 'Timer 1' }).closest('[data-group]') as HTMLElement,
  );
  const set = (name: string, value: string) => {
    fireEvent.change(first.getByLabelText(name), { target: { value } });
    fireEvent.blur(first.getByLabelText(name));
  };
  set('Length (min)', '2');
  set('Length (s)', '30');
  set('Name', '  Break  ');
  for (let press = 0; press < 3; press++) fireEvent.click(button('+ Add timer'));
  await room.settle();
  expect(
    items().map(({ id, name, config }) => [id, name, 'durationMs' in config && config.durationMs]),
  ).toEqual([
    [1, 'Break', 150_000],
    [2, 'Two', 300_000],
    [4, '', 300_000],
    [3, '', 300_000],
    [5, '', 300_000],
  ]);
  screen.getByText('Up to 5 timers');
});

test('another type keeps the look where it can, and begins with settings of its own', () => {
  const before: TimerSettings = {
    ...newTimer([]),
    name: 'A',
    color: 'gold',
    style: 'circle',
  } as TimerSettings;
  expect(withTimerType(before, 'clock')).toEqual({
    ...before,
    type: 'clock',
    style: 'simple',
    config: { showSeconds: false, hour12: false },
  });
  expect(withTimerType({ ...before, style: 'flip' }, 'marathon').style).toBe('flip');
});

test('gift rules: two quick deletions both count; no more than five in one direction', async () => {
  const rules = Array.from({ length: 8 }, (_, place) => ({
    giftId: `g${place}`,
    seconds: 10,
    direction: place < 5 ? 1 : -1,
  }));
  const marathon = withTimerType(newTimer([]), 'marathon');
  const config = { ...marathon.config, giftOn: true, giftRules: rules };
  const { room, items } = await setUp([timerOf({ ...marathon, config })], 'config');
  const left = () => (items()[0]!.config as MarathonConfig).giftRules.map(({ giftId }) => giftId);
  const rule = (name: string) => within(screen.getByText(name).closest('tr') as HTMLElement);

  fireEvent.click(within(screen.getByRole('radiogroup', { name: 'g7 Add or remove' })).getByText('Add'));
  await room.settle();
  expect([toastTexts(), room.sent]).toEqual([['Up to 5 add and 5 remove rules'], []]);
  fireEvent.click(rule('g6').getByTitle('Delete'));
  fireEvent.click(rule('g0').getByTitle('Delete'));
  await room.settle();
  expect(left()).toEqual(['g1', 'g2', 'g3', 'g4', 'g5', 'g7']);
});

test('on air: the stage follows the hand; Start never turns into Pause under it; every added step counts', async () => {
  const { room, onStage, items } = await setUp([COUNTDOWN, timerOf({ id: 2 })], 'live');
  const shown = () => onStage.mock.lastCall?.[0];
  expect(shown()).toBeNull();
  const second = within(screen.getByText('Timer 2').closest('li') as HTMLElement);
  const press = (name: string) => fireEvent.click(second.getByRole('button', { name }));
  fireEvent.pointerDown(second.getByText('Start'));
  press('Start');
  press('Start');
  await room.settle();
  press('Pause');
  expect([shown(), room.sent]).toEqual([2, [{ cmd: 'timer.start', id: 2 }]]);
  const endsAt = items()[1]?.endsAt ?? 0;
  press('+30s');
  press('+30s');
  press('-10s');
  await room.settle();
  expect((items()[1]?.endsAt ?? 0) - endsAt).toBe(50_000);
  await room.pass(400);
  press('Pause');
  press('Reset');
  press('Reset? Tap again');
  await room.settle();
  expect(items()[1]?.phase).toBe('idle');
  room.show(null);
  expect(shown()).toBeNull();
});

test.each([
  [{ phase: 'running', endsAt: 59_500 }, 'simple', '01:00', undefined],
  [{ phase: 'running', endsAt: 59_500 }, 'neon3', '00:59', '50'],
  [{ phase: 'paused', pausedRemainingMs: 3_723_000 }, 'flip', '1:02:03', undefined],
  [{ type: 'stopwatch', config: { showHours: false }, elapsedMs: 4_500_000 }, 'simple', '75:00', undefined],
] as const)('a timer %o in the style "%s" reads %s', (fields, style, text, hundredths) => {
  expect(timeTexts(timerOf(fields), style, 0)).toEqual({ text, hundredths });
});

test('the pictures show the time of the room after an hour of sleep, whatever the computer says', async () => {
  const { serverClock } = browserPage;
  onTestFinished(() => {
    serverClock.resetServerClockSamples();
    serverClock.recordServerSample(0, 0);
  });
  const { room } = await setUp([], 'config');
  serverClock.resetServerClockSamples();
  serverClock.recordServerSample(Date.now() - 90_000, Date.now());
  await room.change({
    timer: { items: [timerOf({ phase: 'running', endsAt: serverNow() + 2 * 3_600_000 })] },
  });
  vi.setSystemTime(Date.now() + 3_600_000);
  await room.pass(500);
  expect(screen.getAllByText('59:59').length).toBeGreaterThan(0);
});

test('a locked timer keeps type and length, and takes the rest at once', async () => {
  const { room, items } = await setUp([timerOf({ phase: 'paused', pausedRemainingMs: 5000 })], 'config');
  expect(screen.getByRole<HTMLButtonElement>('radio', { name: 'Clock' }).disabled).toBe(true);
  expect(screen.getByLabelText<HTMLInputElement>('Length (min)').disabled).toBe(true);
  enter('Seconds left to turn red', '500');
  fireEvent.click(button('Gold'));
  await room.settle();
  expect(items()[0]).toMatchObject({ color: 'gold', config: { warningSec: 300 }, pausedRemainingMs: 5000 });
});
