import type { GiftDrawPrize, RoomState, SoloQueueMember } from '@kelvo/protocol';
import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { showPanel } from '../../testing/panelRoom';
import { toastTexts } from '../../testing/playedRoom';
import { sendCmdChecked } from '../checkedSend';
import { useConfigState } from '../targetContext';
import { type ListBinding, type ListEditing, useListEditing } from './listEditing';
import { useLiveActions } from './liveActions';
import { roomReader } from './roomReader';
import { type DraftEditing, useSavingDraft } from './savingDraft';

const host = (memberId: string): SoloQueueMember => ({ memberId, name: memberId.toUpperCase() });

const queue: ListBinding<SoloQueueMember> = {
  list: roomReader(
    ({ solo }) => solo?.queue,
    (members) => members ?? [],
  ),
  idOf: ({ memberId }) => memberId,
  command: (members) => ({ cmd: 'solo.setQueue', members }),
};

/** `panel` gets what the panel's controls would use. */
function Queue({ panel }: { panel: { queue?: ListEditing<SoloQueueMember> } }) {
  panel.queue = useListEditing(queue);
  return panel.queue.items.map(({ memberId, name }) => <li key={memberId}>{name}</li>);
}

async function queuePanel() {
  const panel: { queue?: ListEditing<SoloQueueMember> } = {};
  const room = await showPanel(<Queue panel={panel} />, {
    game: 'solo_spotlight',
    setup: [{ cmd: 'solo.setQueue', members: ['a', 'b', 'c', 'd'].map(host) }],
  });
  const names = () => screen.queryAllByRole('listitem').map(({ textContent }) => textContent);
  return {
    room,
    names,
    edit: (change: (queue: ListEditing<SoloQueueMember>) => void) => act(() => change(panel.queue!)),
  };
}

test('quick edits of a list build on each other, find their entry by its id, and show at once', async () => {
  const { room, names, edit } = await queuePanel();
  edit((queue) => void queue.remove('a'));
  edit((queue) => void queue.remove('b'));
  edit((queue) => void queue.add(host('e')));
  edit((queue) => void queue.change('e', { name: 'Eve' }));
  edit((queue) => void queue.move('e', -1));
  edit((queue) => void queue.remove('gone'));
  expect(names()).toEqual(['C', 'Eve', 'D']);
  await room.settle();
  expect(room.state.solo?.queue?.map(({ name }) => name)).toEqual(['C', 'Eve', 'D']);
  expect([names(), room.sent.length]).toEqual([['C', 'Eve', 'D'], 5]);
});

test('a refused edit is taken back and told, one made after it stays; an unanswered one is given up', async () => {
  const { room, names, edit } = await queuePanel();
  room.refuseOnce('solo.setQueue', 'server is busy');
  edit((queue) => void queue.remove('a'));
  await room.pass(100);
  edit((queue) => void queue.remove('b'));
  await room.settle();
  expect(names()).toEqual(['C', 'D']);
  expect(toastTexts()).toHaveLength(1);
  room.refuseOnce('solo.setQueue', 'server is busy');
  edit((queue) => void queue.remove('c'));
  expect(names()).toEqual(['D']);
  await room.settle();
  expect(names()).toEqual(['C', 'D']);
  room.ignore('solo.setQueue');
  edit((queue) => void queue.remove('c'));
  await room.pass(6000);
  expect([names(), toastTexts().at(-1)]).toEqual([['C', 'D'], STR.feedback.cmdUncertain]);
});

const prize = (label: string): GiftDrawPrize => ({ label, weight: 1 }) as GiftDrawPrize;

type Prizes = readonly GiftDrawPrize[];
const storedPrizes = roomReader(
  ({ gacha }) => gacha,
  (gacha): Prizes => gacha?.prizes ?? [],
);
const prizeNames = ({ gacha }: RoomState) => gacha?.prizes.map(({ label }) => label);

function PrizeEditor({ panel }: { panel: { draft?: DraftEditing<Prizes> } }) {
  panel.draft = useSavingDraft(useConfigState(storedPrizes), {
    pauseMs: 600,
    canSave: (prizes) => prizes.every(({ label }) => label !== ''),
    captureSave: () => (prizes) => sendCmdChecked({ cmd: 'gacha.setPrizes', prizes, missWeight: 0 }),
  });
  return `${panel.draft.state}: ${panel.draft.value.map(({ label }) => label).join()}`;
}

async function prizePanel() {
  const panel: { draft?: DraftEditing<Prizes> } = {};
  const room = await showPanel(<PrizeEditor panel={panel} />, {
    setup: [{ cmd: 'gacha.setPrizes', prizes: [prize('A')], missWeight: 0 }],
  });
  const type = (...labels: string[]) => act(() => panel.draft?.change(labels.map(prize)));
  return { room, type, shown: () => document.body.textContent };
}

test('a draft saves itself after a pause, holds what can not be saved, and stands until the room shows it', async () => {
  const { room, type, shown } = await prizePanel();
  type('B');
  await room.pass(500);
  type('B', '');
  await room.pass(2000);
  expect([room.sent, shown()]).toEqual([[], 'held: B,']);
  type('B', 'C');
  await room.pass(599);
  expect(room.sent).toEqual([]);
  room.server.answersFirst = true;
  await room.pass(1);
  expect(shown()).toBe('saving: B,C');
  await room.pass(299);
  expect(shown()).toBe('saving: B,C');
  await room.settle();
  expect([shown(), room.sent.length]).toEqual(['clean: B,C', 1]);
  expect(prizeNames(room.state)).toEqual(['B', 'C']);
});

test('a draft outlives a refusal and edits of its own time; closing the editor sends what waits', async () => {
  const { room, type, shown } = await prizePanel();
  room.refuseOnce('gacha.setPrizes', 'server is busy');
  type('B');
  await room.pass(600);
  await room.settle();
  expect(shown()).toBe('failed: B');
  type('C');
  await room.pass(700);
  type('D');
  await room.settle();
  expect(shown()).toBe('waiting: D');
  room.show(null);
  await room.settle();
  expect(prizeNames(room.state)).toEqual(['D']);
});

test('closing the editor over a draft that can not be saved sends the one before it', async () => {
  const { room, type } = await prizePanel();
  type('B');
  type('B', '');
  room.show(null);
  await room.settle();
  expect(prizeNames(room.state)).toEqual(['B']);
});

test.each([
  { refused: ['B', 'C'], sent: ['B', 'C', 'C'] },
  { refused: ['B'], sent: ['B', 'C'] },
])(
  'closing over a draft that can not be saved sends the last one again if it was among $refused',
  async ({ refused, sent }) => {
    const { room, type } = await prizePanel();
    room.delayMs = 4000;
    const labelIn = (command: object) => /"label":"(.*?)"/.exec(JSON.stringify(command))?.[1] ?? '';
    room.refuse('gacha.setPrizes', (command) =>
      refused.includes(labelIn(command)) ? 'server is busy' : undefined,
    );
    for (const label of ['B', 'C', '']) {
      type(label);
      await room.pass(700);
    }
    await room.settle();
    room.refuse('gacha.setPrizes', undefined);
    room.show(null);
    await room.settle();
    expect(room.sent.map(labelIn)).toEqual(sent);
    expect(prizeNames(room.state)).toEqual(['C']);
  },
);

test('on a slow line, the echo of an earlier save does not bring its value back', async () => {
  const { room, type, shown } = await prizePanel();
  Object.assign(room.server, { answersFirst: true, delayMs: 2000, changesBehindMs: 500 });
  type('B');
  await room.pass(700);
  type('C');
  for (let waited = 0; waited < 4000; waited += 100) {
    await room.pass(100);
    expect(shown()).toMatch(/: C$/);
  }
  expect([shown(), room.sent.length]).toEqual(['clean: C', 2]);
});

test('a room that tells its old value once more does not end the wait for the saved one', async () => {
  const { room, type, shown } = await prizePanel();
  Object.assign(room.server, { answersFirst: true, changesBehindMs: 1000 });
  type('B');
  await room.pass(650);
  room.server.live.apply({ patch: { gacha: { prizes: [prize('A')] } } });
  await room.pass(1200);
  expect(shown()).toBe('clean: B');
  await room.settle();
  expect(shown()).toBe('clean: B');
});

function EndButton() {
  const { isBusy, run } = useLiveActions(useConsole(({ state }) => state.pk.phase));
  return (
    <button type="button" disabled={isBusy} onClick={() => run({ cmd: 'pk.end' }, { okMessage: 'Ended' })}>
      End
    </button>
  );
}

test.each([
  ['before the answer', { answersFirst: false }],
  ['right after it', { answersFirst: true }],
  ['some time after it', { answersFirst: true, changesBehindMs: 300 }],
])('on a slow line one press counts until the room shows what it did, %s', async (_when, order) => {
  const room = await showPanel(<EndButton />, { setup: [{ cmd: 'pk.start', durationMs: 60_000 }] });
  Object.assign(room.server, { delayMs: 900, ...order });
  while (useConsole.getState().state.pk.phase === 'running') {
    fireEvent.click(screen.getByRole('button'));
    await room.pass(50);
  }
  await room.settle();
  expect(room.sent).toHaveLength(1);
});

test('a double press runs the show once; success is told after the answer only', async () => {
  const room = await showPanel(<EndButton />, { setup: [{ cmd: 'pk.start', durationMs: 60_000 }] });
  const button = screen.getByRole<HTMLButtonElement>('button');
  act(() => {
    button.click();
    button.click();
  });
  expect([button.disabled, toastTexts()]).toEqual([true, []]);
  await room.settle();
  expect([room.sent.length, toastTexts()]).toEqual([1, ['Ended']]);
  await room.pass(400);
  room.refuse('pk.end', 'server is busy');
  fireEvent.click(button);
  await room.settle();
  expect([room.sent.length, toastTexts().filter((text) => text === 'Ended')]).toEqual([2, ['Ended']]);
});
