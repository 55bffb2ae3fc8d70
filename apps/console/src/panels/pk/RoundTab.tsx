import { PK_SIDE_COUNT_OPTIONS, PK_SIDE_LETTERS } from '@kelvo/protocol';
import { useConfigSend } from '../../commands/targetContext';
import { SegmentedField } from '../../components/kit/fields';
import { STR } from '../../locales';
import { slotAssignments } from '../../store/hosts/hostRoster';
import { PkMvpCard } from '../common/pkEffects/PkMvpCard';
import { PkScoreSoundCard } from '../common/pkEffects/PkScoreSoundCard';
import type { GamePanelProps } from '../panelProps';
import type { PkGame } from './game';
import { giftsOfHosts } from './giftBinding';
import { useLiveHosts } from './hosts';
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
  const { getState, sendManyChecked } = useConfigSend();
  const { profiles, entries } = useLiveHosts();

  function selectSides(count: number) {
    onSelectSides?.(count);
    // At once: the streamer may leave before the room has the new sides.
    const seats = slotAssignments(PK_SIDE_LETTERS.slice(sides, count), profiles, entries);
    const gifts = giftsOfHosts(seats, getState().giftBindings);
    if (gifts.length > 0) void sendManyChecked(gifts);
  }

  return (
    <>
      {(onSelectSides || canBeOfficial) && (
        <div className={styles.format}>
          {onSelectSides && (
            <SegmentedField
              label={STR.pkWorkbench.participantCountLabel}
              value={sides}
              options={SIDE_COUNTS}
              onChange={selectSides}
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
