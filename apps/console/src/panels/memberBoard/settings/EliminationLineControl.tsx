import { memberBoardEffectiveRangeTo } from '@kelvo/protocol';
import { useId } from 'react';
import { useLiveState } from '../../../commands/targetContext';
import { Banner, FieldGrid, SettingsField } from '../../../components/kit';
import { STR } from '../../../locales';
import { SegmentedSetting, SwitchSetting, TextSetting, useSetting } from '../../common/settings';
import { layout, eliminationLine as line } from '../board';
import styles from '../memberBoard.module.css';
import { LayoutNumber } from './LayoutNumber';

const texts = STR.memberBoard;

const LABEL_MAX = 15;

const JUDGMENTS = [
  { value: 'rank', label: texts.eliminationByRank },
  { value: 'score', label: texts.eliminationByScore },
] as const;

/** A line across the board, below which members are in danger. */
export function EliminationLineControl() {
  const isEnabled = useLiveState((room) => line.read(room).enabled);
  const isByRank = useLiveState((room) => line.read(room).judgment === 'rank');
  return (
    <>
      <SwitchSetting of={line} field="enabled" label={texts.eliminationTitle} help={texts.eliminationHint} />
      {isEnabled && (
        <div className={styles.elimination}>
          <FieldGrid>
            <SegmentedSetting
              of={line}
              field="judgment"
              label={texts.eliminationJudgmentLabel}
              options={JUDGMENTS}
            />
            {isByRank ? <SafeRanks /> : <ScoreLine />}
            <TextSetting
              of={line}
              field="label"
              label={texts.eliminationLabelLabel}
              placeholder={texts.eliminationLabelPlaceholder}
              maxLength={LABEL_MAX}
              trim
            />
          </FieldGrid>
          {isByRank && <OutOfViewNotice />}
          <SwitchSetting of={line} field="danger" label={texts.eliminationDangerLabel} />
        </div>
      )}
    </>
  );
}

const useLastRank = () => useLiveState((room) => memberBoardEffectiveRangeTo(layout.read(room)));

function SafeRanks() {
  const id = useId();
  const max = useLastRank();
  const [rank, change] = useSetting(line, 'rank');
  return (
    <SettingsField label={texts.eliminationRankLabel(max)} controlId={id}>
      <LayoutNumber id={id} value={rank} min={1} max={max} onCommit={change} />
    </SettingsField>
  );
}

function ScoreLine() {
  const id = useId();
  const [score, change] = useSetting(line, 'score');
  return (
    <SettingsField label={texts.eliminationScoreLabel} controlId={id}>
      <LayoutNumber id={id} value={score} min={1} onCommit={change} />
    </SettingsField>
  );
}

function OutOfViewNotice() {
  const max = useLastRank();
  const rank = useLiveState((room) => line.read(room).rank);
  if (rank <= max) return null;
  return <Banner tone="warning">{texts.eliminationRankOutOfView(rank, max)}</Banner>;
}
