import { createContext, type FocusEvent, type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { liveRoom } from '../../../commands/targetContext';
import { STR } from '../../../locales/first';
import { type ConfigurationTool, isOtherSet } from '../../../store/sending/configurationSaves';
import { notice } from '../../../store/toasts';
import styles from './savedSets.module.css';

/** True while the streamer is typing in a field of the tool. */
export const EditingContext = createContext(false);

/** They hand over each change at once. */
const CHOICES = ['checkbox', 'radio', 'range'];

interface ConfigurationEditorProps {
  tool: ConfigurationTool;
  children: ReactNode;
}

/**
 * Stands around a tool's panel, so that the picker of its saved sets knows when something is still being typed, and so that
 * this gets into no other set.
 */
export function ConfigurationEditor({ tool, children }: ConfigurationEditorProps) {
  const editor = useRef<HTMLDivElement>(null);
  const [isEditing, setEditing] = useState(false);
  /** Something is typed and not handed over yet. */
  const isTyped = useRef(false);
  const noticeTyping = ({ target }: FocusEvent) => {
    // The picker's own dialogs change no set by being typed in.
    const isOfPanel = !target.closest('[data-saved-sets-dialog]');
    if (isOfPanel && target.matches('input:not([type="range"])')) setEditing(true);
  };
  useLayoutEffect(() => {
    const { current } = editor;
    const madeFor = liveRoom();
    return () => {
      const field = document.activeElement;
      const isInPanel = field instanceof HTMLElement && current?.contains(field);
      // A field hands over what is typed when it goes, unless it was left before; React does not hear of that by now.
      if (!isInPanel || !isOtherSet(tool, madeFor, liveRoom())) return;
      field.blur();
      if (isTyped.current) notice(STR.feedback.overtaken);
    };
  }, [tool]);
  return (
    <EditingContext value={isEditing}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: only watches the fields inside it */}
      <div
        ref={editor}
        className={styles.editor}
        onFocus={noticeTyping}
        onChange={({ target }) => {
          isTyped.current = target instanceof HTMLInputElement && !CHOICES.includes(target.type);
        }}
        onKeyDown={({ key }) => {
          if (key === 'Enter') isTyped.current = false;
        }}
        onBlur={() => {
          isTyped.current = false;
          setEditing(false);
        }}
      >
        {children}
      </div>
    </EditingContext>
  );
}
