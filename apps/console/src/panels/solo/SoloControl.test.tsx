import type { CommandPayload, SoloState } from '@kelvo/protocol';
import { fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { onStageEvent, REHEARSE_REQUEST_EVENT } from '../../commands/stageEvents';
import { GameConfigTargetProvider } from '../../commands/targetContext';
import { useConsole } from '../../store/console';
import { showPanel } from '../../testing/panelRoom';
import { toastTexts } from '../../testing/playedRoom';
import { soloConfigSummary } from './live/summary';
import { soloJudging, soloRows } from './milestones';
import { soloFallback } from './record';
import { SoloControl } from './SoloControl';

test.each<[Partial<SoloState>, number[], boolean, string]>([
  [{}, [200, 500, 1000], true, 'Milestones · 200 / 500 / 1,000 · Timer bar style Navy'],
  [
    { judge: false },
    [200, 500, 1000],
    false,
    'Milestones · 200 / 500 / 1,000 · No success / fail · Timer bar style Navy',
  ],
  [
    { style: 'mood', freeTiers: [0, 100, 300] },
    [100, 300],
    false,
    'Milestones · 100 / 300 · No success / fail · Timer bar style Navy',
  ],
  [{ levels: [], passThreshold: 50 }, [50], true, 'Milestones · 50 · Timer bar style Navy'],
  [{ levels: [], passThreshold: 0 }, [], false, 'Milestones · No goal · Timer bar style Navy'],
])('the goal of a stage with %o', (stored, thresholds, isJudged, summary) => {
  const solo = { ...soloFallback(), ...stored };
  expect([soloRows(solo).map(({ at }) => at), soloJudging(solo), soloConfigSummary(solo)]).toEqual([
    thresholds,
    isJudged,
    summary,
  ]);
});

const press = (name: string | RegExp, place = 0) =>
  fireEvent.click(screen.getAllByRole('button', { name })[place]!);
const milestones = () => screen.queryAllByRole<HTMLInputElement>('spinbutton', { name: /^Reach/ });
const type = (place: number, value: string) => fireEvent.change(milestones()[place]!, { target: { value } });
const showSetup = (setup: readonly CommandPayload[] = []) =>
  showPanel(<SoloControl mode="config" />, { game: 'solo_spotlight', setup });

test('milestones are typed, added and removed over a slow line, and judged as chosen meanwhile', async () => {
  const room = await showSetup();
  type(0, '150.6');
  fireEvent.blur(milestones()[0]!);
  await room.pass(100);
  type(1, '400');
  await room.pass(400);
  expect(milestones().map(({ value }) => value)).toEqual(['151', '400', '1000']);
  fireEvent.blur(milestones()[1]!);
  fireEvent.click(screen.getByRole('switch', { name: /^Judge/ }));
  press('Add row');
  press('Remove 1');
  await room.settle();
  expect(room.state.solo).toMatchObject({
    levels: [{ at: 0 }, { at: 400 }, { at: 1000 }, { at: 2000 }],
    passThreshold: 2000,
    judge: false,
  });

  type(0, '5000');
  fireEvent.blur(milestones()[0]!);
  const sent = room.sent.length;
  await room.settle();
  expect([screen.getByRole('alert').textContent, milestones()[0]?.value, room.sent.length]).toEqual([
    'Thresholds must increase in order.',
    '5000',
    sent,
  ]);
  for (let left = 3; left > 0; left--) press('Remove 1');
  await room.settle();
  expect([room.state.solo, screen.queryByRole('switch', { name: /^Judge/ })]).toMatchObject([
    { passThreshold: 0, judge: false, timeProgress: true },
    null,
  ]);
  press('Add row');
  await room.settle();
  expect(room.state.solo).toMatchObject({ passThreshold: 200, judge: true, timeProgress: false });
});

test('quick presses in one place go on with the host who was moved first', async () => {
  const members = ['Ann', 'Bob', 'Cid', 'Dan'].map((name) => ({ memberId: name, name }));
  const room = await showSetup([{ cmd: 'solo.setQueue', members }]);
  room.delayMs = 300;
  const names = () => room.state.solo?.queue?.map(({ name }) => name);
  const moveDown = (place: number, detail: number) =>
    fireEvent.click(screen.getAllByRole('button', { name: 'Move down' })[place]!, { detail });
  for (const detail of [1, 2, 3]) moveDown(0, detail);
  await room.settle();
  expect(names()).toEqual(['Bob', 'Cid', 'Dan', 'Ann']);
  press('Remove');
  press('Remove?');
  press('Move down', 0);
  await room.settle();
  expect(names()).toEqual(['Dan', 'Cid', 'Ann']);
});

test('refused milestones stay as typed, and go out when the field is left again', async () => {
  const room = await showSetup();
  room.refuseOnce('solo.config', 'server is busy');
  type(0, '100');
  fireEvent.blur(milestones()[0]!);
  type(1, '400');
  await room.settle();
  const levels = () => room.state.solo?.levels?.map(({ at }) => at);
  expect([milestones().map(({ value }) => value), levels()]).toEqual([
    ['100', '400', '1000'],
    [0, 200, 500, 1000],
  ]);
  fireEvent.blur(milestones()[1]!);
  await room.settle();
  expect(levels()).toEqual([0, 100, 400, 1000]);
});

test('a half-typed milestone outlives what somebody else does to the goal', async () => {
  const room = await showSetup();
  type(1, '60');
  const levels = [0, 200, 500, 900].map((at) => ({ at, label: '' }));
  await room.change({ solo: { levels, passThreshold: 900 } });
  expect(milestones().map(({ value }) => value)).toEqual(['200', '60', '900']);
  type(1, '600');
  fireEvent.blur(milestones()[1]!);
  await room.settle();
  expect(room.state.solo?.levels?.map(({ at }) => at)).toEqual([0, 200, 600, 900]);
});

test('a celebration is played in the preview once viewers would see it, the last choice only', async () => {
  const played: unknown[] = [];
  const stop = onStageEvent(REHEARSE_REQUEST_EVENT, (variant) => played.push(variant));
  const room = await showSetup();
  press('Line fireworks');
  press('Glass bubbles');
  expect(played).toEqual([]);
  await room.settle();
  expect([played, room.sent.length]).toEqual([['soloCelebrate:glass_bubbles'], 2]);
  press('Glass bubbles');
  await room.settle();
  expect([played.length, room.sent.length]).toEqual([2, 2]);
  stop();
});

test('a card whose own room is still opening gets its hosts too, and keeps them', async () => {
  const hosts = ['mia', 'leo'].map((handle) => ({ cmd: 'hostLibrary.upsert', handle, nickname: handle }));
  const room = await showPanel(null, { game: 'solo_spotlight', setup: hosts });
  room.delayMs = 300;
  void useConsole.getState().openSandbox('solo_spotlight', []);
  const keep = vi.fn();
  room.show(
    <GameConfigTargetProvider
      target={{ kind: 'sandbox', id: useConsole.getState().sandbox.id ?? '' }}
      onUserCommand={keep}
    >
      <SoloControl mode="config" />
    </GameConfigTargetProvider>,
  );
  await room.settle();
  await room.settle();
  const queue = room.server.sandboxes.at(-1)?.room.state.solo?.queue;
  expect([queue?.map(({ name }) => name), toastTexts()]).toEqual([['mia', 'leo'], []]);
  expect(keep.mock.calls).toEqual([[[expect.objectContaining({ cmd: 'solo.setQueue' })], true]]);
});

test('hosts of the roster take the empty stage, perform one after another, and are ranked', async () => {
  const room = await showPanel(<SoloControl />, {
    game: 'solo_spotlight',
    setup: [
      ...['mia', 'leo'].map((handle) => ({ cmd: 'hostLibrary.upsert', handle, nickname: handle })),
      { cmd: 'solo.config', style: 'free' },
    ],
  });
  await room.settle();
  expect(room.state.solo).toMatchObject({ style: 'stage', queue: [{ name: 'mia' }, { name: 'leo' }] });
  press('Start (5 min)');
  await room.settle();
  const viewer = { id: 'v', handle: 'v', nickname: 'V' };
  await room.experience({ kind: 'gift', viewer, giftId: '1001', count: 1200 });
  expect(screen.getByText('✓ 500')).toBeDefined();
  expect(screen.getByRole<HTMLInputElement>('textbox').disabled).toBe(true);
  await room.pass(500);
  press('End this round');
  press('End round? Tap again');
  await room.pass(3000);
  expect(screen.getByText(/✅ Passed/)).toBeDefined();
  press('Next');
  press('Next');
  await room.pass(1000);
  expect(room.state.solo).toMatchObject({
    current: { name: 'leo' },
    hallOfFame: [{ name: 'mia', score: 1200 }],
  });
  expect(screen.getByText('#1 ✅')).toBeDefined();
});

test('"Next" calls up one guest for each that viewers have seen, whatever gifts come in between', async () => {
  const guests = ['Mia', 'Ray', 'Zoe'].map((name) => ({ memberId: name, name }));
  const room = await showPanel(<SoloControl mode="live" />, {
    game: 'solo_spotlight',
    setup: [
      { cmd: 'solo.setQueue', members: guests },
      { cmd: 'solo.start', durationMs: 60_000 },
    ],
  });
  Object.assign(room.server, { delayMs: 500, changesBehindMs: 600 });
  const viewer = { id: 'v', handle: 'v', nickname: 'V' };
  // The old guest is still to be seen.
  for (let waited = 0; waited < 1050; waited += 50) {
    press('Next');
    room.server.live.experience({ kind: 'gift', viewer, giftId: '1001', count: 1 });
    await room.pass(50);
  }
  await room.settle();
  expect(room.state.solo?.current?.name).toBe('Ray');
  await room.pass(400);
  press('Next');
  await room.settle();
  expect(room.state.solo?.current?.name).toBe('Zoe');
});

test('a press counts that answers the button which has just appeared', async () => {
  const room = await showPanel(<SoloControl mode="live" />, {
    game: 'solo_spotlight',
    setup: [
      { cmd: 'solo.setQueue', members: [{ memberId: 'm', name: 'Mia' }] },
      { cmd: 'solo.start', durationMs: 60_000 },
    ],
  });
  room.server.delayMs = 1000;
  press('Pause');
  while (!screen.queryByRole('button', { name: 'Resume' })) await room.pass(10);
  // No hand is quicker than a quarter of a second.
  await room.pass(270);
  press('Resume');
  await room.pass(3000);
  expect(room.state.solo?.phase).toBe('running');
});

test('who comes on stage with the start is never said to be somebody else', async () => {
  const members = ['Mia', 'Ray'].map((name) => ({ memberId: name, name }));
  const room = await showPanel(<SoloControl mode="live" />, {
    game: 'solo_spotlight',
    setup: [{ cmd: 'solo.setQueue', members }],
  });
  const onStage = () => screen.queryByRole('group', { name: 'Mia' }) !== null;
  press('Start (5 min)');
  for (let ms = 0; ms < 2000; ms += 50) {
    expect(onStage()).toBe(true);
    await room.pass(50);
  }
});
