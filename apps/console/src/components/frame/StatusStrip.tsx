/*
 * Shows the connection, the current focus and the diamonds while live mode is on, all read from
 * the stores. LiveStrip lays out the cells, and several of them render nothing when they have
 * nothing to say. The focus is a tool if one is chosen, otherwise the game: for a PK a clock and a
 * cell for each seat, for other games the name. The cells select their own small parts of the
 * store, so a new gift count does not render the whole strip again.
 */
import { type PkPhase, usesPkWorkbench } from '@kelvo/protocol';
import { hasGameInPlay } from '../../cards/liveCard';
import { useOnAir } from '../../cards/onAir';
import { usePresets } from '../../cards/presets';
import { SHOW_EFFECTS_ENABLED, toolLabel } from '../../catalogue/interactTools';
import { gameLabel } from '../../catalogue/scoringGames';
import { groupDigits } from '../../locales/digits';
import { STR } from '../../locales/first';
import { useConsole } from '../../store/console';
import type { PinnedRef } from '../../store/consoleState';
import { formatCountdown, roundPhaseOf } from '../../store/room/round';
import { readableSideLabel, seatDisplayName } from '../../store/room/seatNames';
import { useAnnounced } from '../blocks/Announcements';
import { isZeroHeld, useRoundNow } from '../blocks/round/countdown';
import { colors, Figure, placeColor } from '../kit';
import { getConnectionDisplayState } from './connectionDisplay';
import styles from './StatusStrip.module.css';

/** The state of the show while it is live, in letters that can be read from across the room. */
export function StatusStrip() {
  const liveMode = useConsole((console) => console.liveMode);
  const isReceiving = useConsole(
    ({ status, state }) => status === 'open' && state.connection.source === 'connected',
  );
  // Called before liveMode is consulted, so the connection text is passed on even while no strip
  // is shown.
  useAnnounced(isReceiving ? STR.shell.connected : STR.shell.disconnected);
  return liveMode ? <LiveStrip /> : null;
}

function LiveStrip() {
  const isOpen = useConsole(({ status }) => status === 'open');
  const isReceiving = useConsole(({ state }) => state.connection.source === 'connected');
  const { connected, disconnected } = STR.shell;
  // The graver state wins: without an open connection the tone is 'danger', whatever the room
  // says. An open connection with no connected source gives 'warning', and with both in order
  // there is no tone.
  const problem = isReceiving ? undefined : 'warning';
  return (
    <section className={styles.strip} data-tone={isOpen ? problem : 'danger'}>
      <div className={styles.cells}>
        <span className={styles.service} data-ok={isOpen}>
          {isOpen ? connected : disconnected}
        </span>
        <LiveRoomCells />
        <FocusCells />
        <DiamondsCell />
      </div>
    </section>
  );
}

/** Only while the live room is not there. */
function LiveRoomCells() {
  const source = useConsole(({ state }) => state.connection.source);
  const errorCode = useConsole(({ state }) => state.connection.errorCode);
  const handle = useConsole(({ connectHandle }) => connectHandle);
  const { waitingForLive, hintLiveEnded } = STR.bottomBar;
  // Checked before the display state, so a live that has ended gets its own hint and not the
  // waiting cell.
  if (source === 'disconnected' && errorCode === 'live_ended') {
    return <span className={styles.notice}>{hintLiveEnded}</span>;
  }
  if (getConnectionDisplayState(source, errorCode) !== 'waitingForLive') return null;
  return <Cell label={waitingForLive} value={handle ? `@${handle}` : '—'} tone={colors.warningText} />;
}

/** What the home page is about: a tool, or the game in play. */
function FocusCells() {
  // The selector gives a string or null, which compare by value: a new focus object for the same
  // tool causes no render.
  const tool = useConsole(({ homeFocus }) => focusedTool(homeFocus));
  const activeGame = useConsole(({ state }) => state.activeGame);
  const onAir = useOnAir();
  const hasCard = usePresets(({ file }) => hasGameInPlay(onAir, file, activeGame));
  const isRunning = useConsole(({ state }) => roundPhaseOf(state) === 'running');
  const { currentFocus } = STR.shell;
  // The returns stand below all the hooks, because React needs the same hooks in the same order on
  // each render.
  if (tool) return <Cell label={currentFocus} value={toolLabel(tool)} />;
  // Either sign is enough, so a running round is shown even when no card has the game in play.
  if (!hasCard && !isRunning) return null;
  return usesPkWorkbench(activeGame) ? (
    <PkCells />
  ) : (
    <Cell label={currentFocus} value={gameLabel(activeGame)} />
  );
}

/**
 * Gives null for a pin of another kind, and for 'showFx' while show effects are switched off;
 * FocusCells then turns to the game.
 */
function focusedTool(focus: PinnedRef | null): string | null {
  if (focus?.kind !== 'interact') return null;
  return focus.toolId === 'showFx' && !SHOW_EFFECTS_ENABLED ? null : focus.toolId;
}

/** Each has room for a score of eight digits in the usual size. */
const ROOMY_SEATS = 6;

/**
 * The cells keep the order of the scores, and a seat's position picks its colour when the score
 * brings none. The fallback for a name is the readable label, or the side itself if that is empty.
 * Six seats still have the usual size; from seven on all are small.
 */
function PkCells() {
  const scores = useConsole(({ state }) => state.pk.scores);
  // The empty list is made outside the selector: inside, it would be a new array on each read and
  // look like a change of the store.
  const profiles = useConsole(({ state }) => state.hostProfiles?.profiles) ?? [];
  return (
    <>
      <PkClock />
      <div className={styles.seats}>
        {scores.map(({ side, label, score, color }, seat) => (
          <Cell
            key={side}
            label={seatDisplayName(side, profiles, () => readableSideLabel(label) || side)}
            value={groupDigits(score)}
            tone={color || placeColor(seat)}
            isSmall={scores.length > ROOMY_SEATS}
          />
        ))}
      </div>
    </>
  );
}

function PkClock() {
  const phase = useConsole(({ state }) => state.pk.phase);
  const endsAt = useConsole(({ state }) => state.pk.endsAt);
  // The clock gets 'preparing' for an idle PK, while timeLeft below gets the real phase and so
  // shows dashes.
  const now = useRoundNow({
    phase: phase === 'idle' ? 'preparing' : phase,
    endsAt,
    holdSettlementZero: true,
  });
  return <Cell label={STR.shell.remaining} value={timeLeft(phase, endsAt, now)} />;
}

/**
 * Turns a phase and two times in milliseconds into the clock's text. The order of the checks
 * matters: a paused PK shows its word even if endsAt is set, and settling is dealt with before the
 * general countdown, which would go on showing 00:00.
 */
export function timeLeft(phase: PkPhase, endsAt: number | null | undefined, now: number): string {
  if (phase === 'paused') return STR.roundControls.statusPaused;
  if (phase === 'settling') {
    const isHeld = isZeroHeld({ phase, endsAt, holdSettlementZero: true }, now);
    // A countdown from now to now is zero, so the held text does not depend on endsAt.
    return isHeld ? formatCountdown(now, now) : STR.components.controlPanel.phase.settling;
  }
  // Null, undefined and 0 all count as no end and give dashes. An end that has passed gives 00:00,
  // not a negative time.
  return endsAt && phase !== 'idle' ? formatCountdown(endsAt, now) : '--:--';
}

function DiamondsCell() {
  // The start of a round decides, not the amounts: a round that has just begun shows its own 0,
  // not the larger sum of the session.
  const isRoundOn = useConsole(({ roundStartTs }) => roundStartTs !== null);
  const diamonds = useConsole(({ giftDiamonds }) => (isRoundOn ? giftDiamonds.round : giftDiamonds.session));
  const { roundDiamonds, sessionDiamonds } = STR.shell;
  return <Cell label={isRoundOn ? roundDiamonds : sessionDiamonds} value={groupDigits(diamonds)} />;
}

interface CellProps {
  label: string;
  value: string;
  /** The colour of the value. */
  tone?: string | undefined;
  isSmall?: boolean;
}

/**
 * isSmall is taken out of the props and reaches Figure as a size, 16 or 20.
 */
export function Cell({ isSmall = false, ...figure }: CellProps) {
  return <Figure {...figure} size={isSmall ? 16 : 20} />;
}
