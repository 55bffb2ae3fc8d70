import type { CommandPayload } from '@kelvo/protocol';
import { act, fireEvent } from '@testing-library/react';
import { expect, test } from 'vitest';
import { isTextField } from '../components/kit/inUse';
import { type Control, controlsOnPage, findAgain, isUsable, leaveField, use } from '../testing/controls';
import { panelsIn } from '../testing/everyPanel';
import { openPanelRoom } from '../testing/panelRoom';
import { toastTexts } from '../testing/playedRoom';

type PanelRoom = Awaited<ReturnType<typeof openPanelRoom>>;

/** Without them some panels have nothing to type into. */
const SETUP: readonly CommandPayload[] = [
  { cmd: 'vipEntrance.add', handle: 'ann' },
  { cmd: 'profileBorder.configureSlot', slotId: 's1', enabled: true },
];

/** Long enough for what is sent after a pause. */
const PAUSE_MS = 1000;

test.each([...panelsIn('config'), ...panelsIn('live')])(
  '$name: what is typed and refused stands in its field, or in the notice',
  async ({ load, panel, ...situation }) => {
    await load();
    const room = await openPanelRoom({ ...situation, setup: SETUP });
    try {
      room.show(panel);
      await room.pass(PAUSE_MS);
      const tabs = controlsOnPage().filter(({ role }) => role === 'tab');
      const lost: string[] = [];
      for (const tab of tabs.length > 0 ? tabs : [undefined]) {
        room.server.refuses = () => undefined;
        if (tab) use(findAgain(tab)!, '');
        await unfold(room);
        lost.push(...(await lostTexts(room)));
      }
      expect(lost).toEqual([]);
    } finally {
      room.end();
    }
  },
);

/** Switches on what has settings, opens what is folded, and adds a row to each list. */
async function unfold(room: PanelRoom) {
  await room.settle();
  for (const { element, role } of controlsOnPage().filter(isUsable)) {
    const isFolded = element.ariaExpanded === 'false' || element.getAttribute('aria-expanded') === 'false';
    const isOff = role === 'switch' && element.getAttribute('aria-checked') === 'false';
    if (element.isConnected && (isFolded || isOff || element.matches('[data-add]'))) fireEvent.click(element);
    await room.settle();
  }
  await room.pass(PAUSE_MS);
}

/** Types into one field of each name. */
async function lostTexts(room: PanelRoom): Promise<string[]> {
  let refused: string[] = [];
  room.server.refuses = (command) => {
    refused.push(JSON.stringify(command));
    return 'server is busy';
  };
  const lost: string[] = [];
  for (const field of controlsOnPage().filter(({ element, place }) => isTextField(element) && place === 0)) {
    const control = findAgain(field);
    if (!control || !isUsable(control)) continue;
    const text = textFor(control);
    const isSent = () => refused.some((command) => command.includes(text));
    refused = [];
    use(control, text);
    fireEvent.keyDown(control.element, { key: 'Enter' });
    act(() => leaveField());
    await room.settle();
    await room.pass(PAUSE_MS);
    for (const button of isSent() ? [] : buttonsBeside(control)) {
      if (isSent() || !button.isConnected) break;
      fireEvent.click(button);
      await room.settle();
    }
    const isThere = [textIn(findAgain(field)), ...toastTexts()].some((shown) => shown?.includes(text));
    if (isSent() && !isThere) lost.push(`${field.name}: ${refused}`);
  }
  return lost;
}

const textIn = (control: Control | undefined) => (control?.element as HTMLInputElement | undefined)?.value;

function textFor(control: Control): string {
  const { type, inputMode } = control.element as HTMLInputElement;
  if (type === 'number') return textIn(control) === '7' ? '8' : '7';
  return inputMode === 'numeric' ? '77' : 'zoe';
}

/** Those of a form, not those of a row. */
function buttonsBeside({ element }: Control): HTMLElement[] {
  const form = element.closest('tr') ? null : element.parentElement?.parentElement;
  return controlsOnPage()
    .filter((control) => control.role === 'button' && isUsable(control) && form?.contains(control.element))
    .map((control) => control.element);
}
