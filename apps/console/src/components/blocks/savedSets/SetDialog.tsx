import { type KeyboardEvent, type RefObject, useId, useState } from 'react';
import { copyNameOf, SET_NAME_MAX_LENGTH } from '../../../commands/savedSets/savedSets';
import { copySet, newSet, renameSet } from '../../../commands/savedSets/setActions';
import { configurationStrings } from '../../../commands/texts';
import type { ConfigurationTool } from '../../../store/sending/toolSets';
import { Button, Input, Modal, ModalButtons, Select, SettingsField } from '../../kit';
import styles from './savedSets.module.css';

export type SetDialogKind = 'new' | 'copy' | 'rename' | 'manage';

export interface SetTemplate {
  key: string;
  label: string;
}

interface SetDialogProps {
  kind: SetDialogKind;
  tool: ConfigurationTool;
  /** The sets as the streamer knows them. */
  names: readonly string[];
  activeName: string;
  templates: readonly SetTemplate[];
  isFull: boolean;
  isBusy: boolean;
  problem: string;
  onClose: () => void;
  /** Closes the dialog once the action has worked. */
  onConfirm: (action: () => Promise<string | undefined>) => void;
  onDelete: (index: number) => void;
  restoreFocusRef: RefObject<HTMLElement | null>;
}

const texts = configurationStrings();

const TITLES: Readonly<Record<SetDialogKind, string>> = {
  new: texts.newTitle,
  copy: texts.copyTitle,
  rename: texts.renameTitle,
  manage: texts.manageTitle,
};

export function SetDialog({ restoreFocusRef, ...content }: SetDialogProps) {
  const { kind, isBusy, problem, onClose } = content;
  return (
    <Modal open onClose={() => isBusy || onClose()} title={TITLES[kind]} restoreFocusRef={restoreFocusRef}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: only holds a key back from the buttons inside it */}
      <div data-saved-sets-dialog ref={focusFirstControl} className={styles.dialog} onKeyDown={ignoreHeldKey}>
        {kind === 'manage' ? <ManageSets {...content} /> : <NameSet {...content} />}
        <SetError text={problem} />
      </div>
    </Modal>
  );
}

/** Says why an action on the sets did not work. */
export function SetError({ text }: { text: string }) {
  return (
    <p role="alert" className={styles.error}>
      {text}
    </p>
  );
}

type ContentProps = Omit<SetDialogProps, 'restoreFocusRef'>;

function ManageSets({ names, isBusy, onClose, onDelete }: ContentProps) {
  const isLast = names.length === 1;
  return (
    <>
      <ul className={styles.sets}>
        {names.map((name, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a set has no id, and the room server counts positions
          <li key={index} className={styles.set}>
            <span className={styles.setName}>{name}</span>
            <Button
              tone="danger"
              disabled={isBusy || isLast}
              title={isLast ? texts.minHint : undefined}
              // By the second half of a double press the next set may have this button.
              onClick={({ detail }) => detail < 2 && onDelete(index)}
            >
              {texts.delete}
            </Button>
          </li>
        ))}
      </ul>
      <ModalButtons>
        <Button tone="ghost" disabled={isBusy} onClick={onClose}>
          {texts.done}
        </Button>
      </ModalButtons>
    </>
  );
}

/** Names a set that is made, copied or renamed. */
function NameSet({ kind, tool, activeName, templates, isFull, isBusy, onClose, onConfirm }: ContentProps) {
  const isRename = kind === 'rename';
  const [text, setText] = useState(proposedName(kind, activeName));
  /** What a new set starts from; null for a blank one. */
  const [template, setTemplate] = useState<string | null>(null);
  const nameId = useId();
  const templateId = useId();
  const name = text.trim();
  const canConfirm = name !== '' && (isRename || !isFull);
  const [firstTemplate] = templates;

  function confirm() {
    if (isRename && name === activeName) return onClose();
    onConfirm(() => {
      if (isRename) return renameSet(tool, name);
      return kind === 'copy' ? copySet(tool, name) : newSet(tool, name, template);
    });
  }

  function confirmOnEnter({ key, nativeEvent }: KeyboardEvent) {
    // Enter also ends the choice of a Chinese or Japanese word.
    if (key === 'Enter' && !nativeEvent.isComposing && canConfirm) confirm();
  }

  return (
    <>
      <SettingsField label={texts.name} controlId={nameId}>
        <Input
          id={nameId}
          value={text}
          maxLength={SET_NAME_MAX_LENGTH}
          placeholder={texts.namePlaceholder}
          disabled={isBusy}
          onChange={({ target }) => setText(target.value)}
          onKeyDown={confirmOnEnter}
        />
      </SettingsField>
      {kind === 'new' && firstTemplate && (
        <div className={styles.row}>
          <StartChoice label={texts.blank} isChosen={template === null} onChoose={() => setTemplate(null)} />
          <StartChoice
            label={texts.fromTemplate}
            isChosen={template !== null}
            onChoose={() => setTemplate(template ?? firstTemplate.key)}
          />
        </div>
      )}
      {template !== null && (
        <SettingsField label={texts.template} controlId={templateId}>
          <Select
            id={templateId}
            value={template}
            options={templates.map(({ key, label }) => ({ value: key, label }))}
            onChange={setTemplate}
          />
        </SettingsField>
      )}
      <ModalButtons>
        <Button tone="ghost" disabled={isBusy} onClick={onClose}>
          {texts.cancel}
        </Button>
        <Button tone="primary" pending={isBusy} disabled={!canConfirm} onClick={confirm}>
          {isRename ? texts.done : texts.create}
        </Button>
      </ModalButtons>
    </>
  );
}

function proposedName(kind: SetDialogKind, activeName: string): string {
  if (kind === 'rename') return activeName;
  return kind === 'copy' ? copyNameOf(activeName) : '';
}

function StartChoice({
  label,
  isChosen,
  onChoose,
}: {
  label: string;
  isChosen: boolean;
  onChoose: () => void;
}) {
  return (
    <Button tone={isChosen ? 'primary' : 'default'} aria-pressed={isChosen} onClick={onChoose}>
      {label}
    </Button>
  );
}

function focusFirstControl(content: HTMLElement | null) {
  content?.querySelector<HTMLElement>('input:not(:disabled), button:not(:disabled)')?.focus();
}

/** The Enter that opened the dialog may still be held down, and the first button may delete. */
function ignoreHeldKey(event: KeyboardEvent) {
  if (event.key === 'Enter' && event.repeat) event.preventDefault();
}
