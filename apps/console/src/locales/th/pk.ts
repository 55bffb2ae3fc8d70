/*
 * Holds no Thai PK texts; Partial makes the empty object valid.
 */
import type { PkTexts } from '../zh-TW/pk';

export const pk: Partial<PkTexts> = {};
