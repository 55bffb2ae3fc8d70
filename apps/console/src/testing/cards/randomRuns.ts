/// <reference types="node" />

const { CARD_RUNS, CARD_SEED } = process.env;

/** The same evenings each time, unless somebody asks for more or for others. */
export const randomRuns = (seed: number, numRuns: number) => ({
  seed: Number(CARD_SEED ?? seed),
  numRuns: Number(CARD_RUNS ?? numRuns),
});
