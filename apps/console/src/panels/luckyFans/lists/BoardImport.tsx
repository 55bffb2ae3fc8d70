import { type RoomState, rankRangeOf, sliceRankRange } from '@kelvo/protocol';
import { useState } from 'react';
import { useLiveActions } from '../../../commands/editing/liveActions';
import { useLiveState } from '../../../commands/targetContext';
import { Button, Input, Segmented } from '../../../components/kit';
import { STR } from '../../../locales';
import { toast } from '../../../store/toasts';
import styles from './lists.module.css';

const { luckyFans: texts, feedback } = STR;

const MOST_NAMES = 100;

type Board = 'topLikers' | 'roundRank';

/** How many the board shows on stream. */
const shownOn = (board: Board) => (room: RoomState) =>
  sliceRankRange(room[board]?.entries ?? [], rankRangeOf(room[board])).length;

/** Takes the names from a leaderboard. */
export function BoardImport({ disabled }: { disabled: boolean }) {
  const [source, choose] = useState<Board>('topLikers');
  const [topN, setTopN] = useState('');
  const [minDiamonds, setMinDiamonds] = useState('');
  const counts = {
    topLikers: useLiveState(shownOn('topLikers')),
    roundRank: useLiveState(shownOn('roundRank')),
  };
  const { isBusy, run } = useLiveActions();

  function importNames() {
    if (counts[source] === 0) return toast(texts.importSourceEmpty);
    void run(
      {
        cmd: 'luckyFans.importRoster',
        source,
        ...(topN !== '' && { topN: Math.min(MOST_NAMES, Number(topN)) }),
        ...(Number(minDiamonds) > 0 && { minDiamonds: Number(minDiamonds) }),
      },
      { okMessage: feedback.imported },
    );
  }

  const option = (value: Board, name: string) => ({ value, label: `${name}（${counts[value]}）` });
  return (
    <div className={styles.import}>
      <Segmented
        ariaLabel={texts.importTitle}
        value={source}
        options={[
          option('topLikers', texts.importSourceTopLikers),
          option('roundRank', texts.importSourceRoundRank),
        ]}
        onChange={choose}
      />
      <DigitsInput label={texts.importTopNPlaceholder} value={topN} onChange={setTopN} />
      <DigitsInput label={texts.importMinDiamondsPlaceholder} value={minDiamonds} onChange={setMinDiamonds} />
      <Button disabled={disabled || isBusy} onClick={importNames}>
        {texts.importSubmit}
      </Button>
    </div>
  );
}

interface DigitsInputProps {
  label: string;
  value: string;
  onChange: (digits: string) => void;
}

function DigitsInput({ label, value, onChange }: DigitsInputProps) {
  return (
    <Input
      inputMode="numeric"
      aria-label={label}
      placeholder={label}
      value={value}
      onChange={({ target }) => onChange(target.value.replace(/\D/g, ''))}
    />
  );
}
