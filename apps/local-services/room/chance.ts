/** Draws one of a weighted list; where all weights are 0, each is as likely as the others. */
export function drawIndex(weights: readonly number[], random: () => number): number {
  const total = weights.reduce((sum, weight) => sum + Math.max(0, weight), 0);
  if (total === 0) return Math.floor(random() * weights.length);
  let left = random() * total;
  return weights.findIndex((weight) => {
    left -= Math.max(0, weight);
    return left < 0;
  });
}

/** Numbers that look random and are the same for the same seed. */
export function seeded(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
}
