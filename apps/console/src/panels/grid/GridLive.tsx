import { useLiveActions } from '../../commands/editing/liveActions';
import { useConfigState } from '../../commands/targetContext';
import { formatDurationMs, Panel } from '../../components/kit';
import { STR } from '../../locales';
import { ResetRow } from '../common/live/ResetRow';
import { useWallDraft } from './cells/wallDraft';
import { LiveVotes } from './live/LiveVotes';
import { RoundActions } from './live/RoundActions';
import { useRestart } from './live/restart';
import { WallClock, WallStatus } from './live/status';
import { settings } from './wall';

/** Runs the rounds of the gift wall, and shows who leads. */
export function GridLive() {
  const isTimed = useConfigState((room) => settings.read(room).timerMode === 'timed');
  const durationMs = useConfigState((room) => settings.read(room).durationMs);
  const restart = useRestart();
  // During the show too the cells are kept linked with the roster.
  useWallDraft('live');
  const { run } = useLiveActions();
  const { timerModeTimed, timerModeUntimed } = STR.grid;
  return (
    <Panel
      title={STR.grid.title}
      helpHint={STR.grid.helpHint}
      subtitle={isTimed ? `${timerModeTimed} · ${formatDurationMs(durationMs)}` : timerModeUntimed}
      status={<WallStatus />}
      action={<WallClock />}
    >
      <LiveVotes />
      <RoundActions restart={restart} />
      <ResetRow
        label={STR.components.controlPanel.reset}
        confirmLabel={STR.components.controlPanel.resetConfirm}
        disabled={restart.isPending}
        onReset={() => run({ cmd: 'grid.reset' })}
      />
    </Panel>
  );
}
