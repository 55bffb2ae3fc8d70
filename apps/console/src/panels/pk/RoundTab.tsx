import { PK_SIDE_COUNT_OPTIONS } from '@kelvo/protocol';
import { SegmentedField } from '../../components/kit/fields';
import { STR } from '../../locales';
import { PkMvpCard } from '../common/pkEffects/PkMvpCard';
import { PkScoreSoundCard } from '../common/pkEffects/PkScoreSoundCard';
import type { GamePanelProps } from '../registry';
import type { PkGame } from './game';
import { LookGroup } from './LookGroup';
import { PlayModePicker } from './playModes';
import { RoundGroup } from './RoundGroup';
import styles from './RoundTab.module.css';
import { GiftBindGrid } from './sides/GiftBindGrid';
import { MatchLineupSummary } from './sides/MatchLineupSummary';

export interface RoundTabProps
  extends Pick<GamePanelProps, 'slotId' | 'durationSec' | 'onDurationChange' | 'onSelectSides'> {
  game: PkGame;
}

/** Who plays, by which rules and for how long, and how it looks. */
export function RoundTab({ game, slotId, durationSec, onDurationChange, onSelectSides }: RoundTabProps) {
  const { sides, canBeOfficial, isOfficial } = game;
  return (
    <>
      {(onSelectSides || canBeOfficial) && (
        <div className={styles.format}>
          {onSelectSides && (
            <SegmentedField
              label={STR.pkWorkbench.participantCountLabel}
              value={sides}
              options={SIDE_COUNTS}
              onChange={onSelectSides}
            />
          )}
          {canBeOfficial && <PlayModePicker mode={isOfficial ? 'official' : 'sticker'} />}
        </div>
      )}
      <RoundGroup durationSec={durationSec} onDurationChange={onDurationChange} isOfficial={isOfficial} />
      {isOfficial ? <MatchLineupSummary /> : <GiftBindGrid />}
      {!isOfficial && <LookGroup slotId={slotId} />}
      {sides > 2 && <PkMvpCard />}
      {sides > 2 && <PkScoreSoundCard />}
    </>
  );
}

const SIDE_COUNTS = PK_SIDE_COUNT_OPTIONS.map((count) => ({
  value: count as number,
  label: STR.scoringPage.peopleCountLabel(count),
}));
