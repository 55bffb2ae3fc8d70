import { emptyVipEntrance, type VipEntranceFan } from '@kelvo/protocol';
import { act, fireEvent, screen, within } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { STR } from '../../locales';
import type * as accountService from '../../services/accountService';
import { useEntranceVideos } from '../../store/tools/entranceVideos';
import { useMissedEntrances } from '../../store/tools/vipEntrance';
import { showPanel } from '../../testing/panelRoom';
import { toastTexts } from '../../testing/playedRoom';
import { VipEntranceControl } from './VipEntranceControl';
import type * as sourceFile from './videos/sourceFile';

const { service } = vi.hoisted(() => ({
  service: {
    startEntranceVideoUpload: vi.fn(async () => ({ uploadId: 'u', url: 'https://s', fields: {} })),
    uploadToPresignedPost: vi.fn(),
    completeEntranceVideoUpload: vi.fn(),
    deleteEntranceVideo: vi.fn(async () => ({ ok: true })),
    listEntranceVideos: vi.fn(async () => ({ error: 'storage_unavailable' })),
  },
}));
vi.mock('../../services/accountService', async (original) => ({
  ...(await original<typeof accountService>()),
  ...service,
}));
vi.mock('../../services/credentials', async (original) => ({
  ...(await original<object>()),
  getStoredAccountToken: async () => 'account',
}));
vi.mock('./videos/sourceFile', async (original) => ({
  ...(await original<typeof sourceFile>()),
  validateEntranceVideoFile: async () => ({ mime: 'video/webm', bytes: 5 }),
}));

const texts = STR.vipEntrance;
const panel = <VipEntranceControl tool="vipEntrance" mode="config" />;
const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const fan = (handle: string, fields: Partial<VipEntranceFan> = {}): VipEntranceFan => ({
  handle,
  displayName: null,
  note: null,
  ...fields,
});
const withFans = (...fans: VipEntranceFan[]) => ({ patch: { vipEntrance: { ...emptyVipEntrance(), fans } } });

const video = {
  id: 'v1',
  mime: 'video/webm',
  bytes: 3 * 1024 ** 2,
  durationMs: 1700,
  url: 'https://media.test/v1',
  urlExpiresAt: 1_800_000_000_000,
};

beforeEach(() => {
  localStorage.clear();
  vi.clearAllMocks();
  useEntranceVideos.setState(useEntranceVideos.getInitialState(), true);
  service.uploadToPresignedPost.mockResolvedValue({ ok: true });
  service.completeEntranceVideoUpload.mockResolvedValue(video);
});

function pickFile() {
  const picker = document.querySelector('input[type="file"]') as HTMLInputElement;
  fireEvent.change(picker, { target: { files: [new File(['x'], 'x.webm')] } });
}

test.each([
  ['@Noura', 2000, { handle: 'noura', nickname: expect.any(String) }],
  ['slowfan', 6500, { handle: 'slowfan' }],
])('%s is added with what is known after %i ms', async (handle, ms, added) => {
  const room = await showPanel(panel);
  fireEvent.click(button(`+ ${texts.addFan}`));
  const field = screen.getByLabelText(texts.handleLabel);
  expect(document.activeElement).toBe(field);
  fireEvent.change(field, { target: { value: 'b@d' } });
  fireEvent.keyDown(field, { key: 'Enter' });
  expect(screen.getByRole('alert').textContent).toBe(texts.errors.invalidHandle(20));
  fireEvent.change(field, { target: { value: handle } });
  fireEvent.keyDown(field, { key: 'Enter' });
  // The account is still being looked up, and the dialog stays open for the name.
  const name = screen.getByLabelText(texts.displayNameLabel);
  act(() => name.focus());
  await room.pass(ms + 1000);
  fireEvent.change(name, { target: { value: 'Queen' } });
  fireEvent.keyDown(name, { key: 'Enter' });
  await room.pass(ms + 1000);
  await room.settle();
  expect(room.state.vipEntrance?.fans).toMatchObject([{ ...added, displayName: 'Queen' }]);
  expect(room.state.vipEntrance?.fans[0]?.nickname !== undefined).toBe('nickname' in added);
  expect(screen.queryByRole('dialog')).toBeNull();
});

test('an account that does not exist is added only after a second press; nobody is added twice', async () => {
  const room = await showPanel(panel, withFans(fan('noura')));
  fireEvent.click(button(`+ ${texts.addFan}`));
  const dialog = within(screen.getByRole('dialog'));
  const field = dialog.getByLabelText(texts.handleLabel);
  const add = () => fireEvent.click(dialog.getByRole('button', { name: texts.add }));
  fireEvent.change(field, { target: { value: 'NOURA' } });
  add();
  expect(dialog.getByRole('alert').textContent).toBe(texts.errors.duplicate(20));
  fireEvent.change(field, { target: { value: 'missing1' } });
  fireEvent.blur(field);
  add();
  await room.pass(2000);
  expect(room.state.vipEntrance?.fans).toHaveLength(1);
  add();
  await room.settle();
  expect(room.state.vipEntrance?.fans).toHaveLength(2);
});

test('the last place of the list can be taken without a complaint', async () => {
  const others = Array.from({ length: 19 }, (_, index) => fan(`fan${index}`));
  const room = await showPanel(panel, withFans(...others));
  fireEvent.click(button(`+ ${texts.addFan}`));
  const field = screen.getByLabelText(texts.handleLabel);
  fireEvent.change(field, { target: { value: 'noura' } });
  fireEvent.blur(field);
  await room.pass(2000);
  fireEvent.keyDown(field, { key: 'Enter' });
  await room.pass(100);
  expect(screen.queryByRole('alert')).toBeNull();
  await room.settle();
  expect(room.state.vipEntrance?.fans).toHaveLength(20);
});

test('a note that is half typed when the line breaks arrives once it is back, though the page was left', async () => {
  const room = await showPanel(panel, withFans(fan('noura')));
  fireEvent.click(button(`${STR.common.edit} · @noura`));
  const note = screen.getByLabelText<HTMLInputElement>(texts.noteLabel);
  act(() => note.focus());
  fireEvent.change(note, { target: { value: 'Loves te' } });
  room.drop();
  expect([document.activeElement, note.disabled]).toEqual([note, false]);
  room.show(null);
  await room.pass(2000);
  await room.reconnect();
  expect(room.state.vipEntrance?.fans[0]?.note).toBe('Loves te');
});

test('a finished upload waits for the line to the room, and the fan has the video then', async () => {
  const room = await showPanel(panel, withFans(fan('noura')));
  let tellProgress: (sent: number) => void = () => {};
  let finish: (result: object) => void = () => {};
  service.uploadToPresignedPost.mockImplementation((_ticket, _file, { onProgress }) => {
    tellProgress = onProgress;
    return new Promise((resolve) => {
      finish = resolve;
    });
  });
  pickFile();
  await room.settle();
  tellProgress(0.424);
  await room.settle();
  expect(screen.getByRole('progressbar', { name: texts.uploading(42) })).toBeDefined();
  room.drop();
  finish({ ok: true });
  await room.pass(3000);
  expect(screen.getByText(texts.saving)).toBeDefined();
  await room.reconnect();
  expect(room.state.vipEntrance?.fans[0]?.video?.id).toBe('v1');
  expect(screen.getByText(texts.videoStatus('3.0', 2))).toBeDefined();
});

test('what was cancelled or refused leaves nothing in the library', async () => {
  const room = await showPanel(panel, withFans(fan('noura')));
  let finish: (result: object) => void = () => {};
  service.completeEntranceVideoUpload.mockReturnValueOnce(
    new Promise((resolve) => {
      finish = resolve;
    }),
  );
  pickFile();
  await room.settle();
  fireEvent.click(button(texts.cancelUpload));
  expect(screen.getByText(texts.videoNone)).toBeDefined();
  finish(video);
  await room.settle();
  expect(service.deleteEntranceVideo).toHaveBeenCalledTimes(1);

  room.refuseOnce('vipEntrance.setVideo', 'busy');
  pickFile();
  await room.settle();
  expect(screen.getByRole('alert').textContent).toBe(texts.videoErrors.apply_failed);
  expect(service.deleteEntranceVideo).toHaveBeenCalledTimes(2);

  // The room may have taken it.
  room.ignore('vipEntrance.setVideo');
  pickFile();
  await room.pass(6000);
  expect(screen.getByRole('alert').textContent).toBe(texts.videoErrors.apply_failed);
  expect(service.deleteEntranceVideo).toHaveBeenCalledTimes(2);
  expect(useEntranceVideos.getState().videos).toHaveLength(1);
});

test('an upload that breaks off, or is left, is told to be lost', async () => {
  const room = await showPanel(panel, withFans(fan('noura')));
  service.uploadToPresignedPost.mockResolvedValueOnce({ error: 'network_error' });
  pickFile();
  await room.settle();
  expect(screen.getByRole('alert').textContent).toContain(texts.uploadLost('@noura'));

  service.uploadToPresignedPost.mockReturnValue(new Promise(() => {}));
  pickFile();
  await room.settle();
  expect(toastTexts()).toEqual([]);
  room.show(null);
  expect(toastTexts()).toEqual([texts.uploadLost('@noura')]);
});

test('a fan who could not be removed is there again, and the streamer is told', async () => {
  const room = await showPanel(panel, withFans(fan('noura'), fan('bo')));
  const buttons = () => screen.getAllByRole('button', { name: texts.remove });
  room.refuseOnce('vipEntrance.remove', 'vip_entrance_unknown');
  for (const button of buttons()) fireEvent.click(button);
  await room.pass(2000);
  expect([buttons().length, toastTexts()]).toEqual([1, [STR.feedback.actionFailed]]);
});

test('what a colleague does with the same fan at the same moment is no failure', async () => {
  const room = await showPanel(panel, withFans(fan('noura')));
  fireEvent.click(button(`+ ${texts.addFan}`));
  const dialog = within(screen.getByRole('dialog'));
  const field = dialog.getByLabelText(texts.handleLabel);
  fireEvent.change(field, { target: { value: 'bo' } });
  fireEvent.blur(field);
  await room.pass(2000);
  room.delayMs = 300;
  fireEvent.click(dialog.getByRole('button', { name: texts.add }));
  room.server.live.carryOut({ cmd: 'vipEntrance.add', handle: 'bo' });
  await room.settle();
  expect(dialog.getByRole('alert').textContent).toBe(texts.errors.duplicate(20));
  fireEvent.click(dialog.getByRole('button', { name: STR.common.cancel }));
  fireEvent.click(screen.getAllByRole('button', { name: texts.remove })[0]!);
  room.server.live.carryOut({ cmd: 'vipEntrance.remove', handle: 'noura' });
  await room.settle();
  expect(toastTexts()).toEqual([]);
});

test('the log opens with the first entrance, and says why no video played', async () => {
  const room = await showPanel(panel, withFans(fan('noura', { video }), fan('bo')));
  useMissedEntrances.setState({ noura: texts.playExpired });
  for (const handle of ['noura', 'bo', 'noura']) {
    await room.experience({ kind: 'join', viewer: { id: handle, handle, nickname: handle } });
  }
  expect(button(`${texts.logTitle} (2)`).getAttribute('aria-expanded')).toBe('true');
  expect([screen.getByText(texts.playExpired), screen.getByText(texts.promptNoVideo)]).toHaveLength(2);
});

test('a name of blanks is none, and an unchanged one is not sent', async () => {
  const room = await showPanel(panel, withFans(fan('noura', { displayName: 'Queen' })));
  fireEvent.click(button('Edit · @noura'));
  const leave = (label: string, value: string) => {
    const field = screen.getByLabelText(label);
    fireEvent.change(field, { target: { value } });
    fireEvent.blur(field);
  };
  leave(texts.noteLabel, '  ');
  leave(texts.displayNameLabel, '  ');
  await room.settle();
  expect(room.sent).toEqual([{ cmd: 'vipEntrance.update', handle: 'noura', displayName: null }]);
});
