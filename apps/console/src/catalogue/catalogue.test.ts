import { emptyRoomState, emptyWidgetStyles } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import {
  INTERACT_TABS,
  interactTabOf,
  listedGroups,
  TOOLS,
  tabDefaultTool,
  toolLabel,
} from './interactTools';
import { categoryOf, isWidgetListed } from './overlayLinkCategories';
import { gameLabel, hiddenGameWidgets, widgetForGame } from './scoringGames';
import { suggestedSizeFor, warmupTrackSourceSize } from './suggestedSizes';
import { WIDGET_IDS, WIDGET_META } from './widgetCatalogue';

test('the tools of a group share a tab that opens the first of them; a tool left alone has its own', () => {
  expect(INTERACT_TABS.map(({ id }) => id).join(' ')).toBe(
    'drawTools poll luckyFans machineGames bingo divination blindBox timer audienceBadge vipEntrance ' +
      'profileBorder warmup topLikers roundRank memberBoard',
  );
  expect(['drawTools', 'machineGames', 'bingo'].map(tabDefaultTool)).toEqual([
    'wheel',
    'slotMachine',
    'bingo',
  ]);
  expect(['gacha', 'bingo', 'unknown'].map(interactTabOf)).toEqual(['machineGames', 'bingo', 'unknown']);
  expect(listedGroups([{ id: 'gacha' }, { id: 'dice' }, { id: 'wheel' }])).toEqual([
    { id: 'drawTools', members: ['wheel', 'dice'] },
  ]);
});

test('everything that the streamer can meet has a name', () => {
  const names = [...TOOLS, ...INTERACT_TABS, ...Object.values(WIDGET_META)].map(({ label }) => label);
  expect(names.filter((name) => !name)).toEqual([]);
  expect(
    ['pk_duel_5', 'pk_duel_2p', 'pk_duel_giftbind', 'omikuji_lucky', '__proto__'].map(gameLabel),
  ).toEqual(['PK Duel (5-player)', 'PK Duel', 'PK Duel', 'Lucky Omikuji', '__proto__']);
  expect(toolLabel('showFx')).toBe('showFx');
});

test('each game is shown by a widget, and widgets of games not on offer are told apart', () => {
  const games = ['pk_duel_8', 'arena_gauntlet', 'raffle_round', 'constructor', 'wheel_gift', 'cheer_grid'];
  expect(games.map(widgetForGame)).toEqual(['pk', 'pk', 'pk', 'pk', 'wheel', 'grid']);
  expect([...hiddenGameWidgets()]).toEqual(['teams']);
  expect([...hiddenGameWidgets(true)]).toEqual([]);
});

test('the links on offer; that of a hidden game only while it is on the stage', () => {
  const listed = (stage: string | null) => WIDGET_IDS.filter((id) => isWidgetListed(id, stage));
  expect(listed(null)).toHaveLength(27);
  expect(listed('teams')).toHaveLength(28);
  expect(listed('giftCounter')).toEqual(listed(null));
  expect(listed(null).filter((id) => categoryOf(id) === 'scoring')).toEqual([
    'pk',
    'song',
    'grid',
    'solo',
    'monopoly',
  ]);
  expect(listed(null).filter((id) => categoryOf(id) === 'others')).toEqual([]);
});

test('the size of a source follows the room', () => {
  const room = emptyRoomState('demo');
  const size = (id: (typeof WIDGET_IDS)[number], change: object = {}) =>
    suggestedSizeFor(id, { ...room, ...change });
  const ranks = { ...room.roundRank, rangeFrom: 1, rangeTo: 30 };
  const styles = { ...emptyWidgetStyles(), song: 'ticket_stub_blue' };
  expect([
    size('pk'),
    size('pkstage'),
    size('profileBorder'),
    size('warmup', { warmup: undefined }),
    size('roundRank'),
    size('roundRank', { roundRank: ranks }),
    size('song', { widgetStyles: styles }),
    size('audienceBadge', { audienceBadge: null }),
    warmupTrackSourceSize('circle', 'row'),
    warmupTrackSourceSize(undefined, 'row'),
  ]).toEqual([
    '1080×1920',
    '1080×1920',
    '600×400',
    '520×720',
    '300×600',
    '764×600',
    '392×686',
    '360×140',
    '520×520',
    '960×400',
  ]);
});
