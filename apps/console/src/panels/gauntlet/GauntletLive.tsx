import { GAUNTLET_SEAT_POSITIONS, gauntletSeatCount } from '@kelvo/protocol';
import { useConfigState } from '../../commands/targetContext';
import { formatDurationMs, Panel } from '../../components/kit';
import { STR } from '../../locales';
import { PkPowerupsPanel } from '../common/powerups/PkPowerupsPanel';
import { readPowerups } from '../common/powerups/powerupRules';
import { GauntletLineup } from './lineup/GauntletLineup';
import { Fighters } from './live/Fighters';
import { Revive } from './live/Revive';
import { GauntletReset, RoundActions } from './live/RoundActions';
import { GauntletClock, GauntletStatus } from './live/status';
import { rules, seatLabels } from './rules';
import { useStageSeats } from './stageSeats';

/** Runs the rounds of the gauntlet. */
export function GauntletLive() {
  const seats = useConfigState(({ gauntlet }) => gauntletSeatCount(gauntlet));
  const durationMs = useConfigState((room) => rules.read(room).durationMs);
  const hasPowerups = useConfigState((room) => readPowerups(room).some(({ enabled }) => enabled));
  const stage = useStageSeats();
  const names = seatLabels(seats).map((label, index) => [GAUNTLET_SEAT_POSITIONS[index], label]);
  return (
    <Panel
      title={STR.gauntlet.title}
      helpHint={STR.gauntlet.helpHint}
      subtitle={`${STR.scoringPage.peopleCountLabel(seats)} · ${formatDurationMs(durationMs)}`}
      status={<GauntletStatus />}
      action={<GauntletClock />}
    >
      <Fighters />
      <Revive />
      <GauntletLineup mode="live" stage={stage} />
      <RoundActions />
      {hasPowerups && <PkPowerupsPanel mode="operate" arena seatLabels={Object.fromEntries(names)} />}
      <GauntletReset />
    </Panel>
  );
}
