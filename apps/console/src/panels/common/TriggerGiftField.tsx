/*
 * Shows the gifts already chosen as chips and opens a picker to choose them anew. Removing a chip
 * and confirming the picker both go out through onEdit as functions of the latest list, so neither
 * edit is computed from the list of an older render. The list itself stays with the caller; the
 * only state here is whether the picker is open.
 */
import type { TriggerGift } from '@kelvo/protocol';
import { useState } from 'react';
import { GiftPicker } from '../../components/blocks/gifts/GiftPicker';
import { TriggerGiftChips } from '../../components/blocks/gifts/TriggerControls';
import { useGiftNames } from './giftNames';

interface TriggerGiftFieldProps {
  texts: {
    triggerGiftsLabel: string;
    triggerGiftsHelpHint: string;
    removeGift: string;
    giftPickerToggle: (count: number) => string;
    noTriggerGiftsWarning: string;
  };
  gifts: readonly TriggerGift[];
  /** The function gets the latest list. */
  onEdit: (change: (gifts: readonly TriggerGift[]) => readonly TriggerGift[]) => void;
}

/** The gifts that set a game off, and the way to others. */
export function TriggerGiftField({ texts, gifts, onEdit }: TriggerGiftFieldProps) {
  const { nameOf, iconOf } = useGiftNames();
  const [isPicking, setPicking] = useState(false);

  function choose(ids: readonly string[]) {
    setPicking(false);
    // The picker's ids replace the whole list, in the order they arrive. A gift that was already
    // listed passes its stored name to nameOf, a new one passes undefined.
    onEdit((latest) =>
      ids.map((id) => ({ id, name: nameOf(id, latest.find((gift) => gift.id === id)?.name) })),
    );
  }

  return (
    <>
      <TriggerGiftChips
        label={texts.triggerGiftsLabel}
        help={texts.triggerGiftsHelpHint}
        gifts={gifts}
        nameOf={nameOf}
        iconOf={iconOf}
        removeTitle={texts.removeGift}
        pickerToggle={texts.giftPickerToggle}
        emptyWarning={texts.noTriggerGiftsWarning}
        onRemove={(id) => onEdit((latest) => latest.filter((gift) => gift.id !== id))}
        onOpenPicker={() => setPicking(true)}
      />
      {isPicking && (
        <GiftPicker
          mode="multi"
          selected={gifts.map(({ id }) => id)}
          onConfirm={choose}
          onClose={() => setPicking(false)}
        />
      )}
    </>
  );
}
