import { NEVER, Observable, of, throwError } from 'rxjs';
import { settled } from '../../../testing/core';
import { moveClock } from '../../../testing/moved-clock';
import { submitOnce } from './submit-once';

let sent: number;
let told: string[];
let wants: () => Promise<boolean>;
let request: Observable<string>;
let understand: (reply: string) => string;

const submit = () =>
  submitOnce({
    run: async (send, amount: number) => {
      if (!(await wants())) return null;
      sent++;
      return understand(`${await send(request)} ${amount}`);
    },
    failed: () => 'unknown',
    tell: (outcome: string) => told.push(outcome),
  });

beforeEach(() => {
  moveClock();
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  [sent, told, request] = [0, [], of('paid')];
  wants = () => Promise.resolve(true);
  understand = (reply) => reply;
});
afterEach(() => vi.useRealTimers());

it.each<[string, () => void, string[]]>([
  ['is answered', () => undefined, ['paid 5']],
  ['fails', () => (request = throwError(() => new Error('Refused'))), ['unknown']],
  ['is never answered', () => (request = NEVER), ['unknown']],
  [
    'has a reply that cannot be understood',
    () => {
      understand = () => {
        throw new Error('No message');
      };
    },
    ['unknown'],
  ],
  ['is not wanted after all', () => (wants = () => Promise.resolve(false)), []],
])('tells one outcome and is free again when a request %s', async (_, prepare, outcomes) => {
  prepare();
  const deposit = submit();
  const end = deposit(5);
  expect(deposit.isRunning()).toBe(true);
  await Promise.all([deposit(6), settled()]);
  await end;
  expect([told, deposit.isRunning()]).toEqual([outcomes, false]);
  expect(sent).toBeLessThan(2);
});

it('leaves it to the caller that nothing could be sent', async () => {
  wants = () => Promise.reject(new Error('The question could not be loaded'));
  const deposit = submit();
  await expect(deposit(5)).rejects.toThrow('The question');
  expect([told, deposit.isRunning()]).toEqual([[], false]);
});
