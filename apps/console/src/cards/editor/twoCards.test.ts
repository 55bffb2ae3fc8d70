import { type CommandPayload, isSandboxConfigCmd, PK_CLIMAX_STYLE_IDS } from '@kelvo/protocol';
import fc from 'fast-check';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Room } from '../../../../local-services/room/liveRoom';
import { outcomeOf } from '../../store/sending/outcome';
import { editorPage } from '../../testing/cards/editorPage';
import { isOffered, panelCommands } from '../../testing/cards/randomRooms';
import { randomRuns } from '../../testing/cards/randomRuns';
import type { PresetCmds } from '../card';
import { buildPresetCmds, configSigOf } from '../commandList';

const RUNS = randomRuns(5, 120);

beforeEach(() => vi.useFakeTimers({ now: 1_700_000_000_000 }));
afterEach(() => vi.useRealTimers());

const GAME = 'pk_duel_giftbind';

/** The room that a card's commands make. */
function roomOf(cmds: PresetCmds) {
  const room = new Room({ key: 'r1', now: () => 0, isSandbox: true });
  for (const command of cmds) room.carryOut(command);
  return room.state;
}

/** A sandbox is a copy of the live room: what a card leaves open comes from there. This one leaves nothing open. */
const DUEL = buildPresetCmds(
  roomOf([
    { cmd: 'game.load', game: GAME },
    { cmd: 'attribution.giftReplace', bindings: { 5655: 'A', 5269: 'B' } },
    { cmd: 'pk.setScoreDisplay', scoreDisplay: { pushSkin: 'ember_frost' } },
    { cmd: 'pk.setClimaxStyle', climaxStyle: PK_CLIMAX_STYLE_IDS[0] },
    { cmd: 'pk.setEffectThresholds', thresholds: { criticalGiftDiamonds: 9 } },
    { cmd: 'fx.configure', freezeTopPercent: 20 },
  ]),
);

const setting = panelCommands.filter(
  (command) => isSandboxConfigCmd(command) && command.cmd !== 'game.load' && isOffered(command, GAME),
);

type Step = { edit: CommandPayload } | { editLate: CommandPayload } | { somebodySets: CommandPayload } | Deed;
type Deed =
  { passMs: number } | { lastsSec: number } | { do: 'turnToOtherCard' | 'goHomeAndBack' | 'breakLine' };

const step: fc.Arbitrary<Step> = fc.oneof(
  { weight: 5, arbitrary: fc.record({ edit: setting }) },
  // Typed on the card before, and sent when its panel closes.
  { weight: 1, arbitrary: fc.record({ editLate: setting }) },
  { weight: 1, arbitrary: fc.record({ somebodySets: setting }) },
  { weight: 3, arbitrary: fc.record({ passMs: fc.constantFrom(0, 20, 150, 700, 2500) }) },
  { weight: 1, arbitrary: fc.record({ lastsSec: fc.integer({ min: 1, max: 99 }) }) },
  {
    weight: 3,
    arbitrary: fc.record({ do: fc.constantFrom('turnToOtherCard', 'goHomeAndBack', 'breakLine') }),
  },
);

interface Evening {
  steps: Step[];
  /** For each command in turn: whether the room refuses it. */
  refusals: boolean[];
  isOnAir: boolean;
  delayMs: number;
  changesBehindMs: number;
}

const DIVIDER = { cmd: 'pk.setDivider', width: 9 };
const quick = { refusals: [], isOnAir: false, delayMs: 40, changesBehindMs: 0 };

/** The length goes back to what was saved last while an edit is under way, and the page is left. */
const LENGTH_SET_BACK: Evening = {
  ...quick,
  steps: [
    { lastsSec: 54 },
    { passMs: 2500 },
    { lastsSec: 1 },
    { edit: DIVIDER },
    { lastsSec: 54 },
    { do: 'turnToOtherCard' },
  ],
};

/** Twice the line breaks while a sandbox opens that shows the one before it. */
const SHOWN_IS_NOT_TOLD: Evening = {
  ...quick,
  steps: [
    { lastsSec: 1 },
    { do: 'breakLine' },
    { editLate: { cmd: 'attribution.giftReplace', bindings: {} } },
    { do: 'breakLine' },
    { edit: DIVIDER },
    { do: 'turnToOtherCard' },
  ],
};

/** The length gets into the card on air while an edit waits for the line, and the page shows another card. */
const LENGTH_BEFORE_EDIT: Evening = {
  ...quick,
  isOnAir: true,
  steps: [{ edit: DIVIDER }, { lastsSec: 1 }, { do: 'turnToOtherCard' }, { do: 'breakLine' }],
};

async function play({ steps, refusals, isOnAir, delayMs, changesBehindMs }: Evening) {
  const page = await editorPage();
  const { server, cards, editor, show, open, edit, stored } = page;
  /** What each card should hold in the end. */
  const wanted = [1, 2].map((id) => ({ id, lastsSec: 300, cmds: [...DUEL] }));
  for (const { id } of wanted) await cards().saveSlot(id, 'Mine', { gameId: GAME, cmds: DUEL, local: null });
  const answers = [...refusals];
  Object.assign(server, { delayMs, changesBehindMs });
  server.refuses = ({ cmd }) => (!/^(sandbox|game)/.test(cmd) && answers.shift() ? 'refused' : undefined);
  await server.connect();
  if (isOnAir) {
    for (const command of DUEL) server.live.carryOut(command);
    page.onAir.getState().put(page.store.getState(), stored(1));
  }
  let close = open();
  await vi.advanceTimersByTimeAsync(1000 + 2 * delayMs);

  let shown = 1;
  let before = { card: 1, editor: editor() };
  const edits: Promise<void>[] = [];
  const change = (card: number, command: CommandPayload, through = editor()) => {
    const { cmds } = wanted[card - 1]!;
    const place = cmds.push(command) - 1;
    const follow = async () => {
      const [ack] = await edit(command, through);
      const { ok, error } = (await ack!.later) ?? ack!;
      // Of a change that may have come into the live room, the streamer hears that nobody knows.
      if (['refused', 'unsent'].includes(outcomeOf({ ok, error }))) delete cmds[place];
    };
    edits.push(follow());
  };
  for (const each of steps) {
    if ('edit' in each) {
      if (!editor().loading) change(shown, each.edit);
    } else if ('editLate' in each) change(before.card, each.editLate, before.editor);
    else if ('somebodySets' in each) server.live.carryOut(each.somebodySets);
    else if ('passMs' in each) await vi.advanceTimersByTimeAsync(each.passMs);
    else if ('lastsSec' in each) {
      editor().local.setDurationSec(each.lastsSec);
      wanted[shown - 1]!.lastsSec = each.lastsSec;
    } else if (each.do === 'breakLine') {
      server.drop();
      await vi.advanceTimersByTimeAsync(600);
      await server.connect();
    } else {
      before = { card: shown, editor: editor() };
      if (each.do === 'turnToOtherCard') {
        shown = 3 - shown;
        show({ slotId: shown });
      } else {
        close();
        close = open();
      }
    }
  }
  await vi.advanceTimersByTimeAsync(30_000);
  await Promise.all(edits);
  for (const { id, cmds, lastsSec } of wanted) {
    const card = stored(id);
    expect(configSigOf(roomOf(card.cmds ?? []))).toBe(configSigOf(roomOf(cmds.filter(Boolean))));
    expect(card.local?.durationSec ?? 300).toBe(lastsSec);
  }
  // Without its gifts the room may be taken for another one, after a break.
  const isAlone = page.onAir.getState().slotId === 1 && !steps.some((each) => 'somebodySets' in each);
  if (!isAlone) return;
  expect(configSigOf(server.live.state)).toBe(configSigOf(roomOf(stored(1).cmds ?? [])));
  expect(page.isBehind()).toBe(false);
}

test(
  'each of two cards gets what was changed for it, however late, and nothing else',
  { timeout: 120_000 + RUNS.numRuns * 1000 },
  () =>
    fc.assert(
      fc.asyncProperty(
        fc.record({
          steps: fc.array(step, { minLength: 3, maxLength: 16 }),
          refusals: fc.array(fc.boolean(), { maxLength: 8 }),
          isOnAir: fc.boolean(),
          delayMs: fc.constantFrom(40, 300, 2000),
          changesBehindMs: fc.constantFrom(0, 0, 500),
        }),
        async (evening) => {
          localStorage.clear();
          vi.clearAllTimers();
          await play(evening);
        },
      ),
      { ...RUNS, examples: [[LENGTH_SET_BACK], [SHOWN_IS_NOT_TOLD], [LENGTH_BEFORE_EDIT]] },
    ),
);
