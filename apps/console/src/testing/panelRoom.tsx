import {
  type CommandPayload,
  isSandboxConfigCmd,
  type RoomState,
  type RoomStatePatch,
} from '@kelvo/protocol';
import { act, cleanup, type RenderResult, render } from '@testing-library/react';
import { userEvent } from '@testing-library/user-event';
import type { ReactNode } from 'react';
import { onTestFinished, vi } from 'vitest';
import type { ViewerEvent } from '../../../local-services/room/viewers';
import { LIVE_TARGET } from '../commands/target';
import { GameConfigTargetProvider } from '../commands/targetContext';
import { useConsole } from '../store/console';
import { playedServer } from './playedServer';

interface PanelSituation {
  game?: string;
  /** What has been set before the panel opens. */
  setup?: readonly CommandPayload[];
  /** What no command brings about, such as a record of an older version. */
  patch?: RoomStatePatch;
  /** A panel that edits a card works on a sandbox of the room. */
  target?: 'live' | 'sandbox';
  /** The game was put on air on another console. */
  isChosenElsewhere?: boolean;
}

/** Shows a panel that is linked with a running room server. Time stands until the test lets it pass. */
export async function showPanel(panel: ReactNode, situation?: PanelSituation): Promise<PanelRoom> {
  const room = await openPanelRoom(situation);
  onTestFinished(() => room.end());
  room.show(panel);
  return room;
}

/** For tests that go through many rooms: each one ends before the next begins. */
export async function openPanelRoom(situation: PanelSituation = {}): Promise<PanelRoom> {
  const { game = 'pk_duel_giftbind', setup = [], patch, target = 'live', isChosenElsewhere } = situation;
  vi.useFakeTimers({ now: 1_700_000_000_000 });
  // Testing Library moves a halted clock only when it finds this one.
  vi.stubGlobal('jest', { advanceTimersByTime: vi.advanceTimersByTime });
  const { server, store } = playedServer();
  const showRoom = () => act(() => useConsole.setState(store.getState(), true));
  const stopShowing = store.subscribe(showRoom);
  const room = new PanelRoom(server, target === 'sandbox', stopShowing);
  // What no card holds, such as the roster, its sandbox has from the live room.
  const isForLive = (command: CommandPayload) => target === 'live' || !isSandboxConfigCmd(command);
  for (const command of [
    ...(target === 'live' ? [{ cmd: 'game.load', game }] : []),
    ...setup.filter(isForLive),
  ]) {
    const { error } = server.live.carryOut(command);
    if (error) throw new Error(`${command.cmd}: ${error}`);
  }
  if (!isChosenElsewhere) store.setState({ gameChoice: { game, isOwn: true } });
  await server.connect();
  if (target === 'sandbox') {
    void store.getState().openSandbox(
      game,
      setup.filter((command) => !isForLive(command)),
    );
    await room.settle();
    const { rejected } = store.getState().sandbox;
    if (rejected) throw new Error(`The sandbox has refused ${rejected}`);
  }
  if (patch) await room.change(patch);
  server.sent.length = 0;
  return room;
}

type PlayedServer = ReturnType<typeof playedServer>['server'];

/** The room behind a panel: what it has got from the panel, and what may happen to it. */
class PanelRoom {
  /** For tests that press keys or hover. */
  readonly user = userEvent.setup({ advanceTimers: vi.advanceTimersByTime });
  private page: RenderResult | undefined;

  constructor(
    /** For rarer wishes: the order of answers, the live room beside a sandbox. */
    readonly server: PlayedServer,
    private readonly isSandbox: boolean,
    private readonly stopShowing: () => void,
  ) {}

  end() {
    cleanup();
    this.stopShowing();
    useConsole.setState(useConsole.getInitialState(), true);
    vi.useRealTimers();
  }

  /** The server's own state of the room that the panel is for. */
  get state(): RoomState {
    return this.room.state;
  }

  /** Where the panel stands on the page. */
  get element(): HTMLElement {
    return this.page!.container;
  }

  /** The commands that have arrived for the panel's room. */
  get sent(): CommandPayload[] {
    return this.server.sent
      .filter(({ sandbox }) => (sandbox !== undefined) === this.isSandbox)
      .map(({ data }) => data);
  }

  /** From a command to its echo; half of it passes on each way. */
  set delayMs(delayMs: number) {
    this.server.delayMs = delayMs;
  }

  /** Refuses such a command from now on; without an error it is accepted again. */
  refuse(cmd: string, error: string | undefined | ((command: CommandPayload) => string | undefined)) {
    const { refuses } = this.server;
    this.server.refuses = (command) => {
      if (command.cmd !== cmd) return refuses(command);
      return typeof error === 'function' ? error(command) : error;
    };
  }

  refuseOnce(cmd: string, error: string) {
    const errors = [error];
    this.refuse(cmd, () => errors.pop());
  }

  /** Such a command is lost on its way and never answered. */
  ignore(cmd: string) {
    const { ignores } = this.server;
    this.server.ignores = (command) => command.cmd === cmd || ignores(command);
  }

  /** The panel again with other properties, or another one in its place. */
  show(panel: ReactNode) {
    const { id } = useConsole.getState().sandbox;
    const target = id === null ? LIVE_TARGET : ({ kind: 'sandbox', id } as const);
    const page = <GameConfigTargetProvider target={target}>{panel}</GameConfigTargetProvider>;
    if (this.page) this.page.rerender(page);
    else this.page = render(page);
  }

  drop() {
    act(() => this.server.drop());
  }

  async reconnect() {
    await this.server.connect();
    await this.settle();
  }

  /** A viewer does something in the live room. */
  async experience(event: ViewerEvent) {
    this.server.live.experience(event);
    await this.settle();
  }

  /** The room changes without a command of this console. */
  async change(patch: RoomStatePatch) {
    this.room.apply({ patch });
    await this.settle();
  }

  /** All that is on its way arrives, and what follows from it too. */
  async settle() {
    do await this.pass(this.server.delayMs / 2);
    while (this.server.underWay > 0);
  }

  async pass(ms: number) {
    await act(() => vi.advanceTimersByTimeAsync(ms));
  }

  private get room() {
    return (this.isSandbox && this.server.sandboxes.at(-1)?.room) || this.server.live;
  }
}
