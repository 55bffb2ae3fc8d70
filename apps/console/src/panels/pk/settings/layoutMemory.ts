import { type PkIdentityLayout, type PkScoreLayout, pkIdentityLayoutOf } from '@kelvo/protocol';
import { pageStorage } from '../../../services/pageStorage';

/**
 * The push board takes the place of the avatar position. Each card remembers the one it had before, for the day on
 * which the streamer goes back to another art style.
 */

const keyOf = (slotId: number | null) => `kelvo.pk.identityLayoutBeforePush.${slotId ?? 'preview'}`;

/** From one push board to another, the position from before the first one stays remembered. */
export function rememberPkLayoutBeforePush(slotId: number | null, layout: PkScoreLayout) {
  if (layout === 'push') return;
  try {
    pageStorage()?.setItem(keyOf(slotId), layout);
  } catch {
    // The board is worth more than the memory.
  }
}

export function pkLayoutAfterPush(slotId: number | null): PkIdentityLayout {
  return pkIdentityLayoutOf(pageStorage()?.getItem(keyOf(slotId)));
}
