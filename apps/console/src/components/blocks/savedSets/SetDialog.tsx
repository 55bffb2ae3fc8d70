import { type KeyboardEvent, type RefObject, useId } from 'react';
import { useStore } from 'zustand';
import { SET_NAME_MAX_LENGTH } from '../../../commands/savedSets/savedSets';
import type { SetDialogKind, SetPicker } from '../../../commands/savedSets/setPicker';
import { configurationStrings } from '../../../commands/texts';
import { Button, Input, Modal, ModalButtons, Select, SettingsField } from '../../kit';
import styles from './savedSets.module.css';

export interface SetTemplate {
  key: string;
  label: string;
}

interface SetDialogProps {
  picker: SetPicker;
  /** The sets as the streamer knows them. */
  names: readonly string[];
  templates: readonly SetTemplate[];
  isFull: boolean;
  isUsable: boolean;
  restoreFocusRef: RefObject<HTMLElement | null>;
}

const texts = configurationStrings();

const TITLES: Readonly<Record<SetDialogKind, string>> = {
  new: texts.newTitle,
  copy: texts.copyTitle,
  rename: texts.renameTitle,
  manage: texts.manageTitle,
};

/** Whatever dialog of the picker is open. */
export function SetDialog({ restoreFocusRef, ...content }: SetDialogProps) {
  const { picker } = content;
  const { dialog, error } = useStore(picker.store);
  if (!dialog) return null;
  const close = picker.closeDialog;
  return (
    <Modal open onClose={close} title={TITLES[dialog]} restoreFocusRef={restoreFocusRef}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: only holds a key back from the buttons inside it */}
      <div data-saved-sets-dialog ref={focusFirstControl} className={styles.dialog} onKeyDown={ignoreHeldKey}>
        {dialog === 'manage' ? (
          <ManageSets {...content} onClose={close} />
        ) : (
          <NameSet {...content} dialog={dialog} onClose={close} />
        )}
        <SetError text={error} />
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

type ContentProps = Omit<SetDialogProps, 'restoreFocusRef'> & { onClose: () => void };

function ManageSets({ picker, names, isUsable, onClose }: ContentProps) {
  const { isBusy } = useStore(picker.store);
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
              disabled={isBusy || !isUsable || isLast}
              title={isLast ? texts.minHint : undefined}
              onClick={() => picker.deleteSet(index)}
            >
              {texts.delete}
            </Button>
          </li>
        ))}
      </ul>
      <ModalButtons>
        <Button tone="ghost" onClick={onClose}>
          {texts.done}
        </Button>
      </ModalButtons>
    </>
  );
}

/** Names a set that is made, copied or renamed. */
function NameSet({
  picker,
  templates,
  isFull,
  isUsable,
  dialog,
  onClose,
}: ContentProps & { dialog: SetDialogKind }) {
  const { name, template, isBusy } = useStore(picker.store);
  const nameId = useId();
  const templateId = useId();
  const isRename = dialog === 'rename';
  const canConfirm = name.trim() !== '' && isUsable && (isRename || !isFull);
  const [firstTemplate] = templates;

  function confirmOnEnter({ key, nativeEvent }: KeyboardEvent) {
    // Enter also ends the choice of a Chinese or Japanese word.
    if (key === 'Enter' && !nativeEvent.isComposing && canConfirm) void picker.confirm();
  }

  return (
    <>
      <SettingsField label={texts.name} controlId={nameId}>
        <Input
          id={nameId}
          value={name}
          maxLength={SET_NAME_MAX_LENGTH}
          placeholder={texts.namePlaceholder}
          disabled={isBusy}
          onChange={({ target }) => picker.change({ name: target.value })}
          onKeyDown={confirmOnEnter}
        />
      </SettingsField>
      {dialog === 'new' && firstTemplate && (
        <div className={styles.row}>
          <StartChoice
            label={texts.blank}
            isChosen={template === null}
            onChoose={() => picker.change({ template: null })}
          />
          <StartChoice
            label={texts.fromTemplate}
            isChosen={template !== null}
            onChoose={() => picker.change({ template: template ?? firstTemplate.key })}
          />
        </div>
      )}
      {dialog === 'new' && template !== null && (
        <SettingsField label={texts.template} controlId={templateId}>
          <Select
            id={templateId}
            value={template}
            options={templates.map(({ key, label }) => ({ value: key, label }))}
            onChange={(key) => picker.change({ template: key })}
          />
        </SettingsField>
      )}
      <ModalButtons>
        <Button tone="ghost" disabled={isBusy} onClick={onClose}>
          {texts.cancel}
        </Button>
        <Button tone="primary" pending={isBusy} disabled={!canConfirm} onClick={picker.confirm}>
          {isRename ? texts.done : texts.create}
        </Button>
      </ModalButtons>
    </>
  );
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
