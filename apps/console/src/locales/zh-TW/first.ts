/*
 * Merges three text groups into one flat object; on a duplicate key, early beats live, and live
 * beats frame.
 */
import { early } from './early';
import { frame } from './frame';
import { live } from './live';

export const first = {
  ...frame,
  ...live,
  ...early,
};

export type FirstTexts = typeof first;
