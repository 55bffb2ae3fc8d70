import type { CommandPayload } from '@kelvo/protocol';
import { fireEvent, screen } from '@testing-library/react';
import { expect, onTestFinished, test } from 'vitest';
import { buildPresetCmds } from '../../../cards/commandList';
import { useOnAir } from '../../../cards/onAir';
import { usePresets } from '../../../cards/presets';
import { isAsOnAir } from '../../../cards/seenCard';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import { showPanel } from '../../../testing/panelRoom';
import { toastTexts } from '../../../testing/playedRoom';
import { CollapsibleWrap, countInFirstRows } from './CollapsibleWrap';
import { PkLineup } from './PkLineup';

const { lineup } = STR;
const DUEL = 'pk_duel_giftbind';
const host = (id: string, nickname: string): CommandPayload => ({
  cmd: 'hostLibrary.upsert',
  ...{ id, handle: `@${nickname}`, nickname },
});
/** Mia is on side A, a guest on B; Bo, Cy and Dee wait. */
const HOSTS = [
  ...[host('h1', 'Mia'), host('h2', 'Bo'), host('h3', 'Cy'), host('h4', 'Dee')],
  { cmd: 'hostProfile.setHandle', slot: 'A', handle: 'MIA' },
  { cmd: 'hostProfile.setHandle', slot: 'B', handle: 'guest' },
  { cmd: 'attribution.giftReplace', bindings: { 1001: 'A' } },
];

const swapButton = (name: string) => screen.getByRole('button', { name: `⇄ ${name}` });
const cards = () =>
  screen.getAllByRole('button').map((button) => button.parentElement?.textContent?.replace('⇄', ''));

test('hosts on stage and on the bench change places, and the room shows it', async () => {
  const room = await showPanel(<PkLineup />, { setup: HOSTS });
  await room.pass(3000);
  expect(cards()).toEqual(['1Mia', `2Guest${lineup.missingGift}`, '3Bo', '4Cy', '5Dee']);
  expect(swapButton('Guest')).toHaveProperty('disabled', true);
  expect(screen.getByText(lineup.missingBanner)).toBeDefined();

  fireEvent.click(swapButton('Bo'));
  fireEvent.click(swapButton('Bo'));
  fireEvent.click(swapButton('Bo'));
  fireEvent.click(swapButton('Mia'));
  // On their way, both have to wait; others don't.
  expect([swapButton('Bo'), swapButton('Mia')].every((button) => button.matches(':disabled'))).toBe(true);
  fireEvent.click(swapButton('Cy'));
  fireEvent.click(swapButton('Dee'));
  await room.settle();
  expect(room.sent).toEqual([
    { cmd: 'hostLibrary.swap', firstId: 'h2', secondId: 'h1' },
    { cmd: 'hostLibrary.swap', firstId: 'h3', secondId: 'h4' },
  ]);
  expect(cards()).toEqual(['1Bo', expect.anything(), '3Mia', '4Dee', '5Cy']);
  expect(swapButton('Bo').matches(':disabled')).toBe(false);
});

test.each([0, 300, 900])(
  'gifts go with their hosts from one side to the other, also in the card on air, though another follows %i ms later',
  async (ms) => {
    const room = await showPanel(<PkLineup />, {
      setup: [
        ...HOSTS,
        { cmd: 'hostProfile.setHandle', slot: 'B', handle: 'bo' },
        { cmd: 'attribution.giftReplace', bindings: { 1001: 'A', 1004: 'B' } },
      ],
    });
    room.delayMs = 300;
    const cmds = buildPresetCmds(room.state);
    await usePresets.getState().init();
    await usePresets.getState().saveSlot(1, 'Friday', { gameId: DUEL, cmds, local: null });
    const card = () => usePresets.getState().file.presets[0]!;
    useOnAir.getState().put(useConsole.getState(), card());
    onTestFinished(() => useOnAir.getState().leave());
    fireEvent.click(swapButton('Mia'));
    fireEvent.click(swapButton('Bo'));
    await room.pass(ms);
    await room.change({ giftBindings: { 1007: 'A' } });
    await room.pass(2000);
    const swapped = { cmd: 'attribution.giftReplace', bindings: { 1001: 'B', 1004: 'A' } };
    expect(card().cmds?.filter(({ cmd }) => cmd === swapped.cmd)).toEqual([swapped]);
    expect(isAsOnAir(card(), useOnAir.getState().record)).toBe(true);
  },
);

test('of two exchanges the card on air gets the gifts of the one that the room has made, also when its answer is lost', async () => {
  const bindings = { 1001: 'A', 1004: 'B' };
  const room = await showPanel(<PkLineup />, {
    setup: [
      ...HOSTS,
      { cmd: 'hostProfile.setHandle', slot: 'B', handle: 'bo' },
      { cmd: 'hostLibrary.upsert', id: 'h3', handle: 'cy', nickname: 'Cy', signatureGiftId: '1007' },
      { cmd: 'hostLibrary.upsert', id: 'h4', handle: 'dee', nickname: 'Dee', signatureGiftId: '1009' },
      { cmd: 'attribution.giftReplace', bindings },
    ],
  });
  await usePresets.getState().init();
  const cmds = buildPresetCmds(room.state);
  await usePresets.getState().saveSlot(1, 'Friday', { gameId: DUEL, cmds, local: null });
  useOnAir.getState().put(useConsole.getState(), usePresets.getState().file.presets[0]!);
  onTestFinished(() => useOnAir.getState().leave());
  const swap = (one: string, other: string) => {
    for (const name of [one, other]) fireEvent.click(swapButton(name));
  };
  room.refuseOnce('hostLibrary.swap', 'busy');
  swap('Mia', 'Cy');
  room.server.ignores = ({ secondId }) => secondId === 'h4';
  swap('Bo', 'Dee');
  await room.pass(6000);
  const kept = usePresets
    .getState()
    .file.presets[0]?.cmds?.find(({ cmd }) => cmd === 'attribution.giftReplace');
  expect(kept?.bindings).toEqual({ 1001: 'A', 1009: 'B' });
});

test('a double press picks a host, and another one changes places once', async () => {
  const room = await showPanel(<PkLineup />, { setup: HOSTS });
  const pressTwice = async (name: string) => {
    fireEvent.click(swapButton(name), { detail: 1 });
    await room.settle();
    fireEvent.click(swapButton(name), { detail: 2 });
  };
  await pressTwice('Bo');
  expect(screen.getByRole('button', { pressed: true })).toBe(swapButton('Bo'));
  await pressTwice('Mia');
  expect(screen.queryByRole('button', { pressed: true })).toBeNull();
  expect(room.sent).toEqual([{ cmd: 'hostLibrary.swap', firstId: 'h2', secondId: 'h1' }]);
});

test('during a round only the bench changes places', async () => {
  const room = await showPanel(<PkLineup />, {
    setup: [...HOSTS, { cmd: 'pk.start', durationMs: 60_000 }],
  });
  const card = (name: string) => swapButton(name).parentElement as HTMLElement;
  const dataTransfer = { setData() {} };
  fireEvent.dragStart(card('Bo'), { dataTransfer });
  fireEvent.drop(card('Mia'), { dataTransfer });
  await room.settle();
  expect([room.sent, toastTexts()]).toEqual([[], [lineup.liveLocked]]);
  fireEvent.dragStart(card('Bo'), { dataTransfer });
  fireEvent.drop(card('Dee'), { dataTransfer });
  await room.settle();
  expect(room.sent).toEqual([{ cmd: 'hostLibrary.swap', firstId: 'h2', secondId: 'h4' }]);
});

test.each([
  [[0, 0, 40, 40, 80, 80], 2, 4],
  [[0, 1, 2, 41], 1, 3],
  [[0, 40], 2, 2],
  [[0], 0, 0],
])('of items at %o, %i rows hold %i', (tops, rows, count) => {
  expect(countInFirstRows(tops, rows)).toBe(count);
});

test('what has no room is unfolded on demand, and stays so when the page comes back', async () => {
  const list = (
    <CollapsibleWrap
      items={['a', 'b', 'c', 'd']}
      itemKey={(item) => item}
      renderItem={(item, isHidden) => (
        <i key={item} hidden={isHidden}>
          {item}
        </i>
      )}
      memoryKey="test"
      moreLabel={(count) => `${count} more`}
      collapseLabel="Less"
      measureTops={() => [0, 30, 60, 90]}
    />
  );
  const room = await showPanel(list);
  const shown = () => ['a', 'b', 'c', 'd'].filter((item) => !screen.getByText(item).hidden).join('');
  expect(shown()).toBe('ab');
  fireEvent.click(screen.getByText('2 more'));
  expect(shown()).toBe('abcd');
  room.show(<p>Another page</p>);
  room.show(list);
  expect([shown(), screen.getByText('Less')]).toEqual(['abcd', expect.anything()]);
});
