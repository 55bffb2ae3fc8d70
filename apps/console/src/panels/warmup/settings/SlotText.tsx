/*
 * Fits the field for one overlay text into a settings row. It looks up the slot by its key and
 * hides the field's own label, as the row brings one. An undefined disabled is not passed on at
 * all.
 */
import type { TextSlotKey } from '@kelvo/protocol';
import { textSlotByKey } from '../../../commands/textSlots';
import { TextSlotField } from '../../../components/blocks/textSlots/TextSlotField';
import styles from './settings.module.css';

/** A short text of the overlay, beside its label. */
export function SlotText({ slotKey, disabled }: { slotKey: TextSlotKey; disabled?: boolean }) {
  return (
    <div className={styles.slot}>
      <TextSlotField
        slot={textSlotByKey(slotKey)}
        hideLabel
        inputStyle={{ inlineSize: 180 }}
        {...(disabled !== undefined && { disabled })}
      />
    </div>
  );
}
