import { expect, test } from 'vitest';
import { playedConsole } from '../../testing/testConsole';
import { outcomeOf } from './outcome';

const COMMAND = { cmd: 'pk.end' } as const;

test.each<[string, (console: ReturnType<typeof playedConsole>) => void]>([
  ['done', ({ client }) => client().ack('pk.end')],
  ['refused', ({ client }) => client().ack('pk.end', { error: 'no_round' })],
  ['refused', ({ client }) => client().ack('pk.end', { ok: false })],
  ['unknown', ({ client }) => client().lose()],
  ['unknown', ({ store }) => store.getState().closeConnection()],
  ['unknown', () => {}],
])('a command that went out is %s', async (outcome, happen) => {
  const console = playedConsole();
  await console.open();
  const answer = console.store.getState().sendCmdAwaitAck(COMMAND, 50);
  happen(console);
  expect(outcomeOf(await answer)).toBe(outcome);
});

test('a command that could not go out is unsent', async () => {
  const { store, open } = playedConsole();
  const { sendCmdAwaitAck } = store.getState();
  expect(outcomeOf(await sendCmdAwaitAck(COMMAND))).toBe('unsent');
  await open();
  expect(outcomeOf(await sendCmdAwaitAck(COMMAND, 50, { sandbox: 'gone' }))).toBe('unsent');
});
