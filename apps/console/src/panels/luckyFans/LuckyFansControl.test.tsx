import type { LuckyFansState } from '@kelvo/protocol';
import { browserPage } from '@kelvo/ws-client';
import { fireEvent, screen } from '@testing-library/react';
import { expect, onTestFinished, test } from 'vitest';
import { showPanel } from '../../testing/panelRoom';
import { toastTexts } from '../../testing/playedRoom';
import { LuckyFansControl } from './LuckyFansControl';

async function setUp(luckyFans: Partial<LuckyFansState> = {}, mode: 'live' | 'config' = 'live') {
  const room = await showPanel(<LuckyFansControl tool="luckyFans" mode={mode} />, { patch: { luckyFans } });
  return { room, fans: () => room.state.luckyFans! };
}

const button = (name: string | RegExp) => screen.getByRole<HTMLButtonElement>('button', { name });
const area = (name: string) => screen.getByRole<HTMLTextAreaElement>('textbox', { name });
const type = (name: string, value: string) => fireEvent.change(area(name), { target: { value } });
const confirm = (name: string, question: string) => {
  fireEvent.click(button(name));
  fireEvent.click(button(question));
};

test.each([-7000, 0, 7000])(
  'the winner is told when the overlay reveals it, with a computer clock that is %i ms off',
  async (skewMs) => {
    const { serverClock } = browserPage;
    const setClock = (ms: number) => {
      serverClock.resetServerClockSamples();
      serverClock.recordServerSample(Date.now() - ms, Date.now());
    };
    onTestFinished(() => setClock(0));
    const { room } = await setUp();
    room.server.tellAtOnce();
    setClock(skewMs);
    const drawnAt = Date.now() - skewMs;
    const draw = { winners: ['Ann', 'Bo'], drawnAt };
    await room.change({
      luckyFans: {
        drawPhase: 'rolling',
        endsAt: drawnAt + 5000,
        lastWinners: draw.winners,
        lastDrawnAt: drawnAt,
        history: [{ winners: ['Early'], drawnAt: 1 }, draw],
      },
    });
    screen.getByText('Rolling · result in 5s');
    await room.pass(4700);
    expect([screen.queryAllByText(/Ann/).length, screen.queryAllByText('Early').length]).toEqual([0, 1]);
    await room.pass(250);
    expect(screen.getAllByText('Ann、Bo').length).toBe(2);
    // On a slow line a draw may be as good as over when it comes.
    await room.change({ luckyFans: { endsAt: Date.now() - skewMs + room.server.delayMs + 20 } });
    await room.pass(500);
    expect(screen.getAllByText('Ann、Bo').length).toBe(2);
  },
);

test('a manual draw starts and is revealed with the same button; a double press is one', async () => {
  const { room, fans } = await setUp({ revealMode: 'manual', guaranteedNames: ['Ann'] });
  fireEvent.click(button('Start'));
  fireEvent.click(button('Start'));
  await room.settle();
  screen.getByText('Rolling · press Reveal to show the result');
  // The room has taken the winner off its list, but nobody may see that yet.
  expect([fans().guaranteedNames, area('Guaranteed winners').value]).toEqual([[], 'Ann']);
  fireEvent.click(button('Reveal'));
  expect(room.sent.length).toBe(1);
  await room.pass(400);
  fireEvent.click(button('Reveal'));
  await room.settle();
  expect([fans().drawPhase, toastTexts()]).toEqual(['idle', ['Sent', 'Sent']]);
  expect(area('Guaranteed winners').value).toBe('');
  expect(screen.getAllByText('Ann').length).toBe(2);
});

test('a round: gifts become tickets, entries close, a draw is voided and drawn anew', async () => {
  const { room, fans } = await setUp({ giftEntry: true, thresholdDiamonds: 10 });
  const give = (nickname: string, count: number) =>
    room.experience({
      kind: 'gift',
      viewer: { id: nickname, handle: nickname, nickname },
      giftId: '1006',
      count,
    });
  expect(button('Draw').disabled).toBe(true);
  fireEvent.click(button('Start round'));
  await room.settle();
  await give('Ann', 1);
  await give('Bo', 3);
  screen.getByText('2 entrants · 8 tickets total');
  expect(screen.getAllByText(/^\d tickets$/).map(({ textContent }) => textContent)).toEqual([
    '6 tickets',
    '2 tickets',
  ]);
  await room.pass(400);
  fireEvent.click(button('Close entries'));
  await room.settle();
  fireEvent.click(button('Draw'));
  await room.settle();
  await room.pass(10_500);
  expect([fans().roundStatus, button('Draw').disabled]).toEqual(['drawn', true]);
  confirm('Void', 'Void this draw?');
  await room.settle();
  screen.getByText('Voided');
  expect(button('Draw').disabled).toBe(false);
  room.refuse('luckyFans.draw', 'lucky_fans_no_tickets');
  fireEvent.click(button('Draw'));
  await room.settle();
  expect(toastTexts().at(-1)).toBe('Nobody has hit the threshold yet');
  confirm('End Round', 'End for good? Entries will be cleared');
  confirm('Reset', 'Reset? The roster and draw history will be cleared');
  await room.settle();
  expect(fans().status).toBe('idle');
});

test('a round gets a place for each press, on a slow line too; a double press is one', async () => {
  const { room, fans } = await setUp({ timed: true, roundStatus: 'running' });
  room.delayMs = 900;
  for (const pauseMs of [100, 400, 500]) {
    fireEvent.click(button('Add slot'));
    await room.pass(pauseMs);
  }
  await room.settle();
  expect(fans().winnerCount).toBe(3);
});

test('a pasted list is cleaned; imported names stay whole; an empty one asks first', async () => {
  const { room, fans } = await setUp();
  type('Update List', 'Ann, Bob、Cy；Ann\n\n Dee ');
  screen.getByText('Current draft: 4 people');
  fireEvent.click(button('Update List'));
  await room.settle();
  expect([fans().entries, area('Update List').value]).toEqual([
    ['Ann', 'Bob', 'Cy', 'Dee'],
    'Ann\nBob\nCy\nDee',
  ]);
  await room.change({ luckyFans: { entries: ['Ann, Bob', 'Cy', 'Cy'], entryKeys: ['1', '2', '3'] } });
  await room.pass(400);
  type('Update List', `${area('Update List').value}\nCy\nEve; Flo`);
  fireEvent.click(button('Update List'));
  await room.settle();
  expect(fans().entries).toEqual(['Ann, Bob', 'Cy', 'Cy', 'Eve', 'Flo']);
  type('Excluded names', 'Ann, Bob');
  fireEvent.click(button('Save: Excluded names'));
  await room.settle();
  expect(fans().excludedNames).toEqual(['Ann, Bob']);
  await room.pass(400);
  type('Update List', ' ');
  confirm('Update List', 'This will clear the list (currently 5 people). Proceed?');
  await room.settle();
  expect(fans().entries).toEqual([]);
});

test('a viewer is found among all names, and Enter leads to the name in the list', async () => {
  const entries = Array.from({ length: 500 }, (_, place) => `Viewer ${place}`);
  await setUp({ entries });
  const search = screen.getByRole('searchbox', { name: 'Search viewer name' });
  fireEvent.change(search, { target: { value: 'viewer 49' } });
  expect(area('Update List').value.split('\n').length).toBe(11);
  // The browser would write the new line into the list.
  expect(fireEvent.keyDown(search, { key: 'Enter' })).toBe(false);
  const { value, selectionStart } = area('Update List');
  expect([value.split('\n').length, value.slice(selectionStart, selectionStart + 9)]).toEqual([
    500,
    'Viewer 49',
  ]);
  expect(document.activeElement).toBe(area('Update List'));
});

test('names are imported as many as the board shows, unless the streamer says otherwise', async () => {
  const { room } = await setUp();
  fireEvent.click(button('Import'));
  expect(toastTexts()).toEqual([
    'The import source is empty — wait until the board has entries, then import',
  ]);
  const entries = ['Ann', 'Bo', 'Cy'].map((nickname, place) => ({
    id: nickname,
    nickname,
    count: 9 - place,
    avatarUrl: null,
  }));
  await room.change({ roundRank: { entries, topN: 2 } });
  fireEvent.click(screen.getByRole('radio', { name: 'Contribution Board（2）' }));
  fireEvent.click(button('Import'));
  await room.settle();
  type('How many (max 100)', '250');
  type('Min. diamonds (optional)', '0');
  await room.pass(400);
  fireEvent.click(button('Import'));
  await room.settle();
  expect(room.sent).toEqual([
    { cmd: 'luckyFans.importRoster', source: 'roundRank' },
    { cmd: 'luckyFans.importRoster', source: 'roundRank', topN: 100 },
  ]);
});

test('a round under way keeps its length and its places; the rest can still be set', async () => {
  const { room } = await setUp({ giftEntry: true, roundStatus: 'running', winnerCount: 3 }, 'config');
  const enter = (name: string, value: string) => {
    const field = screen.getByRole('spinbutton', { name });
    fireEvent.change(field, { target: { value } });
    fireEvent.blur(field);
  };
  expect(button('No limit').disabled).toBe(true);
  enter('Winners per draw', '2');
  enter('Winners per draw', '25');
  enter('Per-gift threshold (coins)', '100');
  enter('Per-gift threshold (coins)', '0');
  enter('Max wins per person', '2.6');
  await room.settle();
  expect(room.sent).toEqual([
    { cmd: 'luckyFans.setWinnerCount', winnerCount: 20 },
    { cmd: 'luckyFans.configure', thresholdDiamonds: 1 },
    { cmd: 'luckyFans.configure', maxWinsPerUser: 3 },
  ]);
  await room.change({ luckyFans: { roundStatus: 'idle' } });
  fireEvent.click(button('No limit'));
  fireEvent.click(button('2 min'));
  await room.settle();
  expect(room.sent.slice(3)).toEqual([
    { cmd: 'luckyFans.configure', timed: false },
    { cmd: 'luckyFans.configure', timed: true, roundDurationMs: 120_000 },
  ]);
});
