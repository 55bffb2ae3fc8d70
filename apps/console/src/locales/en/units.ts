/*
 * Pairs English plural unit texts, used as keys, with their singular forms.
 */
import type { UnitForms } from '../plurals';

/**
 * Whole phrases are keys too: 'likes = 1 vote' pairs with 'like = 1 vote'.
 */
export const units: UnitForms = {
  diamonds: { one: 'diamond' },
  'diamonds (a combo counts as one)': { one: 'diamond (a combo counts as one)' },
  donors: { one: 'donor' },
  gifters: { one: 'gifter' },
  gifts: { one: 'gift' },
  comments: { one: 'comment' },
  likes: { one: 'like' },
  'likes = 1 vote': { one: 'like = 1 vote' },
  follows: { one: 'follow' },
  points: { one: 'point' },
  spaces: { one: 'space' },
};
