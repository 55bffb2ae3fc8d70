import {
  type CommandPayload,
  emptyRoomState,
  isSandboxConfigCmd,
  mergePatch,
  type RoomState,
} from '@kelvo/protocol';
import fc from 'fast-check';
import { expect, test } from 'vitest';
import { Room } from '../../../../local-services/room/liveRoom';
import { histories, roomAfter } from '../../testing/cards/randomRooms';
import type { PresetCmds, PresetSlot } from '../card';
import { buildPresetCmds, configSigOf, newPkIdentityDefaults } from '.';

function replayed(cmds: PresetCmds): RoomState {
  const room = new Room({ key: 'r1', now: () => 0, isSandbox: true });
  const refused = cmds.filter((command) => !room.carryOut(command).ok);
  expect(refused).toEqual([]);
  return room.state;
}

test('a card brings an empty room into the configuration that it was made from', { timeout: 60_000 }, () => {
  fc.assert(
    fc.property(histories, (history) => {
      const cmds = buildPresetCmds(roomAfter(history));
      expect(cmds.filter((command) => !isSandboxConfigCmd(command))).toEqual([]);
      expect(configSigOf(replayed(cmds))).toBe(JSON.stringify(cmds));
    }),
    { seed: 20_240_607, numRuns: 250 },
  );
});

test('a factory room gives every setting of a duel, each with its default', () => {
  const noColour = { seats: Array(8).fill(null), track: null, score: null, name: null, backplate: null };
  const cmds = buildPresetCmds(emptyRoomState('r1'));
  expect(cmds.filter(({ cmd }) => cmd !== 'pk.configurePowerups' && cmd !== 'fx.configure')).toEqual([
    { cmd: 'game.load', game: 'pk_duel_giftbind' },
    { cmd: 'pk.setDivider', style: 'none', insetTop: 18, insetBottom: 0, width: 4, insetTopSet: false },
    { cmd: 'pk.setPlayMode', playMode: 'sticker' },
    { cmd: 'pk.setEffectStyle', effectStyle: 'lightning' },
    { cmd: 'pk.setEffectsEnabled', criticalEffectEnabled: true, climaxEffectEnabled: true },
    { cmd: 'pk.setEffectsEnabled', mvpEffectEnabled: false },
    {
      cmd: 'pk.setMvpStyle',
      mvpStyle: 'sticker',
      mvpSize: 'medium',
      mvpDurationSec: 4,
      celebrateMinScore: 0,
    },
    { cmd: 'pk.setScoreSound', enabled: false, volume: 70, style: 'coin' },
    {
      cmd: 'pk.setIdentityDisplay',
      identityDisplay: { showName: true, showAvatar: true, showSticker: true, showScore: true },
    },
    { cmd: 'pk.setRecordDisplay', recordDisplay: 'none' },
    {
      cmd: 'pk.setScoreDisplay',
      scoreDisplay: {
        showRound: true,
        hideCountdown: false,
        showLeaderGlow: true,
        showTopGifters: true,
        showBackplate: false,
        blackBackground: false,
        barMotion: 'none',
        identityLayout: 'below',
        artIdentityLayout: 'sides',
        barColors: noColour,
      },
    },
    { cmd: 'widget.setStyle', widget: 'pk', style: 'classic' },
  ]);
  expect(cmds.findIndex(({ cmd }) => cmd === 'pk.configurePowerups')).toBe(3);
  expect(cmds.findIndex(({ cmd }) => cmd === 'fx.configure')).toBe(8);
});

const ann = { memberId: 'a', name: 'Ann', hostId: 'h1', handle: 'ann', giftId: '' };
const guest = { memberId: 'g', name: 'Guest', hostId: null, handle: 'unsafe', tiktokUserId: '9' };
const wall = { slots: [], pages: [], durationMs: 9000 };

test.each<[string, object, Partial<CommandPayload>]>([
  [
    'an empty seat is filled by the next fighter, and only hosts of the roster carry an account',
    { activeGame: 'arena_gauntlet', gauntlet: { defender: null, challenger: ann, queue: [guest] } },
    {
      cmd: 'gauntlet.setQueue',
      members: [
        { memberId: 'a', name: 'Ann', hostId: 'h1', handle: 'ann' },
        { memberId: 'g', name: 'Guest' },
      ],
    },
  ],
  [
    'a seat count that no arena has counts as two',
    { activeGame: 'arena_gauntlet', gauntlet: { playerCount: 2.5, judge: 'allow_draw', queue: [] } },
    { cmd: 'gauntlet.configure', playerCount: 2, tieRule: 'allow_draw' },
  ],
  [
    'a duel of three has no official match',
    { activeGame: 'pk_duel_3', pk: { playMode: 'official' } },
    { cmd: 'pk.setPlayMode', playMode: 'sticker' },
  ],
  [
    'a volume that no slider gives is the default',
    { pk: { scoreSoundVolume: 50.5 } },
    { cmd: 'pk.setScoreSound', enabled: false, volume: 70, style: 'coin' },
  ],
  [
    'the wall always says whether viewers join by comment',
    { activeGame: 'cheer_grid', interactionVotes: {} },
    { cmd: 'votes.configure', join: { gridCommentEnabled: false } },
  ],
])('%s', (_name, changes, expected) => {
  expect(buildPresetCmds(mergePatch<RoomState>(emptyRoomState('r1'), changes))).toContainEqual(expected);
});

test('what a room does not have is left out', () => {
  const cmdsOf = (changes: object) =>
    buildPresetCmds(mergePatch<RoomState>(emptyRoomState('r1'), changes)).slice(1);
  expect(cmdsOf({ activeGame: 'arena_gauntlet', widgetStyles: { gauntlet: null } })).toEqual([]);
  expect(cmdsOf({ activeGame: 'ride_song_request', widgetStyles: { song: 'unknown' } })).toEqual([]);
  const untimed = cmdsOf({ activeGame: 'cheer_grid', grid: { ...wall, timerMode: 'untimed' } });
  const timed = cmdsOf({ activeGame: 'cheer_grid', grid: { ...wall, timerMode: 'timed' } });
  expect([untimed[0]?.durationMs, timed[0]?.durationMs]).toEqual([undefined, 9000]);
  const oneSeat = { activeGame: 'monopoly_board', monopoly: { seats: [{ side: 'A', name: 'Ann' }] } };
  expect(cmdsOf(oneSeat).map(({ cmd }) => cmd)).toEqual(['monopoly.config']);
});

test('a new duel shows names where there is room for them', () => {
  const savedDuel = { id: 1, name: '', savedAt: 5, gameId: 'pk_duel_giftbind', cmds: [], local: null };
  const showsNames = (gameId: string, existing?: PresetSlot) =>
    newPkIdentityDefaults(gameId, existing).map(({ identityDisplay }) => identityDisplay);
  expect(showsNames('pk_duel_giftbind')).toEqual([{ showName: true }]);
  expect(showsNames('pk_duel_4')).toEqual([{ showName: false }]);
  expect(showsNames('pk_duel_4', { ...savedDuel, savedAt: null })).toEqual([{ showName: false }]);
  expect(showsNames('pk_duel_4', savedDuel)).toEqual([]);
  for (const other of ['pk_duel_2p', 'pk_duel_99', 'cheer_grid'])
    expect(showsNames(other), other).toEqual([]);
});
