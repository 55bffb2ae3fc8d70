import type { CommandPayload } from '@kelvo/protocol';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { STR } from '../../../locales/first';
import { toastTexts } from '../../../testing/playedRoom';
import { playedServer } from '../../../testing/playedServer';
import { playedConsole } from '../../../testing/testConsole';
import type { SendOptions } from '../sendOptions';
import { storedCommand } from '../storedCommand';

beforeEach(() => {
  vi.useFakeTimers({ now: 1_700_000_000_000 });
});
afterEach(() => {
  vi.useRealTimers();
});

const wheel = (verb: string, fields: object): CommandPayload => ({
  cmd: `drawTool.${verb}`,
  tool: 'wheel',
  ...fields,
});
const rename = wheel('setLabels', { labels: ['Cake'] });
const choose = wheel('switchSet', { index: 0 });

type Played = ReturnType<typeof playedServer>['server'];
type Step = ['own' | 'colleague', CommandPayload, Pick<SendOptions, 'automatic' | 'ofNewCard'>?];

/** Two consoles in a room that is set up. */
async function openTwo(setup: readonly CommandPayload[], line: object) {
  const { server, store } = playedServer();
  for (const command of setup) server.live.carryOut(command);
  const colleague = server.join(playedConsole);
  await colleague.connect();
  await server.connect();
  Object.assign(server, line);
  async function send(steps: readonly Step[]) {
    for (const [who, command, options] of steps) {
      const { sendCmdAwaitAck } = (who === 'own' ? store : colleague.store).getState();
      void sendCmdAwaitAck(storedCommand(command), undefined, { persistent: true, ...options });
      await vi.advanceTimersByTimeAsync(40);
    }
  }
  return {
    server,
    send,
    async play(steps: readonly Step[]) {
      await send(steps);
      await vi.advanceTimersByTimeAsync(4500);
    },
  };
}

/** A wheel with the sets "Party" and "Tea", which is in use. */
async function openSets(line: object) {
  const setup = [
    wheel('renameSet', { index: 0, name: 'Party' }),
    wheel('setLabels', { labels: ['a', 'b'] }),
    wheel('setWeights', { weights: [3, 7] }),
    wheel('addSet', { name: 'Tea', blank: true }),
    wheel('setLabels', { labels: ['Scone'] }),
  ];
  const consoles = await openTwo(setup, line);
  return {
    ...consoles,
    prizes: () =>
      consoles.server.live.state.drawTools?.wheel.savedSets.map(({ name, sectors }) =>
        [name, ...sectors.map(({ label, weight }) => `${label} ${weight}`)].join(),
      ),
  };
}

const UNHARMED = ['Party,a 3,b 7', 'Tea,Scone 1'];
const told = [STR.feedback.overtaken];

test.each<[string, Step[], string[], string[]]>([
  [
    'is taken back in a set that was chosen before it',
    [
      ['colleague', choose],
      ['own', rename],
    ],
    UNHARMED,
    told,
  ],
  [
    'is taken back together with the next ones',
    [
      ['colleague', choose],
      ['own', rename],
      ['own', wheel('setWeights', { weights: [5] })],
      ['own', wheel('setLabels', { labels: ['Bun'] })],
    ],
    UNHARMED,
    told,
  ],
  [
    'stays in its set when another one is chosen after it',
    [
      ['own', rename],
      ['colleague', choose],
    ],
    ['Party,a 3,b 7', 'Tea,Cake 1'],
    [],
  ],
  [
    'stays in a set that has only moved',
    [
      ['colleague', wheel('deleteSet', { index: 0 })],
      ['own', rename],
    ],
    ['Tea,Cake 1'],
    [],
  ],
])('an edit %s', async (_, steps, sets, notices) => {
  for (const line of [{}, { answersFirst: true, changesBehindMs: 500 }, { sendsSnapshots: true }]) {
    const { play, prizes } = await openSets(line);
    await play(steps);
    expect([prizes(), toastTexts()], JSON.stringify(line)).toEqual([sets, notices]);
  }
});

test('whatever the edits have set is as the colleague has chosen it', async () => {
  const { server, play } = await openSets({});
  server.live.carryOut({ cmd: 'text.set', key: 'poll.header', value: 'Vote' });
  server.live.carryOut({ cmd: 'poll.configure', question: 'Tea?', options: [{ id: 'a', label: 'Yes' }] });
  const chosen = () => {
    const { poll, drawTools, widgetStyles, customText } = server.live.state;
    const { title, titleCustom, rimStyle } = drawTools!.wheel.savedSets[0]!;
    return { set: poll?.savedSets?.[0], title, titleCustom, rimStyle, widgetStyles, customText };
  };
  const before = chosen();
  server.live.carryOut({ cmd: 'poll.addSet', name: 'Other' });
  await vi.advanceTimersByTimeAsync(1000);
  await play([
    ['colleague', choose],
    ['colleague', { cmd: 'poll.switchSet', index: 0 }],
    ['own', wheel('setTitle', { title: 'Friday' })],
    ['own', { cmd: 'drawTool.setRimStyle', rimStyle: 'neon' }],
    ['own', { cmd: 'poll.configure', question: 'Cake?' }],
    ['own', { cmd: 'poll.configure', options: [{ id: 'a', label: 'No' }] }],
    ['own', { cmd: 'text.set', key: 'poll.header', value: 'Choose' }],
    ['own', { cmd: 'widget.setStyle', widget: 'poll', style: 'broadcast_ticker' }],
  ]);
  expect(chosen()).toEqual(before);
});

test('an edit that was lost on its way is not sent again to another set', async () => {
  const { server, play, prizes } = await openSets({
    ignores: ({ cmd }: CommandPayload) => cmd === rename.cmd,
  });
  await play([
    ['own', rename],
    ['colleague', choose],
  ]);
  server.ignores = () => false;
  await vi.advanceTimersByTimeAsync(1000);
  await play([['own', wheel('setTitle', { title: 'Friday' })]]);
  expect(prizes()).toEqual(UNHARMED);
});

const wall = (...names: string[]): CommandPayload => ({
  cmd: 'grid.setSlots',
  slots: names.map((name, index) => ({ slotId: `s${index}`, page: 'A', type: 'member', name, giftId: '' })),
});
const queue = (family: string, names: string): CommandPayload => ({
  cmd: `${family}.setQueue`,
  members: [...names].map((name) => ({ memberId: name, name })),
});

const namesOf = (people: readonly ({ name: string } | null | undefined)[] = []) =>
  people.map((person) => person?.name).join('');

test.each<[string, string, CommandPayload, Step[], string, string[]]>([
  [
    'a wall gives way to the one of a colleague, which then gets something by itself',
    'cheer_grid',
    wall('a', 'b'),
    [
      ['colleague', wall('c', 'd')],
      ['own', wall('a', 'x')],
      ['colleague', wall('c', 'e'), { automatic: true }],
    ],
    'cd',
    told,
  ],
  [
    'a queue gives way to the one of a colleague',
    'solo_spotlight',
    queue('solo', 'ab'),
    [
      ['colleague', queue('solo', 'cd')],
      ['own', queue('solo', 'abx')],
    ],
    'cd',
    told,
  ],
  [
    'a wall gives way to the one that is put on air after it',
    'cheer_grid',
    wall('a', 'b'),
    [
      ['colleague', wall('c', 'd'), { ofNewCard: true }],
      ['own', wall('e', 'f'), { ofNewCard: true }],
    ],
    'ef',
    told,
  ],
  [
    'a new wall that is sent twice stays',
    'cheer_grid',
    wall('a', 'b'),
    [
      ['own', wall('c', 'd')],
      ['own', wall('c', 'd')],
    ],
    'cd',
    [],
  ],
])('%s', async (_, game, before, steps, names, notices) => {
  for (const line of [{}, { answersFirst: true, changesBehindMs: 300 }]) {
    const consoles = await openTwo([{ cmd: 'game.load', game }, before], line);
    await consoles.play(steps);
    const { grid, solo } = consoles.server.live.state;
    expect([namesOf(grid?.slots ?? solo?.queue), toastTexts()], JSON.stringify(line)).toEqual([
      names,
      notices,
    ]);
  }
});

const labels = (texts: string, ...sectorIds: string[]) =>
  wheel('setLabels', { labels: [...texts], ...(sectorIds.length > 0 && { sectorIds }) });
const weights = (...list: number[]) => wheel('setWeights', { weights: list });
const withoutB = [labels('acd', 's1', 's3', 's4'), weights(1, 3, 4)];

/** On a wheel with the prizes a1, b2, c3 and d4. */
test.each<[string, CommandPayload[], CommandPayload[], string, CommandPayload?]>([
  ['a weight, while another prize goes', withoutB, [weights(1, 2, 3, 9)], 'a1 c3 d9'],
  ['a weight for the one that goes', withoutB, [weights(1, 9, 3, 4)], 'a1 c3 d4'],
  ['a name, while another prize goes', withoutB, [labels('abcx')], 'a1 b2 c3 x4'],
  ['both remove one', withoutB, [labels('abd', 's1', 's2', 's4'), weights(1, 2, 4)], 'a1 b2 d4'],
  ['a weight, while another prize comes', [labels('abcdx')], [weights(1, 2, 3, 9)], 'a1 b2 c3 d9 x1'],
  ['a name, while one goes and one comes', withoutB, [labels('abcx')], 'a1 c3 x4 y1', labels('acdy')],
])('two people change the prizes at once: %s', async (_, others, own, prizes, last) => {
  for (const line of [{}, { answersFirst: true, changesBehindMs: 500 }]) {
    const { server, play } = await openTwo([labels('abcd'), weights(1, 2, 3, 4)], line);
    await play([
      ...others.map((command): Step => ['colleague', command]),
      ...own.map((command): Step => ['own', command]),
      ...(last ? [['colleague', last] satisfies Step] : []),
    ]);
    const there = server.live.state.drawTools?.wheel.sectors.map(({ label, weight }) => `${label}${weight}`);
    expect(there?.join(' '), JSON.stringify(line)).toBe(prizes);
  }
});

/** As the panel of the wall sends them: with all fields, also the empty ones. */
const cells = (texts: string): CommandPayload => ({
  cmd: 'grid.setSlots',
  slots: [...texts].map((text, index) => ({
    ...{ slotId: `s${index}`, page: 'A', type: 'member', name: `${index}`, giftId: '', text: text.trim() },
    ...{ hostId: null, handle: null, tiktokUserId: null, avatarUrl: null },
  })),
});

/** The colleague's last list comes right after the own ones, and was made without them. */
test.each<[string, string, CommandPayload, CommandPayload[], CommandPayload[], string]>([
  ['texts of a wall', 'cheer_grid', cells('ab '), [cells('xb ')], [cells('aby')], 'xby'],
  ['who types on', 'cheer_grid', cells('ab '), [cells('xb '), cells('zb ')], [cells('aby')], 'zby'],
  [
    'the order of a wall',
    'cheer_grid',
    cells('ab'),
    [{ cmd: 'grid.reorderSlots', slotIds: ['s1', 's0'] }],
    [cells('aby')],
    'bay',
  ],
  [
    'who is to fight first',
    'arena_gauntlet',
    queue('gauntlet', 'abcd'),
    [queue('gauntlet', 'acbd')],
    [queue('gauntlet', 'abcdx')],
    'acbdx',
  ],
  [
    'both take out a fighter',
    'arena_gauntlet',
    queue('gauntlet', 'abcd'),
    [queue('gauntlet', 'acd')],
    [queue('gauntlet', 'abd')],
    'ad',
  ],
])('two people change a list at once, and both keep their work: %s', async (...row) => {
  const [, game, before, own, others, expected] = row;
  for (const line of [{}, { answersFirst: true, changesBehindMs: 300 }, { delayMs: 2000 }]) {
    const { server, play } = await openTwo([{ cmd: 'game.load', game }, before], line);
    await play([
      ...own.map((command): Step => ['own', command]),
      ...others.map((command): Step => ['colleague', command]),
    ]);
    await vi.advanceTimersByTimeAsync(6000);
    const { grid, solo, gauntlet } = server.live.state;
    const there = grid
      ? grid.slots?.map(({ text = '' }) => text).join('')
      : namesOf([gauntlet?.defender, gauntlet?.challenger, ...((gauntlet ?? solo)?.queue ?? [])]);
    expect([there, toastTexts()], JSON.stringify(line)).toEqual([expected, []]);
  }
});

test('what a colleague removes as soon as he sees it does not come and go', async () => {
  const setup = [{ cmd: 'game.load', game: 'solo_spotlight' }, queue('solo', 'a')];
  const { server, send, play } = await openTwo(setup, { delayMs: 2000 });
  await send([['own', queue('solo', 'ab')]]);
  await vi.advanceTimersByTimeAsync(2200);
  await play([['colleague', queue('solo', 'a')]]);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(namesOf(server.live.state.solo?.queue)).toBe('a');
  expect(server.sent.length).toBeLessThan(6);
});

test.each([
  ['refused', (server: Played) => Object.assign(server, { refuses: () => 'internal error' })],
  ['lost with the line', (server: Played) => server.drop()],
])('who loses an edit that should have been put back is told: %s', async (_, goWrong) => {
  const setup = [{ cmd: 'game.load', game: 'solo_spotlight' }, queue('solo', 'a')];
  const { server, send } = await openTwo(setup, {});
  await send([
    ['own', queue('solo', 'ab')],
    ['colleague', queue('solo', 'ac')],
  ]);
  // Until the console is putting it back.
  await vi.advanceTimersByTimeAsync(300);
  goWrong(server);
  await vi.advanceTimersByTimeAsync(1000);
  expect(toastTexts()).toEqual(told);
});

const FIGHT: CommandPayload[] = [
  { cmd: 'game.load', game: 'arena_gauntlet' },
  queue('gauntlet', 'abcd'),
  { cmd: 'gauntlet.configure', tieRule: 'challenger_wins_ties' },
];

test.each([
  {
    what: 'the next guest is called up',
    setup: [{ cmd: 'game.load', game: 'solo_spotlight' }, queue('solo', 'abc')],
    press: 'solo.next',
    own: [queue('solo', 'abcd'), queue('solo', 'abcde')],
    expected: 'a bcde',
  },
  {
    what: 'a challenger is skipped',
    setup: FIGHT,
    press: 'gauntlet.skipChallenger',
    own: [queue('gauntlet', 'abcde')],
    expected: 'ac deb',
  },
  {
    what: 'a round ends',
    setup: [...FIGHT, { cmd: 'gauntlet.start', durationMs: 60_000 }],
    press: 'gauntlet.endRound',
    settlesAfterMs: 1500,
    own: [queue('gauntlet', 'abdc')],
    expected: 'bd ca',
  },
])('a queue that is changed while $what keeps both', async (row) => {
  for (const line of [{}, { answersFirst: true, changesBehindMs: 300 }]) {
    const { server, store } = playedServer();
    for (const command of row.setup) server.live.carryOut(command);
    await server.connect();
    Object.assign(server, { delayMs: 900, ...line });
    server.live.carryOut({ cmd: row.press });
    await vi.advanceTimersByTimeAsync(row.settlesAfterMs ?? 0);
    for (const command of row.own) void store.getState().sendCmdAwaitAck(storedCommand(command));
    await vi.advanceTimersByTimeAsync(9000);
    const { solo, gauntlet } = server.live.state;
    const onStage = gauntlet ? [gauntlet.defender, gauntlet.challenger] : [solo?.current];
    const there = `${namesOf(onStage)} ${namesOf((gauntlet ?? solo)?.queue)}`;
    expect([there, toastTexts()], JSON.stringify(line)).toEqual([row.expected, []]);
  }
});

test('a wall that is changed while one of its hosts gets another name keeps both', async () => {
  const host = { cmd: 'hostLibrary.upsert', id: 'h1', handle: 'mia' };
  const cell = { page: 'A', type: 'member', giftId: '1' };
  const wallWith = (text: string) => ({
    cmd: 'grid.setSlots',
    slots: [
      { ...cell, slotId: 'a', name: 'Mia', hostId: 'h1' },
      { ...cell, slotId: 'b', name: 'Ray', text },
    ],
  });
  const setup = [{ ...host, nickname: 'Mia' }, { cmd: 'game.load', game: 'cheer_grid' }, wallWith('')];
  const { server, play } = await openTwo(setup, { delayMs: 900 });
  await play([
    ['colleague', { ...host, nickname: 'Queen Mia' }],
    ['own', wallWith('Sing')],
    ['own', wallWith('Dance')],
  ]);
  const cells = server.live.state.grid?.slots?.map(({ name, text }) => [name, text ?? ''].join());
  expect([cells, toastTexts()]).toEqual([['Queen Mia,', 'Ray,Dance'], []]);
});
