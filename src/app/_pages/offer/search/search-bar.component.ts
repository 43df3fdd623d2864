/*
 * Passes what is typed on to the search service, and offers a link to the camera and one back
 * home. It shows no results itself. On creation it empties the search, then puts the cursor in the
 * field after a delay.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  viewChild,
} from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'icons/close-outline.svg';
import { RoutePath } from '../../../core/navigation/route-path';
import { IconComponent } from '../../../core/ui/icon.component';
import { PAGE_ENTERS, SearchFieldComponent } from '../../../core/ui/search-field.component';
import { CameraLinkComponent } from '../../../live/camera-odds/camera-link.component';
import { SearchService } from '../../../offer/client/search.service';

/** The phone's top bar of the search page. */
@Component({
  selector: 'wz-search-bar',
  imports: [CameraLinkComponent, IconComponent, RouterLink, SearchFieldComponent, TranslatePipe],
  template: `
    <wz-camera-link />
    <wz-search-field (textChange)="search.onSearchTermChange($event)" />
    <a class="icon-button" [routerLink]="home" [attr.aria-label]="'global.close' | translate">
      <wz-icon [svg]="closeIcon" />
    </a>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      min-height: var(--vx-top-bar);
      padding-inline: var(--vx-space-3) var(--vx-space-1);
      background: var(--vx-surface-bar);
      border-bottom: 1px solid var(--vx-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchBarComponent {
  /**
   * Protected rather than private, because the template calls it directly.
   */
  protected readonly search = inject(SearchService);
  protected readonly home = RoutePath.HOME;
  protected readonly closeIcon = closeOutline;
  private readonly field = viewChild.required(SearchFieldComponent);

  constructor() {
    // An empty field has found nothing.
    this.search.clearSearch();

    // Taken here because inject works only in an injection context, which the callbacks below no
    // longer have.
    const destroyRef = inject(DestroyRef);
    // The field is a required view child, and reading it before the view exists would throw.
    afterNextRender(() => {
      const timer = setTimeout(() => {
        this.field().focus();
      }, PAGE_ENTERS);
      // A bar that is closed before the delay is over must not focus a field that is gone.
      destroyRef.onDestroy(() => {
        clearTimeout(timer);
      });
    });
  }
}
