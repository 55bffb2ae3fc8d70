import { emptyRoomState, mergePatch, type RoomState, roomAfter } from '@kelvo/protocol';
import { beforeEach, expect, test } from 'vitest';
import { readableRoom } from '../store/room/readableRoom';
import { playedConsole } from '../testing/testConsole';
import type { PresetSlot } from './card';
import { emptyPresetsFile, gamePin, parsePresetsFile, withSlot } from './cardFile';
import { buildPresetCmds } from './commandList';
import { hasGameInPlay, liveCard } from './liveCard';
import { createOnAir } from './onAir';
import { cardContentSig, isBehindCard } from './seenCard';

const GAME = 'arena_gauntlet';
const DUEL = 'pk_duel_giftbind';

beforeEach(() => localStorage.clear());

const roomWith = (changes: object): RoomState => mergePatch(emptyRoomState('r1'), changes);

function cardOf(id: number, state: RoomState): PresetSlot {
  const { activeGame } = state;
  return { id, name: 'Mine', savedAt: 5, gameId: activeGame, cmds: buildPresetCmds(state), local: null };
}

const gauntletCard = (id: number) =>
  cardOf(id, roomWith({ activeGame: GAME, gauntlet: { playerCount: 3, queue: [] } }));

/** A console in a room, and what it knows of the card on air. */
async function desk(state: Partial<RoomState> = {}) {
  const console = playedConsole();
  const onAir = createOnAir(localStorage);
  onAir.getState().watch(console.store);
  const client = await console.open('r1', { settingsRestorable: false, ...state });
  return { ...console, client, onAir: onAir.getState, now: console.store.getState };
}

test('the signature is the one that earlier consoles stored', () => {
  expect(cardContentSig({ cmds: null, local: null })).toBe('11:e36151b');
});

test('viewers miss what was changed since the card went on air, and nothing else', async () => {
  const card = gauntletCard(3);
  const { now, onAir } = await desk();
  onAir().put(now(), card);
  const changed = { ...card, cmds: [...card.cmds!, { cmd: 'gauntlet.configure', playerCount: 4 }] };
  const restarted = createOnAir(localStorage).getState();
  const { wsUrl, room } = now();
  const state = readableRoom(roomWith({ activeGame: GAME }));
  const behind = (slot: PresetSlot, change: object = {}) =>
    isBehindCard(restarted, slot, { wsUrl, room, state, ...change });
  expect(behind(changed)).toBe(true);
  expect(behind(card)).toBe(false);
  expect(behind(changed, { wsUrl: 'wss://b.test' })).toBe(false);
  expect(behind(changed, { state: { ...state, activeGame: DUEL } })).toBe(false);
  const asChanged = readableRoom(changed.cmds.reduce(roomAfter, state));
  expect(behind({ ...changed, cmds: buildPresetCmds(asChanged) }, { state: asChanged })).toBe(false);
  // The next start reads the card from its file and brings it up to date.
  const reread = parsePresetsFile(JSON.stringify(withSlot(emptyPresetsFile(), card)))!.presets[2]!;
  expect(reread.cmds).not.toEqual(card.cmds);
  expect(behind(reread)).toBe(false);
  restarted.follow(card, changed);
  expect(isBehindCard(createOnAir(localStorage).getState(), changed, { wsUrl, room, state })).toBe(false);
  restarted.removeAll();
  expect(createOnAir(localStorage).getState()).toMatchObject({ record: null, lastSlots: {} });
  localStorage.setItem('kelvo.onAirCard.v1', '{"room":"r1","slotId":"3"}');
  localStorage.setItem('moonrail.lastLiveSlot', '[1,2]');
  expect(createOnAir(localStorage).getState()).toMatchObject({ record: null, lastSlots: {} });
});

test('a card is on air in its own room only, until the server begins that room anew', async () => {
  const { now, client, onAir, open } = await desk();
  const file = withSlot(emptyPresetsFile(), gauntletCard(2));
  const live = () => liveCard(createOnAir(localStorage).getState(), file, now());
  onAir().put(now(), gauntletCard(2));
  client.patch({ activeGame: GAME });
  client.snapshot({ settingsRestorable: false, activeGame: GAME });
  expect([onAir().slotId, live()]).toEqual([2, { slotId: 2, knownBy: 'memory' }]);
  client.snapshot({ settingsRestorable: true, activeGame: GAME });
  expect([onAir().slotId, live()]).toEqual([null, null]);

  onAir().put(now(), gauntletCard(2));
  const second = await open('r2', { activeGame: GAME });
  expect([onAir().slotId, live()]).toEqual([null, null]);

  // Another console has given the fresh room its settings already.
  onAir().put(now(), gauntletCard(2));
  second.lose();
  second.report('open');
  second.snapshot({ settingsRestorable: false });
  expect(onAir().slotId).toBeNull();
});

test.each<[string, object, boolean]>([
  ['has gifts', { giftBindings: { 5655: 'A' } }, true],
  ['is set up without gifts', { pk: { playMode: 'official' } }, true],
  ['has another game', { activeGame: 'cheer_grid' }, false],
  ['is as its server hands it out', {}, false],
])('the only pinned card of the running game is taken for the one on air: the room %s', (_, room, isLive) => {
  const file = { ...withSlot(emptyPresetsFile(), cardOf(4, roomWith({}))), pinnedOrder: [gamePin(4)] };
  const console = { wsUrl: 'ws://a', room: 'r1', state: readableRoom(roomWith(room)) };
  const nobody = { slotId: null, removed: null, lastSlots: {} };
  expect(liveCard(nobody, file, console)).toEqual(isLive ? { slotId: 4, knownBy: 'game' } : null);
  // Its own card was deleted: this one has not brought it.
  expect(liveCard({ ...nobody, removed: 3 }, file, console)).toBeNull();
  const two = { ...withSlot(file, cardOf(5, roomWith({}))), pinnedOrder: [gamePin(4), gamePin(5)] };
  expect(liveCard(nobody, two, console)).toBeNull();
  expect(hasGameInPlay(nobody, file, console.state.activeGame)).toBe(console.state.activeGame === DUEL);
});
