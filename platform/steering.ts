import { command } from './command';

export interface Interference {
  /** Start of the paths it concerns; every answer of the platform when absent. */
  path?: string;
  /** The status to answer with; 0 cuts the connection without an answer. */
  status?: number;
  /** Milliseconds to wait before the answer. */
  delay?: number;
  /** The platform does what it is asked, and only then loses or holds back its answer. */
  done?: boolean;
}

/** What tests have asked the platform to do otherwise than usual, and the way back from it. */
export class Steering {
  readonly interferences: Interference[] = [];
  private readonly stepsBack: (() => void)[] = [];

  /** Changes a value of the platform until it behaves again. */
  set<Part, Key extends keyof Part>(part: Part, key: Key, value: Part[Key]): void {
    const usual = part[key];
    this.takeBackBy(() => {
      part[key] = usual;
    });
    part[key] = value;
  }

  /** Lists what somebody will take from the list, unless the platform behaves again before. */
  add<Item>(list: Item[], item: Item): void {
    list.push(item);
    this.takeBackBy(() => {
      const place = list.indexOf(item);
      if (place >= 0) list.splice(place, 1);
    });
  }

  takeBackBy(step: () => void): void {
    this.stepsBack.push(step);
  }

  /** The last change goes first, so that each finds what it has changed. */
  behave(): void {
    for (const step of this.stepsBack.splice(0).reverse()) step();
  }
}

export const commands = {
  /** Refuses answers or holds them back. The last word on a path counts: one without a status lets answers pass. */
  interfere: command(
    { path: true, status: true, delay: true, done: true },
    ({ steering }, details: Interference) => {
      steering.add(steering.interferences, details);
    },
  ),

  /** Takes back whatever tests have changed, but for the clock. What has happened stays: players, money, results. */
  behave: command({}, (world) => {
    world.steering.behave();
  }),
};
