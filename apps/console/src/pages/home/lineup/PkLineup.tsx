import { type HostProfile, isPkDuelGame, type RoomState } from '@kelvo/protocol';
import { hasGameInPlay } from '../../../cards/liveCard';
import { useOnAir } from '../../../cards/onAir';
import { usePresets } from '../../../cards/presets';
import { configIssueText, scoringConfigWarning } from '../../../commands/issues/configIssues';
import { useLiveState } from '../../../commands/targetContext';
import { lineupCopy } from '../../../commands/texts';
import { ConfigIssueBanner, MissingGiftBanner } from '../../../components/blocks/ConfigIssues';
import { useRoster } from '../../../components/blocks/hosts/roster';
import { Hint } from '../../../components/kit';
import { STR } from '../../../locales/first';
import { CollapsibleWrap } from './CollapsibleWrap';
import { HostCard } from './HostCard';
import { useHostSwap } from './hostSwap';
import styles from './PkLineup.module.css';
import { lacksSideGift } from './rowGift';
import { type LineupRow, pkStageAndBench } from './stageAndBench';

const NO_PROFILES: readonly HostProfile[] = [];

const sideKeyOf = ({ pk }: RoomState) => pk.scores.map(({ side }) => side).join('|');
const isUnderWay = ({ pk }: RoomState) => ['running', 'paused', 'settling'].includes(pk.phase);

/** Who stands on stage, who waits, and how they change places. */
export function PkLineup() {
  const isDuel = useLiveState(({ activeGame }) => isPkDuelGame(activeGame));
  return isDuel ? <Lineup /> : null;
}

function Lineup() {
  const sideKey = useLiveState(sideKeyOf);
  const sides = sideKey.split('|');
  const profiles = useLiveState(({ hostProfiles }) => hostProfiles?.profiles ?? NO_PROFILES);
  const isLive = useLiveState(isUnderWay);
  const { onStage, bench } = pkStageAndBench(sides, profiles, useRoster());
  const swap = useHostSwap([...onStage, ...bench], isLive);
  const { parenSuffix } = STR.common;
  const { benchShowMore, benchCollapse } = STR.hostLineup;
  const texts = lineupCopy();

  const card = (row: LineupRow, position: number, isHidden = false) => (
    <HostCard
      key={row.entry.id}
      row={row}
      position={position}
      isLocked={isLive && row.side !== null}
      isHidden={isHidden}
      swap={swap}
    />
  );
  return (
    <div className={styles.lineup}>
      <Warnings sides={sides} hasHosts={onStage.length > 0} />
      {isLive && <Hint>{texts.liveLocked}</Hint>}
      <h4 className={styles.title}>{texts.onStage + parenSuffix(onStage.length)}</h4>
      <div className={styles.stage}>{onStage.map((row) => card(row, row.index + 1))}</div>
      <h4 className={styles.title}>{texts.bench + parenSuffix(bench.length)}</h4>
      <CollapsibleWrap
        items={bench}
        itemKey={({ entry }) => entry.id}
        renderItem={(row, isHidden) => card(row, sides.length + row.index + 1, isHidden)}
        memoryKey="home-pk-bench"
        moreLabel={benchShowMore}
        collapseLabel={benchCollapse}
      />
    </div>
  );
}

/** Nothing is missing in a room that nobody has begun to set up. */
function Warnings({ sides, hasHosts }: { sides: readonly string[]; hasHosts: boolean }) {
  const activeGame = useLiveState((room) => room.activeGame);
  const onAir = useOnAir();
  const isInPlay = usePresets(({ file }) => hasGameInPlay(onAir, file, activeGame));
  const lacksGift = useLiveState((room) => sides.some((side) => lacksSideGift(room, side)));
  const warning = useLiveState((room) => scoringConfigWarning(room.activeGame, room));
  if (!hasHosts && !isInPlay) return null;
  return (
    <>
      {lacksGift && <MissingGiftBanner />}
      {warning && <ConfigIssueBanner>{configIssueText(warning)}</ConfigIssueBanner>}
    </>
  );
}
