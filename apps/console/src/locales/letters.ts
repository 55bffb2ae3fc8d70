import { clawMachineLabelEms } from '@kelvo/protocol';

const LETTER_EMS = clawMachineLabelEms('a');

/** How many letters fit where so many full-width characters do. */
export function lettersInPlaceOf(fullWidthCharacters: number): number {
  return Math.floor(fullWidthCharacters / LETTER_EMS);
}
