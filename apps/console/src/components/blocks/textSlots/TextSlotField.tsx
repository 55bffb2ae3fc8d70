/*
 * Joins one text slot to the generic clearable field. useTextSlot supplies the effective text, its
 * placeholder and the commit and restore actions; this component picks the wording around them and
 * decides whether the field stands alone or inside a labelled settings row.
 */
import type { TextSlot } from '@kelvo/protocol';
import { type CSSProperties, useId } from 'react';
import { TEXT_SLOT_MAX_LENGTH, textSlotStrings, useTextSlot } from '../../../commands/textSlots';
import { STR } from '../../../locales';
import { HelpHint, SettingsField } from '../../kit';
import { ClearableTextField } from './ClearableTextField';
import styles from './textSlots.module.css';

interface TextSlotFieldProps {
  slot: TextSlot;
  /** In place of the slot's own name. */
  label?: string;
  /** The caller shows the name. */
  hideLabel?: boolean;
  disabled?: boolean;
  inputStyle?: CSSProperties;
}

/** Rewords one text of the overlay. */
export function TextSlotField({
  slot,
  label = textSlotStrings(slot).label,
  hideLabel = false,
  disabled = false,
  inputStyle,
}: TextSlotFieldProps) {
  // Shared by the input and the controlId of SettingsField, which ties the visible label to the
  // input.
  const id = useId();
  const text = useTextSlot(slot);
  const { customize, wheel } = STR;
  // Titles have their own wording for clearing: warmup.title takes it from wheel, poll.header from
  // customize.
  const isTitle = slot.key.endsWith('.title');
  const field = (
    <ClearableTextField
      id={id}
      value={text.effective}
      label={label}
      placeholder={text.placeholder}
      cleared={text.cleared}
      clearedPlaceholder={isTitle ? wheel.titleClearedPlaceholder : customize.clearedPlaceholder}
      clearLabel={isTitle ? wheel.titleClearButton : customize.clearButton}
      showClear={slot.canHide}
      trim={false}
      maxLength={TEXT_SLOT_MAX_LENGTH}
      disabled={disabled}
      inputStyle={inputStyle}
      onCommit={text.commit}
      onRestore={text.restore}
      showRestore={text.customized}
      adornment={hideLabel && text.helpText && <HelpHint text={text.helpText} />}
      after={
        text.varsRequired && <span className={styles.note}>{customize.varsRequiredShort(text.varNames)}</span>
      }
    />
  );
  // Without the row there is no place for its help, so the field carries the hint as its
  // adornment; the label still reaches the input as aria-label.
  if (hideLabel) return field;
  return (
    <SettingsField label={label} help={text.helpText} controlId={id}>
      {field}
    </SettingsField>
  );
}
