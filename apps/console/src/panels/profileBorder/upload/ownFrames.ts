/*
 * Lists, applies and deletes the frames stored with the account. Calls to the account go through
 * `askAccount`, which adds the token and gives failures back as values with an `error`; changes to
 * a slot go to the room as checked commands. The two are separate, so deleting a frame takes a
 * second step to clear it from the slot.
 */
import { PROFILE_BORDER_CUSTOM_STYLE_ID } from '@kelvo/protocol';
import { useCallback, useEffect, useState } from 'react';
import { sendCmdChecked } from '../../../commands/checkedSend';
import { liveRoom } from '../../../commands/targetContext';
import { STR } from '../../../locales';
import {
  type AccountError,
  type AvatarFrame,
  deleteAvatarFrame,
  listAvatarFrames,
} from '../../../services/accountService';
import { getStoredAccountToken } from '../../../services/credentials';
import { ERROR_TOAST_MS, toast } from '../../../store/toasts';
import { slotsOf } from '../slots';
import { clampAperture } from './aperture';
import { frameUploadErrorText } from './frameTexts';

/** The frames that the account keeps. */

export async function askAccount<Result>(
  call: (token: string) => Promise<Result | AccountError>,
): Promise<Result | AccountError> {
  // Read anew for each call. Without a token `call` is not made, and callers handle 'no_token'
  // like an error from the service.
  const token = await getStoredAccountToken();
  return token ? call(token) : { error: 'no_token' };
}

export function useOwnFrames() {
  const [frames, setFrames] = useState<readonly AvatarFrame[]>([]);
  const [problem, setProblem] = useState<string | null>(null);
  // Keeps its identity between drawings; otherwise the effect below would load the list again
  // after each one.
  const reload = useCallback(async () => {
    const result = await askAccount(listAvatarFrames);
    const isFailed = 'error' in result;
    setProblem(isFailed ? frameUploadErrorText(result.error) : null);
    // A failed reload empties the list rather than leaving old frames beside the problem.
    setFrames(isFailed ? [] : result.frames);
  }, []);
  useEffect(() => void reload(), [reload]);
  return { frames, problem, reload };
}

/** True once the room has taken it. */
export function applyFrame(slotId: string, { url, aperture }: AvatarFrame): Promise<boolean> {
  // Style and frame travel in one command, so the slot is not left with one but not the other.
  return sendCmdChecked({
    cmd: 'profileBorder.configureSlot',
    slotId,
    styleId: PROFILE_BORDER_CUSTOM_STYLE_ID,
    customFrame: { url, aperture: clampAperture(aperture) },
  });
}

/** Another console may have deleted it before. */
const isFrameGoneError = (code: string) => code === 'not_found' || code === 'invalid_request';

/** Deletes a frame, and takes it off the slot. False when it is still there. */
export async function deleteFrame(slotId: string, { id, url }: AvatarFrame): Promise<boolean> {
  const result = await askAccount((token) => deleteAvatarFrame(token, id));
  const isFailed = 'error' in result;
  // A frame that is already gone counts as deleted: the slot still has to be cleared.
  if (isFailed && !isFrameGoneError(result.error)) {
    toast(frameUploadErrorText(result.error), { tone: 'error', durationMs: ERROR_TOAST_MS });
    return false;
  }
  // Read after the wait, so that a frame put on the slot meanwhile is not taken off.
  const slot = slotsOf(liveRoom()).find((each) => each.id === slotId);
  if (slot?.customFrame?.url === url) {
    // The frame is deleted whatever the room answers, so the result is not looked at.
    await sendCmdChecked({ cmd: 'profileBorder.configureSlot', slotId, customFrame: null });
  }
  toast(isFailed ? STR.frameUpload.deleteGone : STR.frameUpload.deleted);
  return true;
}
