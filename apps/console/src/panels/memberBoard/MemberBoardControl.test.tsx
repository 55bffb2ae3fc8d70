import type { RoomState } from '@kelvo/protocol';
import { fireEvent, screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { STR } from '../../locales';
import { press } from '../../testing/hands';
import { showPanel } from '../../testing/panelRoom';
import { toastTexts } from '../../testing/playedRoom';
import { MemberBoardControl } from './MemberBoardControl';

const { memberBoard: texts, common } = STR;

const config = <MemberBoardControl tool="memberBoard" mode="config" />;
const live = <MemberBoardControl tool="memberBoard" mode="live" />;
const rows = () => within(screen.getByRole('table')).getAllByRole('row');
const names = (board: RoomState['memberBoard']) => board?.members.map(({ name }) => name);
const group = (size: number) => ({
  cmd: 'memberBoard.setMembers',
  members: Array.from({ length: size }, (_, index) => ({ memberId: `m${index}`, name: `Member ${index}` })),
});

function type(value: string) {
  fireEvent.change(screen.getByPlaceholderText(texts.addPlaceholder), { target: { value } });
}

function remove(row: number) {
  const inRow = within(rows()[row]!);
  fireEvent.click(inRow.getByRole('button', { name: texts.remove }));
  fireEvent.click(inRow.getByRole('button', { name: common.removeConfirm }));
}

test('quick edits build on each other, also when a gift changes the order between them', async () => {
  const room = await showPanel(config, { setup: [group(4)] });
  room.server.tellAtOnce();
  room.delayMs = 300;
  remove(0);
  const members = [3, 0, 1, 2].map((id) => ({ id: `m${id}`, name: `Member ${id}`, score: id === 3 ? 9 : 0 }));
  room.server.live.apply({ patch: { memberBoard: { members } } });
  await room.pass(200);
  remove(1);
  type('@@RiverFan ');
  press(texts.addButton);
  await room.settle();
  expect(names(room.state.memberBoard)).toEqual(['Member 3', 'Member 2', 'RiverFan']);
  expect(room.state.memberBoard?.members[0]?.score).toBe(9);
});

test('an account is added under its nickname, and one that is not found as typed', async () => {
  const room = await showPanel(config);
  type('@missingFan');
  await room.pass(449);
  expect(room.sent).toEqual([]);
  await room.pass(2000);
  expect(screen.getByText(texts.addLookupFailed)).toBeDefined();
  press(texts.addButton);
  type('river');
  await room.pass(2000);
  const { nickname } = room.state.hostLibrary?.preview ?? {};
  press(texts.addButton);
  await room.settle();
  expect(names(room.state.memberBoard)).toEqual(['missingFan', nickname]);
});

test('the roster fills the board up to its hundred places, and two quick additions do not overfill it', async () => {
  const hosts = Array.from({ length: 3 }, (_, index) => ({
    cmd: 'hostLibrary.upsert',
    handle: `host${index}`,
    nickname: `Host ${index}`,
  }));
  const room = await showPanel(config, { setup: [group(97), ...hosts] });
  press(texts.importRosterButton);
  await room.settle();
  press(texts.importRosterButton);
  expect(toastTexts()).toEqual([texts.importRosterDone(3), texts.importRosterAllPresent]);
  remove(0);
  await room.settle();
  room.delayMs = 300;
  for (const name of ['first', 'second']) {
    type(name);
    press(texts.addButton);
  }
  expect(screen.getByText(texts.capReached(100))).toBeDefined();
  await room.settle();
  expect(room.state.memberBoard?.members).toHaveLength(100);
});

test('the member on stage is chosen only in the game that has one; old scores only come back to the same count', async () => {
  const room = await showPanel(live, { game: 'solo_spotlight', setup: [group(2)] });
  fireEvent.click(screen.getAllByRole('button', { name: texts.setCurrentButton })[1]!);
  await room.pass(300);
  press(texts.currentLabel);
  await room.pass(500);
  expect(room.state.memberBoard?.currentMemberId).toBe('m1');
  press(texts.currentLabel);
  await room.settle();
  expect(room.state.memberBoard?.currentMemberId).toBeNull();
  await room.change({ memberBoard: { lastSession: { source: 'points' } } });
  expect(screen.queryByRole('group', { name: texts.lastSessionPrompt })).toBeNull();
  await room.change({ activeGame: 'pk_duel_giftbind', memberBoard: { lastSession: { source: 'diamonds' } } });
  expect(screen.queryByRole('button', { name: texts.setCurrentButton })).toBeNull();
  press(texts.lastSessionContinue);
  await room.settle();
  expect(screen.queryByRole('group', { name: texts.lastSessionPrompt })).toBeNull();
});

test('the layout says what does not fit, and takes only ranks that have a place', async () => {
  const room = await showPanel(config, { setup: [group(15)] });
  const enter = async (name: string, value: string) => {
    const field = screen.getByLabelText(name);
    fireEvent.change(field, { target: { value } });
    fireEvent.blur(field);
    await room.settle();
  };
  expect(screen.getByText(texts.layoutHiddenHint(5))).toBeDefined();
  await enter(texts.layoutRangeToAria, '30');
  expect(room.sent).toEqual([]);
  await enter(texts.layoutRangeToAria, '5');
  await enter(texts.layoutRangeToAria, '30');
  await enter(texts.layoutPerColumnLabel, '40.7');
  expect(room.sent.map(({ cmd: _cmd, ...fields }) => fields)).toEqual([
    { rangeTo: 5 },
    { rangeTo: 10 },
    { perColumn: 25 },
  ]);
  fireEvent.click(screen.getByRole('radio', { name: '4' }));
  await room.settle();
  expect(screen.getByRole<HTMLButtonElement>('radio', { name: texts.layoutAvatarLarge }).disabled).toBe(true);
});
