import { command } from './command';

/** The platform's time. Tests move it; nothing on the platform asks the machine's clock. */
export class Clock {
  /** The devices of players don't keep the platform's time either: most of them are a little fast here. */
  private offset = -90_000;
  private readonly timers = new Set<NodeJS.Timeout>();
  private stoppedAt?: number;

  now(): number {
    return (this.stoppedAt ?? Date.now()) + this.offset;
  }

  jump(milliseconds: number): void {
    this.offset += milliseconds;
  }

  every(milliseconds: number, action: () => void): void {
    this.timers.add(setInterval(action, milliseconds));
  }

  /** Nothing happens by itself any more, and whoever asks hears of nothing new. */
  stop(): void {
    this.stoppedAt = Date.now();
    for (const timer of this.timers) clearInterval(timer);
  }
}

export const commands = {
  jump: command({ milliseconds: true }, (world, { milliseconds }: { milliseconds: number }) => {
    world.clock.jump(milliseconds);
    world.live.refresh();
    world.results.refresh();
    world.tickets.refresh();
    world.orders.refresh();
    world.identity.refresh();
    world.images.home.refresh();
  }),
};
