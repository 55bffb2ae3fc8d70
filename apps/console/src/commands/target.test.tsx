import { emptyRoomState, type RoomState } from '@kelvo/protocol';
import { act, cleanup, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { type ReactNode, useEffect, useState } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { STR } from '../locales';
import { useConsole } from '../store/console';
import { readableRoom } from '../store/room/readableRoom';
import type { SandboxState } from '../store/room/sandbox';
import { changeRoom, playRoom, toastTexts } from '../testing/playedRoom';
import type { ConfigSender } from './configSender';
import type { CommandObserver } from './sendEdit';
import { type ConfigTarget, PENDING_SANDBOX_ID } from './target';
import { GameConfigTargetProvider, useCardLocal, useConfigSend, useConfigState } from './targetContext';
import { UserInput } from './userInput';

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const sandbox = (id: string): ConfigTarget => ({ kind: 'sandbox', id });

const showSandbox = (change: Partial<SandboxState>) =>
  act(() => useConsole.setState(({ sandbox }) => ({ sandbox: { ...sandbox, ...change } })));

function renderInside<Value>(target: ConfigTarget | undefined, hook: () => Value) {
  const wrapper = ({ children }: { children: ReactNode }) => (
    <GameConfigTargetProvider target={target}>{children}</GameConfigTargetProvider>
  );
  return renderHook(hook, { wrapper }).result;
}

const gameOf = (state: RoomState) => state.activeGame;

test("panels show the live room until the card's sandbox has sent its state", () => {
  playRoom({ activeGame: 'cheer_grid' });
  const live = renderHook(() => useConfigState(gameOf)).result;
  const card = renderInside(sandbox('s1'), () => useConfigState(gameOf));
  showSandbox({ id: 's1', status: 'open' });
  expect(card.current).toBe('cheer_grid');
  showSandbox({ state: readableRoom({ ...emptyRoomState('r1'), activeGame: 'solo_spotlight' }) });
  expect([live.current, card.current]).toEqual(['cheer_grid', 'solo_spotlight']);
});

test('a new but equal list draws nothing', () => {
  playRoom();
  let drawings = 0;
  const { result } = renderHook(() => {
    drawings += 1;
    return useConfigState(
      ({ pk }) => pk.scores.map(({ side }) => side),
      (last, next) => last.join() === next.join(),
    );
  });
  const scores = useConsole.getState().state.pk.scores.map((score) => ({ ...score, score: 5 }));
  const { pk } = useConsole.getState().state;
  act(() => changeRoom({ pk: { ...pk, scores } }));
  expect([drawings, result.current]).toEqual([1, ['A', 'B']]);
  act(() => changeRoom({ pk: { ...pk, scores: scores.slice(1) } }));
  expect([drawings, result.current]).toEqual([2, ['B']]);
});

const DIVIDER = { cmd: 'pk.setDivider', style: 'lava' } as const;
const BY_ITSELF = { automatic: true } as const;

test('a change made while the sandbox is being opened follows once it is open', () => {
  const sent = playRoom();
  showSandbox({ id: 'old', status: 'open' });
  const pending = renderInside(sandbox(PENDING_SANDBOX_ID), useConfigSend);
  expect(pending.current.sendCmd(DIVIDER, BY_ITSELF)).toBe('deferred');
  changeRoom({});
  expect(sent).toEqual([]);

  showSandbox({ id: 's1', status: 'opening' });
  const opening = renderInside(sandbox('s1'), useConfigSend);
  opening.current.sendCmd({ ...DIVIDER, width: 2 }, BY_ITSELF);
  showSandbox({ status: 'open' });
  changeRoom({});
  vi.advanceTimersByTime(6000);
  expect(sent).toEqual([
    { ...DIVIDER, sandbox: 's1' },
    { ...DIVIDER, width: 2, sandbox: 's1' },
  ]);
  expect(toastTexts()).toEqual([]);
});

test.each<[string, () => void]>([
  ['does not open in time', () => vi.advanceTimersByTime(5000)],
  ['is not offered', () => showSandbox({ id: null, status: 'unavailable' })],
  ['gives way to another', () => showSandbox({ id: 's2' })],
])('the streamer hears when the sandbox %s', (_, happen) => {
  const sent = playRoom();
  showSandbox({ id: 's1', status: 'opening' });
  renderInside(sandbox('s1'), useConfigSend).current.sendCmd(DIVIDER, BY_ITSELF);
  expect(toastTexts()).toEqual([]);
  happen();
  expect(toastTexts()).toEqual([STR.feedback.actionFailed]);
  showSandbox({ id: 's1', status: 'open' });
  expect(sent).toEqual([]);
});

/** A panel whose button runs `press`, and which corrects something by itself after each press. */
function Panel({ press }: { press: (sender: ConfigSender) => void }) {
  const sender = useConfigSend();
  const [presses, setPresses] = useState(0);
  useEffect(() => {
    if (presses > 0) sender.sendCmd({ cmd: 'text.reset', group: 'correction' }, BY_ITSELF);
  }, [presses, sender]);
  return (
    <button
      type="button"
      onClick={(event) => {
        event.stopPropagation();
        press(sender);
        setPresses(presses + 1);
      }}
    >
      Press
    </button>
  );
}

test('the card hears of what the streamer configures by hand, and of what the room accepted', async () => {
  const sent = playRoom({}, ({ cmd }) => (cmd === 'fx.configure' ? { error: 'poll_running' } : {}));
  const heard: unknown[] = [];
  const observe: CommandObserver = (commands) => {
    heard.push(
      commands.map(({ cmd }) => cmd),
      sent.length,
    );
    return { onAnswers: (kept) => heard.push(kept) };
  };
  const pressing = async (press: (sender: ConfigSender) => void) => {
    heard.length = 0;
    sent.length = 0;
    render(
      <GameConfigTargetProvider onUserCommand={observe}>
        <Panel press={press} />
      </GameConfigTargetProvider>,
    );
    fireEvent.click(screen.getByRole('button'));
    await act(() => vi.advanceTimersByTimeAsync(1000));
    cleanup();
    return heard;
  };

  expect(await pressing((sender) => sender.sendCmd(DIVIDER, BY_ITSELF))).toEqual([
    ['pk.setDivider'],
    0,
    [true],
  ]);
  expect(sent).toHaveLength(2);

  const both = [DIVIDER, { cmd: 'fx.configure' }] as const;
  expect(await pressing((sender) => sender.sendManyChecked(both))).toEqual([
    ['pk.setDivider', 'fx.configure'],
    0,
    [true, false],
  ]);
  expect(toastTexts()).toEqual([STR.poll.setRunningHint]);

  // Nothing that a card could hold.
  expect(await pressing((sender) => sender.sendCmd({ cmd: 'pk.end' }, BY_ITSELF))).toEqual([]);
  expect(await pressing((sender) => sender.sendManyChecked([DIVIDER, { cmd: 'pk.end' }]))).toEqual([]);

  // Later, a send counts only for a sender that was taken while the press was handled.
  expect(await pressing((sender) => setTimeout(() => sender.sendCmd(DIVIDER, BY_ITSELF), 500))).toEqual([]);
  const later = (sender: ConfigSender) => {
    const captured = sender.captureUserAction();
    setTimeout(() => captured.sendCmd(DIVIDER, BY_ITSELF), 500);
  };
  expect(await pressing(later)).toEqual([['pk.setDivider'], 1, [true]]);
});

test('input goes on between two handlers of one event, and ends with the event', async () => {
  const input = new UserInput();
  const event = { eventPhase: 1 };
  input.begin(event as Event);
  await Promise.resolve();
  expect(input.isGoingOn).toBe(true);
  vi.advanceTimersByTime(0);
  expect(input.isGoingOn).toBe(false);

  input.begin({ eventPhase: 0 } as Event);
  await Promise.resolve();
  expect(input.isGoingOn).toBe(false);
});

test('a card that is not on air has a round length and a song draft of its own', () => {
  playRoom();
  const card = renderInside(sandbox('s1'), useCardLocal);
  const live = renderInside(undefined, useCardLocal);
  const lengthAfter = (sec: number) => {
    act(() => card.current.setDurationSec(sec));
    return card.current.durationSec;
  };
  expect([0, Number.NaN, 9000, 12.4].map(lengthAfter)).toEqual([1, 1, 7200, 12]);
  act(() => card.current.setSongDraft({ winners: '7' }));
  expect(card.current.songDraft).toMatchObject({ winners: '7', threshold: '100' });
  expect([live.current.durationSec, live.current.songDraft.winners]).toEqual([300, '3']);
});
