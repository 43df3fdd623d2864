/*
 * Issues captcha answers and checks them once. The served script defines `grecaptcha` in the page;
 * ticking its box fetches an answer from the POST route and hands it to the page's callback.
 * `Captchas` remembers until when each answer holds, by the clock of the world, and `use` spends
 * it. The widget runs a timer of the same length in the browser, then draws an empty box and
 * reports the expiry.
 */
import { randomUUID } from 'node:crypto';
import type { IcParams } from '../../src/app/core/config/app-config';
import { Call, Document, Routes } from '../routing';
import type { World } from '../world';
import { partnerOrigin } from './partners';

const SCRIPT = '/api/captcha/api.js';
const ANSWERS = '/api/captcha/answers';

/** Milliseconds. */
const GOOD_FOR = 120_000;

/** Answers of the captcha. Each is good once, for two minutes. */
export class Captchas {
  private readonly answers = new Map<string, number>();

  constructor(private readonly world: World) {}

  answer(): string {
    const answer = randomUUID();
    // An answer given at 1,000,000 holds until 1,120,000; at exactly that moment it is no longer
    // accepted.
    this.answers.set(answer, this.world.clock.now() + GOOD_FOR);
    return answer;
  }

  use(answer: string | undefined): boolean {
    // A missing, unknown or already spent answer gets the limit 0 and so counts as expired.
    // Deleting comes before the comparison, so an expired answer is used up by the attempt as
    // well.
    const until = this.answers.get(answer ?? '') ?? 0;
    this.answers.delete(answer ?? '');
    return this.world.clock.now() < until;
  }
}

/** In the place of the vendor's script: draws a box to tick. */
const script = `
  const widgets = [];
  const draw = (widget) => {
    const { box, options } = widget;
    clearTimeout(widget.timer);
    box.innerHTML = '<label style="display: flex; align-items: center; gap: 12px; box-sizing: border-box; width: 304px;' +
      'max-width: 100%; height: 78px; padding: 0 20px; font: 15px sans-serif; color: #222; background: #f9f9f9">' +
      '<input type="checkbox" style="width: 26px; height: 26px"> I’m not a robot</label>';
    const tick = box.querySelector('input');
    // Ticked only with the answer.
    tick.onclick = async (event) => {
      event.preventDefault();
      const answer = await (await fetch('${ANSWERS}', { method: 'POST' })).json();
      Object.assign(tick, { checked: true, disabled: true });
      options.callback(answer);
      widget.timer = setTimeout(() => { draw(widget); options['expired-callback'](); }, ${GOOD_FOR});
    };
  };
  window.grecaptcha = {
    ready: (then) => then(),
    render: (box, options) => {
      if (!options.sitekey) throw new Error('Missing required parameters: sitekey');
      const widget = { box, options };
      draw(widget);
      return widgets.push(widget) - 1;
    },
    reset: (id) => draw(widgets[id]),
  };
`;

export const routes: Routes = {
  [`GET ${SCRIPT}`]: () => new Document('text/javascript', script),
  [`POST ${ANSWERS}`]: ({ world }) => world.captchas.answer(),
};

export const parameters = (call: Call): IcParams => ({
  recaptchaScriptUrl: partnerOrigin(call) + SCRIPT,
  recaptchaPublicKey: 'vexlor-site',
  recaptcha_public_key: 'vexlor-site',
});
