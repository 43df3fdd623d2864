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
  readonly answer = signal<Observable<string[]>>(new Subject());
  readonly reply = keptResource({ params: () => 'rows', stream: () => this.answer() });
  readonly rows = computed(() => (this.reply.hasValue() ? this.reply.value() : []));
}

it('tells how a request is doing, offers another try, and keeps what is held when a refresh fails', async () => {
  startClient();
  const fixture = TestBed.createComponent(Screen);
  const { answer, reply } = fixture.componentInstance;
  const element = fixture.nativeElement as HTMLElement;
  const shown = async (): Promise<string> => {
    await new Promise((resolve) => setTimeout(resolve));
    TestBed.tick();
    return element.textContent.trim();
  };
  const ask = (next: Observable<string[]>): Promise<string> => {
    answer.set(next);
    reply.reload();
    return shown();
  };
  const tryAgain = (): void => element.querySelector('ion-button')?.click();
  const failing = throwError(() => new Error('The line is down'));

  expect(await shown()).toBe('grey blocks');
  answer.set(failing);
  reply.reload();
  expect(await ask(failing)).toContain('failed');
  answer.set(new Subject());
  tryAgain();
  expect(await shown()).toBe('grey blocks');
  expect(await ask(of(['one', 'two']))).toBe('one,two');
  expect(await ask(failing)).toBe('one,two');
  expect(await ask(of([]))).toContain('none');
});
