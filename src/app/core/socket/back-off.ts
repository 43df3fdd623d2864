const START = 1000;
const LONG_ENOUGH = 12_000;

/** How long to wait before the next attempt: 2, 3, 5, 8 and 13 seconds, and 13 seconds from then on. */
export class BackOff {
  private previous = START;
  private current = START;

  /** Milliseconds. */
  next(): number {
    if (this.current < LONG_ENOUGH)
      [this.previous, this.current] = [this.current, this.previous + this.current];
    return this.current;
  }

  reset(): void {
    this.previous = this.current = START;
  }
}
