import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { editorPage } from '../../testing/cards/editorPage';

beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers({ now: 1_700_000_000_000 });
});
afterEach(() => vi.useRealTimers());

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const divider = (width: number) => ({ cmd: 'pk.setDivider', width });
const sound = { cmd: 'pk.setScoreSound', volume: 30 };

async function editedCard() {
  const page = await editorPage();
  await page.server.connect();
  page.open();
  await pass(1000);
  return page;
}

test('a card keeps its sandbox where the room server has but one', async () => {
  const { server, edit, show, stored } = await editedCard();
  Object.assign(server, { keepsOneSandbox: true, unknownSandbox: 'gone' });
  void edit(divider(7));
  await pass(100);
  show({ slotId: 2 });
  await pass(6000);
  void edit(divider(9));
  await pass(1000);
  void edit(sound);
  await pass(5000);
  expect(stored(2).cmds).toEqual(
    expect.arrayContaining([expect.objectContaining(divider(9)), expect.objectContaining(sound)]),
  );
  expect(server.sandboxes).toHaveLength(2);
  expect(stored(1).cmds).toContainEqual(expect.objectContaining({ ...divider(7), style: 'none' }));
});

test.each(['sandbox_not_open', 'gone'])(
  'a sandbox that the room server has ended ("%s") is replaced',
  async (error) => {
    const { server, edit, stored } = await editedCard();
    server.unknownSandbox = error;
    server.endSandboxes();
    void edit(divider(7));
    await pass(1500);
    void edit(sound);
    await pass(5000);
    expect(server.sandboxes).toHaveLength(2);
    expect(stored(1).cmds).toContainEqual(expect.objectContaining(sound));
    // Only an answer that says so tells that nobody has refused the edit.
    const isKept = JSON.stringify(stored(1).cmds).includes('"width":7');
    expect(isKept).toBe(error === 'sandbox_not_open');
  },
);
