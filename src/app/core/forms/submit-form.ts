import { inject } from '@angular/core';
import { Observable } from 'rxjs';
import { isRefused, submitOnce } from '../http/submit-once';
import { ZorbResponse } from '../http/zorb-response';
import { Overlays } from '../overlays/overlays.service';
import { texts } from '../texts/texts';

interface FormSubmission<Form> {
  ask: (form: Form) => Observable<ZorbResponse>;
  /** Text keys: what the answer is headed by, and what the player reads when none has come. */
  header: string;
  unanswered: string;
  /** On the button of the answer. */
  button?: string;
}

/**
 * `submitOnce` for a form that the platform answers in its own words. Keep it in a field of a service. `accepted` runs
 * once the player has read that the form was taken.
 */
export function submitForm<Form>({ ask, header, unanswered, button }: FormSubmission<Form>) {
  const overlays = inject(Overlays);
  const text = texts();
  return submitOnce({
    run: async (send, form: Form, accepted?: () => void) => {
      const { zorbResponseStatus, message } = await send(ask(form));
      const isTaken = zorbResponseStatus === 'OK';
      const words = message || text(isTaken ? 'form.taken' : 'form.refused');
      return { words, read: isTaken ? accepted : undefined };
    },
    failed: (error) => ({ words: text(reasonOf(error) ?? unanswered), read: undefined }),
    tell: async ({ words, read }) => {
      const alert = await overlays.tellOutcome(text(header), words, [{ text: button ?? text('global.ok') }]);
      if (read) void alert.onDidDismiss().then(read);
    },
  });
}

/** The text key for what has surely changed nothing, because the platform has refused it without words. */
export function reasonOf(error: unknown): string | null {
  if (!isRefused(error)) return null;
  return error.status === 401 ? 'form.signed_out' : 'form.refused';
}
