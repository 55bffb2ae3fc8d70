import {
  GAME_IDS,
  type GameId,
  isPkDuelGame,
  isRecord,
  isRoomStateCore,
  PK_CARD_GAME,
  type RoomState,
} from '@kelvo/protocol';
import { act, cleanup, render } from '@testing-library/react';
import { Component, type ReactNode } from 'react';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { playedEvening } from '../../../local-services/room/shows/evening';
import { INTERACT_TOOL_IDS, isOfferedTool } from '../catalogue/interactTools';
import { PANEL_CODES } from '../panels/registry';
import { GameWorkbench } from '../panels/workbench/GameWorkbench';
import { InteractToolPanel } from '../panels/workbench/InteractToolPanel';
import { useConsole } from '../store/console';
import { readableRoom, type ToldRoom } from '../store/room/readableRoom';
import { playRoom } from '../testing/playedRoom';
import HomePage from './home/HomePage';
import InteractPage from './interact/InteractPage';
import RosterPage from './RosterPage';
import ReportPage from './report/ReportPage';
import ScoringPage from './scoring/ScoringPage';
import SettingsPage from './settings/SettingsPage';

/** What fails must get to the test, not end at the part that failed. */
vi.mock('../components/frame/PartBoundary', () => ({
  PartBoundary: ({ children }: { children: ReactNode }) => children,
}));

let failure: unknown;

class NoteFailure extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  override state = { hasFailed: false };
  static getDerivedStateFromError() {
    return { hasFailed: true };
  }
  override componentDidCatch(error: unknown) {
    failure = error;
  }
  override render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}

// ---------------------------------------------------------------- the room

const gift = { id: '1001', name: 'Rose' };
const viewer = { userId: 'u', nickname: 'Ann', diamonds: 1, giftCount: 1, reachedAt: 1 };
const host = { memberId: 'm', name: 'Mina', handle: 'mina', avatarUrl: null };
const machine = {
  triggerMode: 'gift',
  triggerGifts: [gift],
  history: [
    { at: 1, nickname: 'Ann', giftName: 'Rose', diamonds: 1, prizeId: 'p', prizeLabel: 'P', count: 2 },
  ],
};
const tier = { id: 't', name: 'T', tool: 'net', thresholdDiamonds: 1, giftIds: ['1001'], multiplier: 1 };
const question = { question: 'Tea?', options: [{ id: 'a', label: 'Yes', votes: 1 }] };

/** What is over or has not begun when an evening ends. */
const UNDER_WAY = {
  pk: {
    powerups: {
      active: [{ kind: 'boost', side: 'A', targetSide: 'B', endsAt: 9 }],
      cooldowns: [{ kind: 'boost', side: 'A', readyAt: 9 }],
    },
  },
  songRequest: {
    nowPlaying: { title: 'Song', requestedBy: 'Ann', diamonds: 1 },
    queue: [{ id: 's', title: 'Song', requestedBy: 'Ann' }],
    round: {
      status: 'open',
      triggerMode: 'gift',
      triggerGifts: [gift],
      entries: [viewer],
      winners: [viewer],
    },
  },
  teams: { teams: [{ side: 'A', name: 'Red', color: '#f00', roster: [{ handle: 'ann', nickname: 'Ann' }] }] },
  poll: { status: 'open', ...question, savedSets: [{ name: 'S', ...question }] },
  slotMachine: machine,
  pinball: machine,
  fishing: { ...machine, tiers: [tier] },
  clawMachine: { ...machine, tiers: [tier] },
  gacha: { ...machine, tiers: [tier] },
  bingo: { ...machine, drawn: [7] },
  monopoly: { lastChance: { side: 'A', event: 'move', text: 'Go', steps: 2 }, lastRoll: { passedGo: true } },
  solo: { freeTiers: [10, 20], effectiveThreshold: 5, queue: [host] },
  memberBoard: { members: [{ id: 'm', name: 'Mina', score: 3 }] },
  vipEntrance: {
    fans: [{ handle: 'noura', displayName: 'Noura', note: null }],
    entries: [{ handle: 'noura', nickname: 'Noura', avatarUrl: null, via: 'join', at: 1 }],
  },
  profileBorder: { slots: [{ id: 'b', handle: 'mina' }] },
  attributionReassign: { entries: [{ recordId: 'g', toLabel: 'Luna' }] },
};

const evening = playedEvening({ now: () => 1_700_000_000_000 });
evening.apply({ patch: UNDER_WAY as object });

// ---------------------------------------------------------------- its fields

type Path = readonly string[];

/** The same value, noting every field that is asked for; of a list the first entry stands for all. */
function watched<Value>(value: Value, note: (path: Path) => void, path: Path = []): Value {
  if (typeof value !== 'object' || value === null) return value;
  const parts = new Map<string, unknown>();
  return new Proxy(value, {
    get(target, name, receiver) {
      const part: unknown = Reflect.get(target, name, receiver);
      if (typeof name !== 'string' || !Object.hasOwn(target, name)) return part;
      if (Array.isArray(target) && name !== '0') return part;
      note([...path, name]);
      if (!parts.has(name)) parts.set(name, watched(part, note, [...path, name]));
      return parts.get(name);
    },
  });
}

function without(value: unknown, [name = '', ...rest]: Path, isNull: boolean): unknown {
  if (Array.isArray(value))
    return [rest.length > 0 ? without(value[0], rest, isNull) : null, ...value.slice(1)];
  if (!isRecord(value)) return value;
  const { [name]: part, ...others } = value;
  if (rest.length > 0) return { ...others, [name]: without(part, rest, isNull) };
  return isNull ? { ...others, [name]: null } : others;
}

// ---------------------------------------------------------------- the window

const gamePanel = (game: GameId) => (
  <GameWorkbench gameId={game} durationSec={60} onDurationChange={() => {}} />
);

const VIEWS: [name: string, view: ReactNode, activeGame?: GameId][] = [
  ['home', <HomePage key="home" />],
  ['roster', <RosterPage key="roster" />],
  ['scoring', <ScoringPage key="scoring" />],
  ['interact', <InteractPage key="interact" />],
  ['report', <ReportPage key="report" />],
  ['settings', <SettingsPage key="settings" />],
  // All duels have the same panel.
  ...GAME_IDS.filter((game) => game === PK_CARD_GAME || !isPkDuelGame(game)).map(
    (game): (typeof VIEWS)[number] => [game, gamePanel(game), game],
  ),
  ...INTERACT_TOOL_IDS.filter(isOfferedTool).flatMap((tool) =>
    (['live', 'config'] as const).map((mode): (typeof VIEWS)[number] => [
      `${tool} (${mode})`,
      <InteractToolPanel key={tool} tool={tool} mode={mode} />,
    ]),
  ),
];

beforeAll(async () => {
  for (const code of PANEL_CODES) await code.load();
});
beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  playRoom();
});
afterEach(cleanup);

test.each(VIEWS)('%s stays whole whatever field the room lacks', async (_name, view, activeGame) => {
  const room: RoomState = { ...evening.state, ...(activeGame && { activeGame }) };
  const asked = new Map<string, Path>();
  const show = (state: RoomState) => {
    failure = undefined;
    act(() => useConsole.setState({ state: state as ToldRoom }));
    render(<NoteFailure>{view}</NoteFailure>);
  };
  show(watched(room, (path) => asked.set(path.join('.'), path)));
  await act(async () => {});
  expect(failure).toBeUndefined();

  const failures: string[] = [];
  for (const [name, path] of asked) {
    for (const isNull of [false, true]) {
      const damaged = without(room, path, isNull);
      if (!isRoomStateCore(damaged)) continue;
      const state = readableRoom(damaged as RoomState);
      act(() => useConsole.setState({ state: state as ToldRoom }));
      if (!failure) continue;
      failures.push(`${name} ${isNull ? 'null' : 'missing'}: ${failure}`);
      cleanup();
      show(room);
    }
  }
  expect(failures).toEqual([]);
});
