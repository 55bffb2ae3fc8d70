import { WARMUP_TRACKS, type WarmupTrack } from '@kelvo/protocol';
import { sendCmdChecked } from '../../commands/checkedSend';
import { useLiveActions } from '../../commands/editing/liveActions';
import { liveRoom, useLiveState } from '../../commands/targetContext';
import { PanelRoundButtons } from '../../components/blocks/round/PanelRoundButtons';
import { RoundStatus, RoundTime } from '../../components/blocks/round/PanelStatusBar';
import { toPanelPhase } from '../../components/blocks/round/panelPhase';
import { Button, ConfirmButton, HelpHint } from '../../components/kit';
import { warmupTrackLabel } from '../../components/stage/stageItem';
import { STR } from '../../locales';
import { groupDigits } from '../../locales/digits';
import { useConsole } from '../../store/console';
import { RoundHistory } from './RoundHistory';
import { roundsOfTrack } from './rounds';
import { startableTracks, useTrack } from './tracks';
import styles from './WarmupLive.module.css';

const { warmupPanel: texts, warmupExtras: extras, components } = STR;

/** Runs the rounds of the goals. */
export function WarmupLive() {
  const hasGifts = useTrack('gift', 'exists');
  const hasFollows = useTrack('follow', 'exists');
  const isShown = { comment: true, like: true, gift: hasGifts, follow: hasFollows };
  return (
    <>
      <StartAll />
      {WARMUP_TRACKS.map((track) => isShown[track] && <TrackRound key={track} track={track} />)}
    </>
  );
}

/** The streamer's duration for the next round; none for a round without limit. */
function startCommand(track: WarmupTrack) {
  const durationMs = useConsole.getState().warmupDraft.durationMs[track];
  return { cmd: 'warmup.start' as const, track, ...(durationMs !== undefined && { durationMs }) };
}

function StartAll() {
  const canStart = useLiveState((room) => startableTracks(room).length > 0);
  const { isBusy, run } = useLiveActions();
  return (
    <div className={styles.startAll}>
      <Button
        tone="primary"
        disabled={!canStart || isBusy}
        onClick={() => run(startableTracks(liveRoom()).map(startCommand))}
      >
        {texts.startAll}
      </Button>
    </div>
  );
}

function TrackRound({ track }: { track: WarmupTrack }) {
  const phase = toPanelPhase(useTrack(track, 'phase'));
  const endsAt = useTrack(track, 'endsAt');
  const { unlimited } = components.roundControl;
  return (
    <section className={styles.track} aria-label={warmupTrackLabel(track)}>
      <div className={styles.status}>
        <RoundStatus phase={phase} endsAt={endsAt} />
        <Standing track={track} />
        {phase === 'running' && (
          <span className={styles.time}>
            {endsAt === null ? unlimited : <RoundTime phase={phase} endsAt={endsAt} />}
          </span>
        )}
      </div>
      <Progress track={track} />
      <Actions track={track} />
      <HeldGoal track={track} />
      <RoundHistory track={track} />
    </section>
  );
}

function Standing({ track }: { track: WarmupTrack }) {
  const target = useTrack(track, 'target');
  return (
    <span className={styles.standing}>
      <b>{warmupTrackLabel(track)}</b> <b className={styles.count}>{groupDigits(useTrack(track, 'count'))}</b>
      {target !== null && ` / ${groupDigits(target)}`}
    </span>
  );
}

function Progress({ track }: { track: WarmupTrack }) {
  const count = useTrack(track, 'count');
  const target = useTrack(track, 'target');
  if (target === null) return null;
  const share = Math.min(1, count / target);
  return (
    <div className={styles.progress} data-full={share === 1 || undefined} aria-hidden="true">
      <span style={{ inlineSize: `${share * 100}%` }} />
    </div>
  );
}

function Actions({ track }: { track: WarmupTrack }) {
  const phase = toPanelPhase(useTrack(track, 'phase'));
  const { isBusy, run } = useLiveActions(phase);
  // These ask first: no press can fall on them by mistake.
  const { run: end } = useLiveActions();
  const { run: clear } = useLiveActions();
  const { endRoundConfirm, reset, resetConfirm } = components.controlPanel;
  return (
    <div className={styles.actions}>
      <PanelRoundButtons
        phase={phase}
        startWhenEnded
        disabled={isBusy}
        onStart={() => run(startCommand(track))}
        onPause={() => run({ cmd: 'warmup.pause', track })}
        onResume={() => run({ cmd: 'warmup.resume', track })}
      />
      <div className={styles.end}>
        {(phase === 'running' || phase === 'paused') && (
          <ConfirmButton confirmLabel={endRoundConfirm} onConfirm={() => end({ cmd: 'warmup.end', track })}>
            {texts.endButton}
          </ConfirmButton>
        )}
      </div>
      <div className={styles.rest}>
        <Button
          tone="ghost"
          ariaLabel={`${texts.plusOneAria} (${warmupTrackLabel(track)})`}
          onClick={() => sendCmdChecked({ cmd: 'warmup.adjust', track, delta: 1 })}
        >
          {texts.plusOne}
        </Button>
        <ConfirmButton confirmLabel={resetConfirm} onConfirm={() => clear({ cmd: 'warmup.reset', track })}>
          {reset}
        </ConfirmButton>
      </div>
    </div>
  );
}

/** A goal that stays lit waits here for the streamer, who has done what was promised for it. */
function HeldGoal({ track }: { track: WarmupTrack }) {
  const isHeld = useTrack(track, 'isHeld');
  const isReached = useTrack(track, 'isReached');
  const target = useTrack(track, 'target');
  const finished = useLiveState(({ warmup }) => roundsOfTrack(warmup?.rounds ?? [], track).length);
  const { isBusy, run } = useLiveActions(String(finished));
  if (!isHeld || target === null) return null;
  return (
    <div className={styles.held}>
      <Button
        tone={isReached ? 'primary' : 'ghost'}
        edge="start"
        disabled={isBusy}
        onClick={() => run({ cmd: 'warmup.nextRound', track })}
      >
        {extras.resetButton}
      </Button>
      <HelpHint text={extras.resetHint} />
      {isReached && (
        <span role="status" className={styles.full}>
          {extras.reached}
        </span>
      )}
    </div>
  );
}
