import { type CommandPayload, type RoomState, usesPkWorkbench } from '@kelvo/protocol';
import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { battleOf } from '../../../../local-services/overlay/page/battle';
import type { Drawing } from '../../../../local-services/overlay/page/drawing';
import { drawingOf } from '../../../../local-services/overlay/page/widgets';
import { statisticsOf } from '../../../../local-services/room/statistics';
import { targetsOf } from '../../../../local-services/room/targets';
import { emptyPresetsFile } from '../../cards/cardFile';
import { useOnAir } from '../../cards/onAir';
import { usePresets } from '../../cards/presets';
import { StatusStrip } from '../../components/frame/StatusStrip';
import { gamePanelFor } from '../../panels/registry';
import { GameWorkbench } from '../../panels/workbench/GameWorkbench';
import { useConsole } from '../../store/console';
import { rosterMemberIdForEntry } from '../../store/hosts/stageMembers';
import { showPanel } from '../../testing/panelRoom';
import { playedReads } from '../../testing/playedReads';
import ReportPage from '../report/ReportPage';
import { HostRankings } from './data/HostRankings';

const HANDLES = ['mia.after.dark', 'dj_nebula', 'zoe'];
const MINUTE = { durationMs: 60_000 };

/** Hosts of the roster as a game is told of them. */
const hosts = ({ hostLibrary }: RoomState) =>
  (hostLibrary?.entries ?? []).map((entry) => {
    const { id: hostId, handle, nickname, resolvedNickname } = entry;
    return { memberId: rosterMemberIdForEntry(entry), hostId, handle, name: nickname || resolvedNickname };
  });

type Score = readonly [name: string, score: number];

interface Game {
  lineup?: (room: RoomState) => CommandPayload;
  start: CommandPayload;
  end: CommandPayload;
  /** The overlay page of a game without a score bar, and where names and scores stand on it. */
  overlay?: [widget: string, read: (shown: Drawing) => Score[]];
}

const pk: Game = { start: { cmd: 'pk.start', ...MINUTE }, end: { cmd: 'pk.end' } };
const GAMES: Record<string, Game> = {
  pk_duel_giftbind: pk,
  arena_gauntlet: {
    lineup: (room) => ({ cmd: 'gauntlet.setQueue', members: hosts(room) }),
    start: { cmd: 'gauntlet.start', ...MINUTE },
    end: { cmd: 'gauntlet.endRound' },
  },
  cheer_grid: {
    lineup: (room) => ({
      cmd: 'grid.setSlots',
      slots: hosts(room).map((host) => ({ ...host, slotId: host.memberId, type: 'member', giftId: '' })),
    }),
    start: { cmd: 'grid.start' },
    end: { cmd: 'grid.end' },
    overlay: ['grid', ({ rows }) => rows!.map(({ label, value }) => [label, Number(value)])],
  },
  solo_spotlight: {
    lineup: (room) => ({
      cmd: 'solo.setQueue',
      members: hosts(room).map(({ memberId, name }) => ({ memberId, name })),
    }),
    start: { cmd: 'solo.start', ...MINUTE },
    end: { cmd: 'solo.end' },
    overlay: ['solo', ({ title = '', rows }) => [[title, Number(rows![0]!.value)]]],
  },
  monopoly_board: {
    lineup: (room) => ({
      cmd: 'monopoly.setSeats',
      sides: ['A', 'B', 'C'],
      names: Object.fromEntries(hosts(room).map(({ name }, seat) => ['ABC'.charAt(seat), name])),
    }),
    start: { cmd: 'monopoly.start' },
    end: { cmd: 'monopoly.finish' },
    // The title tells what the seat in turn has raised.
    overlay: [
      'monopoly',
      ({ title = '', rows }) =>
        rows!.map(({ label, isMarked }) => [label, isMarked ? Number.parseInt(title, 10) : 0]),
    ],
  },
  audience_teams: pk,
  pk_duel_3: pk,
};

function shownOnOverlay(room: RoomState, overlay: Game['overlay']): readonly Score[] {
  const now = Date.now();
  if (!overlay) return battleOf(room, now).sides.map(({ name, score }) => [name, Number(score)]);
  const [widget, read] = overlay;
  const query = new URLSearchParams();
  return read(drawingOf(room, { widget, lang: 'en', query, now, chosen: {}, idle: new Set() })!);
}

test('all who look at an evening see the same names and numbers, in every game', async () => {
  const room = await showPanel(null, {
    setup: [
      { cmd: 'room.connect', uniqueId: 'mia.after.dark' },
      ...HANDLES.map((handle) => ({ cmd: 'hostLibrary.upsert', handle })),
      ...HANDLES.map((handle, seat) => ({ cmd: 'hostProfile.setHandle', slot: 'ABC'.charAt(seat), handle })),
    ],
  });
  const { live } = room.server;
  const say = (command: CommandPayload) =>
    expect({ ...command, ...live.carryOut(command) }).toMatchObject({ ok: true });
  await room.pass(1000);
  useConsole.getState().setLiveMode(true);
  usePresets.setState({ file: emptyPresetsFile() });
  useOnAir.setState({ slotId: 1 });
  const names = ['Mia After Dark', 'Dj Nebula', 'Zoe'];
  const received: number[] = [];

  for (const [game, { lineup, start, end, overlay }] of Object.entries(GAMES)) {
    say({ cmd: 'game.load', game });
    if (lineup) say(lineup(live.state));
    say(start);
    if (game === 'monopoly_board') await untilFunding();
    const onStage = targetsOf(live.state).filter(({ isWaiting }) => !isWaiting);
    for (const [place, { key }] of onStage.entries()) {
      const viewer = { id: `${place}`, handle: '', nickname: `Fan ${place}` };
      await room.experience({ kind: 'gift', viewer, giftId: '1001', count: 11 + place, to: key });
    }

    // While the round goes on, a host gets another name.
    names[0] = `Mia ★ ${game.length}`;
    say({ cmd: 'hostLibrary.upsert', handle: HANDLES[0], nickname: names[0] });
    await room.settle();

    const scores = targetsOf(live.state).flatMap(({ isWaiting, label, score }) =>
      isWaiting ? [] : [[label, score] as const],
    );
    expect([game, scores.map(([name]) => name)]).toEqual([game, names.slice(0, scores.length)]);
    for (const [place, [, score]] of scores.entries()) received[place] = (received[place] ?? 0) + score;

    await gamePanelFor(game)?.load();
    room.show(
      <>
        <section aria-label="workbench">
          <GameWorkbench gameId={game} durationSec={60} onDurationChange={() => {}} />
        </section>
        <section aria-label="strip">
          <StatusStrip />
        </section>
        <section aria-label="rankings">
          <HostRankings />
        </section>
      </>,
    );
    await room.pass(1000);
    const told = (place: string) => screen.getByLabelText(place).textContent;
    const rankings = [...screen.getByLabelText('rankings').querySelectorAll('tbody tr')];
    expect([game, shownOnOverlay(live.state, overlay)]).toEqual([game, scores]);
    for (const [name, score] of scores) {
      expect([game, told('workbench')]).toEqual([game, expect.stringContaining(name)]);
      if (usesPkWorkbench(game)) expect(told('strip')).toContain(`${name}${score}`);
      if (game === 'audience_teams') continue;
      const row = rankings.find(({ textContent }) => textContent.includes(name));
      expect([game, row?.children[2]?.textContent.trim()]).toEqual([game, String(score)]);
    }
    say(end);
    await room.pass(2000);
    const last = statisticsOf(live, Date.now()).rounds.at(-1);
    if (game !== 'monopoly_board') {
      expect(last?.sides.filter(({ score }) => score > 0).map(({ label, score }) => [label, score])).toEqual(
        scores,
      );
    }
  }

  say({ cmd: 'game.load', game: 'ride_song_request' });
  say({ cmd: 'song.round.open', thresholdDiamonds: 1, winnerCount: 1, selection: 'rank' });
  const viewer = { id: '0', handle: '', nickname: 'Fan 0' };
  await room.experience({ kind: 'gift', viewer, giftId: '1001', count: 77 });
  say({ cmd: 'song.round.close' });
  await gamePanelFor('ride_song_request')?.load();
  room.show(<GameWorkbench gameId="ride_song_request" durationSec={60} onDurationChange={() => {}} />);
  await room.settle();
  expect(document.body.textContent).toMatch(/Fan 0\D*77/);
  expect(
    shownOnOverlay(live.state, [
      'song',
      ({ rows }) => rows!.map(({ label, value }) => [label, Number(value)]),
    ]),
  ).toEqual([['Fan 0', 77]]);

  playedReads(live);
  room.show(<ReportPage />);
  await room.pass(0);
  const ranking = screen.getByText('Host contributions').closest('section')!;
  const told = [...ranking.querySelectorAll('li')].map(({ textContent }) => textContent);
  const whole = names.map((name, place) => `${name}${received[place]} diamonds`);
  expect(document.body.textContent).toContain('Shared session total: 77 diamonds.');
  expect(told.map((row) => row.replace(/[\d.]+%$/, '')).sort()).toEqual(whole.sort());

  async function untilFunding() {
    for (let turn = 0; turn < 20 && !live.state.monopoly?.funding; turn++) {
      if (turn > 0) say({ cmd: 'monopoly.next' });
      if (live.state.monopoly?.phase === 'awaitingRoll') say({ cmd: 'monopoly.roll' });
      await room.pass(6000);
    }
    say({ cmd: 'monopoly.fundingStart' });
  }
}, 60_000);
