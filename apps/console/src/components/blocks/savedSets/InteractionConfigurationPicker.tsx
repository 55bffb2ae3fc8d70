import { DRAW_TOOL_SET_MAX, POLL_SET_MAX } from '@kelvo/protocol';
import { use, useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { configurationDisplayName, savedSetsOf } from '../../../commands/savedSets/savedSets';
import { saveStatusText } from '../../../commands/savedSets/saveStatus';
import {
  deleteSet,
  ensurePollSets,
  handOverTyped,
  saveAgain,
  switchSet,
} from '../../../commands/savedSets/setActions';
import { LIVE_TARGET, pickState } from '../../../commands/target';
import { useLiveState } from '../../../commands/targetContext';
import { configurationStrings } from '../../../commands/texts';
import { useConsole } from '../../../store/console';
import {
  activeConfigurationScope,
  configurationSaveState,
  subscribeConfigurationSaves,
} from '../../../store/sending/configurationSaves';
import type { ConfigurationTool } from '../../../store/sending/toolSets';
import { Button, Hint, Select } from '../../kit';
import { FOCUSABLE } from '../../kit/focusTrap';
import { useAnnounced } from '../Announcements';
import { EditingContext } from './ConfigurationEditor';
import { focusReturn, manageKey, manageReopen, shouldReopenManage } from './manageReopen';
import { SetActions } from './SetActions';
import { SetDialog, type SetDialogKind, SetError, type SetTemplate } from './SetDialog';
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
  return <RoomPicker key={key} marksKey={key} {...props} />;
}

/** The picker of one room and tool. */
function RoomPicker({
  marksKey,
  tool,
  templates = [],
  locked = false,
}: InteractionConfigurationPickerProps & { marksKey: string }) {
  const [dialog, setDialog] = useState<SetDialogKind | null>(() =>
    shouldReopenManage(marksKey) ? 'manage' : null,
  );
  const [isMenuOpen, setMenuOpen] = useState(false);
  const [isUnsupported, setUnsupported] = useState(false);
  const { run, isBusy, problem, forget } = useSetAction();
  const row = useRef<HTMLDivElement>(null);
  const moreButton = useRef<HTMLButtonElement>(null);
  const isConnected = useConsole(({ status }) => status === 'open');
  const { sets, activeSet, hasRecord } = useLiveState(useShallow((room) => savedSetsOf(room, tool)));

  useEffect(() => {
    const isFree = document.activeElement === document.body;
    if (focusReturn.has(marksKey) && isFree) row.current?.querySelector<HTMLElement>(FOCUSABLE)?.focus();
    focusReturn.clear(marksKey);
    manageReopen.clear(marksKey);
    return () => manageReopen.clear(marksKey);
  }, [marksKey]);

  const lacksPoll = tool === 'poll' && isConnected && !hasRecord;
  useEffect(() => {
    if (lacksPoll) void ensurePollSets().then((isKnown) => setUnsupported(!isKnown));
  }, [lacksPoll]);

  const isUsable = isConnected && !locked;
  useLayoutEffect(() => {
    if (isUsable) return;
    setDialog(null);
    setMenuOpen(false);
  }, [isUsable]);

  async function open(kind: SetDialogKind) {
    setMenuOpen(false);
    if (await run(() => handOverTyped(tool))) setDialog(kind);
  }

  function close() {
    manageReopen.clear(marksKey);
    setDialog(null);
    forget();
  }

  function choose(index: number) {
    focusReturn.set(marksKey);
    void run(() => switchSet(tool, index));
  }

  function remove(index: number) {
    manageReopen.set(marksKey);
    void run(() => deleteSet(tool, index));
  }

  async function confirm(action: () => Promise<string | undefined>) {
    focusReturn.set(marksKey);
    if (await run(action)) setDialog(null);
  }

  const isDisabled = !isUsable || sets.length === 0 || isBusy;
  const isFull = sets.length >= (tool === 'poll' ? POLL_SET_MAX : DRAW_TOOL_SET_MAX);
  const lacksSets = hasRecord ? sets.length === 0 : isUnsupported;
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
            onChange={(index) => choose(Number(index))}
            style={{ inlineSize: '100%' }}
          />
        </span>
        <Button
          disabled={isDisabled || isFull}
          title={isFull ? texts.fullHint : undefined}
          onClick={() => open('new')}
        >
          {texts.add}
        </Button>
        <SetActions
          buttonRef={moreButton}
          isOpen={isMenuOpen}
          disabled={isDisabled}
          isFull={isFull}
          onToggle={setMenuOpen}
          onChoose={open}
        />
      </div>
      <SaveStatus
        tool={tool}
        isConnected={isConnected}
        disabled={!isUsable || isBusy}
        onRetry={() => run(() => saveAgain(tool))}
      />
      {isConnected && lacksSets && <Hint>{texts.unavailable}</Hint>}
      {locked && <Hint>{tool === 'poll' ? texts.lockedPoll : texts.lockedDraw}</Hint>}
      {!dialog && <SetError text={problem} />}
      {dialog && (
        <SetDialog
          kind={dialog}
          tool={tool}
          names={names}
          activeName={names[activeSet] ?? ''}
          templates={templates}
          isFull={isFull}
          isBusy={isBusy}
          problem={problem}
          onClose={close}
          onConfirm={confirm}
          onDelete={remove}
          restoreFocusRef={moreButton}
        />
      )}
    </div>
  );
}

/** One action at a time, and why the last one did not work. */
function useSetAction() {
  const isRunning = useRef(false);
  const [state, setState] = useState({ isBusy: false, problem: '' });

  /** True when it has worked. */
  async function run(action: () => Promise<string | undefined>): Promise<boolean> {
    if (isRunning.current) return false;
    isRunning.current = true;
    setState({ isBusy: true, problem: '' });
    const problem = await action().catch((error: unknown) => {
      console.warn('An action on the saved sets failed', error);
      return texts.failed;
    });
    isRunning.current = false;
    setState({ isBusy: false, problem: problem ?? '' });
    return !problem;
  }

  return { ...state, run, forget: () => setState(({ isBusy }) => ({ isBusy, problem: '' })) };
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
