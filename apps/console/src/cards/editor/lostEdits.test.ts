import { type CommandPayload, isSandboxConfigCmd } from '@kelvo/protocol';
import fc from 'fast-check';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Room } from '../../../../local-services/room/liveRoom';
import { editorPage } from '../../testing/cards/editorPage';
import { isOffered, panelCommands, roomAfter } from '../../testing/cards/randomRooms';
import { randomRuns } from '../../testing/cards/randomRuns';
import type { PresetCmds } from '../card';
import { loadCardGame } from '../cardCommands';
import { buildPresetCmds, configSigOf } from '../commandList';

const RUNS = randomRuns(3, 120);

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

type Step = { edit: CommandPayload[] } | { passMs: number } | { do: (typeof DEEDS)[number] };

const DEEDS = ['pickGame', 'changeLength', 'save', 'dropLine', 'renewCredentials', 'switchCard'] as const;

const setting = panelCommands.filter((command) => isSandboxConfigCmd(command) && command.cmd !== 'game.load');
const step: fc.Arbitrary<Step> = fc.oneof(
  { weight: 6, arbitrary: fc.record({ edit: fc.array(setting, { minLength: 1, maxLength: 3 }) }) },
  { weight: 5, arbitrary: fc.record({ passMs: fc.constantFrom(0, 20, 150, 310, 1000) }) },
  {
    weight: 2,
    arbitrary: fc.record({ do: fc.constantFrom(...DEEDS) }),
  },
);

/** The configuration that a card gives a room. */
function configOf(cmds: PresetCmds | null): string {
  const room = new Room({ key: 'r1', now: () => 0, isSandbox: true });
  for (const command of cmds ?? []) room.carryOut(command);
  return configSigOf(room.state);
}

/** Each of another family, so that none brings back what the room remembers of an earlier one. */
const GAMES = ['cheer_grid', 'solo_spotlight', 'monopoly_board'];

interface Show {
  /** What the streamer had set before. */
  settings: CommandPayload[];
  steps: Step[];
  /** For each command in turn: whether the room refuses it. */
  refusals: boolean[];
  answersFirst: boolean;
  changesBehindMs: number;
}

/** The line breaks while the first game is in the card and the second has no answer yet. */
const SECOND_GAME_LOST: Show = {
  settings: [],
  steps: [{ do: 'pickGame' }, { passMs: 310 }, { do: 'pickGame' }, { passMs: 150 }, { do: 'dropLine' }],
  refusals: [],
  answersFirst: false,
  changesBehindMs: 0,
};

/** By the time that the room shows the change, the card has been compared with the room already. */
const CHANGE_SEEN_LATE: Show = {
  settings: [],
  steps: [
    ...Array<Step>(3).fill({ passMs: 1000 }),
    { edit: [{ cmd: 'pk.setMvpStyle', celebrateMinScore: 1 }] },
    ...Array<Step>(3).fill({ passMs: 1000 }),
  ],
  refusals: [],
  answersFirst: true,
  changesBehindMs: 2500,
};

/** The window closes while the last edit still stands by itself in the card, behind the look that it is a part of. */
const ONE_MORE_EDIT: Show = {
  settings: [{ cmd: 'pk.setScoreDisplay', scoreDisplay: { showBackplate: true, barMotion: 'flow_ribbon' } }],
  steps: [{ edit: [{ cmd: 'pk.setScoreDisplay', scoreDisplay: { showRound: false } }] }, { passMs: 310 }],
  refusals: [],
  answersFirst: false,
  changesBehindMs: 0,
};

async function play({ settings, steps, refusals, answersFirst, changesBehindMs }: Show) {
  const { server, cards, editor, show, open, stored, edit } = await editorPage();
  const gameId = 'pk_duel_giftbind';
  const cmds = buildPresetCmds(roomAfter({ game: gameId, events: settings }));
  await cards().saveSlot(1, 'Mine', { gameId, cmds, local: null });
  await cards().saveSlot(2, 'Other', { gameId: 'monopoly_board', cmds: [], local: null });
  const [answers, games] = [[...refusals], [...GAMES]];
  server.answersFirst = answersFirst;
  server.changesBehindMs = changesBehindMs;
  server.refuses = ({ cmd }) => (!/^(sandbox|game)/.test(cmd) && answers.shift() ? 'refused' : undefined);
  await server.connect();
  show({ gameId });
  open();
  await vi.advanceTimersByTimeAsync(400);

  /** The card holds everything that the room has accepted and said so, and nothing that it never had. */
  const expectNothingLost = () => {
    const { configs, answered } = server.sandboxes.at(-1)!;
    expect(configs.slice(answered)).toContain(configOf(stored(1).cmds));
  };

  const saves: Promise<void>[] = [];
  for (const each of steps) {
    const isOpen = editor().sandboxStatus === 'open' && !editor().loading;
    if ('edit' in each) {
      const game = editor().pendingSave?.gameId ?? '';
      const cmds = each.edit.filter((command) => isOffered(command, game));
      if (isOpen && cmds.length > 0) void edit(cmds);
    } else if ('passMs' in each) await vi.advanceTimersByTimeAsync(each.passMs);
    else if (each.do === 'changeLength') editor().local.setDurationSec(editor().local.durationSec + 1);
    else if (each.do === 'pickGame') {
      const next = games.shift();
      if (!next || !isOpen) continue;
      editor().sendToCard(loadCardGame(next));
      show({ gameId: next });
    } else if (each.do === 'save') {
      const save = editor().pendingSave;
      if (!save || !isOpen) continue;
      saves.push(
        cards()
          .saveEditorSlot(save.id, 'Mine', save)
          .then((isSaved) => {
            // Lengths only grow here.
            expect(isSaved && stored(1).local?.durationSec).toBeGreaterThanOrEqual(
              save.local?.durationSec ?? 0,
            );
          }),
      );
    } else if (each.do === 'dropLine') {
      server.drop();
      await server.connect();
      // A game that was picked meanwhile is saved with its new sandbox.
      await vi.advanceTimersByTimeAsync(1500 + changesBehindMs);
    } else if (each.do === 'renewCredentials') {
      await server.renewCredentials();
    } else if (each.do === 'switchCard') {
      const { configs } = server.sandboxes.at(-1)!;
      const switchTo = async (slotId: number) => {
        show({ slotId, gameId: cards().file.presets[slotId - 1]?.gameId ?? '' });
        await vi.advanceTimersByTimeAsync(1000);
      };
      await switchTo(2);
      expect(configOf(stored(1).cmds)).toBe(configs.at(-1));
      await switchTo(1);
    }
    expectNothingLost();
  }
  await vi.advanceTimersByTimeAsync(6000 + changesBehindMs);
  await Promise.all(saves);
  expect(configOf(stored(1).cmds)).toBe(server.sandboxes.at(-1)!.configs.at(-1));
  // Viewers would see the other one flash by when the card goes on air.
  expect(stored(1).cmds?.filter(({ cmd }) => cmd === 'game.load')).toHaveLength(1);
}

test(
  'no accepted edit is lost and no refused one kept, whenever the window closes',
  { timeout: 120_000 + RUNS.numRuns * 1000 },
  () =>
    fc.assert(
      fc.asyncProperty(
        fc.record({
          settings: fc.array(setting, { maxLength: 20 }),
          steps: fc.array(step, { minLength: 3, maxLength: 14 }),
          refusals: fc.array(fc.boolean(), { maxLength: 12 }),
          answersFirst: fc.boolean(),
          changesBehindMs: fc.constantFrom(0, 0, 150, 700),
        }),
        async (show) => {
          localStorage.clear();
          vi.clearAllTimers();
          await play(show);
        },
      ),
      { ...RUNS, examples: [[SECOND_GAME_LOST], [CHANGE_SEEN_LATE], [ONE_MORE_EDIT]] },
    ),
);
