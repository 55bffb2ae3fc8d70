import {
  type CommandPayload,
  emptyRoomState,
  type GauntletFighter,
  type GauntletState,
  type HostProfile,
  type RoomState,
} from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { slotCmdsConfigIssue } from './cardIssues';
import {
  duplicateBoxes,
  interactConfigIssue,
  missingBoxes,
  pkCardBindings,
  scoringConfigIssue,
  scoringConfigWarning,
} from './configIssues';
import { isPkDefaultSideLabel, pkDefaultNameSides } from './pkDefaultNames';

const room = (fields: Partial<RoomState> = {}): RoomState => ({ ...emptyRoomState('r1'), ...fields });
const { pk } = room();
const official = { pk: { ...pk, playMode: 'official' as const } };

const fighter = (name: string, giftId: string | null = 'g'): GauntletFighter => ({
  memberId: name,
  name,
  giftId,
});
const gauntlet = (fields: Partial<GauntletState>) => ({
  gauntlet: { defender: fighter('Ann'), challenger: fighter('Bo'), queue: [], ...fields },
});
const slot = (type: 'member' | 'stunt', giftId: string) => ({
  slotId: type,
  page: '',
  type,
  name: '',
  giftId,
});

const hosts = (...handles: string[]) => handles.map((handle) => ({ id: handle, handle }));

test.each<[string, Partial<RoomState>, string | undefined]>([
  ['pk_duel_giftbind', { giftBindings: { g1: 'A', g2: 'B' } }, undefined],
  ['pk_duel_giftbind', { giftBindings: { g1: 'A', g2: 'A', g3: 'B' } }, 'pkMissingGift'],
  ['pk_duel_giftbind', { giftBindings: { g1: 'A' } }, 'pkMissingGift'],
  ['pk_duel_giftbind', {}, 'pkMissingGift'],
  ['pk_duel_giftbind', official, undefined],
  ['pk_duel_4', official, 'pkMissingGift'],
  ['arena_gauntlet', {}, 'gauntletEmptySeat'],
  ['arena_gauntlet', gauntlet({ playerCount: 9 }), undefined],
  ['arena_gauntlet', gauntlet({ playerCount: 3 }), 'gauntletEmptySeat'],
  ['arena_gauntlet', gauntlet({ queue: [fighter('Cy', null)] }), 'gauntletMissingGift'],
  ['solo_spotlight', { solo: { queue: [] } }, 'soloQueueEmpty'],
  ['solo_spotlight', { solo: { current: { memberId: 'a', name: 'Ann' } } }, undefined],
  ['monopoly_board', {}, 'monopolySeats'],
  // They are on their way to the board.
  ['monopoly_board', { hostLibrary: { candidates: [], entries: hosts('a', 'b') } }, undefined],
  ['cheer_grid', { grid: { slots: [slot('stunt', 'g')] } }, 'gridNoMembers'],
  ['cheer_grid', { grid: { slots: [slot('member', 'g'), slot('member', '')] } }, 'gridMissingGift'],
  ['audience_teams', {}, undefined],
])('%s with %o: %s', (gameId, fields, issue) => {
  expect(scoringConfigIssue(gameId, room(fields))).toBe(issue);
});

test('song requests need a gift only when gifts sign viewers up', () => {
  const issue = (triggerMode: string) =>
    scoringConfigIssue('ride_song_request', room(), { triggerMode, triggerGifts: [] });
  expect([issue('gift'), issue('diamonds')]).toEqual(['triggerGiftMissing', undefined]);
  expect(scoringConfigIssue('ride_song_request', room())).toBeUndefined();
});

test('tools: what keeps each from starting, also in a room that knows little of them', () => {
  const { slotMachine, giftCounter } = room();
  const bare: RoomState = { activeGame: '', pk, connection: room().connection };
  const issues = (state: RoomState, tools: string[]) => tools.map((tool) => interactConfigIssue(tool, state));
  expect(issues(bare, ['wheel', 'dice', 'bingo', 'timer', 'giftCounter', 'blindBox', 'poll'])).toEqual([
    'noPrizes',
    undefined,
    undefined,
    'noTimer',
    undefined,
    undefined,
    undefined,
  ]);
  const full = room({
    slotMachine: { ...slotMachine!, triggerMode: 'gift', triggerGifts: [] },
    giftCounter: { ...giftCounter!, items: [] },
  });
  expect(issues(full, ['slotMachine', 'giftCounter'])).toEqual(['triggerGiftMissing', 'giftCounterNoItems']);
});

test('blind boxes: a missing gift comes before a shared one', () => {
  const { blindBox } = room();
  const boxes = ['g1', null, 'g1'].map((giftId) => ({ giftId, giftName: null, giftIcon: null }));
  expect([missingBoxes(boxes), duplicateBoxes(boxes)]).toEqual([[2], [1, 3]]);
  const issue = (some: typeof boxes) =>
    interactConfigIssue('blindBox', room({ blindBox: { ...blindBox!, boxes: some } }));
  expect([issue(boxes), issue([boxes[0]!, boxes[2]!])]).toEqual([
    'blindBoxMissingGift',
    'blindBoxDuplicateGift',
  ]);
});

const bind = (bindings: Record<string, string>): CommandPayload => ({
  cmd: 'attribution.giftReplace',
  bindings,
});
const queue = (...giftIds: (string | undefined)[]): CommandPayload => ({
  cmd: 'gauntlet.setQueue',
  members: giftIds.map((giftId, index) => ({ memberId: String(index), name: String(index), giftId })),
});
const FIVE = { g1: 'A', g2: 'B', g3: 'C', g4: 'D', g5: 'E' } as const;

test.each<[string, CommandPayload[], string | undefined]>([
  // The live room binds all of FIVE.
  ['pk_duel_5', [], undefined],
  ['pk_duel_5', [bind({ g1: 'A', g2: 'B' })], 'pkMissingGift'],
  ['pk_duel_giftbind', [bind({ g1: 'A' }), { cmd: 'pk.setPlayMode', playMode: 'official' }], undefined],
  [
    'pk_duel_giftbind',
    [bind({ g1: 'A' }), { cmd: 'attribution.giftBind', giftId: 'g2', side: 'B' }],
    undefined,
  ],
  // Ids of imported cards may be anything: this one must not draw a hundred million sides.
  ['pk_duel_99999999', [bind({ g1: 'A', g2: 'B' })], undefined],
  ['arena_gauntlet', [queue('g', 'g')], undefined],
  ['arena_gauntlet', [{ cmd: 'gauntlet.configure', playerCount: 3 }, queue('g', 'g')], 'gauntletEmptySeat'],
  ['arena_gauntlet', [queue('g', 'g', 'g'), { cmd: 'gauntlet.configure', playerCount: 3 }], undefined],
  ['arena_gauntlet', [queue('g', 'g', undefined)], 'gauntletMissingGift'],
  ['cheer_grid', [{ cmd: 'grid.setSlots', slots: [{ type: 'member' }] }], 'gridMissingGift'],
  ['solo_spotlight', [{ cmd: 'solo.setQueue', members: [{ memberId: 'a', name: 'Ann' }] }], undefined],
  ['monopoly_board', [{ cmd: 'monopoly.setSeats', sides: ['A', 'B'] }], undefined],
  // A damaged card.
  ['solo_spotlight', [null, { cmd: 'solo.setQueue', members: 'none' }] as CommandPayload[], 'soloQueueEmpty'],
])('the card %s with %o: %s', (gameId, cmds, issue) => {
  expect(slotCmdsConfigIssue(gameId, cmds, FIVE)).toBe(issue);
});

test('a monopoly card without seats starts with the hosts of the roster', () => {
  const issueWith = (...handles: string[]) =>
    slotCmdsConfigIssue('monopoly_board', [], undefined, undefined, { entries: hosts(...handles) });
  expect([issueWith('a', 'b'), issueWith('a')]).toEqual([undefined, 'monopolySeats']);
});

test('a PK card starts with the parked gifts too', () => {
  const state = room({ giftBindings: { g1: 'B' }, giftBindingsParked: { g1: 'A', g2: 'A' } });
  expect(pkCardBindings(state)).toEqual({ g1: 'B', g2: 'A' });
  expect(pkCardBindings(room())).toBeUndefined();
});

test('a name that the room gave a side by itself says nothing', () => {
  const defaults = ['Host A', '配信者B', 'C 隊', 'D', '紅隊', '  ', undefined];
  const chosen = ['host A', 'Host I', 'Mia'];
  expect(defaults.filter((label) => !isPkDefaultSideLabel(label))).toEqual([]);
  expect(chosen.filter(isPkDefaultSideLabel)).toEqual([]);
});

test('a side with a default name is warned of until a host is chosen for it', () => {
  const scores = (['A', 'B', 'C', 'D'] as const).map((side) => ({ side, label: `Host ${side}` }));
  const profiles: HostProfile[] = [
    { slot: 'A', handle: '@@', nickname: ' ' },
    { slot: 'B', handle: '@mia' },
    { slot: 'C', handle: '', nickname: 'Mia' },
  ];
  expect(pkDefaultNameSides(scores, profiles)).toEqual(['A', 'D']);
  expect(scoringConfigWarning('pk_duel_giftbind', room())).toBe('pkDefaultHostNames');
  expect(scoringConfigWarning('pk_duel_giftbind', room(official))).toBeUndefined();
  expect(scoringConfigWarning('cheer_grid', room())).toBeUndefined();
});
