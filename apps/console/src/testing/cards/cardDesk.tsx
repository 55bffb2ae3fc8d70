import { type CommandPayload, GAUNTLET_GAME, type GameId, type RoomState } from '@kelvo/protocol';
import { act, fireEvent } from '@testing-library/react';
import { vi } from 'vitest';
import { Room } from '../../../../local-services/room/liveRoom';
import type { PresetCmds } from '../../cards/card';
import { emptyPresetsFile, gamePin } from '../../cards/cardFile';
import { buildPresetCmds } from '../../cards/commandList';
import { useOnAir } from '../../cards/onAir';
import { usePresets } from '../../cards/presets';
import { gameLabel } from '../../catalogue/scoringGames';
import { STR } from '../../locales';
import HomePage from '../../pages/home/HomePage';
import ScoringPage from '../../pages/scoring/ScoringPage';
import { gamePanelFor } from '../../panels/registry';
import { useConsole } from '../../store/console';
import { getToasts } from '../../store/toasts';
import {
  type ControlDescription,
  controlsOnPage,
  findAgain,
  isUsable,
  leaveDialogs,
  leaveField,
  use,
} from '../controls';
import { openPanelRoom } from '../panelRoom';

type PanelRoom = Awaited<ReturnType<typeof openPanelRoom>>;

const PAGES = { scoring: <ScoringPage />, home: <HomePage />, none: null };

/** The places of the strip: the first four hold a card, the last two are empty. */
export const PLACES = [1, 2, 3, 4, 5, 6] as const;

const cell = (gift: number) => ({
  slotId: `c${gift}`,
  page: 'A',
  type: 'member',
  name: `Cell ${gift}`,
  giftId: String(gift),
  text: '',
  flipped: false,
});
const member = (gift: number) => ({ memberId: `m${gift}`, name: `Guest ${gift}`, giftId: String(gift) });

/** Those that the streamer picks. The gauntlet is a style of the duel. */
export const GAMES = ['pk_duel_giftbind', 'cheer_grid', 'solo_spotlight', 'monopoly_board'] as const;

/** What the streamer has prepared. */
const PREPARED: readonly (readonly [game: string, ...settings: CommandPayload[]])[] = [
  ['pk_duel_giftbind', { cmd: 'attribution.giftReplace', bindings: { 1001: 'A', 1002: 'B' } }],
  [
    'cheer_grid',
    { cmd: 'grid.configure', arrangement: 'row1', pageSize: 2 },
    { cmd: 'grid.setSlots', slots: [1001, 1002, 1003, 1004, 1005].map(cell) },
  ],
  [
    'arena_gauntlet',
    { cmd: 'gauntlet.configure', playerCount: 3 },
    { cmd: 'gauntlet.setQueue', members: [1001, 1002, 1003, 1004].map(member) },
  ],
  ['solo_spotlight', { cmd: 'solo.setQueue', members: [1, 2, 3].map(member) }],
];

/** The room that a card makes. */
export function roomOf(cmds: PresetCmds): RoomState {
  const room = new Room({ key: 'card', now: () => 0, isSandbox: true });
  for (const command of cmds) {
    const { error } = room.carryOut(command);
    if (error) throw new Error(`${command.cmd}: ${error}`);
  }
  return room.state;
}

/** A streamer with several cards, who is about to edit the first one. */
export async function openCardDesk(setup: readonly CommandPayload[] = []): Promise<CardDesk> {
  // A panel is loaded when it is first shown, and no test's clock waits for that.
  for (const game of [...GAMES, GAUNTLET_GAME]) await gamePanelFor(game)?.load();
  await import('../../pages/live/LiveDataPanel');
  // The stores of the cards change while React is not told that a test is at work.
  vi.spyOn(console, 'error').mockReturnValue();
  localStorage.clear();
  await fillPlaces();
  const room = await openPanelRoom({ setup });
  lendNothing(room);
  const desk = new CardDesk(room);
  desk.goTo('scoring');
  await room.pass(3000);
  return desk;
}

/** All of them pinned, and none on air. */
async function fillPlaces() {
  useOnAir.getState().removeAll();
  useOnAir.setState({ underWay: null, offered: null });
  const cards = usePresets.getState();
  await cards.init();
  usePresets.setState({ file: { ...emptyPresetsFile(), pinnedOrder: PLACES.map(gamePin) } });
  cards.invalidateCardCommands();
  const local = { durationMinutes: 5, durationSec: 300, widgets: {} };
  for (const [index, [gameId, ...settings]] of PREPARED.entries()) {
    const cmds = buildPresetCmds(roomOf([{ cmd: 'game.load', game: gameId }, ...settings]));
    await cards.saveSlot(index + 1, `Card ${index + 1}`, { gameId, cmds, local });
  }
  cards.setSelectedSlotId(1);
}

/**
 * What a new game leaves open, a card's sandbox takes from the room on air, as it is at that moment. Here every sandbox
 * begins as before the evening, so that a card holds what was put into it and nothing else.
 */
function lendNothing({ server: { live } }: PanelRoom) {
  const { state } = live.sandbox();
  const begin = () => new Room({ key: 'card', now: Date.now, isSandbox: true, state });
  vi.spyOn(live, 'sandbox').mockImplementation(begin);
}

/** What the streamer does with the cards. Each says whether it could be done. */
export class CardDesk {
  constructor(readonly room: PanelRoom) {}

  goTo(page: keyof typeof PAGES): boolean {
    leaveDialogs();
    this.room.show(PAGES[page]);
    return true;
  }

  turnTo(id: number): boolean {
    return click(cardsOnPage()[id - 1]?.querySelector('button'));
  }

  pickGame(game: GameId): boolean {
    const label = gameLabel(game);
    return click(pressable().find(({ textContent }) => textContent?.startsWith(label)));
  }

  use(described: ControlDescription, value: string): boolean {
    act(() => leaveField());
    const control = findAgain(described);
    if (!control || !isUsable(control)) return false;
    use(control, value);
    return true;
  }

  remove(id: number): boolean {
    const { deleteHint } = STR.presetRail;
    return click(cardsOnPage()[id - 1]?.querySelector(`button[aria-label="${deleteHint}"]`));
  }

  undo(): boolean {
    const offer = getToasts().find(({ action, leaving }) => action?.label === STR.feedback.undo && !leaving);
    act(() => offer?.action?.onClick());
    return offer !== undefined;
  }

  rename(id: number, name: string): boolean {
    act(() => void usePresets.getState().renameSlot(id, name));
    return true;
  }

  /** On the home page. Without a line the streamer only hears that there is none. */
  putOnAir(id: number): boolean {
    const { name } = usePresets.getState().file.presets[id - 1]!;
    const isPossible = useConsole.getState().status === 'open';
    return isPossible && click(pressable().find(({ textContent }) => textContent === name));
  }

  /** The line breaks for a while. */
  breakLine(ms: number): boolean {
    this.room.drop();
    setTimeout(() => void this.room.server.connect(), ms);
    return true;
  }

  standStill(ms: number): boolean {
    this.room.server.standStill(ms);
    return true;
  }
}

const cardsOnPage = () => [...document.querySelectorAll('article')];
const pressable = () => [...document.querySelectorAll<HTMLElement>('button[aria-pressed]')];

function click(element: Element | null | undefined): boolean {
  leaveDialogs();
  if (element) fireEvent.click(element);
  return Boolean(element);
}

/** Those that set up the card; of an open dialog only its own. */
export function settingsOnPage() {
  const controls = controlsOnPage();
  if (controls[0]?.dialog) return controls;
  const title = [...document.querySelectorAll('h2')].find(({ textContent }) =>
    textContent?.includes(STR.scoringPage.stepSetParams),
  );
  const settings = title?.closest('section');
  return controls.filter(({ element }) => settings?.contains(element));
}
