import { useLiveActions } from '../../commands/editing/liveActions';
import { useLiveState } from '../../commands/targetContext';
import { Button, StatusDot } from '../../components/kit';
import { STR } from '../../locales';
import type { RankBoard } from '../../store/tools/rankBoardPreview';
import { ResetRow } from '../common/live/ResetRow';
import styles from './rankBoards.module.css';

const { rankWidgets: texts, feedback } = STR;

/** Counts, or waits; a reset takes back all that was counted. */
export function RankBoardLive({ board }: { board: RankBoard }) {
  const isCounting = useLiveState((room) => room[board]?.counting !== false);
  const { isBusy, run } = useLiveActions(String(isCounting));
  const { run: reset } = useLiveActions();
  const confirmLabel =
    board === 'topLikers' ? texts.topLikersResetConfirm : texts.resetConfirm(texts.roundRankTitle);
  return (
    <>
      <div className={styles.counting}>
        <Button
          tone={isCounting ? 'ghost' : 'primary'}
          edge="start"
          disabled={isBusy}
          onClick={() => run({ cmd: `${board}.setCounting`, counting: !isCounting })}
        >
          {isCounting ? texts.stopCountingButton : texts.startCountingButton}
        </Button>
        <span role="status" className={styles.state} data-stopped={!isCounting || undefined}>
          <StatusDot ok={isCounting} label={isCounting ? texts.countingOn : texts.countingOff} />
        </span>
      </div>
      <ResetRow
        label={texts.resetButton}
        confirmLabel={confirmLabel}
        onReset={() => reset({ cmd: `${board}.reset` }, { okMessage: feedback.reset })}
      />
    </>
  );
}
