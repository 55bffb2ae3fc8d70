import { emptyRoomState, mergePatch } from '@kelvo/protocol';
import { beforeEach, expect, test } from 'vitest';
import type { PresetSlot } from './card';
import { emptyPresetsFile, parsePresetsFile, withSlot } from './cardFile';
import { buildPresetCmds } from './commandList';
import {
  forgetLastLiveSlot,
  homeLiveSlotIdFor,
  loadLastLiveSlot,
  roomShowsAppliedCard,
  saveLastLiveSlot,
} from './liveSlots';
import { cardContentSig, createOnAirCard, onAirRoomKey, savedCardBehindLive } from './onAirCard';

const ROOM = onAirRoomKey({ wsUrl: 'wss://a.test', room: 'r1' });
const GAME = 'arena_gauntlet';

beforeEach(() => localStorage.clear());

function gauntletCard(id: number): PresetSlot {
  const room = mergePatch(emptyRoomState('r1'), {
    activeGame: GAME,
    gauntlet: { playerCount: 3, queue: [] },
  });
  return { id, name: 'Arena', savedAt: 5, gameId: GAME, cmds: buildPresetCmds(room), local: null };
}

test('the signature is the one that earlier consoles stored', () => {
  expect(cardContentSig({ cmds: null, local: null })).toBe('11:e36151b');
});

test('viewers miss what was changed since the card went on air, and nothing else', () => {
  const card = gauntletCard(3);
  const { getState } = createOnAirCard(localStorage);
  getState().note(ROOM, 3, card);
  const changed = { ...card, cmds: [...card.cmds!, { cmd: 'pk.setRecordDisplay', recordDisplay: 'wins' }] };
  const { record } = createOnAirCard(localStorage).getState();
  const behind = (slot: PresetSlot, room = ROOM, game = GAME) =>
    savedCardBehindLive(record, room, [slot], game);
  expect(behind(changed)).toBe(changed);
  expect(behind(card)).toBeNull();
  expect(behind(changed, 'wss://b.test|r1')).toBeNull();
  expect(behind(changed, ROOM, 'cheer_grid')).toBeNull();
  // The next start reads the card from its file and brings it up to date.
  const reread = parsePresetsFile(JSON.stringify(withSlot(emptyPresetsFile(), card)))!.presets[2]!;
  expect(reread.cmds).not.toEqual(card.cmds);
  expect(behind(reread)).toBeNull();
  getState().clear();
  expect(createOnAirCard(localStorage).getState().record).toBeNull();
  localStorage.setItem('kelvo.onAirCard.v1', '{"room":"r1","slotId":"3"}');
  expect(createOnAirCard(localStorage).getState().record).toBeNull();
});

test('each room remembers its last card', () => {
  saveLastLiveSlot('a', 1);
  saveLastLiveSlot('b', 2);
  saveLastLiveSlot('c', 1);
  forgetLastLiveSlot(1);
  expect(['a', 'b', 'c', 'toString'].map(loadLastLiveSlot)).toEqual([null, 2, null, null]);
  localStorage.setItem('moonrail.lastLiveSlot', '[1,2]');
  expect(loadLastLiveSlot('0')).toBeNull();
});

test('the home page finds the card on air', () => {
  const pins = (...ids: number[]) => ids.map((slotId) => ({ kind: 'game', slotId }) as const);
  const file = [3, 5].map(gauntletCard).reduce(withSlot, emptyPresetsFile());
  const live = (pinned: number[], active: number | null, remembered: number | null, applied = true) =>
    homeLiveSlotIdFor({ ...file, pinnedOrder: pins(...pinned) }, active, GAME, remembered, applied);
  expect(live([3], 7, 5)).toBe(7);
  expect(live([3], null, 5)).toBe(5);
  expect(live([3], null, 6)).toBe(3);
  expect(live([3, 5], null, null)).toBeNull();
  expect(live([3], null, null, false)).toBeNull();
});

test('a factory room shows no card', () => {
  const shows = (changes: object) => roomShowsAppliedCard(mergePatch(emptyRoomState('r1'), changes));
  expect(shows({ giftBindings: {} })).toBe(false);
  const signs = [{ activeGame: 'pk_duel_3' }, { pk: { phase: 'ended' } }, { pk: { playMode: 'official' } }];
  for (const sign of [...signs, { giftBindings: { 5: 'A' } }]) expect(shows(sign)).toBe(true);
});
