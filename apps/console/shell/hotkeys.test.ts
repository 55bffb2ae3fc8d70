import { expect, test, vi } from 'vitest';
import { registerHotkeys } from './hotkeys';

test('a combination that another program holds is left out with a warning', () => {
  const pressed: (() => void)[] = [];
  const register = (combination: string, onPress: () => void) =>
    !combination.endsWith('P') && pressed.push(onPress) > 0;
  const [send, warn] = [vi.fn(), vi.fn()];
  registerHotkeys({ register, unregisterAll() {} }, send, warn);
  for (const press of pressed) press();
  expect(send.mock.calls).toEqual([
    ['hotkey', 'pk.start'],
    ['hotkey', 'pk.resume'],
  ]);
  expect(warn.mock.calls).toEqual([
    ['[hotkeys] CommandOrControl+Alt+P 註冊失敗(已被其他程式佔用,例如另一個 Kelvo 中控台)'],
  ]);
});
