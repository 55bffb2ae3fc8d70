import { useState } from 'react';
import { isSaved, type PresetSlot } from '../../cards/card';
import { gamePin, pinIndex, SLOT_COUNT } from '../../cards/cardFile';
import { usePresets } from '../../cards/presets';
import { Banner, ItemStrip } from '../../components/kit';
import { STR } from '../../locales';
import { toast } from '../../store/toasts';
import { deleteWithUndo } from './deleteWithUndo';
import styles from './PresetStrip.module.css';
import { RenameField } from './RenameField';
import { slotSubtitle } from './slotSubtitle';

interface PresetStripProps {
  /** The card being edited. */
  activeId: number | null;
  onPick: (id: number) => void;
  /** This and the next two tell whether the change is stored. */
  onRename: (id: number, name: string) => Promise<boolean>;
  onTogglePin: (id: number) => Promise<boolean>;
  onDelete: (id: number) => Promise<boolean>;
  /** Why the card can't go to the home page yet. */
  pinBlockedReason?: (slot: PresetSlot) => string | undefined;
}

/** The streamer's cards in a row. */
export function PresetStrip({ activeId, pinBlockedReason, ...actions }: PresetStripProps) {
  const { presets, pinnedOrder, visibleSlots } = usePresets(({ file }) => file);
  const corrupted = usePresets((cards) => cards.corrupted);
  const { corruptedNotice, addSlotHint, addSlotTitle } = STR.presetRail;
  const shown = presets.filter((slot) => slot.id <= visibleSlots || isSaved(slot) || slot.id === activeId);
  return (
    <>
      {corrupted && <Banner tone="warning">{corruptedNotice}</Banner>}
      <ItemStrip
        className={styles.strip}
        activeSelector="[aria-current]"
        activeKey={activeId}
        itemsKey={shown.length}
      >
        {shown.map((slot) => {
          const isPinned = pinIndex(pinnedOrder, gamePin(slot.id)) !== -1;
          const isBlockable = isSaved(slot) && !isPinned;
          return (
            <SlotCard
              {...actions}
              key={slot.id}
              slot={slot}
              isActive={slot.id === activeId}
              isPinned={isPinned}
              pinBlock={isBlockable ? pinBlockedReason?.(slot) : undefined}
            />
          );
        })}
        {visibleSlots < SLOT_COUNT && (
          <button
            type="button"
            className={styles.add}
            title={addSlotTitle}
            onClick={() => void usePresets.getState().addSlot()}
          >
            {addSlotHint}
          </button>
        )}
      </ItemStrip>
    </>
  );
}

interface SlotCardProps extends Pick<PresetStripProps, 'onPick' | 'onRename' | 'onTogglePin' | 'onDelete'> {
  slot: PresetSlot;
  isActive: boolean;
  isPinned: boolean;
  pinBlock: string | undefined;
}

function SlotCard({ slot, isActive, isPinned, pinBlock, onPick, onRename, ...actions }: SlotCardProps) {
  const { id, name, gameId, cmds } = slot;
  const [isRenaming, setRenaming] = useState(false);
  const { emptySlotTitle, filledSlotTitle, emptySlotHint, pinnedHint, renameHint } = STR.presetRail;
  const isFilled = isSaved(slot);
  const subtitle = slotSubtitle(gameId, cmds);
  const about = [subtitle, pinBlock, isPinned && pinnedHint].filter(Boolean).join(' · ');

  async function rename(text: string) {
    setRenaming(false);
    const next = text.trim() || name;
    if ((await onRename(id, next)) && next !== name) toast(STR.feedback.saved, { tone: 'success' });
  }

  return (
    <article className={styles.card} aria-current={isActive || undefined} data-empty={!isFilled || undefined}>
      {isRenaming ? (
        <RenameField name={name} onDone={(text) => void rename(text)} />
      ) : (
        <>
          <header className={styles.head}>
            <button
              type="button"
              className={styles.pick}
              title={isFilled ? `${name}\n${about}\n${filledSlotTitle}` : emptySlotTitle}
              onClick={() => onPick(id)}
            >
              <bdi>{name}</bdi>
            </button>
            <button
              type="button"
              className={styles.tool}
              title={renameHint}
              aria-label={renameHint}
              onClick={() => setRenaming(true)}
            >
              ✎
            </button>
            {isFilled && <PinAndDelete {...actions} id={id} isPinned={isPinned} pinBlock={pinBlock} />}
          </header>
          {isFilled ? (
            <p className={styles.about}>
              <span className={styles.subtitle}>{subtitle}</span>
              {pinBlock && <span className={styles.block}>{pinBlock}</span>}
              {isPinned && <span className={styles.pinned}>{pinnedHint}</span>}
            </p>
          ) : (
            <p className={styles.invitation}>{emptySlotHint}</p>
          )}
        </>
      )}
    </article>
  );
}

interface PinAndDeleteProps
  extends Pick<SlotCardProps, 'isPinned' | 'pinBlock' | 'onTogglePin' | 'onDelete'> {
  id: number;
}

function PinAndDelete({ id, isPinned, pinBlock, onTogglePin, onDelete }: PinAndDeleteProps) {
  const { pin, unpin } = STR.components.pinButton;
  const { pinned, unpinned } = STR.feedback;
  const pinTitle = pinBlock ?? (isPinned ? unpin : pin);

  async function togglePin() {
    if (!(await onTogglePin(id))) return;
    if (isPinned) toast(unpinned);
    else toast(pinned, { tone: 'success' });
  }

  return (
    <>
      <button
        type="button"
        className={styles.tool}
        title={pinTitle}
        aria-label={pinTitle}
        data-pin
        data-on={isPinned || undefined}
        disabled={pinBlock !== undefined}
        onClick={() => void togglePin()}
      >
        📌
      </button>
      <DeleteSlotButton onDelete={() => void deleteWithUndo(() => onDelete(id))} />
    </>
  );
}

function DeleteSlotButton({ onDelete }: { onDelete: () => void }) {
  const { deleteHint } = STR.presetRail;
  return (
    <button
      type="button"
      className={styles.tool}
      data-danger
      title={deleteHint}
      aria-label={deleteHint}
      onClick={onDelete}
    >
      🗑
    </button>
  );
}
