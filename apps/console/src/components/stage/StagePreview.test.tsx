import { act, fireEvent, renderHook, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { announceTimerPreviewId, requestRehearse } from '../../commands/stageEvents';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { showPanel } from '../../testing/panelRoom';
import { toastTexts } from '../../testing/playedRoom';
import { usePreviewContentBox } from './previewFrame';
import { StagePreview } from './StagePreview';

// There is no overlay page to load.
vi.mock('./StageContent', () => ({ StageContent: () => null }));

const { previewingTimer, copyLinkLabel, rehearseLabel, rehearseNotReady } = STR.widgetPreview;

async function showStage(widget: string, setup: Parameters<typeof showPanel>[1] = {}) {
  const room = await showPanel(<StagePreview />, setup);
  // The panel is mounted before a widget is on the stage, so the test also goes through the change
  // from the preheated widget to this one.
  act(() => useConsole.getState().setStageWidget(widget));
  await room.settle();
  return {
    room,
    /** What the link asks for that the streamer copies now. */
    async copied(name: string) {
      fireEvent.click(button(copyLinkLabel));
      await room.pass(1500);
      return new URL(await navigator.clipboard.readText()).searchParams.get(name);
    },
  };
}

const button = (name: string) => screen.getByRole('button', { name });

test('the link is that of the timer in the panel, as long as it is there', async () => {
  const items = [1, 3].map((id) => ({ id, name: `No. ${id}`, type: 'countdown' }));
  const { room, copied } = await showStage('timer', { setup: [{ cmd: 'timer.setItems', items }] });
  act(() => announceTimerPreviewId(3));
  expect(screen.getByText(previewingTimer('No. 3'))).toBeTruthy();
  expect(await copied('id')).toBe('3');
  // Timer 3, announced a moment ago, leaves the list. The link has to fall back to the one that
  // remains, number 1.
  room.server.live.carryOut({ cmd: 'timer.setItems', items: items.slice(0, 1) });
  await room.settle();
  expect(await copied('id')).toBe('1');
});

test('each figure of the audience badge has a link, or all of them together one', async () => {
  const { room, copied } = await showStage('audienceBadge');
  const gifts = STR.audienceBadge.metrics.giftsTotal;
  fireEvent.click(button(gifts));
  expect(button(gifts).getAttribute('aria-pressed')).toBe('true');
  expect(await copied('metric')).toBe('giftsTotal');
  // Total gifts is still the figure chosen last, yet the combined grouping overrules it: the link
  // asks for all.
  room.server.live.carryOut({ cmd: 'audienceBadge.setGrouping', grouping: 'combined' });
  await room.settle();
  expect(await copied('metric')).toBe('all');
});

test('a machine plays a real test while connected; panels always rehearse in the preview only', async () => {
  const { room } = await showStage('fishing');
  const rehearse = () => fireEvent.click(button(rehearseLabel.replace('▶ ', '')));
  rehearse();
  await room.settle();
  expect(room.sent).toEqual([{ cmd: 'fishing.castTest', nickname: STR.slotMachine.testSpinNickname }]);
  // A panel's request ends in the toast even while connected, and must add nothing to room.sent.
  act(() => requestRehearse());
  expect(toastTexts()).toEqual([rehearseNotReady]);
  room.drop();
  await room.pass(400);
  rehearse();
  expect(toastTexts()).toEqual([rehearseNotReady, rehearseNotReady]);
  expect(room.sent).toHaveLength(1);
});

test('while widgets change quickly, the height told last counts', () => {
  const frame = { current: { contentWindow: window } };
  const { result } = renderHook(() => usePreviewContentBox(frame, 'https://overlay.test/widget/pk'));
  const tell = (widget: string, h: number) => {
    const data = { type: 'kelvo.preview.contentBox', widget, h };
    // Source and origin match the frame and the address given to the hook, which drops messages
    // that fail isTrustedPreviewMessage.
    dispatchEvent(new MessageEvent('message', { data, source: window, origin: 'https://overlay.test' }));
  };
  act(() => tell('warmup', 566));
  // One act holds both messages, so no render comes between them. Compared with the drawn value,
  // the second 566 would look like no change and pk with 1920 would stay.
  act(() => {
    tell('pk', 1920);
    tell('warmup', 566);
  });
  expect(result.current).toEqual({ widget: 'warmup', h: 566 });
});
