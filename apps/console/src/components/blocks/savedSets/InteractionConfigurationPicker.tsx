import { DRAW_TOOL_SET_MAX, POLL_SET_MAX } from '@kelvo/protocol';
import { use, useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { manageKey } from '../../../commands/savedSets/manageReopen';
import { configurationDisplayName, savedSetsOf } from '../../../commands/savedSets/savedSets';
import { saveStatusText } from '../../../commands/savedSets/saveStatus';
import { createSetPicker } from '../../../commands/savedSets/setPicker';
import { LIVE_TARGET, pickState } from '../../../commands/target';
import { useLiveState } from '../../../commands/targetContext';
import { configurationStrings } from '../../../commands/texts';
import { useConsole } from '../../../store/console';
import {
  activeConfigurationScope,
  type ConfigurationTool,
  configurationSaveState,
  subscribeConfigurationSaves,
} from '../../../store/sending/configurationSaves';
import { Button, Hint, Select } from '../../kit';
import { FOCUSABLE } from '../../kit/focusTrap';
import { useAnnounced } from '../Announcements';
import { EditingContext } from './ConfigurationEditor';
import { SetActions } from './SetActions';
import { SetDialog, SetError, type SetTemplate } from './SetDialog';
import styles from './savedSets.module.css';

interface InteractionConfigurationPickerProps {
  tool: ConfigurationTool;
  /** What a new set can start from. */
  templates?: readonly SetTemplate[];
  /** The tool is in use on the overlay: its set must stay. */
  locked?: boolean;
}

const texts = configurationStrings();

/** Switches between a tool's saved sets, and shows whether the one in use is saved. */
export function InteractionConfigurationPicker(props: InteractionConfigurationPickerProps) {
  const key = useConsole(({ room, wsUrl }) => manageKey(room, wsUrl, props.tool));
  return <RoomPicker key={key} {...props} />;
}

/** The picker of one room and tool. */
function RoomPicker({ tool, templates = [], locked = false }: InteractionConfigurationPickerProps) {
  const [picker] = useState(() => createSetPicker(tool));
  const view = useStore(picker.store);
  const row = useRef<HTMLDivElement>(null);
  const moreButton = useRef<HTMLButtonElement>(null);
  const isConnected = useConsole(({ status }) => status === 'open');
  const { sets, activeSet, hasRecord } = useLiveState(useShallow((room) => savedSetsOf(room, tool)));

  useEffect(() => picker.show(), [picker]);
  useEffect(() => {
    const isFree = document.activeElement === document.body;
    if (picker.takesFocus && isFree) row.current?.querySelector<HTMLElement>(FOCUSABLE)?.focus();
  }, [picker]);

  const lacksPoll = tool === 'poll' && isConnected && !hasRecord;
  useEffect(() => {
    if (lacksPoll) void picker.ensureSets();
  }, [lacksPoll, picker]);

  const isUsable = isConnected && !locked;
  useLayoutEffect(() => {
    if (!isUsable) picker.change({ dialog: null, isMenuOpen: false });
  }, [isUsable, picker]);

  const isDisabled = !isUsable || sets.length === 0 || view.isBusy;
  const isFull = sets.length >= (tool === 'poll' ? POLL_SET_MAX : DRAW_TOOL_SET_MAX);
  const lacksSets = hasRecord ? sets.length === 0 : view.isUnsupported;
  const names = sets.map(({ name }, index) => configurationDisplayName(name, index));
  return (
    <div className={styles.picker}>
      <div ref={row} className={styles.row}>
        <span className={styles.label}>{texts.mySettings}</span>
        <span className={styles.choice}>
          <Select
            ariaLabel={texts.mySettings}
            value={activeSet}
            options={names.map((label, value) => ({ value, label }))}
            disabled={isDisabled}
            onChange={(index) => picker.switchTo(Number(index))}
            style={{ inlineSize: '100%' }}
          />
        </span>
        <Button
          disabled={isDisabled || isFull}
          title={isFull ? texts.fullHint : undefined}
          onClick={() => picker.open('new')}
        >
          {texts.add}
        </Button>
        <SetActions
          buttonRef={moreButton}
          isOpen={view.isMenuOpen}
          disabled={isDisabled}
          isFull={isFull}
          onToggle={(isMenuOpen) => picker.change({ isMenuOpen })}
          onChoose={picker.open}
        />
      </div>
      <SaveStatus
        tool={tool}
        isConnected={isConnected}
        disabled={!isUsable || view.isBusy}
        onRetry={picker.retry}
      />
      {isConnected && lacksSets && <Hint>{texts.unavailable}</Hint>}
      {locked && <Hint>{tool === 'poll' ? texts.lockedPoll : texts.lockedDraw}</Hint>}
      {!view.dialog && <SetError text={view.error} />}
      <SetDialog
        picker={picker}
        names={names}
        templates={templates}
        isFull={isFull}
        isUsable={isUsable}
        restoreFocusRef={moreButton}
      />
    </div>
  );
}

interface SaveStatusProps {
  tool: ConfigurationTool;
  isConnected: boolean;
  disabled: boolean;
  onRetry: () => void;
}

function SaveStatus({ tool, isConnected, disabled, onRetry }: SaveStatusProps) {
  const isEditing = use(EditingContext);
  const scope = useConsole((console) =>
    activeConfigurationScope(console.room, console.wsUrl, tool, pickState(console, LIVE_TARGET)),
  );
  const saves = useSyncExternalStore(subscribeConfigurationSaves, () => configurationSaveState(scope));
  const hasFailed = saves.failed.length > 0;
  const text = saveStatusText({ isConnected, saves, isEditing });
  const outcome = hasFailed ? text : texts.saved;
  useAnnounced(saves.pending > 0 ? undefined : outcome);
  return (
    <div className={styles.status}>
      {/* Changes at every field. What has become of a change is announced. */}
      <span role="status" aria-live="off" className={hasFailed ? styles.failed : undefined}>
        {text}
      </span>
      {hasFailed && (
        <Button tone="ghost" disabled={disabled} onClick={onRetry}>
          {texts.retry}
        </Button>
      )}
    </div>
  );
}
