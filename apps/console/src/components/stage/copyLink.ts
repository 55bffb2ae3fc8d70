import { STR } from '../../locales/first';
import { toast } from '../../store/toasts';
import { usePendingFlash } from '../kit/flash';
import { useStillShown } from '../kit/stillShown';

/** Links carry credentials: they go to the clipboard, never to the screen. False when it refused, which is told. */
export async function copyToClipboard(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    toast(STR.feedback.copyFailed, { tone: 'error' });
    return false;
  }
}

const COPIED_MS = 1500;

export function useCopyLink(link: string | undefined, onCopied?: () => void) {
  const [copied, markCopied] = usePendingFlash(COPIED_MS);
  const isShown = useStillShown();
  return {
    copied,
    async copyLink() {
      if (!link || !(await copyToClipboard(link)) || !isShown()) return;
      onCopied?.();
      markCopied();
    },
  };
}
