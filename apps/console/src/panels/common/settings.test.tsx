import { gauntletBoardDisplayOf } from '@kelvo/protocol';
import { fireEvent, screen } from '@testing-library/react';
import { Profiler } from 'react';
import { expect, test } from 'vitest';
import { roomReader } from '../../commands/editing/roomReader';
import { GameConfigTargetProvider } from '../../commands/targetContext';
import { configurationStrings } from '../../commands/texts';
import { showPanel } from '../../testing/panelRoom';
import { toastTexts } from '../../testing/playedRoom';
import { type SettingsRecord, SwitchSetting, settingsRecord, TextSetting, useLiveSetting } from './settings';

const board: SettingsRecord<ReturnType<typeof gauntletBoardDisplayOf>> = settingsRecord({
  read: roomReader(({ gauntlet }) => gauntlet?.boardDisplay, gauntletBoardDisplayOf),
  command: (boardDisplay) => ({ cmd: 'gauntlet.configure', boardDisplay }),
});

settingsRecord({
  read: board.read,
  // @ts-expect-error The room would take no notice of such a field.
  command: (display) => ({ cmd: 'gauntlet.configure', display }),
});

test('a changed setting sends only itself and draws only its own row', async () => {
  const drawn: string[] = [];
  const row = (id: string, field: 'showRound' | 'showCountdown') => (
    <Profiler id={id} onRender={(name) => drawn.push(name)}>
      <SwitchSetting of={board} field={field} label={id} />
    </Profiler>
  );
  const room = await showPanel(
    <>
      {row('Round', 'showRound')}
      {row('Countdown', 'showCountdown')}
    </>,
    { game: 'arena_gauntlet' },
  );
  drawn.length = 0;
  fireEvent.click(screen.getByRole('switch', { name: 'Round' }));
  await room.settle();
  expect(room.sent).toEqual([{ cmd: 'gauntlet.configure', boardDisplay: { showRound: false } }]);
  expect(room.state.gauntlet?.boardDisplay).toMatchObject({ showRound: false });
  expect(new Set(drawn)).toEqual(new Set(['Round']));
});

test('what the room refuses or never answers stands in its field, until it is sent again or dropped', async () => {
  const title = () => {
    const field = screen.getByLabelText<HTMLInputElement>('Title');
    return [field.value, field.getAttribute('aria-invalid')];
  };
  const enter = (value: string) => {
    fireEvent.change(screen.getByLabelText('Title'), { target: { value } });
    fireEvent.blur(screen.getByLabelText('Title'));
  };
  const room = await showPanel(<TextSetting of={board} field="defenderTitle" label="Title" maxLength={9} />, {
    game: 'arena_gauntlet',
  });
  room.refuseOnce('gauntlet.configure', 'server is busy');
  enter('King');
  expect(title()).toEqual(['King', 'false']);
  await room.settle();
  expect(title()).toEqual(['King', 'true']);
  fireEvent.blur(screen.getByLabelText('Title'));
  await room.settle();
  expect([title(), room.state.gauntlet?.boardDisplay?.defenderTitle]).toEqual([['King', 'false'], 'King']);
  room.ignore('gauntlet.configure');
  enter('Queen');
  await room.pass(6000);
  expect(title()).toEqual(['Queen', 'true']);
  fireEvent.keyDown(screen.getByLabelText('Title'), { key: 'Escape' });
  expect(title()).toEqual(['King', 'false']);
});

const members: SettingsRecord<{ title: string }> = settingsRecord({
  read: roomReader(
    ({ memberBoard }) => memberBoard?.title,
    (title) => ({ title: title ?? '' }),
  ),
  command: ({ title = '' }) => ({ cmd: 'memberBoard.setTitle', title }),
});

test.each(['before', 'after'])(
  'a setting of the live room stands when the line breaks %s it is sent, and is saved once that is back',
  async (moment) => {
    const room = await showPanel(<TextSetting of={members} field="title" label="Title" />);
    const field = screen.getByLabelText<HTMLInputElement>('Title');
    if (moment === 'before') room.drop();
    fireEvent.change(field, { target: { value: 'Crew' } });
    fireEvent.blur(field);
    await room.pass(50);
    if (moment === 'after') room.drop();
    await room.pass(4000);
    expect([field.value, toastTexts()]).toEqual(['Crew', [configurationStrings().disconnected]]);
    await room.reconnect();
    expect([field.value, room.state.memberBoard?.title]).toEqual(['Crew', 'Crew']);
  },
);

test('a setting that the room refuses once the line is back is taken back, and the streamer told', async () => {
  const room = await showPanel(<TextSetting of={members} field="title" label="Title" />);
  const field = screen.getByLabelText<HTMLInputElement>('Title');
  const before = field.value;
  room.drop();
  fireEvent.change(field, { target: { value: 'Crew' } });
  fireEvent.blur(field);
  await room.pass(50);
  room.refuse('memberBoard.setTitle', 'server is busy');
  await room.reconnect();
  expect([field.value, toastTexts().at(-1)]).toEqual([before, 'server is busy']);
});

function MotionSlider() {
  const [title, change] = useLiveSetting(board, 'challengerTitle');
  return <input aria-label="Live" value={title} onChange={({ target }) => change(target.value)} />;
}

test('a setting that is still being moved sends at most every 80 ms, and the last value always', async () => {
  const room = await showPanel(<MotionSlider />, { game: 'arena_gauntlet' });
  for (const value of ['1', '12', '123', '1234']) {
    fireEvent.change(screen.getByLabelText('Live'), { target: { value } });
    await room.pass(30);
  }
  await room.settle();
  expect(room.sent).toHaveLength(3);
  expect(room.state.gauntlet?.boardDisplay).toMatchObject({ challengerTitle: '1234' });
});

test.each([
  ['the panel goes', (room: { show: (panel: null) => void }) => room.show(null)],
  ['the window closes', () => void window.dispatchEvent(new Event('pagehide'))],
])('what the streamer is still typing when %s goes out, and the card hears of it', async (_when, close) => {
  const heard: unknown[] = [];
  const room = await showPanel(
    <GameConfigTargetProvider onUserCommand={(commands) => void heard.push(...commands)}>
      <TextSetting of={board} field="defenderTitle" label="Title" maxLength={9} />
    </GameConfigTargetProvider>,
    { game: 'arena_gauntlet' },
  );
  const field = screen.getByLabelText('Title');
  field.focus();
  fireEvent.change(field, { target: { value: 'King' } });
  await room.settle();
  expect(room.sent).toEqual([]);
  close(room);
  await room.settle();
  expect(room.state.gauntlet?.boardDisplay?.defenderTitle).toBe('King');
  expect(heard).toEqual(room.sent);
});
