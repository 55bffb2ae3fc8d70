import type { ProfileBorderSlot } from '@kelvo/protocol';
import { fireEvent, screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { STR } from '../../locales';
import { showPanel } from '../../testing/panelRoom';
import { toastTexts } from '../../testing/playedRoom';
import { ProfileBorderControl } from './ProfileBorderControl';

const { profileBorder: texts, skinPicker, addHostModal, feedback } = STR;

const open = async (...slots: Partial<ProfileBorderSlot>[]) => {
  const room = await showPanel(<ProfileBorderControl tool="profileBorder" mode="config" />, {
    patch: { profileBorder: { slots: slots.map((slot, index) => ({ id: `s${index + 1}`, ...slot })) } },
  });
  return { room, slotsSent: () => room.sent.map(({ cmd: _, slotId: __, ...change }) => change) };
};
const fields = (label: string) => screen.getAllByLabelText<HTMLInputElement>(label);

function enter(field: HTMLInputElement | undefined, value: string) {
  if (!field) throw new Error('There is no such field.');
  fireEvent.change(field, { target: { value } });
  fireEvent.blur(field);
}

test('an account gets one frame only, also before the room has shown the first, and a refused one is marked', async () => {
  const { room, slotsSent } = await open({}, { handle: 'mia' });
  room.refuseOnce('profileBorder.configureSlot', 'server is busy');
  const [first, second] = fields(texts.handleLabel);
  const shown = () => [first, second].map((field) => [field?.value, field?.getAttribute('aria-invalid')]);
  enter(first, '@@Luna');
  enter(second, ' LUNA');
  await room.pass(0);
  expect([toastTexts(), shown()]).toEqual([
    [addHostModal.duplicateHint('luna')],
    [
      ['luna', 'false'],
      ['mia', 'false'],
    ],
  ]);
  await room.settle();
  expect(shown()).toEqual([
    ['@@Luna', 'true'],
    ['mia', 'false'],
  ]);
  enter(second, '@luna');
  enter(second, '');
  await room.settle();
  expect(slotsSent()).toEqual([{ handle: 'luna' }, { handle: 'luna' }, { handle: null }]);
});

test('an account that was not found is asked for again when its field is left', async () => {
  const { room, slotsSent } = await open(
    { handle: 'mia', status: 'error' },
    { handle: 'luna', status: 'ok' },
  );
  for (const field of fields(texts.handleLabel)) fireEvent.blur(field);
  await room.pass(3000);
  expect([slotsSent(), room.state.profileBorder?.slots[0]?.status]).toEqual([[{ handle: 'mia' }], 'ok']);
});

test('plates keep their blanks, and vanish with their settings when nothing else is left', async () => {
  const { room, slotsSent } = await open({});
  room.delayMs = 300;
  const [label] = fields(texts.labelTextLabel);
  fireEvent.change(label!, { target: { value: ' Host' } });
  expect(screen.getAllByRole('slider')).toHaveLength(2);
  enter(label, ' Host ');
  await room.pass(100);
  enter(label, ' Host o');
  fireEvent.change(label!, { target: { value: ' Host of' } });
  fireEvent.click(screen.getByRole('switch', { name: texts.labelWidthAuto }));
  await room.settle();
  expect(label?.value).toBe(' Host of');
  const slider = screen.getByRole<HTMLInputElement>('slider', { name: texts.labelWidthLabel });
  for (const value of [250, 260, 250]) {
    fireEvent.change(slider, { target: { value } });
    await room.pass(50);
  }
  fireEvent.pointerUp(slider);
  // The room shows each of them in turn.
  const shown = new Set([slider.value]);
  for (let step = 0; step < 8; step += 1) {
    await room.pass(50);
    shown.add(slider.value);
  }
  expect([...shown]).toEqual(['250']);
  await room.settle();
  enter(label, '  ');
  expect(screen.queryByRole('slider')).toBeNull();
  await room.settle();
  expect(slotsSent()).toEqual([
    { labelText: ' Host ' },
    { labelText: ' Host o' },
    { labelWidth: 180 },
    { labelWidth: 250 },
    { labelWidth: 260 },
    { labelWidth: 250 },
    { labelText: null },
  ]);
});

test('a slot that is switched off is switched on, and asked for again only after it was', async () => {
  const { room, slotsSent } = await open({ enabled: false });
  room.refuse('profileBorder.configureSlot', 'no');
  await room.change({ profileBorder: { slots: [{ id: 's1', enabled: false, handle: 'mia' }] } });
  expect(slotsSent()).toEqual([{ enabled: true }]);
  for (const enabled of [true, false])
    await room.change({ profileBorder: { slots: [{ id: 's1', enabled }] } });
  expect(slotsSent()).toHaveLength(2);
});

test('a retired frame is still named, and another one is picked with plates that match it', async () => {
  const { room, slotsSent } = await open({ styleId: 'koi_stream' });
  fireEvent.click(screen.getByRole('button', { name: new RegExp(skinPicker.names.koi_stream) }));
  const offered = within(screen.getByRole('dialog', { name: skinPicker.newSkinsLabel(60) }));
  expect(offered.queryByRole('button', { name: skinPicker.names.koi_stream })).toBeNull();
  fireEvent.click(offered.getByRole('button', { name: skinPicker.names.animated_02 }));
  await room.settle();
  expect(slotsSent()).toEqual([{ styleId: 'animated_02', labelStyle: 'matchFrame' }]);
  expect([screen.queryByRole('dialog'), screen.queryByText(skinPicker.names.animated_02)]).toEqual([
    null,
    expect.anything(),
  ]);
});

test('five slots at most; one is called removed only when it is', async () => {
  const { room } = await open({}, {}, {}, {});
  const add = screen.getByRole<HTMLButtonElement>('button', { name: texts.addButton });
  fireEvent.click(add);
  fireEvent.click(add);
  await room.pass(400);
  expect([room.state.profileBorder?.slots.length, add.disabled]).toEqual([5, true]);
  async function removeFirst() {
    fireEvent.click(screen.getAllByRole('button', { name: texts.removeButton })[0] as HTMLElement);
    fireEvent.click(screen.getByRole('button', { name: texts.removeConfirm }));
    await room.settle();
  }
  room.refuseOnce('profileBorder.removeSlot', 'no');
  await removeFirst();
  expect(toastTexts()).not.toContain(feedback.removed);
  await removeFirst();
  expect([toastTexts().at(-1), add.disabled]).toEqual([feedback.removed, false]);
});
