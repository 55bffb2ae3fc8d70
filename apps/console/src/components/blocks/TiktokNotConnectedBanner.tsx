/*
 * Draws the warning derived from the console's state, with a look and a role that depend on
 * whether the connection ended normally.
 */
import { tiktokNotConnectedCopy } from '../../commands/texts';
import {
  isTiktokNotConnectedExpected,
  tiktokNotConnectedText,
  useTiktokNotConnectedWarning,
} from '../../commands/tiktokWarning';
import { Banner, Button } from '../kit';
import { focusHandleInput } from './handleInput';
import { tiktokNotConnectedOutline } from './outlines';

/** Says that gifts are not being counted, and leads to the account field. */
export function TiktokNotConnectedBanner() {
  const warning = useTiktokNotConnectedWarning();
  if (!warning) return null;
  // 'liveEnded' and 'waitTimeout' become a status, which screen readers announce politely;
  // 'notConnected' and 'error' become an alert, which interrupts.
  const isExpected = isTiktokNotConnectedExpected(warning);
  return (
    <Banner
      role={isExpected ? 'status' : 'alert'}
      tone={isExpected ? 'warning' : 'danger'}
      style={tiktokNotConnectedOutline(warning)}
      action={
        <Button tone={isExpected ? 'default' : 'danger'} onClick={focusHandleInput}>
          {tiktokNotConnectedCopy().goConnect}
        </Button>
      }
    >
      {tiktokNotConnectedText(warning)}
    </Banner>
  );
}
