/*
 * Provides the controls for choosing what sets a game off: a radio group for the mode, and chips
 * for the chosen gifts. `TriggerGiftChips` wraps `GiftChips` in a settings field, puts the button
 * for the picker at its end and adds a warning while no gift is chosen. Nothing here keeps state:
 * values come in as props, and each change goes out through a callback.
 */
import { TRIGGER_MODES, type TriggerGift, type TriggerMode } from '@kelvo/protocol';
import type { ReactNode } from 'react';
import { BareButton, GiftPreviewButton, GiftThumb, SettingsField } from '../../kit';
import { moveFocusWithArrows } from '../../kit/roving';
import { ConfigIssueHint } from '../ConfigIssues';
import { configIssueOutline } from '../outlines';
import styles from './gifts.module.css';

interface TriggerModeCardsProps {
  /** Names the choice for assistive technology. */
  label: string;
  /**
   * Has to be one of TRIGGER_MODES, or no card would be checked and none could be reached with
   * Tab.
   */
  value: TriggerMode;
  labels: Readonly<Record<TriggerMode, string>>;
  hints: Readonly<Record<TriggerMode, string>>;
  onPick: (mode: TriggerMode) => void;
}

/** Whether gifts of a certain worth set a game off, or chosen gifts. */
export function TriggerModeCards({ label, value, labels, hints, onPick }: TriggerModeCardsProps) {
  return (
    <div role="radiogroup" aria-label={label} className={styles.modes} onKeyDown={moveFocusWithArrows}>
      {TRIGGER_MODES.map((mode) => {
        // Tab stops at the checked card alone, and the arrow keys handled by the group lead to the
        // others.
        const isChecked = mode === value;
        return (
          <BareButton
            key={mode}
            role="radio"
            aria-checked={isChecked}
            tabIndex={isChecked ? 0 : -1}
            className={styles.mode}
            onClick={() => onPick(mode)}
          >
            <span className={styles.modeTitle}>
              {isChecked ? '●' : '○'} {labels[mode]}
            </span>
            <span className={styles.modeHint}>{hints[mode]}</span>
          </BareButton>
        );
      })}
    </div>
  );
}

interface GiftChipsProps {
  /**
   * The ids serve as React keys, so a gift may appear only once.
   */
  gifts: readonly TriggerGift[];
  /** What to call a gift, from its id and the name stored with it. */
  nameOf: (id: string, name: string) => string;
  iconOf: (id: string) => string | null | undefined;
  /**
   * Used both as tooltip and as accessible name, since the button itself shows nothing but a
   * cross.
   */
  removeTitle: string;
  onRemove: (id: string) => void;
}

/** Chosen gifts, each of which can be taken back. What chooses more of them stands at the end. */
export function GiftChips({
  gifts,
  nameOf,
  iconOf,
  removeTitle,
  onRemove,
  children,
}: GiftChipsProps & { children: ReactNode }) {
  return (
    <div className={styles.chips}>
      {gifts.map(({ id, name }) => {
        // Resolved once, so that thumbnail, text and tooltip agree. The tooltip also gives the
        // full name where the chip has no room for it.
        const shownName = nameOf(id, name);
        return (
          <span key={id} className={styles.chip}>
            <GiftThumb name={shownName} icon={iconOf(id)} />
            <span dir="auto" className={styles.chipName} title={shownName}>
              {shownName}
            </span>
            <BareButton
              className={styles.remove}
              title={removeTitle}
              aria-label={removeTitle}
              onClick={() => onRemove(id)}
            >
              ×
            </BareButton>
          </span>
        );
      })}
      {children}
    </div>
  );
}

/**
 * Takes everything that `GiftChips` needs as well, and passes it on untouched.
 */
interface TriggerGiftChipsProps extends GiftChipsProps {
  label: string;
  /**
   * Gets the number of chosen gifts, which may be 0.
   */
  help?: string;
  /** Labels the button that opens the gift picker. */
  pickerToggle: (count: number) => string;
  emptyWarning: string;
  /**
   * The picker is not drawn here; the owner opens it and updates `gifts`.
   */
  onOpenPicker: () => void;
  /**
   * Sits on the warning and not on the field, so it is found only while no gift is chosen.
   */
  testId?: string;
}

/** The gifts that set a game off. */
export function TriggerGiftChips({
  label,
  help,
  pickerToggle,
  emptyWarning,
  onOpenPicker,
  testId = 'trigger-gifts-missing',
  ...chips
}: TriggerGiftChipsProps) {
  // `chips` holds the remaining props, `gifts` among them.
  const count = chips.gifts.length;
  // Drives both signs of a missing gift, the outline on the button and the warning below, so they
  // come and go together.
  const isEmpty = count === 0;
  return (
    <SettingsField label={label} help={help}>
      <GiftChips {...chips}>
        <GiftPreviewButton
          emptyLabel={pickerToggle(count)}
          width="auto"
          caret={false}
          style={isEmpty ? configIssueOutline : undefined}
          onClick={onOpenPicker}
        />
      </GiftChips>
      {isEmpty && (
        <div data-testid={testId}>
          <ConfigIssueHint>{emptyWarning}</ConfigIssueHint>
        </div>
      )}
    </SettingsField>
  );
}
