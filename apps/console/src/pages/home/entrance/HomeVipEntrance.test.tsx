import { fireEvent, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { usePresets } from '../../../cards/presets';
import { STR } from '../../../locales';
import { showPanel } from '../../../testing/panelRoom';
import { toastTexts } from '../../../testing/playedRoom';
import { HomeVipEntrance } from './HomeVipEntrance';

// There is no overlay page to load.
vi.mock('./EntrancePreview', () => ({ EntrancePreview: () => null }));

const { vipEntrance } = STR;
const video = { id: 'v1', url: 'https://media.test/v1', mime: 'video/mp4', urlExpiresAt: 2_000_000_000_000 };
const fan = { handle: 'noura', displayName: 'Noura', note: null, video };
const entry = {
  handle: 'noura',
  nickname: 'نورة',
  avatarUrl: null,
  via: 'join',
  at: 1_700_000_000_000,
} as const;

beforeEach(() => {
  localStorage.clear();
  usePresets.setState(({ file }) => ({
    file: { ...file, pinnedOrder: [{ kind: 'interact', toolId: 'vipEntrance' }] },
  }));
});

test('a fan who has come in gets the video with one press', async () => {
  const room = await showPanel(<HomeVipEntrance />);
  expect(screen.getByText(vipEntrance.logEmpty)).toBeDefined();
  await room.change({ vipEntrance: { fans: [fan], entries: [entry] } });
  expect(screen.getByRole('heading').textContent).toBe('Entrance alerts (1)');
  expect(screen.getByTitle('Noura').parentElement?.textContent).toBe('Noura@noura · Entered');
  room.refuseOnce('vipEntrance.play', 'busy');
  fireEvent.click(screen.getByRole('button', { name: vipEntrance.promptPlay }));
  await room.settle();
  expect([room.sent, toastTexts()]).toEqual([
    [{ cmd: 'vipEntrance.play', handle: 'noura' }],
    [vipEntrance.playFailed],
  ]);
  room.drop();
  expect(screen.getByRole('button', { name: vipEntrance.promptPlay })).toHaveProperty('disabled', true);
});

test('the list folds beside other controls, and never in the main place', async () => {
  const room = await showPanel(<HomeVipEntrance />);
  fireEvent.click(screen.getByRole('button', { name: vipEntrance.homeCollapse }));
  expect(screen.queryByText(vipEntrance.logEmpty)).toBeNull();
  room.show(<HomeVipEntrance placement="main" actions="Actions" />);
  expect([screen.getByText(vipEntrance.logEmpty), screen.getByText('Actions')]).toHaveLength(2);
  room.show(<p>Another page</p>);
  room.show(<HomeVipEntrance />);
  expect(screen.queryByText(vipEntrance.logEmpty)).toBeNull();
  expect(screen.getByRole('button', { name: vipEntrance.homeExpand })).toBeDefined();
});
