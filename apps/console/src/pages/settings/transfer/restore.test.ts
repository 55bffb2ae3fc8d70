import { beforeEach, expect, test } from 'vitest';
import { DISK_FULL, NOT_STORED } from '../../../../common/records';
import type { PresetSlot } from '../../../cards/card';
import { emptyPresetsFile, withSlot } from '../../../cards/cardFile';
import { useOnAir } from '../../../cards/onAir';
import { usePresets } from '../../../cards/presets';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import { exportInteractionSettingsTransfer } from '../../../store/tools/interactionSettings';
import { changeRoom, playRoom } from '../../../testing/playedRoom';
import { joinBackup } from './backupFile';
import { restore } from './restore';
import { transferErrorMessage } from './transferErrors';

const card = (name: string, cmds: object[] = []): PresetSlot => ({
  id: 1,
  name,
  nameAuto: false,
  savedAt: 1,
  gameId: 'cheer_grid',
  cmds: [{ cmd: 'game.load', game: 'cheer_grid' }, ...cmds] as PresetSlot['cmds'],
  local: null,
});
const fileWith = (slot: PresetSlot) => withSlot(emptyPresetsFile(), slot);
const presets = (slot: PresetSlot) => ({ version: 1, presets: fileWith(slot) });
const interaction = () => JSON.parse(exportInteractionSettingsTransfer(useConsole.getState().state));

/** As an older console wrote it: eight wheels, and no other draw tool. */
function olderInteraction() {
  const { kind, fountain, poll, wheel } = interaction();
  const { name, title, titleCustom, sectors, pointerAngleDeg, rimStyle } = wheel.savedSets[0];
  const savedSets = Array(8).fill({ name, title, titleCustom, sectors, pointerAngleDeg, rimStyle });
  return { kind, version: 1, fountain, poll, wheel: { savedSets, activeSet: 0 } };
}

const shownCard = () => usePresets.getState().file.presets[0]?.name;
const storedCard = (key = 'presets') =>
  JSON.parse(localStorage.getItem(`moonrail.${key}`) ?? 'null')?.presets[0].name;
const yes = async () => true;
const outcome = (work: Promise<unknown>) =>
  work.then(
    () => 'done',
    (error: Error) => error.message,
  );

beforeEach(async () => {
  localStorage.clear();
  localStorage.setItem('moonrail.presets', JSON.stringify(fileWith(card('Old'))));
  usePresets.setState(usePresets.getInitialState(), true);
  await usePresets.getState().init();
});

test('a backup replaces cards and tools; the old cards stay aside', async () => {
  const sent = playRoom();
  useOnAir.getState().put(useConsole.getState(), card('Old'));
  const tools = interaction();
  expect(await outcome(restore(joinBackup(presets(card('New')), tools), yes))).toBe('done');
  expect([shownCard(), storedCard(), storedCard('presets.bak')]).toEqual(['New', 'New', 'Old']);
  expect(sent).toEqual([{ cmd: 'interactionSettings.restore', backup: tools }]);
  expect(useOnAir.getState()).toMatchObject({ slotId: null, record: null });
});

test('when the room refuses its part, the old cards return, unless the new ones have been edited', async () => {
  let meanwhile = async () => {};
  playRoom({}, async () => {
    await meanwhile();
    return { error: 'wheel_spinning' };
  });
  const backup = joinBackup(presets(card('New')), interaction());
  expect(await outcome(restore(backup, yes))).toBe('interaction_locked');
  expect([shownCard(), storedCard()]).toEqual(['Old', 'Old']);

  meanwhile = async () => void (await usePresets.getState().renameSlot(1, 'Edited'));
  expect(await outcome(restore(backup, yes))).toBe('interaction_locked');
  expect([shownCard(), storedCard()]).toEqual(['Edited', 'Edited']);
});

test('without an answer nobody calls the backup a bad one', async () => {
  playRoom({}, () => ({ error: 'connection_changed' }));
  const outcome = restore(joinBackup(presets(card('New')), interaction()), yes).catch(transferErrorMessage);
  expect(await outcome).toBe(STR.feedback.cmdUncertain);
});

const spinning = (tool: string) => ({
  drawTools: { ...useConsole.getState().state.drawTools, [tool]: { spinEndsAt: Date.now() + 60_000 } },
});

test('nothing is asked, and nothing changes, while the show would suffer', async () => {
  playRoom();
  const whole = joinBackup(presets(card('New')), interaction());
  const older = JSON.stringify(olderInteraction());
  const refuse = async () => {
    throw new Error('asked');
  };
  const outcomes: Record<string, string> = {};
  const attempt = async (name: string, room: object, raw: string, status = 'open') => {
    playRoom(room);
    useConsole.setState({ status: status as 'open' });
    outcomes[name] = await outcome(restore(raw, refuse));
  };
  await attempt('song round', { songRequest: { round: { status: 'open' } } }, whole);
  await attempt('song round, tools only', { songRequest: { round: { status: 'open' } } }, older);
  await attempt('dice in the air', spinning('dice'), whole);
  await attempt('dice in the air, older backup', spinning('dice'), older);
  await attempt('offline', {}, whole, 'reconnecting');
  await attempt('offline, cards only', {}, JSON.stringify(presets(card('New'))), 'reconnecting');
  await attempt('another file', {}, '{"version":1,"hosts":[]}');
  expect(outcomes).toEqual({
    'song round': 'round_running',
    'song round, tools only': 'asked',
    'dice in the air': 'interaction_locked',
    'dice in the air, older backup': 'asked',
    offline: 'interaction_not_connected',
    'offline, cards only': 'asked',
    'another file': 'incompatible_backup',
  });
  expect([shownCard(), storedCard('presets.bak')]).toEqual(['Old', undefined]);
});

test('a round that begins while the streamer decides is not disturbed', async () => {
  const sent = playRoom();
  const answer = async () => {
    changeRoom({ songRequest: { round: { status: 'open' } } as never });
    return true;
  };
  expect(await outcome(restore(JSON.stringify(presets(card('New'))), answer))).toBe('round_running');
  expect(await outcome(restore(JSON.stringify(interaction()), async () => false))).toBe('cancelled');
  expect([shownCard(), storedCard(), sent]).toEqual(['Old', 'Old', []]);
});

test('the streamer reads what a backup of another version leaves out', async () => {
  playRoom();
  const read: string[][] = [];
  const note = async (lines: readonly string[]) => {
    read.push([...lines]);
    return false;
  };
  const newer = card('Friday', [{ cmd: 'grid.hologram', on: true }]);
  for (const raw of [
    joinBackup(presets(card('Same')), interaction()),
    JSON.stringify(presets(newer)),
    JSON.stringify(olderInteraction()),
  ]) {
    await outcome(restore(raw, note));
  }
  expect(read).toEqual([
    [],
    [
      'Some settings of Friday (unknown to this version, left out)',
      'Draw-tool, poll and fountain settings (yours stay as they are)',
    ],
    [
      'Presets and home pins (yours stay as they are)',
      expect.stringMatching(
        /^Settings of .+, .+, .+, and .+ \(the backup is of an older version; yours stay\)$/,
      ),
    ],
  ]);
});

test('every failure has its words, and giving up needs none', () => {
  expect(transferErrorMessage(new Error('cancelled'))).toBe('');
  expect(transferErrorMessage(new Error('size'))).toContain('damaged');
  expect(transferErrorMessage(new Error(`Error: ${DISK_FULL}`))).toContain('The disk is full');
  expect(transferErrorMessage(new Error(`Error: ${NOT_STORED}`))).toContain('Couldn’t save');
  expect(transferErrorMessage('constructor')).toContain('Could not reach the cloud backup');
});
