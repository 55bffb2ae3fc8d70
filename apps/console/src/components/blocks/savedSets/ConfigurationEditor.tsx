import { createContext, type FocusEvent, type ReactNode, useState } from 'react';
import styles from './savedSets.module.css';

/** True while the streamer is typing in a field of the tool. */
export const EditingContext = createContext(false);

/** Stands around a tool's panel, so that the picker of its saved sets knows when something is still being typed. */
export function ConfigurationEditor({ children }: { children: ReactNode }) {
  const [isEditing, setEditing] = useState(false);
  const noticeTyping = ({ target }: FocusEvent) => {
    // The picker's own dialogs change no set by being typed in.
    const isOfPanel = !target.closest('[data-saved-sets-dialog]');
    if (isOfPanel && target.matches('input:not([type="range"])')) setEditing(true);
  };
  return (
    <EditingContext value={isEditing}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: only watches the fields inside it */}
      <div className={styles.editor} onFocus={noticeTyping} onBlur={() => setEditing(false)}>
        {children}
      </div>
    </EditingContext>
  );
}
