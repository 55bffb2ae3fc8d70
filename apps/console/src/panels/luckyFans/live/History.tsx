import { sendCmdChecked } from '../../../commands/checkedSend';
import { ConfirmButton, Hint, SettingsGroup } from '../../../components/kit';
import { STR } from '../../../locales';
import { fmtTime } from '../../../services/localTime';
import { useFans } from '../fans';
import styles from './live.module.css';

const texts = STR.luckyFans;

/** The draws so far, the latest first; one that still rolls on stream comes when it is revealed. */
export function History({ isPending }: { isPending: boolean }) {
  const history = useFans('history');
  const lastDrawnAt = useFans('lastDrawnAt');
  const shown = history.filter(({ drawnAt }) => !isPending || drawnAt !== lastDrawnAt).reverse();
  return (
    <SettingsGroup title={texts.historyTitle}>
      {shown.length === 0 ? (
        <Hint>{texts.historyEmpty}</Hint>
      ) : (
        <ul className={styles.history}>
          {shown.map(({ drawnAt, winners, voided }) => (
            <li key={drawnAt} data-voided={voided || undefined}>
              <span className={styles.names}>{winners.join('、')}</span>
              {voided ? (
                <span className={styles.voided}>{texts.voidedTag}</span>
              ) : (
                <ConfirmButton
                  confirmLabel={texts.voidConfirm}
                  onConfirm={() => void sendCmdChecked({ cmd: 'luckyFans.voidDraw', drawnAt })}
                >
                  {texts.voidButton}
                </ConfirmButton>
              )}
              <time>{fmtTime(drawnAt)}</time>
            </li>
          ))}
        </ul>
      )}
    </SettingsGroup>
  );
}
