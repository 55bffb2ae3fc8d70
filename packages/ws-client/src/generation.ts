/**
 * Keeps late results out. What starts something slow takes a ticket; whatever makes the result worthless
 * advances the generation, and the tickets taken before no longer hold.
 */
export class Generation {
  private current = 0;

  advance(): void {
    this.current += 1;
  }

  /** A test that holds until the next `advance`. */
  ticket(): () => boolean {
    const taken = this.current;
    return () => taken === this.current;
  }
}
