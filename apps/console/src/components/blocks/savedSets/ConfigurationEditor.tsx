import { createContext, type FocusEvent, type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { liveRoom, useLiveState } from '../../../commands/targetContext';
import { activeSetOf, type ConfigurationTool, isOtherSet } from '../../../store/sending/toolSets';
import styles from './savedSets.module.css';

/** True while the streamer is typing in a field of the tool. */
export const EditingContext = createContext(false);

interface ConfigurationEditorProps {
  tool: ConfigurationTool;
  children: ReactNode;
}

/**
 * Stands around a tool's panel, so that the picker of its saved sets knows when something is still being typed. Another set
 * starts the panel afresh: nothing half typed gets into it.
 */
export function ConfigurationEditor({ tool, children }: ConfigurationEditorProps) {
  const set = useLiveState(useShallow((room) => activeSetOf(room, tool)));
  const [seen, setSeen] = useState({ set, turn: 0 });
  if (set !== seen.set) setSeen({ set, turn: seen.turn + Number(isOtherSet(seen.set, set)) });
  return (
    <SetEditor key={seen.turn} tool={tool}>
      {children}
    </SetEditor>
  );
}

function SetEditor({ tool, children }: ConfigurationEditorProps) {
  const editor = useRef<HTMLDivElement>(null);
  const [isEditing, setEditing] = useState(false);
  const noticeTyping = ({ target }: FocusEvent) => {
    // The picker's own dialogs change no set by being typed in.
    const isOfPanel = !target.closest('[data-saved-sets-dialog]');
    if (isOfPanel && target.matches('input:not([type="range"])')) setEditing(true);
  };
  useLayoutEffect(() => {
    const { current } = editor;
    const madeFor = activeSetOf(liveRoom(), tool);
    return () => {
      const field = document.activeElement;
      const isInPanel = field instanceof HTMLElement && current?.contains(field);
      // A field hands over what is typed when it goes, unless it was left before; React does not hear of that by now.
      if (isInPanel && isOtherSet(madeFor, activeSetOf(liveRoom(), tool))) field.blur();
    };
  }, [tool]);
  return (
    <EditingContext value={isEditing}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: only watches the fields inside it */}
      <div ref={editor} className={styles.editor} onFocus={noticeTyping} onBlur={() => setEditing(false)}>
        {children}
      </div>
    </EditingContext>
  );
}
