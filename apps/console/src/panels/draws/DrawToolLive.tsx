import type { DrawToolId } from '@kelvo/protocol';
import { sendCmdChecked } from '../../commands/checkedSend';
import { useLiveActions } from '../../commands/editing/liveActions';
import { configIssueText } from '../../commands/issues/configIssues';
import { useAnnounced } from '../../components/blocks/Announcements';
import { ConfigIssueHint } from '../../components/blocks/ConfigIssues';
import { Button, ConfirmButton, Hint, SettingsGroup } from '../../components/kit';
import { STR } from '../../locales';
import { fmtTime } from '../../services/localTime';
import styles from './DrawToolLive.module.css';
import { useRevealedResults } from './revealed';
import { useIsSpinning } from './spinning';
import { type DrawTool, useDrawTool } from './tools';

const { wheel: texts, feedback } = STR;

/** Longer results are drawn smaller. */
const LONG_LABEL = 24;

/** Draws, and tells what was drawn. */
export function DrawToolLive({ tool }: { tool: DrawTool }) {
  const isSpinning = useIsSpinning(tool.id);
  const { last, history } = useRevealedResults(tool.id, isSpinning);
  useAnnounced(last?.label, last?.at);
  return (
    <>
      <div className={styles.draw}>
        <DrawButton tool={tool} isSpinning={isSpinning} />
        <div className={styles.result}>
          <Hint>
            {texts.lastResultLabel}
            {last && ` ${fmtTime(last.at)}`}
          </Hint>
          <bdi className={styles.last} data-long={(last?.label.length ?? 0) > LONG_LABEL || undefined}>
            {last?.label || '—'}
          </bdi>
        </div>
      </div>
      <History tool={tool.id} history={history} />
    </>
  );
}

function DrawButton({ tool: { id, prizes }, isSpinning }: { tool: DrawTool; isSpinning: boolean }) {
  const isEmpty = useDrawTool(id, 'sectors').length === 0 && prizes !== undefined;
  const { isBusy, run } = useLiveActions();
  const draw = () => run({ cmd: 'drawTool.spin', tool: id }, { okMessage: feedback.sent });
  return (
    <div className={styles.button}>
      <Button tone="primary" pending={isBusy || isSpinning} disabled={isEmpty} onClick={draw}>
        {texts.spinButtons[id]}
      </Button>
      {isEmpty && <ConfigIssueHint>{configIssueText('noPrizes')}</ConfigIssueHint>}
    </div>
  );
}

interface HistoryProps {
  tool: DrawToolId;
  history: ReturnType<typeof useRevealedResults>['history'];
}

function History({ tool, history }: HistoryProps) {
  const results = history.map((result, place) => ({ ...result, key: `${result.at} ${place}` })).reverse();
  const clear = () => sendCmdChecked({ cmd: 'drawTool.clearHistory', tool });
  return (
    <SettingsGroup
      title={texts.historyTitle}
      action={
        results.length > 0 && (
          <ConfirmButton confirmLabel={texts.clearHistoryConfirm} onConfirm={clear}>
            {texts.clearHistory}
          </ConfirmButton>
        )
      }
    >
      {results.length === 0 ? (
        <Hint>{texts.historyEmpty}</Hint>
      ) : (
        <ul className={styles.history}>
          {results.map(({ key, label, at }) => (
            <li key={key}>
              <bdi>{label || '—'}</bdi>
              <time>{fmtTime(at)}</time>
            </li>
          ))}
        </ul>
      )}
    </SettingsGroup>
  );
}
