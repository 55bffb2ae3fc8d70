import { emptyDrawTools } from '@kelvo/protocol';
import { act, fireEvent, screen, within } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { usePresets } from '../../cards/presets';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { showPanel } from '../../testing/panelRoom';
import { toastTexts } from '../../testing/playedRoom';
import InteractPage from './InteractPage';

const { labels, displayOnlyHomeNote } = STR.interactTools;
const { homeBar, feedback, savedSets } = STR;

const openTab = (name: string) => fireEvent.click(screen.getByRole('tab', { name }));
const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const chosen = () => screen.getByRole('radio', { checked: true }).textContent;

beforeEach(async () => {
  localStorage.clear();
  usePresets.setState(usePresets.getInitialState(), true);
  await usePresets.getState().init();
});

test('a tab opens the first tool of its group, also when another one is shown; the stage follows', async () => {
  await showPanel(<InteractPage />);
  const group = screen.getByRole('radiogroup', { name: labels.drawTools });
  expect([chosen(), within(group).getAllByRole('radio').length]).toEqual([labels.wheel, 5]);
  openTab(labels.machineGames);
  fireEvent.click(screen.getByRole('radio', { name: labels.fishing }));
  expect([chosen(), useConsole.getState().stageWidget]).toEqual([labels.fishing, 'fishing']);
  openTab(labels.machineGames);
  expect(chosen()).toBe(labels.slotMachine);
  act(() => useConsole.getState().setInteractTool('showFx'));
  expect(chosen()).toBe(labels.wheel);
});

test('before the first word of the room the page says nothing of it', async () => {
  const room = await showPanel(<InteractPage />);
  await room.change({ drawTools: emptyDrawTools() });
  openTab(labels.drawTools);
  const issue = 'Add at least one prize';
  expect(screen.queryAllByText(issue)).not.toEqual([]);
  act(() => useConsole.setState({ isRoomKnown: false }));
  expect([screen.queryAllByText(issue), screen.queryByRole('button', { name: '+ Add Sector' })]).toEqual([
    [],
    null,
  ]);
});

test('a tool goes to the home page once, and is only called saved when it is', async () => {
  const room = await showPanel(<InteractPage />);
  openTab(labels.poll);
  const press = async (name: string) => {
    fireEvent.click(button(name));
    await room.settle();
  };
  vi.spyOn(console, 'error').mockReturnValue();
  vi.stubGlobal('localStorage', undefined);
  await press(homeBar.save);
  await press('Save');
  expect(new Set(toastTexts())).toEqual(new Set([savedSets.failed]));
  vi.unstubAllGlobals();
  await press('Save');
  expect(toastTexts().at(-1)).toBe(feedback.saved);
  openTab(labels.bingo);
  await press(homeBar.save);
  expect([toastTexts().at(-1), button(`✓ ${homeBar.savedOk}`).disabled]).toEqual([feedback.pinned, true]);
  await room.pass(2000);
  await press('Save');
  const pins = ['poll', 'bingo'].map((toolId) => ({ kind: 'interact', toolId }));
  expect(usePresets.getState().file.pinnedOrder).toEqual(pins);
});

test('a tool that can not start yet stays here, and one that has nothing to start needs no home', async () => {
  await showPanel(<InteractPage />, { patch: { timer: { items: [] } } });
  openTab(labels.timer);
  expect([homeBar.save, homeBar.goHome].map((name) => button(name).disabled)).toEqual([true, true]);
  expect(screen.getByText(STR.configIssues.noTimer)).toBeDefined();
  openTab(labels.profileBorder);
  expect(screen.getByText(displayOnlyHomeNote)).toBeDefined();
  expect(screen.queryByRole('button', { name: homeBar.goHome })).toBeNull();
});
