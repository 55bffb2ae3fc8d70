import { fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { STR } from '../../locales';
import { showPanel } from '../../testing/panelRoom';
import { toastTexts } from '../../testing/playedRoom';
import { RankBoardControl } from './RankBoardControl';

const { rankWidgets: texts, wheel, feedback } = STR;

const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const pressed = (name: string) => button(name).getAttribute('aria-pressed');

function enter(name: string, value: string) {
  const field = screen.getByRole<HTMLInputElement>(name === wheel.titleLabel ? 'textbox' : 'spinbutton', {
    name,
  });
  fireEvent.change(field, { target: { value } });
  fireEvent.blur(field);
  return field;
}

test('ranks and title: each change is told once it is there, and a rank too deep is corrected', async () => {
  const room = await showPanel(<RankBoardControl tool="topLikers" mode="config" />);
  room.delayMs = 300;
  expect(pressed('1–5')).toBe('true');
  fireEvent.click(button('1–10'));
  await room.settle();
  expect(pressed('1–10')).toBe('true');
  expect(enter(texts.rangeFromAria, '45').value).toBe('30');
  await room.settle();
  expect(room.sent.at(-1)).toEqual({ cmd: 'topLikers.configure', rangeFrom: 30 });
  enter(wheel.titleLabel, ' Hearts ');
  await room.pass(100);
  expect(toastTexts()).toEqual([texts.topNClamped(30)]);
  await room.settle();
  expect(room.state.topLikers?.title).toBe('Hearts');
  fireEvent.click(button(wheel.titleClearButton));
  await room.settle();
  expect(room.state.topLikers?.title).toBeNull();
  expect(toastTexts()).toEqual([texts.topNClamped(30), feedback.updated, feedback.updated]);
});

test('two boards have ranks of their own, of which the room knows nothing', async () => {
  const room = await showPanel(<RankBoardControl tool="roundRank" mode="config" />);
  fireEvent.click(screen.getByRole('radio', { name: texts.twoBoardsMode }));
  const second = texts.boardLabel(2);
  const to = enter(`${second} ${texts.rangeToAria}`, '5');
  expect([to.value, pressed(second)]).toEqual(['5', 'true']);
  expect(
    screen.getByRole<HTMLInputElement>('spinbutton', { name: `${second} ${texts.rangeFromAria}` }).value,
  ).toBe('5');
  expect(room.sent).toEqual([]);
});

test('a reset asks, and is reported only when the board is empty', async () => {
  const room = await showPanel(<RankBoardControl tool="roundRank" mode="live" />);
  await room.experience({
    kind: 'gift',
    viewer: { id: 'v', handle: 'v', nickname: 'V' },
    giftId: '1001',
    count: 3,
  });
  const reset = async () => {
    fireEvent.click(button(texts.resetButton));
    fireEvent.click(button(texts.resetConfirm(texts.roundRankTitle)));
    await room.pass(500);
  };
  room.refuseOnce('roundRank.reset', 'busy');
  await reset();
  expect([room.state.roundRank?.entries.length, toastTexts().includes(feedback.reset)]).toEqual([1, false]);
  await reset();
  expect([room.state.roundRank?.entries, toastTexts().at(-1)]).toEqual([[], feedback.reset]);
  fireEvent.click(button(texts.stopCountingButton));
  await room.settle();
  expect(room.state.roundRank?.counting).toBe(false);
  expect([screen.getByText(texts.countingOff), button(texts.startCountingButton)]).toHaveLength(2);
});
