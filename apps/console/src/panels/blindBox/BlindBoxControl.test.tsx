import { fireEvent, screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { STR } from '../../locales';
import { showPanel } from '../../testing/panelRoom';
import { BlindBoxControl } from './BlindBoxControl';

const texts = STR.blindBox;

const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const boxes = (...giftIds: (string | null)[]) => ({
  cmd: 'blindBox.configure',
  boxCount: 3,
  boxes: giftIds.map((giftId) => ({ giftId, giftName: null })),
});

/** Picks by the gift's id, as for a gift that the catalogue does not have. */
function pick(box: number, giftId: string) {
  fireEvent.click(button(`${texts.pickGift} ${texts.box(box)}`));
  const dialog = within(screen.getByRole('dialog'));
  fireEvent.change(dialog.getByLabelText(STR.giftPicker.manualGiftId), { target: { value: giftId } });
  fireEvent.click(dialog.getByRole('button', { name: STR.common.add }));
}

test('quick picks build on each other, and a refused one leaves nothing behind', async () => {
  const room = await showPanel(<BlindBoxControl tool="blindBox" mode="config" />, {
    setup: [boxes(null, null, null)],
  });
  const inRoom = () => room.state.blindBox?.boxes.map(({ giftId }) => giftId);
  room.delayMs = 300;
  pick(1, '1001');
  pick(2, '1004');
  await room.pass(170);
  pick(3, '77');
  await room.settle();
  expect(inRoom()).toEqual(['1001', '1004', '77']);
  room.refuseOnce('blindBox.configure', 'busy');
  pick(1, '1006');
  await room.settle();
  pick(2, '1006');
  await room.settle();
  expect(inRoom()).toEqual(['1001', '1006', '77']);
});

test('one box is opened at a time, once each has a gift of its own', async () => {
  const room = await showPanel(<BlindBoxControl tool="blindBox" mode="live" />, {
    setup: [boxes('1001', '1001', null)],
  });
  room.delayMs = 300;
  expect([screen.getByText(texts.notReady('3')), screen.getByText(texts.duplicates('1, 2'))]).toHaveLength(2);
  expect(button(texts.box(1)).disabled).toBe(true);
  room.server.live.carryOut(boxes('1001', '1004', '1006'));
  await room.settle();
  fireEvent.click(button(texts.box(2)));
  fireEvent.click(button(texts.box(3)));
  await room.settle();
  expect(room.sent).toEqual([{ cmd: 'blindBox.open', box: 2 }]);
  expect(screen.getByRole('status').textContent).toContain('2');
  await room.pass(400);
  expect(button(texts.box(3)).disabled).toBe(true);
  fireEvent.click(button('Start again'));
  await room.settle();
  expect(room.state.blindBox?.current).toBeNull();
});
