import { type CommandPayload, gauntletLineup, type RoomState } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { panelsIn } from '../testing/everyPanel';
import { showPanel } from '../testing/panelRoom';

const host = (handle: string) => ({ cmd: 'hostLibrary.upsert', handle, nickname: handle });
const guest = { memberId: 'g', name: 'Guest' };
const cell = { slotId: 's1', page: 'A', type: 'member', name: 'Guest', giftId: '1001', text: 'Sing' };

interface Lineup {
  game: string;
  mode: 'config' | 'live';
  command: CommandPayload;
  names: (room: RoomState) => (string | undefined)[] | undefined;
}

const LINEUPS: readonly Lineup[] = [
  {
    game: 'cheer_grid',
    mode: 'live',
    command: { cmd: 'grid.setSlots', slots: [cell] },
    names: ({ grid }) => grid?.slots?.map(({ name }) => name),
  },
  {
    game: 'solo_spotlight',
    mode: 'live',
    command: { cmd: 'solo.setQueue', members: [guest] },
    names: ({ solo }) => solo?.queue?.map(({ name }) => name),
  },
  {
    game: 'arena_gauntlet',
    mode: 'config',
    command: { cmd: 'gauntlet.setQueue', members: [guest] },
    names: ({ gauntlet }) => (gauntlet ? gauntletLineup(gauntlet).map(({ name }) => name) : []),
  },
];

test.each(LINEUPS)('$game: an open page leaves alone what another console is loading', async (lineup) => {
  const { game, mode, command, names } = lineup;
  const subject = panelsIn(mode).find(({ name }) => name.startsWith(game))!;
  await subject.load();
  const room = await showPanel(subject.panel, {
    setup: ['mia', 'leo'].map(host),
    isChosenElsewhere: true,
  });
  const wait = async (seconds: number) => {
    for (let passed = 0; passed < seconds; passed += 1) await room.pass(1000);
  };
  const elsewhere = async (done: CommandPayload, seconds: number) => {
    room.server.live.carryOut(done);
    await wait(seconds);
  };
  await elsewhere({ cmd: 'game.load', game }, 3);
  await elsewhere(command, 15);
  expect([room.sent, names(room.state)]).toEqual([[], ['Guest']]);

  // Emptied there, it is filled for other hosts only, and not before the other console had time to do that.
  await elsewhere({ ...command, slots: [], members: [] }, 15);
  await elsewhere(host('zoe'), 5);
  expect(room.sent).toEqual([]);
  await wait(12);
  expect(names(room.state)?.filter(Boolean)).toEqual(['mia', 'leo', 'zoe']);
});
