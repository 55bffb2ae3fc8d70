import type { StatsOverview } from '@kelvo/protocol';
import { fireEvent, screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { playedEvening } from '../../../../local-services/room/shows/evening';
import { STR } from '../../locales';
import { getEvents } from '../../store/room/eventLog';
import { showPanel } from '../../testing/panelRoom';
import { playedReads } from '../../testing/playedReads';
import { HostContributions } from './HostContributions';
import { Insights } from './Insights';
import ReportPage from './ReportPage';
import { Timeline } from './Timeline';

const page = () => document.body.textContent ?? '';
const part = (title: string) => within(screen.getByRole('heading', { name: title }).closest('section')!);

test('the evening is told to the last diamond', async () => {
  const room = await showPanel(null);
  const evening = playedEvening({ now: () => Date.now() });
  const whole = evening.journal.gifts.reduce((sum, { row }) => sum + row.diamonds, 0);
  playedReads(evening);
  room.show(<ReportPage />);
  expect(page()).toContain('Loading session data…');
  await room.pass(0);
  expect(page()).toContain(`Total diamonds${whole.toLocaleString('en')} diamonds`);
  const amounts = part('Diamond timeline')
    .getAllByRole('row', { hidden: true })
    .slice(1)
    .map((row) => Number(row.lastElementChild?.textContent?.replaceAll(',', '')));
  expect(amounts.reduce((sum, amount) => sum + amount, 0)).toBe(whole);
  expect(page()).toContain('Comments 2 rounds');
  expect(page()).toContain('17 entrants · 42 tickets total');
});

test('a server that falls silent leaves the last figures, and a retry asks at once', async () => {
  const room = await showPanel(null);
  const reads = playedReads(room.server.live);
  reads.status = 'lost';
  room.show(<ReportPage />);
  await room.pass(9999);
  expect(page()).toContain('Loading session data…');
  await room.pass(1);
  expect(screen.getByRole('alert').textContent).toMatch(/^Could not load session data\./);
  expect(getEvents().at(-1)?.detail).toBe('report_overview_fetch_failed Request_aborted');
  await room.pass(5000);
  expect(reads.urls).toHaveLength(2);
  reads.status = undefined;
  fireEvent.click(screen.getByRole('button', { name: 'Try again' }));
  await room.pass(0);
  expect(screen.queryByRole('alert')).toBeNull();
  expect(page()).toContain('Total diamonds');
  reads.status = 500;
  await room.pass(5000);
  expect(screen.getByRole('alert').textContent).toMatch(/^Updates are paused/);
  expect(page()).toContain('Total diamonds');
  reads.status = 410;
  await room.pass(5000);
  expect(page()).toContain('Your session at a glance');
});

test('a live that goes on and one that is over are told apart', async () => {
  const room = await showPanel(null);
  const { live, recap, recapHint } = STR.reportOverview;
  const said = () => [live, recap, recapHint].filter((text) => screen.queryByText(text));
  playedReads(room.server.live);
  await room.change({ connection: { source: 'connected' } });
  room.show(<ReportPage />);
  await room.pass(0);
  expect(said()).toEqual([live]);
  await room.change({ connection: { source: 'disconnected', errorCode: 'live_ended' } });
  await room.pass(5000);
  expect(said()).toEqual([recap, recapHint]);
});

const overview: StatsOverview = {
  status: 'live',
  complete: true,
  tiktokUsername: '',
  startedAt: 0,
  lastActivityAt: null,
  totals: { diamonds: 0, donorCount: 0, giftPieces: 0, durationMs: 0 },
  timeline: [],
  hosts: [],
  otherHostDiamonds: 0,
  roomWideDiamonds: 0,
  unassignedDiamonds: 0,
  insights: { topThreeDonorSharePct: null, peak: null },
};

test('a session of one diamond speaks of one', async () => {
  const peak = { startedAt: 0, endedAt: 0, diamonds: 1 };
  const notes = { otherHostDiamonds: 1, roomWideDiamonds: 1, unassignedDiamonds: 1 };
  await showPanel(
    <>
      <HostContributions {...overview} {...notes} />
      <Insights {...overview} insights={{ topThreeDonorSharePct: null, peak }} />
    </>,
  );
  expect(page().match(/1 diamonds?\b( ha\w+)?/g)).toEqual([
    '1 diamond',
    '1 diamond',
    '1 diamond has',
    '1 diamond',
  ]);
});

test('a session without a gift has empty charts that say so', async () => {
  const room = await showPanel(<Timeline {...overview} />);
  expect(page()).toContain('1 diamond');
  expect(document.querySelectorAll('rect')).toHaveLength(0);
  room.show(<HostContributions {...overview} unassignedDiamonds={1200} />);
  expect(page()).toBe(
    'Host contributionsNo gifts have been assigned to a host yet.1,200 diamonds have not been assigned to a host.',
  );
  room.show(<Insights {...overview} />);
  expect(page()).toContain('Insights will appear once gifts arrive.');
  room.show(<Insights {...overview} complete={false} />);
  expect(page()).toContain('Some saved data is missing.');
});
