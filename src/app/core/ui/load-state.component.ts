import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  input,
  output,
  ResourceRef,
  TemplateRef,
} from '@angular/core';
import { LoadingLinesComponent } from './loading-lines.component';
import { NoticeComponent } from './notice.component';

/** How a request is doing: a `keptResource`, or what is made of several. */
export type Load = Pick<ResourceRef<unknown>, 'status' | 'error' | 'reload'>;

/**
 * Shows what has become of a request: that it is under way, that it has failed, that nothing was found, or else
 * the content given. A refresh leaves the content in view. What isn't a list of plain rows brings the grey blocks
 * that stand for it in an `<ng-template #loading>`. The texts are text keys.
 */
@Component({
  selector: 'wz-load-state',
  imports: [LoadingLinesComponent, NgTemplateOutlet, NoticeComponent],
  template: `
    @if (isLoading()) {
      @if (loading(); as blocks) {
        <ng-container [ngTemplateOutlet]="blocks" />
      } @else {
        <wz-loading-lines />
      }
    } @else if (reply()?.error()) {
      <wz-notice
        [heading]="failedHeading()"
        [text]="failedText()"
        button="global.try_again"
        (action)="reply()?.reload()"
      />
    } @else if (isEmpty()) {
      <wz-notice
        [heading]="emptyHeading()"
        [text]="emptyText()"
        [button]="isFiltered() ? 'global.show_all' : undefined"
        (action)="showAll.emit()"
      />
    } @else {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadStateComponent {
  /** Without one, the content is at hand, and can only be empty. */
  readonly reply = input<Load>();
  readonly isEmpty = input(false);
  readonly failedHeading = input('message.load_failed');
  readonly failedText = input('message.load_failed_text');
  readonly emptyHeading = input('message.nothing_here');
  readonly emptyText = input('message.nothing_here_text');
  /** Whether nothing was found only because of a filter, which `showAll` asks to take away. */
  readonly isFiltered = input(false);
  readonly showAll = output();

  /** Not that of another state within the content. */
  protected readonly loading = contentChild<TemplateRef<unknown>>('loading', { descendants: false });
  /** The first time, and when the user tries again. */
  protected readonly isLoading = computed(() => {
    const reply = this.reply();
    return reply?.status() === 'loading' || (reply?.status() === 'reloading' && reply.error() !== undefined);
  });
}
