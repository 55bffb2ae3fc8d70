import { ownValue } from '@kelvo/protocol';
import { STR } from '../../../locales';
import { inTenths } from '../../../locales/digits';
import { type AccountError, deleteEntranceVideo, type EntranceVideo } from '../../../services/accountService';
import { getStoredAccountToken } from '../../../services/credentials';
import { forgetEntranceVideo } from '../../../store/tools/entranceVideos';

const ERROR_TEXTS: Readonly<Record<string, string>> = STR.vipEntrance.videoErrors;

/** Codes that read like others. */
const BORROWED_TEXTS: Readonly<Record<string, string>> = {
  upload_not_found: 'upload_expired',
  not_found: 'upload_expired',
  invalid_request: 'upload_failed',
  unsupported_type: 'unsupported_media',
};

export function entranceVideoErrorText(code: string): string {
  const key = ownValue(BORROWED_TEXTS, code) ?? code;
  return ownValue(ERROR_TEXTS, key) ?? STR.vipEntrance.videoErrors.unknown;
}

const isEntranceVideoGoneError = (code: string) => code === 'not_found';

/** Takes a video out of the library; one that is gone already is no failure. */
export async function deleteVideo(id: string): Promise<{ ok: true } | AccountError> {
  const token = await getStoredAccountToken();
  if (!token) return { error: 'no_token' };
  const result = await deleteEntranceVideo(token, id);
  if ('error' in result && !isEntranceVideoGoneError(result.error)) return result;
  forgetEntranceVideo(id);
  return { ok: true };
}

export function videoStatusText({ bytes, durationMs }: Pick<EntranceVideo, 'bytes' | 'durationMs'>): string {
  return STR.vipEntrance.videoStatus(formatMb(bytes), Math.max(1, Math.round(durationMs / 1000)));
}

export const formatMb = (bytes: number) => inTenths(bytes / 1024 ** 2);
