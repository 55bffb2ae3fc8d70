import { type CommandPayload, gauntletLineup, type RoomState } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { panelsIn } from '../testing/everyPanel';
import { showPanel } from '../testing/panelRoom';
import type { PanelMode } from './panelProps';

const host = (handle: string) => ({ cmd: 'hostLibrary.upsert', handle, nickname: handle });
const guest = { memberId: 'g', name: 'Guest' };
const cell = { slotId: 's1', page: 'A', type: 'member', name: 'Guest', giftId: '1001', text: 'Sing' };

interface Lineup {
  game: string;
  fill: CommandPayload;
  empty: CommandPayload;
  names: (room: RoomState) => (string | undefined)[] | undefined;
}

const LINEUPS: readonly Lineup[] = [
  {
    game: 'cheer_grid',
    fill: { cmd: 'grid.setSlots', slots: [cell] },
    empty: { cmd: 'grid.setSlots', slots: [] },
    names: ({ grid }) => grid?.slots?.map(({ name }) => name),
  },
  {
    game: 'solo_spotlight',
    fill: { cmd: 'solo.setQueue', members: [guest] },
    empty: { cmd: 'solo.reset' },
    names: ({ solo }) => solo?.queue?.map(({ name }) => name),
  },
  {
    game: 'arena_gauntlet',
    fill: { cmd: 'gauntlet.setQueue', members: [guest] },
    empty: { cmd: 'gauntlet.reset' },
    names: ({ gauntlet }) => (gauntlet ? gauntletLineup(gauntlet).map(({ name }) => name) : []),
  },
];

test.each(LINEUPS)(
  '$game: the home page leaves alone what another console is loading; settings that are opened fill an empty line-up',
  async ({ game, fill, empty, names }) => {
    const panelFor = async (mode: PanelMode) => {
      const { panel, load } = panelsIn(mode).find(({ name }) => name.startsWith(game))!;
      await load();
      return panel;
    };
    const room = await showPanel(await panelFor('live'), {
      setup: ['mia', 'leo'].map(host),
      isChosenElsewhere: true,
    });
    const elsewhere = async (command: CommandPayload) => {
      room.server.live.carryOut(command);
      await room.pass(3000);
    };
    await elsewhere({ cmd: 'game.load', game });
    await elsewhere(fill);
    expect([room.sent, names(room.state)]).toEqual([[], ['Guest']]);

    await elsewhere(empty);
    expect(room.sent).toEqual([]);
    room.show(await panelFor('config'));
    await room.pass(1000);
    expect(names(room.state)?.filter(Boolean)).toEqual(['mia', 'leo']);
  },
);
