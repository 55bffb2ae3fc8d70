/*
 * Turns the codes for a bad file, a doubtful hole and a failed upload into texts of the locale.
 */
import { ownValue } from '@kelvo/protocol';
import { STR } from '../../../locales';
import type { DetectedAperture } from './aperture';
import type { FrameFileProblem } from './frameFile';

const texts = STR.frameUpload;

export function frameUploadErrorText(code: string): string {
  // The account may send a code that has no text; it gets the general one.
  return ownValue<string>(texts.errors, code) ?? texts.errors.unknown;
}

/**
 * The Record type demands a text for each code, so a new one can't be forgotten.
 */
export const FILE_PROBLEMS: Readonly<Record<FrameFileProblem, string>> = {
  unsupported_type: texts.errUnsupportedType,
  too_large: texts.errTooLarge,
  too_small: texts.errTooSmall,
  decode: texts.errDecode,
};

export const APERTURE_WARNINGS: Readonly<Record<NonNullable<DetectedAperture['warning']>, string>> = {
  no_center_hole: texts.warnNoCenterHole,
  hole_out_of_range: texts.warnHoleOutOfRange,
};
