import {
  defaultPkPowerupsConfig,
  type PkActivePowerup,
  type PkPowerupKind,
  type PkPowerupRule,
} from '@kelvo/protocol';
import { fireEvent, screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { showPanel } from '../../../testing/panelRoom';
import { powerupObstacle } from './operation';
import { PkPowerupsPanel } from './PkPowerupsPanel';

const configure = (rules: Partial<Record<PkPowerupKind, Partial<PkPowerupRule>>>) => {
  const config = defaultPkPowerupsConfig();
  for (const [kind, rule] of Object.entries(rules)) Object.assign(config.items[kind as PkPowerupKind], rule);
  return { cmd: 'pk.configurePowerups', config };
};

const rule = (name: string) => within(screen.getByRole('region', { name }));

test('quick changes of the rules build on each other', async () => {
  const room = await showPanel(<PkPowerupsPanel mode="configure" />, { target: 'sandbox' });
  room.delayMs = 300;
  fireEvent.click(screen.getByRole('switch', { name: 'Score boost' }));
  fireEvent.click(screen.getByRole('switch', { name: 'Stun' }));
  const seconds = rule('Stun').getByRole('spinbutton', { name: 'Duration (seconds)' });
  fireEvent.change(seconds, { target: { value: '4000' } });
  fireEvent.blur(seconds);
  await room.settle();
  expect(room.state.pk.powerups.config).toEqual(
    configure({ boost: { enabled: true }, stun: { enabled: true, durationMs: 300_000 } }).config,
  );
  expect(rule('Cleanse').queryByRole('spinbutton')).toBeNull();
});

test('the next number is typed in peace while the room is slow to take the last one', async () => {
  const room = await showPanel(<PkPowerupsPanel mode="configure" />);
  room.delayMs = 2000;
  const [first, next] = ['Score mist', 'Stun'].map((name) =>
    rule(name).getByRole<HTMLInputElement>('spinbutton', { name: 'Duration (seconds)' }),
  );
  await room.user.clear(first!);
  await room.user.type(first!, '55');
  await room.user.clear(next!);
  await room.user.type(next!, '1');
  await room.pass(600);
  await room.user.keyboard('67');
  expect(next!.value).toBe('167');
  await room.settle();
  expect([document.activeElement, next!.value]).toEqual([next, '167']);
});

test('a refused gift leaves the choice open; a taken one opens the way to the other numbers', async () => {
  const room = await showPanel(<PkPowerupsPanel mode="configure" />, {
    setup: [configure({ steal: { enabled: true } })],
  });
  const { getByRole, getByText } = rule('Steal points');
  expect(getByText(/hits opponent/)).toBeDefined();
  fireEvent.click(getByRole('button', { name: 'Choose gift ›' }));
  const gift = room.state.giftCatalog!.items[0]!;
  const pick = () => fireEvent.click(within(screen.getByRole('dialog')).getAllByText(gift.name)[0]!);
  room.refuseOnce('pk.configurePowerups', 'server is busy');
  pick();
  await room.settle();
  pick();
  await room.settle();
  expect(screen.queryByRole('dialog')).toBeNull();
  fireEvent.click(getByRole('button', { name: 'Edit gifts, seconds ›' }));
  expect(getByText(`Selected: ${gift.name}`)).toBeDefined();
  const share = getByRole('spinbutton', { name: 'Points transferred (%)' });
  fireEvent.change(share, { target: { value: '50' } });
  fireEvent.blur(share);
  await room.settle();
  expect(room.state.pk.powerups.config.items.steal).toMatchObject({ giftIds: [gift.id], stealPercent: 50 });
});

test('a power-up is used once, counts down, and waits with a paused round', async () => {
  const room = await showPanel(<PkPowerupsPanel mode="operate" seatLabels={{ A: 'Ann', B: 'Bo' }} />, {
    setup: [configure({ stun: { enabled: true }, cleanse: { enabled: true } })],
  });
  const use = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Use power-up' });
  expect(screen.getByText('Ready')).toBeDefined();
  expect(use().disabled).toBe(true);
  room.server.live.carryOut({ cmd: 'pk.start', durationMs: 60_000 });
  await room.settle();
  room.delayMs = 300;
  fireEvent.click(use());
  fireEvent.click(use());
  await room.settle();
  expect(room.sent).toEqual([{ cmd: 'pk.usePowerup', kind: 'stun', side: 'A' }]);
  expect(screen.getByTitle('Ann → Bo')).toBeDefined();
  await room.pass(5_000);
  for (const text of ['Ready in 25s', '15s left']) expect(screen.getByText(text)).toBeDefined();

  room.server.live.carryOut({ cmd: 'pk.pause' });
  await room.pass(8_000);
  for (const text of ['Paused · ready in 25s', 'Paused · 15s left'])
    expect(screen.getByText(text)).toBeDefined();
  fireEvent.click(screen.getByRole('button', { name: 'Clear power-ups and cooldowns' }));
  await room.settle();
  expect(screen.getByText('No active power-ups')).toBeDefined();
});

const stunned = (...sides: string[]): PkActivePowerup[] =>
  sides.map((targetSide) => ({ kind: 'stun', side: 'X', targetSide, endsAt: 2_000 }));

test.each([
  ['stun', ['A', 'B'], ['B'], 'Target is already stunned'],
  ['stun', ['A', 'B', 'C'], ['B'], undefined],
  ['stun', ['A', 'B', 'C'], ['B', 'C'], 'Target is already stunned'],
  ['steal', ['A', 'B'], ['A'], "Can't use this while stunned"],
  ['steal', ['A', 'B'], ['B'], undefined],
  ['cleanse', ['A', 'B'], ['A'], undefined],
] as const)('"%s" for the first of %j while %j are stunned', (kind, sides, targets, obstacle) => {
  const use = { kind, side: 'A', sides };
  const timers = { active: stunned(...targets), cooldowns: [] };
  expect(powerupObstacle(timers, use, { now: 1_000, isPaused: false })).toBe(obstacle);
  expect(powerupObstacle(timers, use, { now: 2_000, isPaused: false })).toBeUndefined();
});

test('in the official match there are none', async () => {
  const setup = [{ cmd: 'pk.setPlayMode', playMode: 'official' }, configure({ boost: { enabled: true } })];
  await showPanel(<PkPowerupsPanel mode="configure" />, { setup });
  expect(screen.getByText(/sticker PK only/)).toBeDefined();
  expect(screen.queryByRole('switch')).toBeNull();
});
