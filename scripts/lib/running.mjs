import { ask, claim } from './claim.mjs';
import { root } from './paths.mjs';

/**
 * What others in this checkout may know of the console that `npm start` runs: the ports of its services, the folder that
 * it keeps its files in if not the usual one, and whether it is "starting", in a "window", or at an "address" to open.
 */
const run = { pid: process.pid, ports: undefined, userData: undefined, stage: 'starting' };

/** One start at a time: the second one gets the note of the first. */
export const claimTheRun = () => claim(root, () => run);

export const noteRun = (news) => void Object.assign(run, news);

/** The note of the console that runs now. */
export const readRun = () => ask(root);
