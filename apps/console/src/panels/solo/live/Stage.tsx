import { useConfigState } from '../../../commands/targetContext';
import { useRoster } from '../../../components/blocks/hosts/roster';
import { colors } from '../../../components/kit';
import { STR } from '../../../locales';
import { rosterEntryAvatar } from '../../../store/hosts/hostRoster';
import { rosterEntryFor } from '../../../store/hosts/rosterLinks';
import { Standing, StandingScore, Standings } from '../../common/live/Standings';
import { soloOf } from '../record';
import { GoalProgress, hasProgress, LastVerdict } from './GoalProgress';

const texts = STR.solo;

/** Who performs, or will next, and how near the goal is. */
export function Stage() {
  const current = useConfigState((room) => soloOf(room).current);
  const next = useConfigState((room) => soloOf(room).queue?.[0]);
  const hasGoal = useConfigState(hasProgress);
  const roster = useRoster();
  const member = current ?? next;
  const host = member && rosterEntryFor(roster, { hostId: member.memberId, stageId: member.memberId });
  const handle = host?.handle.trim().replace(/^@+/, '');
  return (
    <Standings sides={1}>
      <Standing
        name={member?.name ?? texts.noOne}
        muted={!current}
        initial={member ? member.name : null}
        avatarUrl={(host && rosterEntryAvatar(host)) ?? member?.avatarUrl}
        color={current ? colors.brandSolid : 'transparent'}
        heading={
          <>
            {current ? texts.currentLabel : texts.upNextLabel}
            {handle && <bdi dir="ltr">@{handle}</bdi>}
          </>
        }
        score={
          <>
            {hasGoal ? <GoalProgress /> : current && <Score />}
            <LastVerdict />
          </>
        }
      />
    </Standings>
  );
}

function Score() {
  return <StandingScore points={useConfigState((room) => soloOf(room).score ?? 0)} />;
}
