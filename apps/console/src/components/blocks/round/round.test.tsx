import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { PanelPhase } from '../../kit';
import { PanelRoundButtons } from './PanelRoundButtons';
import { PanelStatusBar } from './PanelStatusBar';
import { toPanelPhase } from './panelPhase';

const NOW = 1_700_000_000_000;

beforeEach(() => {
  vi.useFakeTimers({ now: NOW });
});

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('the words of every game come down to five phases', () => {
  expect(
    ['revive_offer', '', undefined, 'locked', 'constructor'].map((phase) => toPanelPhase(phase)),
  ).toEqual(['running', 'preparing', 'preparing', 'settling', null]);
  expect(toPanelPhase('locked', { paused: true })).toBe('paused');
});

test('the clock runs down to zero, holds it for a second, and then the result is awaited', () => {
  const bar = (phase: PanelPhase) => <PanelStatusBar phase={phase} endsAt={NOW + 1400} holdSettlementZero />;
  const { container, rerender } = render(bar('running'));
  const wait = (ms: number) => {
    act(() => vi.advanceTimersByTime(ms));
    return container.textContent;
  };
  expect([container.textContent, wait(500)]).toEqual(['Live00:02', 'Live00:01']);
  wait(1000);
  rerender(bar('settling'));
  expect([container.textContent, wait(750)]).toEqual(['00:00', '00:00']);
  expect(wait(250)).toBe('Settling');
  expect(container.querySelector('[aria-busy="true"]')).not.toBeNull();
});

test('a clock that comes into sight later changes together with the others', () => {
  const clock = () => render(<PanelStatusBar phase="running" endsAt={NOW + 5000} />).container;
  const first = clock();
  act(() => vi.advanceTimersByTime(100));
  const second = clock();
  const seen = Array.from({ length: 40 }, () => {
    act(() => vi.advanceTimersByTime(50));
    return [first.textContent, second.textContent];
  });
  expect(seen.filter(([one, other]) => one !== other)).toEqual([]);
});

test.each([
  [{ phase: 'running', endsAt: NOW + 125 * 60_000 }, 'Live125:00'],
  [{ phase: 'running', endsAt: NOW + 1000, countdown: null }, 'Live'],
  [{ phase: 'running', countdown: 'No limit' }, 'LiveNo limit'],
  [{ phase: 'paused', endsAt: NOW + 1000, pausedRemainingMs: 61_500 }, 'Paused01:02'],
] as const)('%o shows "%s"', (props, text) => {
  expect(render(<PanelStatusBar {...props} />).container.textContent).toBe(text);
});

test('a round offers its next step; a missing setting stops the start, a warning does not', () => {
  const onStart = vi.fn();
  const all = { onStart, onPause: vi.fn(), onResume: vi.fn() };
  const buttons = () => screen.queryAllByRole('button').map((button) => button.textContent);
  const { container, rerender } = render(
    <PanelRoundButtons {...all} phase="preparing" startWarning="No gift" />,
  );
  const show = (props: Partial<Parameters<typeof PanelRoundButtons>[0]>) => {
    rerender(<PanelRoundButtons {...all} phase="preparing" startWarning="No gift" {...props} />);
    return buttons();
  };
  expect(container.textContent).toBe('StartNo gift');
  fireEvent.click(screen.getByRole('button'));
  show({ startBlockedReason: 'No host' });
  expect(container.textContent).toBe('StartNo host');
  fireEvent.click(screen.getByRole('button'));
  expect(onStart).toHaveBeenCalledTimes(1);

  const phases = ['running', 'paused', 'settling', 'ended', null] as const;
  expect(phases.map((phase) => show({ phase }))).toEqual([['Pause'], ['Resume'], [], [], []]);
  expect(show({ phase: 'ended', startWhenEnded: true })).toEqual(['Start']);
});
