export class TrackingEvent {
  readonly event: string;

  constructor(event: string) {
    this.event = event;
  }
}

export const RegistrationStep = {
  /** The first registration step was accepted. */
  STEP_1: 'step_1',
  /** The account was activated. */
  STEP_2: 'step_2',
  /** Registration is finished. */
  STEP_3: 'step_3',
} as const;
export type RegistrationStep = (typeof RegistrationStep)[keyof typeof RegistrationStep];

export class RegistrationStepEvent extends TrackingEvent {
  readonly category: RegistrationStep;

  constructor(step: RegistrationStep) {
    super('registration');
    this.category = step;
  }
}
