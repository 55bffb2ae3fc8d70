import { RANK_RANGE_MAX, type RankRange } from '@kelvo/protocol';
import { Button, Input, SettingsField, useCommitOnBlur } from '../../components/kit';
import { useKeyedFlash } from '../../components/kit/flash';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { toast } from '../../store/toasts';
import { type RankBoard, useRankBoardPreview } from '../../store/tools/rankBoardPreview';
import { usePreference, useRankRange } from './board';
import styles from './rankBoards.module.css';

const texts = STR.rankWidgets;

interface BoardProps {
  board: RankBoard;
}

/** The ranks that viewers see: those of the one board, or of each of two. */
export function RankRangeControls({ board }: BoardProps) {
  const isDual = usePreference(board).mode === 'dual';
  return (
    <SettingsField label={texts.rangeLabel(RANK_RANGE_MAX)} {...(isDual && { help: texts.twoBoardsHint })}>
      {isDual ? <TwoBoardRanges board={board} /> : <OneBoardRange board={board} />}
    </SettingsField>
  );
}

const PRESETS: readonly RankRange[] = [3, 5, 10, 30].map((to) => ({ from: 1, to }));

function OneBoardRange({ board }: BoardProps) {
  const { from, to, change } = useRankRange(board);
  const [pending, flash] = useKeyedFlash<number>();
  return (
    <div className={styles.ranges}>
      <div className={styles.line}>
        {PRESETS.map((preset) => (
          <Button
            key={preset.to}
            tone={preset.from === from && preset.to === to ? 'primary' : 'default'}
            aria-pressed={preset.from === from && preset.to === to}
            flash={preset.to === pending}
            onClick={() => {
              flash(preset.to);
              void change({ rangeFrom: preset.from, rangeTo: preset.to });
            }}
          >
            {texts.rangeValue(preset.from, preset.to)}
          </Button>
        ))}
      </div>
      <div className={styles.line}>
        {texts.customLabel}
        <RankField label={texts.rangeFromAria} value={from} onChange={(rangeFrom) => change({ rangeFrom })} />
        –
        <RankField label={texts.rangeToAria} value={to} onChange={(rangeTo) => change({ rangeTo })} />
      </div>
    </div>
  );
}

const BOARDS = [0, 1] as const;

/** Nothing of this goes to the room: the ranks stand in the link of each board. */
function TwoBoardRanges({ board }: BoardProps) {
  const { selected, ranges } = usePreference(board);
  const room = useConsole((console) => console.room);
  const { selectBoard, setRange } = useRankBoardPreview.getState();
  return BOARDS.map((index) => {
    const name = texts.boardLabel(index + 1);
    const { from, to } = ranges[index];
    return (
      <div key={index} className={styles.line} onFocusCapture={() => selectBoard(room, board, index)}>
        <Button
          tone={index === selected ? 'primary' : 'default'}
          aria-pressed={index === selected}
          onClick={() => selectBoard(room, board, index)}
        >
          {name}
        </Button>
        <RankField
          label={`${name} ${texts.rangeFromAria}`}
          value={from}
          onChange={(next) => setRange(room, board, index, { from: next, to: Math.max(next, to) })}
        />
        –
        <RankField
          label={`${name} ${texts.rangeToAria}`}
          value={to}
          onChange={(next) => setRange(room, board, index, { from: Math.min(next, from), to: next })}
        />
      </div>
    );
  });
}

interface RankFieldProps {
  label: string;
  value: number;
  onChange: (rank: number) => unknown;
}

function RankField({ label, value, onChange }: RankFieldProps) {
  const draft = useCommitOnBlur(value, 1, (typed) => {
    if (typed > RANK_RANGE_MAX) toast(texts.topNClamped(RANK_RANGE_MAX));
    return onChange(Math.min(typed, RANK_RANGE_MAX));
  });
  return (
    <Input {...draft} type="number" min={1} max={RANK_RANGE_MAX} className={styles.rank} aria-label={label} />
  );
}
