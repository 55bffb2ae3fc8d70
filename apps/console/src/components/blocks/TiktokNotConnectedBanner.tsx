import {
  isTiktokNotConnectedExpected,
  tiktokNotConnectedText,
  useTiktokNotConnectedWarning,
} from '../../commands/tiktokWarning';
import { tiktokNotConnectedCopy } from '../../commands/tiktokWarningTexts';
import { Button } from '../kit';
import { focusHandleInput } from './handleInput';
import { tiktokNotConnectedOutline } from './outlines';
import styles from './TiktokNotConnectedBanner.module.css';

/** Says that gifts are not being counted, and leads to the account field. */
export function TiktokNotConnectedBanner() {
  const warning = useTiktokNotConnectedWarning();
  if (!warning) return null;
  const isExpected = isTiktokNotConnectedExpected(warning);
  return (
    <div
      role={isExpected ? 'status' : 'alert'}
      className={styles.banner}
      data-tone={isExpected ? 'warning' : 'danger'}
      style={tiktokNotConnectedOutline(warning)}
    >
      <span className={styles.text}>{tiktokNotConnectedText(warning)}</span>
      <Button tone={isExpected ? 'default' : 'danger'} onClick={focusHandleInput}>
        {tiktokNotConnectedCopy().goConnect}
      </Button>
    </div>
  );
}
