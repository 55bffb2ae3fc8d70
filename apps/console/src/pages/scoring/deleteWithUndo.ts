import { usePresets } from '../../cards/presets';
import { STR } from '../../locales';
import { dismissToast, toast } from '../../store/toasts';

const UNDO_MS = 6000;

let lastOffer: number | undefined;

/** Deletes a card and offers to bring it back. Only the last deletion can be undone, so the offer before it goes. */
export async function deleteWithUndo(deleteCard: () => Promise<boolean>) {
  withdrawOffer();
  if (!(await deleteCard())) return;
  // Another deletion may have ended meanwhile.
  withdrawOffer();
  const { removed, undo } = STR.feedback;
  lastOffer = toast(removed, { durationMs: UNDO_MS, action: { label: undo, onClick: () => void restore() } });
}

function withdrawOffer() {
  if (lastOffer !== undefined) dismissToast(lastOffer);
}

async function restore() {
  if (await usePresets.getState().undoDelete()) toast(STR.feedback.restored, { tone: 'success' });
}
