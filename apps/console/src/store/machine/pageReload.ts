import { anyOf, choice, flag, orNull, shape } from '../../services/schema';
import { storedRecord } from '../../services/storedRecord';
import type { ConsoleState } from '../consoleState';

/** The page loads anew for another language or another server. The streamer goes on where they were. */

interface LeftPage extends Pick<ConsoleState, 'homeFocus' | 'homeFocusAuto'> {
  notice: string;
}

const LEFT_PAGE = shape({
  homeFocus: orNull(
    anyOf(
      shape({ kind: choice('game'), slotId: 'number' }),
      shape({ kind: choice('interact'), toolId: 'string' }),
    ),
  ),
  homeFocusAuto: flag,
  notice: 'string',
});

const stored = storedRecord<LeftPage>('kelvo.leftPage', LEFT_PAGE, globalThis.sessionStorage);
let notice = '';

/** For a success of which only the next page can tell. */
export function tellAfterReload(message: string) {
  notice = message;
}

export function leavePage({ homeFocus, homeFocusAuto }: ConsoleState) {
  stored.write({ homeFocus, homeFocusAuto, notice });
}

/** What the page before this one has left, once. */
export function takeLeftPage(): LeftPage | null {
  const left = stored.read();
  stored.write(null);
  return left;
}
