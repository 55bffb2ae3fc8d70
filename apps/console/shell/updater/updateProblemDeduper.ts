import type { UpdateProblem } from '../../common/records';

/** Queues the problems that the page forwards to the room server; each is handed over once in a run. */
export class UpdateProblemDeduper {
  readonly #seen = new Set<string>();
  #queue: UpdateProblem[] = [];

  /** False when this problem was offered before. */
  offer(problem: UpdateProblem): boolean {
    const key = `${problem.stage}\0${problem.message}`;
    if (this.#seen.has(key)) return false;
    this.#seen.add(key);
    this.#queue.push(problem);
    return true;
  }

  take(): UpdateProblem[] {
    const taken = this.#queue;
    this.#queue = [];
    return taken;
  }
}
