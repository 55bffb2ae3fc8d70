/*
 * Merges three Uzbek modules into FirstTexts; a later spread replaces an equal top-level key.
 */
import type { FirstTexts } from '../zh-TW/first';
import { early } from './early';
import { frame } from './frame';
import { live } from './live';

export const first: FirstTexts = {
  ...frame,
  ...live,
  ...early,
};
