import { useLiveActions } from '../../../commands/editing/liveActions';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import { ResetRow } from '../../common/live/ResetRow';
import { useBingo } from '../useBingo';
import styles from './bingo.module.css';
import { bingoBoardRows } from './board';

/** The round as viewers see it: its numbers, and those drawn so far. */
export function BingoRoundStatus() {
  const { minNumber, maxNumber, drawn, roundNo, pending, exhausted, exhaustedText, current } = useBingo();
  const isConnected = useConsole(({ status }) => status === 'open');
  const { isBusy, run } = useLiveActions();
  const { roundStatus, resetRoundButton, resetRoundConfirm } = STR.bingo;
  const isUntouched = drawn.length === 0 && current === null;
  return (
    <>
      <p className={styles.standing}>
        {roundStatus(roundNo, drawn.length, pending)}
        {exhausted && <strong className={styles.error}>{exhaustedText}</strong>}
      </p>
      <BingoDrawnBoard minNumber={minNumber} maxNumber={maxNumber} drawn={drawn} />
      <ResetRow
        label={resetRoundButton}
        confirmLabel={resetRoundConfirm}
        disabled={!isConnected || isUntouched || isBusy}
        onReset={() => void run({ cmd: 'bingo.resetRound' })}
      />
    </>
  );
}

interface BingoDrawnBoardProps {
  minNumber: number;
  maxNumber: number;
  drawn: readonly number[];
}

function BingoDrawnBoard({ minNumber, maxNumber, drawn }: BingoDrawnBoardProps) {
  const rows = bingoBoardRows(maxNumber, minNumber);
  return (
    <div className={styles.board} style={{ gridTemplateColumns: `repeat(${rows[0]?.length ?? 1}, 1fr)` }}>
      {rows.flat().map((ball) => (
        <span key={ball} className={styles.ball} data-drawn={drawn.includes(ball) || undefined}>
          {ball}
        </span>
      ))}
    </div>
  );
}
