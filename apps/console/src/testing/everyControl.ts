import type { RoomState } from '@kelvo/protocol';
import { fireEvent } from '@testing-library/react';
import { STR } from '../locales';
import { type Control, controlsOnPage, isUsable, leaveDialogs, shownBy, use, valueFor } from './controls';
import { comparable } from './eveningEnds';
import type { PanelRoom } from './randomStreamer';

/** Until the room has what is sent after a pause. */
const REST_MS = 1000;

/** Uses each control of a panel once, behind its tabs too. `used` hears of each when the room has what was set. */
export async function useEveryControl(room: PanelRoom, used: (control: string) => void) {
  const done = new Set<HTMLElement | string>();
  const since = new Map<HTMLElement, number>();
  for (let control = nextControl(done, since); control; control = nextControl(done, since)) {
    done.add(control.element).add(labelOf(control));
    const wasOn = kindOf(control) === 'on';
    use(control, newValueFor(control, done.size));
    fireEvent.keyDown(control.element, { key: 'Enter' });
    await room.pass(REST_MS);
    pickGift(done.size);
    leaveDialogs();
    await room.pass(REST_MS);
    used(labelOf(control));
    // What stands below a switch is there only while it is on.
    if (wasOn && shownBy(control) === 'false') use(control, '');
  }
}

const labelOf = ({ role, name, place }: Control) => `${role} "${name}" ${place}`;

/** Buttons come late, as some remove a row with all of its fields. */
const ORDER = ['field', 'choice', 'on', 'button', 'tab'] as const;

/** One of those that stand on the page for the shortest time: another choice may take them away. */
function nextControl(done: ReadonlySet<HTMLElement | string>, since: Map<HTMLElement, number>) {
  // Each row that is added has new buttons: one of each name will do.
  const isDone = (control: Control) =>
    done.has(control.element) || (kindOf(control) === 'button' && done.has(labelOf(control)));
  const open = controlsOnPage().filter((control) => isUsable(control) && !isDone(control));
  for (const { element } of open) if (!since.has(element)) since.set(element, done.size);
  const latest = Math.max(...open.map(({ element }) => since.get(element)!));
  const newest = open.filter(({ element }) => since.get(element) === latest);
  // Of several choices the first is mostly the default: ending with it leaves the panel as it was.
  return ORDER.map((kind) => newest.findLast((control) => kindOf(control) === kind)).find(Boolean);
}

function kindOf(control: Control): (typeof ORDER)[number] {
  const state = shownBy(control);
  if (state === 'true') return 'on';
  if (state === 'false') return control.role === 'tab' ? 'tab' : 'choice';
  return control.element instanceof HTMLButtonElement ? 'button' : 'field';
}

function newValueFor(control: Control, turn: number): string {
  // Every text field takes digits, also one for an amount.
  if (['text', 'textarea'].includes(control.role)) return String(turn);
  const values = [turn, turn + 1].map((choice) => valueFor(control, choice));
  return values.find((value) => value !== shownBy(control)) ?? '';
}

/** Where gifts are offered, each time another one. */
function pickGift(turn: number) {
  const offered = () => controlsOnPage().filter(({ dialog }) => dialog === STR.giftPicker.selectGift);
  const gifts = offered().filter((control) => isUsable(control) && / [\d,]+$/.test(control.name));
  const gift = gifts[turn % gifts.length];
  if (gift) use(gift, '');
  const confirm = offered().findLast(({ name }) => name === STR.common.confirm);
  if (confirm) use(confirm, '');
}

/** Nobody has set these: empty fields, who is there, and what the room works out by itself. */
const NO_SETTING = /: (null|""|\[\]|\{\})$|^room\.(host|pk\.(records|sideJoin))|\.seats\.\d\.handle/;

/** What is set in a room, and not in the other one. */
export function lostSettings(room: RoomState, other: RoomState): string[] {
  const kept = new Set(comparable(other));
  return comparable(room).filter((line) => !kept.has(line) && !NO_SETTING.test(line));
}
