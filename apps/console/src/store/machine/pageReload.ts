import { anyOf, choice, flag, orNull, shape } from '../../services/schema';
import { storedRecord } from '../../services/storedRecord';
import type { ConsoleState } from '../consoleState';

/** Reloads the page for another language or server, and comes back to what the home page showed. */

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

/** Shows a notice after the reload. */
export function tellAfterReload(message: string) {
  notice = message;
}

export function leavePage({ homeFocus, homeFocusAuto }: ConsoleState) {
  stored.write({ homeFocus, homeFocusAuto, notice });
}

/** Takes the notice and the place that the page left before its reload; a second call gives nothing. */
export function takeLeftPage(): LeftPage | null {
  const left = stored.read();
  stored.write(null);
  return left;
}
