import { gamePin } from '../../cards/cardFile';
import { useOnAir } from '../../cards/onAir';
import { gameLabel } from '../../catalogue/scoringGames';
import { useServerNow } from '../../components/blocks/round/countdown';
import { Button } from '../../components/kit';
import { readingArrows } from '../../components/kit/direction';
import { useRoomContent } from '../../components/stage/useStageItem';
import { STR } from '../../locales/first';
import { useConsole } from '../../store/console';
import { formatCountdown, type LiveRoundTiming, liveRoundTiming, roundPhaseOf } from '../../store/room/round';
import styles from './LiveRoundStrip.module.css';

/** Stays in sight while the streamer looks at something else during a round or after it, and leads back. */
export function LiveRoundStrip() {
  const label = useConsole(({ state }) => gameLabel(state.activeGame));
  const isRunning = useConsole(({ state }) => roundPhaseOf(state) === 'running');
  const timing = useRoomContent(({ state }) => liveRoundTiming(state));
  const now = useServerNow(timing?.kind === 'countdown');
  const { liveRoundStrip, backToLive } = STR.home;

  function goBack() {
    const { slotId } = useOnAir.getState();
    useConsole.getState().setHomeFocus(slotId === null ? null : gamePin(slotId));
  }

  return (
    <section className={styles.strip}>
      <span className={styles.text}>{isRunning ? liveRoundStrip(label, timeText(timing, now)) : label}</span>
      <Button tone="primary" onClick={goBack}>
        {readingArrows(`${backToLive(label)} →`)}
      </Button>
    </section>
  );
}

function timeText(timing: LiveRoundTiming | null, now: number): string | null {
  const { paused, closed } = STR.home.liveRoundStatus;
  switch (timing?.kind) {
    case 'countdown':
      return formatCountdown(timing.endsAt, now);
    case 'frozen':
      return `${formatCountdown(timing.remainingMs, 0)} ${paused}`;
    case 'status':
      return { running: null, paused, closed }[timing.status];
    default:
      return null;
  }
}
