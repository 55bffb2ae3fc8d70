import type { PkHotkeyAction } from '../common/records';
import type { SendToWindow } from './consoleWindow';
import type { Hotkeys } from './platform/platform';

const HOTKEYS: readonly (readonly [combination: string, action: PkHotkeyAction])[] = [
  ['CommandOrControl+Alt+S', 'pk.start'],
  ['CommandOrControl+Alt+P', 'pk.pause'],
  ['CommandOrControl+Alt+O', 'pk.resume'],
];

/** The hotkeys work whichever program has the focus; one that another program holds is left out. */
export function registerHotkeys(hotkeys: Hotkeys, send: SendToWindow, warn = console.warn): void {
  for (const [combination, action] of HOTKEYS) {
    if (hotkeys.register(combination, () => send('hotkey', action))) continue;
    warn(`[hotkeys] ${combination} 註冊失敗(已被其他程式佔用,例如另一個 Kelvo 中控台)`);
  }
}
