/*
 * Gives no roster texts in Arabic, which `Partial` allows.
 */
import type { RosterTexts } from '../zh-TW/roster';

export const roster: Partial<RosterTexts> = {};
