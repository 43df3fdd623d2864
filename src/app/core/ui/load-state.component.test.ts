/*
 * Drives the load state through one request's life: waiting, failed, tried again, filled, failed
 * on refresh, and empty. The `Screen` component binds a kept resource to it, and the test swaps
 * the stream behind `answer`, then reads the text on the page.
 */
import { Component, computed, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable, of, Subject, throwError } from 'rxjs';
import { startClient } from '../../../testing/core';
import { keptResource } from '../http/kept-resource';
import { LoadStateComponent } from './load-state.component';

@Component({
  imports: [LoadStateComponent],
  template: `
    <wz-load-state [reply]="reply" [isEmpty]="rows().length === 0" emptyHeading="none" failedHeading="failed">
      <ng-template #loading>grey blocks</ng-template>
      {{ rows().join() }}
    </wz-load-state>
  `,
})
class Screen {
  readonly first = new Subject<string[]>();
  readonly answer = signal<Observable<string[]>>(this.first);
  readonly reply = keptResource({ params: () => 'rows', stream: () => this.answer() });
  readonly rows = computed(() => (this.reply.hasValue() ? this.reply.value() : []));
}

it('tells how a request is doing, offers another try, and keeps what is held when a refresh fails', async () => {
  startClient();
  const fixture = TestBed.createComponent(Screen);
  const { answer, first, reply } = fixture.componentInstance;
  const element = fixture.nativeElement as HTMLElement;
  const shown = async (): Promise<string> => {
    // The timer lets the resource take in its answer before the tick draws it.
    await new Promise((resolve) => setTimeout(resolve));
    TestBed.tick();
    return element.textContent.trim();
  };
  // The stream is swapped first, so that the reload picks up the new one.
  const ask = (next: Observable<string[]>): Promise<string> => {
    answer.set(next);
    reply.reload();
    return shown();
  };
  const tryAgain = (): void => element.querySelector('ion-button')?.click();

  expect(await shown()).toBe('grey blocks');
  first.error(new Error('The line is down'));
  expect(await shown()).toContain('failed');
  const second = new Subject<string[]>();
  answer.set(second);
  tryAgain();
  // Reloading after an error counts as loading, so the blocks replace the notice.
  expect(await shown()).toBe('grey blocks');
  second.next(['one', 'two']);
  second.complete();
  expect(await shown()).toBe('one,two');
  // The error branch comes before the content, so these rows stay only while the kept resource
  // reports no error.
  expect(await ask(throwError(() => new Error('The line is down')))).toBe('one,two');
  // Only part of the text is compared, as the notice also draws its mark.
  expect(await ask(of([]))).toContain('none');
});
