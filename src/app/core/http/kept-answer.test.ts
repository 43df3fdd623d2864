import { Subject } from 'rxjs';
import { KeptAnswer } from './kept-answer';

it('keeps the last answer through a failure and a request that gives way, and has failed only without any', async () => {
  const kept = new KeptAnswer<string>();
  const seen: string[] = [];
  kept.answer.subscribe((answer) => seen.push(answer));
  const ask = () => {
    const reply = new Subject<string>();
    return { reply, isNew: kept.ask(reply) };
  };
  const state = () => [kept.value(), kept.load.status(), kept.load.error()?.message];

  const broken = ask();
  expect(state()).toEqual([null, 'loading', undefined]);
  broken.reply.error(new Error('down'));
  expect([await broken.isNew, ...state()]).toEqual([false, null, 'error', 'No answer']);
  kept.load.reload();
  expect(kept.load.status()).toBe('error'); // The very same request fails at once.

  const [left, chosen] = [ask(), ask()];
  expect(left.reply.observed).toBe(false);
  chosen.reply.next('first');
  expect([await left.isNew, await chosen.isNew, ...state()]).toEqual([
    false,
    true,
    'first',
    'resolved',
    undefined,
  ]);

  const refresh = ask();
  refresh.reply.error(new Error('down'));
  expect([await refresh.isNew, ...state(), seen]).toEqual([false, 'first', 'resolved', undefined, ['first']]);
});
