import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { announceAudienceBadgeMetric } from '../../commands/stageEvents';
import { STR } from '../../locales';
import { showPanel } from '../../testing/panelRoom';
import { AudienceBadgeControl } from './AudienceBadgeControl';

const texts = STR.audienceBadge;

const option = (name: string) => screen.getByRole('radio', { name });
const shownSwitch = (metric: string) =>
  screen.getByRole<HTMLButtonElement>('switch', { name: `${texts.shownLabel}: ${metric}` });

test('each badge has a look of its own until they stand together', async () => {
  const room = await showPanel(<AudienceBadgeControl tool="audienceBadge" mode="config" />);
  room.delayMs = 300;
  act(() => announceAudienceBadgeMetric('giftsTotal'));
  expect([
    option(texts.metrics.giftsTotal).getAttribute('aria-checked'),
    screen.queryByText(texts.viewersModeLabel),
  ]).toEqual(['true', null]);
  fireEvent.click(option(texts.styles.card));
  await room.settle();
  fireEvent.click(option(texts.groupings.combined));
  await room.settle();
  // Viewers see the look of the first one now.
  expect(option(texts.styles.pill).getAttribute('aria-checked')).toBe('true');
  fireEvent.click(option(texts.styles.stamp));
  await room.settle();
  expect(room.sent.map(({ metric, style }) => metric && [metric, style])).toEqual([
    ['giftsTotal', 'card'],
    undefined,
    ['viewersTotal', 'stamp'],
    ['giftersTotal', 'stamp'],
    ['giftsTotal', 'stamp'],
  ]);
});

test('the last badge that is shown stays, however quick the hand', async () => {
  const room = await showPanel(<AudienceBadgeControl tool="audienceBadge" mode="config" />, {
    setup: [{ cmd: 'audienceBadge.setGrouping', grouping: 'combined' }],
  });
  room.delayMs = 700;
  for (const metric of Object.values(texts.metrics)) fireEvent.click(shownSwitch(metric));
  await room.settle();
  expect([
    shownSwitch(texts.metrics.giftsTotal).disabled,
    screen.queryByText(texts.viewersModeLabel),
  ]).toEqual([true, null]);
});

test('the numbers go back to zero after a second press', async () => {
  const room = await showPanel(<AudienceBadgeControl tool="audienceBadge" mode="live" />);
  await room.experience({
    kind: 'gift',
    viewer: { id: 'v', handle: 'v', nickname: 'V' },
    giftId: '1001',
    count: 1200,
  });
  expect(screen.getByText('1,200')).toBeDefined();
  fireEvent.click(screen.getByRole('button', { name: texts.reset }));
  expect(room.sent).toEqual([]);
  fireEvent.click(screen.getByRole('button', { name: texts.resetConfirm }));
  await room.settle();
  expect(room.state.audienceBadge).toMatchObject({ viewersTotal: 0, giftersTotal: 0, giftsTotal: 0 });
});
