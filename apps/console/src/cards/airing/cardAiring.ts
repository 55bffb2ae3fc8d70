import { baseGameOf, type CmdAck, type CommandPayload, isOneOf } from '@kelvo/protocol';
import { describeAckError } from '../../commands/ackErrors';
import { toastAckFailure } from '../../commands/checkedSend';
import { isLiveRoundLocked, selectLiveRoundLock } from '../../commands/liveRound';
import { STR } from '../../locales/first';
import { roomKeyOf } from '../../store/context';
import { isUnknownCmdError } from '../../store/room/sandbox';
import { isUnanswered, outcomeOf } from '../../store/sending/outcome';
import { storedCommand } from '../../store/sending/storedCommand';
import { ERROR_TOAST_MS, toast } from '../../store/toasts';
import type { PresetCmds, PresetSlot } from '../card';
import { lastLoadedGame } from '../cardCommands';
import { takeOverRound } from '../cardRound';
import { editionOf } from '../cardStore';
import type { CardEnvironment } from '../environment';
import { withRosterNames } from '../hostNames';
import type { OnAirStore } from '../onAir';
import { belongsIntoRoom, ofGame } from './roomShare';
import { roomShowsGame } from './roomShowsGame';

const USUAL_ANSWER_MS = 5000;
/** How long a room may take to show a game whose answer is late or got lost. */
const GAME_LOAD_CONFIRM_MS = 10_000;
const LONGEST_ANSWER_MS = USUAL_ANSWER_MS + GAME_LOAD_CONFIRM_MS;

/** One card on its way into one room. */
interface Run {
  slotId: number;
  /** The same for duels of all sizes. */
  game: string;
  /** Another one once the card was deleted or replaced. */
  edition: string;
  roomKey: string;
  /** The room has taken over some of it. */
  isBegun: boolean;
  /** Aborted when another card follows. */
  overtaken: AbortController;
}

type Delivery =
  | { kind: 'arrived'; refusal: CmdAck | undefined }
  | { kind: 'refused'; refusal: CmdAck }
  /** The room has not shown the game: nothing else was sent. */
  | { kind: 'unseen' }
  /** Something of the card may be in the room, or all of it. */
  | { kind: 'lost' };

interface DeliveredCard {
  delivery: Delivery;
  seen: PresetSlot;
}

const LOST: Delivery = { kind: 'lost' };

/**
 * Puts cards on air. Each time the streamer learns how it went: the card is on air, the room server has refused it, or
 * nobody knows. What the line swallows is sent once more, so that viewers never see half a card.
 *
 * Leaving the page stops nothing: half a card would be worse than either of the two.
 */
export class CardAiring {
  private readonly onAir: OnAirStore;
  private run: Run | undefined;

  constructor(private readonly environment: CardEnvironment) {
    this.onAir = environment.onAir;
  }

  offer(slotId: number | null) {
    if (this.onAir.getState().offered !== slotId) this.onAir.setState({ offered: slotId });
  }

  /** True once the card is on air. A second press while it is on its way does nothing. */
  async putOnAir(slotId: number): Promise<boolean> {
    const cards = this.environment.cards.getState();
    const card = cards.expectedCard(slotId);
    if (!card?.cmds) return false;
    const { roomKey, run: before } = this;
    const edition = editionOf(cards, slotId);
    const game = baseGameOf(card.gameId ?? '');
    if (before?.edition === edition && before.game === game && before.roomKey === roomKey) return false;
    before?.overtaken.abort();
    const run: Run = { slotId, edition, game, roomKey, isBegun: false, overtaken: new AbortController() };
    this.run = run;
    // On air already, it begins afresh with the press: what the streamer changes from now on stays.
    if (this.onAir.getState().slotId === slotId) takeOverRound(this.environment.console.getState(), card);
    this.onAir.setState({ underWay: slotId, offered: null });
    const { delivery, seen } = await this.deliverWithEdits(run, card, ofGame(game, card.cmds));
    if (run.overtaken.signal.aborted) return false;
    this.run = undefined;
    this.onAir.setState({ underWay: null });
    this.conclude(run, seen, delivery);
    return delivery.kind === 'arrived';
  }

  private get roomKey(): string {
    return roomKeyOf(this.environment.console.getState());
  }

  // ---------------------------------------------------------------- sending

  /**
   * The streamer may go on editing the card while it is on its way. `seen` is the card as viewers have it then, `known` what
   * the card has held so far.
   */
  private async deliverWithEdits(
    run: Run,
    seen: PresetSlot,
    cmds: PresetCmds,
    known = seen.cmds,
  ): Promise<DeliveredCard> {
    const delivery = await this.deliver(run, cmds);
    const cards = this.environment.cards.getState();
    const card = run.edition === editionOf(cards, run.slotId) ? cards.expectedCard(run.slotId) : undefined;
    // What comes after the round has begun waits for the streamer.
    if (!card || delivery.kind !== 'arrived' || !this.mayChangeRoom(run)) return { delivery, seen };
    // A duel may get more players on air. Another game is for the streamer to put there.
    const edits = ofGame(run.game, card.cmds ?? [], known ?? []);
    const gameId = lastLoadedGame(edits) ?? seen.gameId;
    const isSameGame = baseGameOf(card.gameId ?? '') === run.game;
    const latest = isSameGame ? card : { ...seen, gameId, cmds: [...(seen.cmds ?? []), ...edits] };
    if (edits.length === 0) return { delivery, seen: latest };
    const next = await this.deliverWithEdits(run, latest, edits, card.cmds);
    if (next.delivery.kind === 'arrived') next.delivery.refusal ??= delivery.refusal;
    return next;
  }

  private async deliver(run: Run, cmds: PresetCmds): Promise<Delivery> {
    const delivery = await this.send(run, cmds);
    if (delivery.kind !== 'lost' || !this.mayChangeRoom(run)) return delivery;
    const isBack = await this.roomShows(run, lastLoadedGame(cmds), false);
    return isBack && this.mayChangeRoom(run) ? this.send(run, cmds) : delivery;
  }

  /** All commands in their order. Only a game is waited for: the rest belongs into it. */
  private async send(run: Run, cmds: PresetCmds): Promise<Delivery> {
    const answers: Promise<CmdAck>[] = [];
    for (const stored of cmds) {
      const { state } = this.environment.console.getState();
      if (!belongsIntoRoom(stored, state)) continue;
      const command = withRosterNames(stored, state.hostLibrary?.entries ?? []);
      if (isOneOf(['game.load', 'game.enable'], command.cmd)) {
        const failure = await this.switchGame(run, command);
        if (failure) return failure;
      } else answers.push(this.post(command));
    }
    const acks = await Promise.all(answers);
    if (this.roomKey !== run.roomKey || acks.some(isUnanswered)) return LOST;
    const refusal = acks.find(({ ok, error }) => !ok && !isUnknownCmdError(error));
    return { kind: 'arrived', refusal };
  }

  private post(command: CommandPayload, timeoutMs = LONGEST_ANSWER_MS): Promise<CmdAck> {
    return this.environment.console.getState().sendCmdAwaitAck(storedCommand(command), timeoutMs);
  }

  /** Nothing once the room has the game. */
  private async switchGame(run: Run, command: CommandPayload): Promise<Delivery | undefined> {
    const game = String(command.game);
    const wasShown = this.environment.console.getState().state.activeGame === game;
    const ack = await this.loadGame(run, command, wasShown);
    const isRefused = !ack.ok && outcomeOf(ack) !== 'unknown';
    if (isRefused) return { kind: 'refused', refusal: ack };
    run.isBegun ||= ack.ok;
    if (!this.mayChangeRoom(run)) return LOST;
    if (ack.ok) {
      if (!wasShown) await this.roomShows(run, game, false);
      return this.mayChangeRoom(run) ? undefined : LOST;
    }
    const isShown = ack.error === 'connection_changed' && (await this.roomShows(run, game, true));
    if (!this.mayChangeRoom(run)) return LOST;
    if (!isShown) return { kind: 'unseen' };
    // A room that has shown the game all along does not prove that the command has arrived.
    return wasShown ? LOST : undefined;
  }

  /** On a slow line a message that shows the game is as good as an answer. */
  private async loadGame(run: Run, command: CommandPayload, wasShown: boolean): Promise<CmdAck> {
    const { clock } = this.environment;
    const answer = this.post(command);
    const isLate = new Promise<undefined>((resolve) => {
      clock.after(USUAL_ANSWER_MS, () => resolve(undefined));
    });
    const early = await Promise.race([answer, isLate]);
    // Sent again, it would take the place of the card that has followed.
    if (early || run.overtaken.signal.aborted) return early ?? answer;
    const sight = this.roomShows(run, String(command.game), wasShown).then((isShown) =>
      isShown ? { id: 'seen', ok: true } : answer,
    );
    // There may be nothing new to show. Loading the same game twice changes nothing.
    const again = wasShown ? this.post(command, GAME_LOAD_CONFIRM_MS) : answer;
    return Promise.race([answer, again, sight]);
  }

  private roomShows({ overtaken }: Run, game: string | null, needsFresh: boolean): Promise<boolean> {
    const { console, clock } = this.environment;
    return roomShowsGame(console, clock, {
      game,
      needsFresh,
      timeoutMs: GAME_LOAD_CONFIRM_MS,
      signal: overtaken.signal,
    });
  }

  /** Read anew after every wait: another card, another room or a round may have come between. */
  private mayChangeRoom({ overtaken, roomKey }: Run): boolean {
    const isLocked = isLiveRoundLocked(selectLiveRoundLock(this.environment.console.getState()));
    return !overtaken.signal.aborted && roomKey === this.roomKey && !isLocked;
  }

  // ---------------------------------------------------------------- how it went

  private conclude(run: Run, card: PresetSlot, delivery: Delivery) {
    if (delivery.kind === 'arrived') {
      const isSameCard = run.edition === editionOf(this.environment.cards.getState(), card.id);
      if (isSameCard) this.noteOnAir(card, delivery.refusal);
      else this.onAir.getState().leave();
      return;
    }
    const mayBeInRoom = (run.isBegun || delivery.kind === 'lost') && run.roomKey === this.roomKey;
    if (mayBeInRoom) this.takeOthersOffAir(card);
    if (delivery.kind === 'refused') toastAckFailure(delivery.refusal.error, delivery.refusal.code);
    else {
      toast(STR.feedback.cardLoadUncertain, { tone: 'error', durationMs: ERROR_TOAST_MS });
      this.offer(card.id);
    }
  }

  /** The room may hold something of this card by now: it must not be taken for the card before it. */
  private takeOthersOffAir({ id }: PresetSlot) {
    const { slotId, leave } = this.onAir.getState();
    if (slotId !== id) leave();
  }

  private noteOnAir(card: PresetSlot, refusal: CmdAck | undefined) {
    this.onAir.getState().put(this.environment.console.getState(), card);
    toast(
      STR.feedback.applied,
      refusal
        ? { detail: describeAckError(refusal.error, refusal.code), durationMs: ERROR_TOAST_MS }
        : { tone: 'success' },
    );
  }
}
