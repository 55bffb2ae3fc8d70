import {
  type BlockSlotKey,
  textSlotByKey as catalogueSlot,
  cutCodePoints,
  localized,
  missingRequiredVars,
  TEXT_SLOT_DEFAULTS,
  type TextSlot,
  type TextSlotKey,
  textMapOf,
} from '@kelvo/protocol';
import { LOADED_LANG, STR } from '../locales';
import { toastOnce } from '../store/toasts';
import { useConfigSend, useConfigState } from './targetContext';

/** In code points. The copies of a room's settings take no longer text. */
export const TEXT_SLOT_MAX_LENGTH = 200;

interface SlotTexts {
  label: string;
  hint?: string;
  vars?: Readonly<Record<string, string>>;
}

const SLOT_TEXTS: Readonly<Partial<Record<TextSlotKey, SlotTexts>>> = STR.textSlots.slots;
const BLOCK_TEXTS: Readonly<Partial<Record<BlockSlotKey, SlotTexts>>> = STR.textSlots.blocks;

/** What the panels call a slot, and what each of its variables means. */
export function textSlotStrings({ key, vars = [] }: TextSlot) {
  const { label = key, hint, vars: meanings = {} } = SLOT_TEXTS[key] ?? {};
  return { label, hint, vars: vars.map(({ name }) => ({ name, means: meanings[name] ?? name })) };
}

export function blockSlotStrings(key: BlockSlotKey): { label: string; hint?: string | undefined } {
  const { label = key, hint } = BLOCK_TEXTS[key] ?? {};
  return { label, hint };
}

/** What the overlay shows until the streamer rewords the slot. */
export function textSlotPlaceholder(key: TextSlotKey): string {
  return localized(TEXT_SLOT_DEFAULTS, LOADED_LANG)[key] ?? '';
}

/** For panels that place a slot by itself. */
export function textSlotByKey(key: TextSlotKey): TextSlot {
  const slot = catalogueSlot(key);
  if (!slot) throw new Error(`unknown text slot ${key}`);
  return slot;
}

/** The streamer's text in a slot of the panel's room, and how to change it. */
export function useTextSlot(slot: TextSlot) {
  const { key, canHide } = slot;
  const customText = useConfigState((state) => textMapOf(state.customText)[key]);
  const { sendChecked } = useConfigSend();
  const { hint, vars } = textSlotStrings(slot);
  const placeholder = textSlotPlaceholder(key);
  const varNames = vars.map(({ name }) => name);
  const varsRequired = vars.length > 0 && !canHide;

  return {
    /** The text to edit. A slot that must stay shows its default only as placeholder. */
    effective: customText ?? (canHide ? placeholder : ''),
    customized: customText !== undefined,
    /** The streamer took the text off the overlay. */
    cleared: canHide && customText?.trim() === '',
    placeholder,
    varNames,
    varsRequired,
    helpText: [
      hint,
      vars.length > 0 && STR.customize.varsHint(vars),
      varsRequired && STR.customize.varsRequired(varNames),
    ]
      .filter(Boolean)
      .join('\n'),

    /** False when the text lacks something and was not sent; else promises whether it was taken. */
    commit(typed: string): false | Promise<boolean> {
      const value = cutCodePoints(typed, TEXT_SLOT_MAX_LENGTH);
      const missing = missingRequiredVars(slot, value);
      if (missing.length > 0) {
        toastOnce(STR.customize.varsRequiredError(missing), { tone: 'error' });
        return false;
      }
      return sendChecked({ cmd: 'text.set', key, value }, { okMessage: STR.feedback.saved });
    },

    async restore() {
      await sendChecked({ cmd: 'text.set', key, value: null }, { okMessage: STR.customize.restored });
    },
  };
}
