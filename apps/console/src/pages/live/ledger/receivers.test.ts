import { emptyRoomState, mergePatch, type RoomStatePatch } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { canReassign, currentReassignSide, receiversOf } from './receivers';

const roomWith = (patch: RoomStatePatch) =>
  mergePatch(emptyRoomState('r1'), { connection: { source: 'connected' }, ...patch });
const score = (side: string, label = '') => ({ side, label, score: 0 }) as never;
const duel = (...labels: string[]) =>
  roomWith({
    activeGame: 'pk_duel_3',
    pk: { scores: labels.map((label, index) => score('ABC'[index]!, label)) },
    hostProfiles: { profiles: [{ slot: 'A', handle: '@Mia', nickname: 'Mia', status: 'ok' }] },
  });
const member = (memberId: string, name: string) => ({ memberId, name });
const slot = (slotId: string, name: string, type: 'member' | 'blank') => ({ slotId, name, type }) as never;

test.each<[string, RoomStatePatch, string[]]>([
  [
    'solo: everybody once, under the last name',
    {
      activeGame: 'solo_spotlight',
      solo: {
        queue: [member('1', 'Mia')],
        current: member('2', 'Leo'),
        hallOfFame: [
          { ...member('1', 'Mia 🌙'), score: 1 },
          { name: 'Guest', score: 1 },
        ],
      },
    },
    ['1 Mia 🌙', '2 Leo'],
  ],
  [
    'gauntlet: the seats that are taken, as far as the stage goes',
    {
      activeGame: 'arena_gauntlet',
      gauntlet: { queue: [], challenger: member('1', 'Mia'), challenger2: member('2', 'Leo') },
    },
    ['challenger Mia'],
  ],
  [
    'wall: its hosts',
    {
      activeGame: 'cheer_grid',
      grid: { slots: [slot('s1', ' Mia ', 'member'), slot('s2', '', 'member'), slot('s3', 'Logo', 'blank')] },
    },
    ['s1 Mia', 's2 s2'],
  ],
  [
    'a duel that follows the official match',
    { activeGame: 'pk_duel_2p', pk: { scores: [score('A'), score('B')] } },
    [],
  ],
])('gifts can be moved: %s', (_name, patch, expected) => {
  expect(receiversOf(roomWith(patch)).targets.map(({ side, label }) => `${side} ${label}`)).toEqual(expected);
});

test.each([
  ['by its host’s account, however that is written', { key: ' HOST:mia', label: '' }, 'A'],
  ['by a name', { key: 'name:team b', label: '' }, 'B'],
  ['by the label alone', { key: null, label: 'Team B' }, 'B'],
  ['not by the label when another account has got it', { key: 'host:kim', label: 'Team B' }, undefined],
  ['not when it is in other letters', { key: null, label: 'team b' }, undefined],
])('the receiver of a gift is known %s', (_name, attribution, side) => {
  expect(currentReassignSide(receiversOf(duel('Team A', 'Team B', 'Team C')), attribution)).toBe(side);
});

test('the receiver is known by an account that is not linked to the host roster', () => {
  const arena = roomWith({
    activeGame: 'arena_gauntlet',
    gauntlet: { queue: [], defender: { ...member('1', 'Mia'), hostId: null, handle: 'mia' } },
  });
  const attribution = { key: 'host:mia', label: 'Mia' };
  expect(currentReassignSide(receiversOf(arena), attribution)).toBe('defender');
});

test('of two sides with one name neither is taken for the receiver', () => {
  const receivers = receiversOf(duel('Team A', 'Twins', 'Twins'));
  expect(currentReassignSide(receivers, { key: 'name:twins', label: 'Twins' })).toBeUndefined();
});

test('gifts of an earlier round stay where they are, except on the solo stage', () => {
  const gift = { recordId: 'r', ts: 5 };
  const battle = receiversOf(duel('A', 'B'));
  const solo = receiversOf(roomWith({ activeGame: 'solo_spotlight', solo: { current: member('1', 'Mia') } }));
  expect([
    canReassign(battle, gift, null),
    canReassign(battle, gift, 5),
    canReassign(battle, gift, 6),
  ]).toEqual([true, true, false]);
  expect(canReassign(solo, gift, 6)).toBe(true);
  expect(canReassign({ ...solo, isLive: false }, gift, 6)).toBe(false);
  expect(canReassign(solo, { ...gift, reassignClosed: true }, 6)).toBe(false);
  expect(canReassign(solo, { ...gift, recordId: null }, 6)).toBe(false);
});
