import { EVERY_LANGUAGE } from './everyLanguage';

/*
 * Card names that the console gives by itself. Stored cards are compared with the names of every language, so that
 * an unnamed card follows the language of the console.
 */

const languages = Object.values(EVERY_LANGUAGE);

/** Whether `name` is some language's default for the card slot at `index` (0 for slot 1). */
export function isDefaultSlotNameAt(name: unknown, index: number): boolean {
  return name !== undefined && languages.some(({ slotNames }) => slotNames[index] === name);
}

/** Whether `name` is any language's default for any card slot. */
export function isDefaultSlotName(name: unknown): boolean {
  return languages.some(({ slotNames }) => slotNames.some((slotName) => slotName === name));
}

/** Whether `name` is a default of the console rather than a name that a streamer typed. */
export function isDefaultConfigName(name: unknown): boolean {
  return isDefaultSlotName(name) || languages.some(({ configName }) => configName === name);
}
