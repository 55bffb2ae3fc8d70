import type { ProfileBorderSlot } from '@kelvo/protocol';
import { useEffect, useRef, useState } from 'react';
import { CUSTOM_FRAME_UPLOAD_ENABLED } from '../../catalogue/styleOffering';
import { sendCmdChecked } from '../../commands/checkedSend';
import { HandleField, type HandleProfile } from '../../components/blocks/hosts/HandleField';
import { Button, ConfirmButton, FieldGrid, SettingsField, SettingsGroup } from '../../components/kit';
import { useDraft } from '../../components/kit/drafts';
import { CopyLinkButton } from '../../components/stage/CopyLinkButton';
import { useCompactStage } from '../../components/stage/stageSpace';
import { useWidgetPreview } from '../../components/stage/useWidgetPreview';
import { STR } from '../../locales';
import { normalizeHandle } from '../../store/hosts/hostRoster';
import { toast } from '../../store/toasts';
import { useProfileBorderPreview } from '../../store/tools/profileBorderPreview';
import { LabelLookEditor } from './LabelLookEditor';
import { PlateTextField, usePlateText } from './PlateTextField';
import styles from './profileBorder.module.css';
import { SkinPicker } from './skins/SkinPicker';
import { configureSlot, isHandleTaken } from './slots';
import { FrameUploadWorkbench } from './upload/FrameUploadWorkbench';

const { profileBorder: texts, addHostModal, frameUpload, components, feedback } = STR;

interface SlotEditorProps {
  slot: ProfileBorderSlot;
  index: number;
  /** The stage preview shows this slot. */
  isShown: boolean;
  isOneOfMany: boolean;
}

/** One person in a frame. */
export function SlotEditor({ slot, index, isShown, isOneOfMany }: SlotEditorProps) {
  const { id } = slot;
  const editor = useRevealed(isShown);
  const isCompact = useCompactStage();
  const { labelText, titleText } = slot;
  const label = usePlateText(labelText, (text) => configureSlot(id, { labelText: text }));
  const title = usePlateText(titleText, (text) => configureSlot(id, { titleText: text }));
  const hasPlate = [labelText, titleText, label.value, title.value].some((text) => text?.trim());
  const select = () => useProfileBorderPreview.getState().select(id);

  function remove() {
    void sendCmdChecked({ cmd: 'profileBorder.removeSlot', slotId: id }, { okMessage: feedback.removed });
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the stage follows the fields inside it
    <div
      ref={editor}
      className={styles.slot}
      data-marked={(isOneOfMany && isShown) || undefined}
      onFocus={select}
      onPointerDown={select}
    >
      <SettingsGroup
        title={texts.slotLabel(index + 1)}
        action={
          <>
            {isCompact && <CompactSlotCopy slotId={id} />}
            <ConfirmButton confirmLabel={texts.removeConfirm} onConfirm={remove}>
              {texts.removeButton}
            </ConfirmButton>
          </>
        }
      >
        <AccountField slot={slot} />
        <FieldGrid columns={2}>
          <PlateTextField
            label={texts.labelTextLabel}
            placeholder={texts.labelTextPlaceholder}
            draft={label}
          />
          <PlateTextField
            label={texts.titleTextLabel}
            placeholder={texts.titleTextPlaceholder}
            draft={title}
          />
        </FieldGrid>
        <FrameField slot={slot} />
        {hasPlate && <LabelLookEditor slot={slot} />}
      </SettingsGroup>
    </div>
  );
}

/** Comes into view when it is chosen on the stage. */
function useRevealed(isShown: boolean) {
  const editor = useRef<HTMLDivElement>(null);
  const nonce = useProfileBorderPreview(({ revealNonce }) => revealNonce);
  const seen = useRef(nonce);
  useEffect(() => {
    if (seen.current === nonce) return;
    seen.current = nonce;
    if (isShown) editor.current?.scrollIntoView({ behavior: 'smooth', block: 'start' });
  }, [nonce, isShown]);
  return editor;
}

/** Without the preview column, which has this button otherwise. */
function CompactSlotCopy({ slotId }: { slotId: string }) {
  const overlay = useWidgetPreview('profileBorder');
  return (
    <CopyLinkButton
      widget="profileBorder"
      item={{ kind: 'border', slot: slotId, slots: [] }}
      overlay={overlay}
    />
  );
}

function AccountField({ slot }: Pick<SlotEditorProps, 'slot'>) {
  const { id } = slot;
  const draft = useDraft((typed) => take(normalizeHandle(typed)));
  const text = draft.text ?? slot.handle ?? '';

  function take(handle: string): boolean | Promise<boolean> {
    // An account that was not found is asked for again.
    if (handle === normalizeHandle(slot.handle ?? '') && slot.status !== 'error') return true;
    if (!isHandleTaken(id, handle)) return configureSlot(id, { handle: handle || null });
    toast(addHostModal.duplicateHint(handle), { tone: 'error' });
    // Left in the field, it would go on air once the other frame is free.
    return true;
  }

  return (
    <SettingsField label={texts.handleLabel}>
      <HandleField
        ariaLabel={texts.handleLabel}
        value={text}
        isRefused={draft.isRefused}
        profile={profileOf(slot)}
        onChange={draft.type}
        onBlur={() => draft.finish(text)}
        onPick={draft.finish}
        isRosterTaken={(handle) => isHandleTaken(id, handle)}
      />
    </SettingsField>
  );
}

/** The room has looked the account up already. */
function profileOf({ handle, status, nickname, avatarUrl }: ProfileBorderSlot): HandleProfile | null {
  if (!handle) return null;
  return {
    handle: normalizeHandle(handle),
    status: status ?? 'loading',
    nickname: nickname ?? null,
    avatarUrl: avatarUrl ?? null,
    errorText: texts.statusError,
  };
}

function FrameField({ slot }: { slot: ProfileBorderSlot }) {
  const [isUploading, setUploading] = useState(false);
  const openUpload = () => setUploading(true);
  return (
    <SettingsField label={components.settingsKit.artStyle}>
      <div className={styles.frame}>
        <SkinPicker
          value={slot.styleId}
          customFrameUrl={slot.customFrame?.url}
          onChange={(styleId) => configureSlot(slot.id, { styleId, labelStyle: 'matchFrame' })}
          onOpenUpload={openUpload}
        />
        {CUSTOM_FRAME_UPLOAD_ENABLED && <Button onClick={openUpload}>{frameUpload.uploadButton}</Button>}
      </div>
      {isUploading && <FrameUploadWorkbench slot={slot} onClose={() => setUploading(false)} />}
    </SettingsField>
  );
}
