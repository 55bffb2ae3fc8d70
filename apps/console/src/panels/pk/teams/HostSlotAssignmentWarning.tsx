import { TEAMS_GAME } from '@kelvo/protocol';
import { useConfigState, useLiveState } from '../../../commands/targetContext';
import { Banner } from '../../../components/kit';
import { STR } from '../../../locales';
import { handleKey } from '../../../store/hosts/hostRoster';

/** Gifts find their team by the host's avatar: without a host on a side, they count for nobody. */
export function HostSlotAssignmentWarning({ isConfig }: { isConfig: boolean }) {
  const isByHost = useConfigState(
    ({ activeGame, teams }) => activeGame === TEAMS_GAME && (teams?.assignMode ?? 'byHost') === 'byHost',
  );
  const hasHost = useLiveState(({ hostProfiles }) =>
    (hostProfiles?.profiles ?? []).some(
      ({ slot, handle }) => (slot === 'A' || slot === 'B') && handleKey(handle) !== '',
    ),
  );
  if (!isByHost || hasHost) return null;
  const { hostSlotAssignEmptyConfig, hostSlotAssignEmptyLive } = STR.pkWorkbench;
  return (
    <Banner tone="warning" style={{ flexBasis: '100%' }}>
      {isConfig ? hostSlotAssignEmptyConfig : hostSlotAssignEmptyLive}
    </Banner>
  );
}
