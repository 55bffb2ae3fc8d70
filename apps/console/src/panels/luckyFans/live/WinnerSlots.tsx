import { LUCKY_FANS_WINNER_COUNT_MAX } from '@kelvo/protocol';
import { useLiveActions } from '../../../commands/editing/liveActions';
import { Button, Hint } from '../../../components/kit';
import { STR } from '../../../locales';
import { useFans } from '../fans';
import styles from './live.module.css';

const texts = STR.luckyFans;

/** More prizes for a round that is under way. */
export function WinnerSlots() {
  const winnerCount = useFans('winnerCount');
  const isRolling = useFans('drawPhase') === 'rolling';
  const { isBusy, run } = useLiveActions(String(winnerCount));
  const isFull = winnerCount >= LUCKY_FANS_WINNER_COUNT_MAX;
  const { addWinner, winnerCountMaxHint, lowerBlockedHint } = texts.round;
  return (
    <div className={styles.slots}>
      <span>
        {texts.winnerCountLabel} <b>{winnerCount}</b>
      </span>
      <Button
        disabled={isBusy || isFull || isRolling}
        onClick={() => run({ cmd: 'luckyFans.setWinnerCount', winnerCount: winnerCount + 1 })}
      >
        {addWinner}
      </Button>
      <Hint>{isFull ? winnerCountMaxHint(LUCKY_FANS_WINNER_COUNT_MAX) : lowerBlockedHint}</Hint>
    </div>
  );
}
