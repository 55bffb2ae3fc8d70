/** The id of the field for the TikTok account. */
export const TIKTOK_HANDLE_INPUT_ID = 'tiktok-handle-input';

/** Leads the streamer to the TikTok account, ready to type another one. */
export function focusHandleInput() {
  const input = document.getElementById(TIKTOK_HANDLE_INPUT_ID);
  if (!(input instanceof HTMLInputElement)) return;
  input.scrollIntoView({ block: 'nearest' });
  input.focus();
  input.select();
}
