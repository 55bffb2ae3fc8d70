import { emptyDrawTools } from '@kelvo/protocol';
import { beforeEach, expect, test, vi } from 'vitest';
import type { PresetsFile } from '../../../cards/card';
import { emptyPresetsFile, withSlot } from '../../../cards/cardFile';
import { usePresets } from '../../../cards/presets';
import { useConsole } from '../../../store/console';
import { playRoom } from '../../../testing/playedRoom';

const accountToken = vi.hoisted(() => ({ isReadable: true }));
vi.mock('../../../services/credentials', async (original) => {
  const credentials = await original<typeof import('../../../services/credentials')>();
  const getStoredAccountToken = async () => {
    if (!accountToken.isReadable) throw new Error('SECRET_STORAGE_READ_FAILED');
    return credentials.getStoredAccountToken();
  };
  return { ...credentials, getStoredAccountToken };
});

const { readFromCloud, saveToCloud } = await import('./cloudBackup');
const { transferErrorMessage } = await import('./transferErrors');

/** The account service: what it keeps, and how often another computer is faster. */
let cloud: { snapshot?: unknown; interaction?: unknown; updatedAt?: unknown };
let races: number;
const asked: string[] = [];

beforeEach(() => {
  playRoom();
  cloud = {};
  races = 0;
  accountToken.isReadable = true;
  asked.length = 0;
  localStorage.setItem('moonrail.secret.moonrail.accountToken', 'mine');
  vi.stubGlobal('fetch', async (_url: string, request: RequestInit) => {
    const { token, action, ...sent } = JSON.parse(String(request.body));
    asked.push(action);
    if (token !== 'mine') return new Response('{}', { status: 401 });
    if (action === 'read') return Response.json(cloud);
    if (races > 0) {
      races -= 1;
      cloud = { ...cloud, updatedAt: `other ${races}` };
    }
    if (sent.updatedAt !== cloud.updatedAt) return new Response('{}', { status: 409 });
    cloud = { ...sent, updatedAt: 'new' };
    return new Response('true');
  });
});

const unasked = async () => {
  throw new Error('asked');
};
const failure = (work: Promise<unknown>) => work.then(() => '', transferErrorMessage);

test('one lost race is made up for, two are told', async () => {
  races = 1;
  expect(await failure(saveToCloud(unasked))).toBe('');
  expect(asked).toEqual(['read', 'write', 'read', 'write']);
  expect(cloud).toMatchObject({ snapshot: { version: 1 }, interaction: { version: 2 } });
  races = 2;
  expect(await failure(saveToCloud(unasked))).toContain('just updated from another computer');
});

test('without the room, what the cloud has of its settings stays', async () => {
  cloud = { interaction: { kept: true }, updatedAt: 1 };
  useConsole.setState({ status: 'reconnecting' });
  await saveToCloud(unasked);
  expect(cloud.interaction).toEqual({ kept: true });
  expect(JSON.parse(await readFromCloud())).toMatchObject({ version: 1, interaction: { kept: true } });
});

test('a backup holds what the room is still to answer', async () => {
  const { state } = useConsole.getState();
  const tools = emptyDrawTools();
  const wheel = { ...tools.wheel, sectors: [{ id: 's1', label: 'Hum', weight: 1 }] };
  const drawTools = { ...tools, wheel: { ...wheel, savedSets: [{ ...wheel, name: '' }] } };
  const command = { cmd: 'drawTool.setLabels', tool: 'wheel', labels: ['Sing', 'New'] };
  const edit = { id: 'c', sandbox: undefined, command, madeOn: state, shownThen: state, wasMissing: true };
  useConsole.setState({ state: { ...state, drawTools } as never, edits: [edit] });
  await saveToCloud(unasked);
  expect(JSON.stringify(cloud.interaction)).toContain('"Sing"');
});

const cards = (...names: string[]) =>
  names.reduce((file, name, index) => {
    const cmds = [{ cmd: 'game.load' as const, game: 'cheer_grid' as const }];
    return withSlot(file, { id: index + 1, name, savedAt: 1, gameId: 'cheer_grid', cmds, local: null });
  }, emptyPresetsFile());

test.each<[string, PresetsFile, unknown, string[]]>([
  ['a whole backup', cards('Game 1'), cards('Game 1', 'Friday', 'Songs'), ['Friday', 'Songs']],
  ['a backup, by a computer without cards', emptyPresetsFile(), cards('Friday'), ['Friday']],
  ['what only a newer console can read', cards('Friday'), 'newer', []],
])('%s is replaced only after a question', async (_name, file, presets, lost) => {
  usePresets.setState({ file, loaded: true });
  const snapshot = { version: 1, presets };
  cloud = { snapshot, updatedAt: 1 };
  const questions: unknown[] = [];
  const answer = (isSure: boolean) => async (names: readonly string[]) => {
    questions.push(names);
    return isSure;
  };
  expect(await failure(saveToCloud(answer(false)))).toBe('');
  expect(cloud).toEqual({ snapshot, updatedAt: 1 });
  await saveToCloud(answer(true));
  await saveToCloud(answer(true));
  expect(questions).toEqual([lost, lost]);
  expect(cloud.snapshot).toMatchObject({ presets: { presets: file.presets.map(({ name }) => ({ name })) } });
});

test('the streamer reads why the cloud can’t help', async () => {
  expect(await failure(readFromCloud())).toContain('no cloud backup yet');
  localStorage.setItem('moonrail.secret.moonrail.accountToken', 'other');
  expect(await failure(readFromCloud())).toContain("can't be used with the account credentials");
  localStorage.removeItem('moonrail.secret.moonrail.accountToken');
  asked.length = 0;
  expect(await failure(readFromCloud())).toContain("can't be used with the account credentials");
  accountToken.isReadable = false;
  expect(await failure(saveToCloud(unasked))).toContain("can't be used with the account credentials");
  expect(asked).toEqual([]);
  usePresets.setState({ loaded: true, loadError: true, init: async () => {} });
  expect(await failure(saveToCloud(unasked))).toContain("Couldn't read your saved presets");
});
