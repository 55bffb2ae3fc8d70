import type { WarmupTrack } from '@kelvo/protocol';
import { act, fireEvent, screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { onStageEvent, REHEARSE_REQUEST_EVENT, WARMUP_TRACK_EVENT } from '../../commands/stageEvents';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { showPanel } from '../../testing/panelRoom';
import { WarmupControl } from './WarmupControl';

const { warmupPanel: texts, warmupExtras: extras, warmupReachFx: effects, components } = STR;

const goal = (name: string) => within(screen.getByRole('region', { name }));
const press = (name: string, within = screen as Pick<typeof screen, 'getByRole'>) =>
  fireEvent.click(within.getByRole('button', { name }));
const isDisabled = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name }).disabled;

const live = <WarmupControl tool="warmup" mode="live" />;
const config = <WarmupControl tool="warmup" mode="config" />;
const configure = (track: WarmupTrack, fields: object) => ({ cmd: 'warmup.configure', track, ...fields });

test('all goals that viewers see start together, each with its own duration, and one that is left out by itself', async () => {
  const room = await showPanel(live, {
    setup: [configure('gift', { targetCount: 5 }), configure('follow', { targetCount: null })],
  });
  room.server.tellAtOnce();
  room.delayMs = 900;
  act(() => useConsole.getState().setWarmupDraft({ durationMs: { like: 60_000 } }));
  press(texts.startAll);
  await room.pass(600);
  press(texts.startAll);
  await room.settle();
  expect(room.sent).toEqual([
    { cmd: 'warmup.start', track: 'comment' },
    { cmd: 'warmup.start', track: 'like', durationMs: 60_000 },
    { cmd: 'warmup.start', track: 'gift' },
  ]);
  expect(isDisabled(texts.startAll)).toBe(true);
  expect(goal(texts.trackComment).getByText(components.roundControl.unlimited)).toBeDefined();
  expect(goal(texts.trackLike).getByRole('timer').textContent).toBe('01:00');
  await room.pass(500);
  press(components.roundControl.start, goal(texts.trackFollow));
  press(components.roundControl.pause, goal(texts.trackLike));
  await room.settle();
  expect(room.state.warmup?.follow?.phase).toBe('running');
  expect(goal(texts.trackLike).queryByRole('timer')).toBeNull();
  await room.pass(500);
  press(components.roundControl.resume, goal(texts.trackLike));
  press(texts.endButton, goal(texts.trackLike));
  press(components.controlPanel.endRoundConfirm, goal(texts.trackLike));
  await room.settle();
  expect(room.state.warmup?.like?.phase).toBe('ended');
});

test('a goal stays lit until the streamer is done, and its rounds are listed, the last three first', async () => {
  const room = await showPanel(live, {
    setup: [
      configure('like', { targetCount: 3, holdUntilReset: true }),
      { cmd: 'warmup.start', track: 'like' },
    ],
  });
  const likes = goal(texts.trackLike);
  const lines = () => likes.getAllByRole('listitem').map((line) => line.textContent?.split('  ')[0]);
  for (let round = 0; round < 4; round++) {
    for (let likes = 0; likes < 4; likes++) press(`${texts.plusOneAria} (${texts.trackLike})`);
    await room.settle();
    expect([room.state.warmup?.like?.count, likes.queryByText(extras.reached) !== null]).toEqual([3, true]);
    press(extras.resetButton, likes);
    await room.pass(1200);
  }
  expect(likes.queryByText(extras.reached)).toBeNull();
  expect(lines()).toEqual(['Round 4', 'Round 3', 'Round 2']);
  press(STR.warmupRounds.showAll(4), likes);
  expect(lines()).toHaveLength(4);
});

test('a target is digits only, stays as typed while the room follows, and is taken back when refused', async () => {
  const room = await showPanel(config);
  room.delayMs = 300;
  const field = screen.getAllByLabelText<HTMLInputElement>(texts.targetLabel)[0]!;
  for (const value of ['1', '12', '12x', '120']) {
    fireEvent.change(field, { target: { value } });
    await room.pass(60);
  }
  expect(field.value).toBe('120');
  fireEvent.blur(field);
  await room.pass(100);
  expect(field.value).toBe('120');
  await room.settle();
  expect([field.value, room.state.warmup?.comment?.target]).toEqual(['120', 120]);
  expect(room.sent.map(({ targetCount }) => targetCount)).toEqual([1, 12, 12, 120]);
  room.refuse('warmup.configure', 'busy');
  fireEvent.change(field, { target: { value: '' } });
  fireEvent.blur(field);
  await room.settle();
  expect(field.value).toBe('120');
});

test('the overlay follows each step of the opacity', async () => {
  const room = await showPanel(config);
  room.delayMs = 300;
  const slider = screen.getByLabelText<HTMLInputElement>(texts.opacityLabel);
  for (const value of ['90', '80', '70']) fireEvent.change(slider, { target: { value } });
  expect(slider.value).toBe('70');
  await room.settle();
  expect(room.sent.map(({ opacity }) => opacity)).toEqual([90, 80, 70]);
});

test('what becomes of a reached goal; how a round counts is fixed while it runs', async () => {
  const room = await showPanel(config, {
    setup: [configure('like', { autoResetSec: 7, holdUntilReset: true, continueCounting: false })],
  });
  const select = (label: string) =>
    screen.getByRole<HTMLSelectElement>('combobox', { name: `${label} (like)` });
  const seconds = [...select(extras.autoResetLabel).options].map(({ value }) => value);
  expect(seconds).toEqual(['0', '1', '3', '5', '7', '10']);
  fireEvent.change(select(extras.afterReachLabel), { target: { value: 'continue' } });
  await room.settle();
  fireEvent.change(select(extras.afterReachLabel), { target: { value: 'hold' } });
  await room.settle();
  expect(room.sent.map(({ cmd: _cmd, track: _track, ...fields }) => fields)).toEqual([
    { holdUntilReset: false, continueCounting: true },
    { holdUntilReset: true },
  ]);
  await room.change({ warmup: { like: { phase: 'running' } } });
  const target = goal(texts.trackLike).getByLabelText<HTMLInputElement>(texts.targetLabel);
  expect(
    [target, select(extras.afterReachLabel), select(extras.autoResetLabel)].map((c) => c.disabled),
  ).toEqual([true, true, false]);
});

test('a goal that is new to a page of circles comes as one', async () => {
  const room = await showPanel(config);
  room.delayMs = 700;
  press(extras.shapeCircle);
  press(extras.skinNames.paper_cut);
  fireEvent.change(goal(texts.trackFollow).getByLabelText(texts.targetLabel), { target: { value: '5' } });
  await room.settle();
  expect(room.state.warmup?.follow).toMatchObject({ target: 5, shape: 'circle', skin: 'paper_cut' });
});

test('circles stand apart; the preview follows the goal that is worked on, and plays an effect once it is there', async () => {
  const room = await showPanel(config);
  const heard: unknown[] = [];
  const stop = [
    onStageEvent(WARMUP_TRACK_EVENT, (track) => heard.push(track)),
    onStageEvent(REHEARSE_REQUEST_EVENT, (variant) => heard.push(['play', variant])),
  ];
  press(extras.shapeCircle);
  await room.settle();
  expect(room.state.warmup).toMatchObject({ grouping: 'separate', like: { shape: 'circle' } });
  fireEvent.pointerDown(screen.getByText(texts.trackLike));
  press(effects.names.rays);
  expect(heard).toEqual(['like']);
  await room.settle();
  press(effects.names.rays);
  expect(heard).toEqual(['like', ['play', null], ['play', null]]);
  expect(room.sent.filter(({ cmd }) => cmd === 'warmup.setReachFx')).toHaveLength(1);
  room.show(live);
  expect(heard.at(-1)).toBeNull();
  for (const end of stop) end();
});
