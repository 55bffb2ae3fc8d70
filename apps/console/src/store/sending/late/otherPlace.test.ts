import type { CommandPayload } from '@kelvo/protocol';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { STR } from '../../../locales/first';
import { toastTexts } from '../../../testing/playedRoom';
import { playedServer } from '../../../testing/playedServer';
import { playedConsole } from '../../../testing/testConsole';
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

type Step = ['own' | 'colleague', CommandPayload];

/** Two consoles, and a wheel with the sets "Party" and "Tea", which is in use. */
async function openSets(line: object) {
  const { server, store } = playedServer();
  for (const command of [
    wheel('renameSet', { index: 0, name: 'Party' }),
    wheel('setLabels', { labels: ['a', 'b'] }),
    wheel('setWeights', { weights: [3, 7] }),
    wheel('addSet', { name: 'Tea', blank: true }),
    wheel('setLabels', { labels: ['Scone'] }),
  ]) {
    server.live.carryOut(command);
  }
  const colleague = server.join(playedConsole);
  await colleague.connect();
  await server.connect();
  Object.assign(server, line);
  return {
    server,
    async play(steps: readonly Step[]) {
      for (const [who, command] of steps) {
        const { sendCmdAwaitAck } = (who === 'own' ? store : colleague.store).getState();
        void sendCmdAwaitAck(storedCommand(command), undefined, { persistent: true });
        await vi.advanceTimersByTimeAsync(40);
      }
      await vi.advanceTimersByTimeAsync(4500);
    },
    prizes: () =>
      server.live.state.drawTools?.wheel.savedSets.map(({ name, sectors }) =>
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

test('what is set on a wall does not bring that back over the one of a colleague', async () => {
  for (const line of [{}, { answersFirst: true, changesBehindMs: 300 }]) {
    const { server, store } = playedServer();
    const wall = (...names: string[]): CommandPayload => ({
      cmd: 'grid.setSlots',
      slots: names.map((name, index) => ({
        slotId: `s${index}`,
        page: 'A',
        type: 'member',
        name,
        giftId: '',
      })),
    });
    server.live.carryOut({ cmd: 'game.load', game: 'cheer_grid' });
    server.live.carryOut(wall('Ann', 'Bob'));
    const colleague = server.join(playedConsole);
    await colleague.connect();
    await server.connect();
    Object.assign(server, line);
    const send = ({ getState }: typeof store, command: CommandPayload, automatic?: boolean) =>
      void getState().sendCmdAwaitAck(storedCommand(command), undefined, { automatic });
    send(colleague.store, wall('Cid', 'Dee'));
    await vi.advanceTimersByTimeAsync(40);
    send(store, wall('Ann', 'Bo'));
    await vi.advanceTimersByTimeAsync(40);
    // Such as the account of a host who stands in the roster.
    send(colleague.store, wall('Cid', 'Dee D.'), true);
    await vi.advanceTimersByTimeAsync(5000);
    const names = server.live.state.grid?.slots?.map(({ name }) => name);
    expect([names, toastTexts()], JSON.stringify(line)).toEqual([['Cid', 'Dee'], [STR.feedback.overtaken]]);
  }
});
