import { join } from 'node:path';
import type { HandlersOf } from './channelRegistry';
import type { DesktopPlatform } from './platform/platform';
import { replaceFile, whenFree } from './replaceFile';

const SAVE_TEXT_MAX_BYTES = 2_000_000;
/** The usual permissions of a user's own file. */
const ORDINARY_FILE = 0o666;

/** The proposed name when it is a plain one with a known extension, else null. */
function safeSaveName(name: unknown): string | null {
  const isPlain =
    typeof name === 'string' && /^[A-Za-z0-9][A-Za-z0-9._-]{0,80}\.(?:json|csv|txt)$/.test(name);
  return isPlain && !name.includes('..') ? name : null;
}

function isSavableText(content: unknown): content is string {
  return typeof content === 'string' && Buffer.byteLength(content) <= SAVE_TEXT_MAX_BYTES;
}

/** Saves a text where the streamer chooses. A file that it replaces stays whole when the writing fails. */
export function saveTextHandlers({
  dialogs,
  facts,
}: Pick<DesktopPlatform, 'dialogs' | 'facts'>): HandlersOf<'file:saveText'> {
  return {
    async 'file:saveText'({ pageId }, defaultName, content) {
      const name = safeSaveName(defaultName);
      if (!name || !isSavableText(content)) return 'failed';
      try {
        const defaultPath = join(facts.downloadsFolder, name);
        const path = await dialogs.chooseSavePath({ pageId, defaultPath });
        if (!path) return 'cancelled';
        await whenFree(() => replaceFile(path, content, ORDINARY_FILE));
        return 'saved';
      } catch {
        return 'failed';
      }
    },
  };
}
