import { ownValue } from '../room/values';
import type { ClawMachineSkin } from './clawMachine';

/** How much of a prize name shows in the strip of equal columns that the claw machine's widget draws. */

/** Most code points in the label of a prize or hidden prize. */
export const CLAW_MACHINE_LABEL_MAX_LEN = 8;
/** Pixels between two columns. */
export const CLAW_MACHINE_CODEX_GAP = 2;
/** Pixels that one full-width character needs. */
export const CLAW_MACHINE_CODEX_LABEL_MIN_PX = 11;
/** Inner width of the strip in pixels. */
export const CLAW_MACHINE_CODEX_INNER_W: Readonly<Record<ClawMachineSkin, number>> = {
  taiwan_claw_shop: 305.73,
  japan_ufo_catcher: 304.14,
  boutique_showcase: 307.6,
};

const NARROW_CHARACTER_EMS = 0.55;

function isNarrow(character: string): boolean {
  const codePoint = character.codePointAt(0) ?? 0;
  return codePoint < 0x1100 || (codePoint >= 0xff61 && codePoint <= 0xffdc);
}

/** The width of a label, counted in full-width characters. */
export function clawMachineLabelEms(label: string): number {
  const characters = [...label.trim()];
  const narrow = characters.filter(isNarrow).length;
  return characters.length - narrow + narrow * NARROW_CHARACTER_EMS;
}

export function clawMachineCodexColumns(prizeCount: number, hiddenPrize: boolean): number {
  return Math.max(0, prizeCount) + (hiddenPrize ? 1 : 0) + 1;
}

export function clawMachineCodexColumnWidth(innerW: number, columns: number): number {
  return Math.max(20, (innerW - CLAW_MACHINE_CODEX_GAP * (columns - 1)) / columns - 4);
}

/** How many full-width characters of a label show whole; a wider label is cut on the widget. */
export function clawMachineLabelFullWidthChars(
  skin: string | null | undefined,
  prizeCount: number,
  hiddenPrize: boolean,
): number {
  const innerW =
    ownValue(CLAW_MACHINE_CODEX_INNER_W, skin) ?? Math.min(...Object.values(CLAW_MACHINE_CODEX_INNER_W));
  const columnWidth = clawMachineCodexColumnWidth(innerW, clawMachineCodexColumns(prizeCount, hiddenPrize));
  return Math.floor(columnWidth / CLAW_MACHINE_CODEX_LABEL_MIN_PX);
}
