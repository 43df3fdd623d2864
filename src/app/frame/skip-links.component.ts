/*
 * Offers links that are clipped out of sight until they have the focus, each leading to one part
 * of the page. The content and the optional slip are handed in as elements, while the footer is
 * looked up at the moment of the click. All of them end in `jump`, which moves the focus and then
 * the view.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { focusPart } from '../core/overlays/focus';

/** The first that the keyboard reaches: the ways past menus and lists, however long they are. */
@Component({
  selector: 'wz-skip-links',
  imports: [TranslatePipe],
  template: `
    <a href="#" (click)="jump($event, content())">{{ 'frame.to_content' | translate }}</a>
    @if (slip(); as part) {
      <a href="#" (click)="jump($event, part)">{{ 'frame.to_slip' | translate }}</a>
    }
    <a href="#" (click)="jump($event, footer())">{{ 'frame.to_footer' | translate }}</a>
  `,
  styles: `
    a {
      position: fixed;
      top: var(--vx-space-2);
      left: var(--vx-space-2);
      z-index: var(--vx-z-popup);
      padding: var(--vx-space-3) var(--vx-space-4);
      font: var(--vx-weight-strong) var(--vx-type-body) var(--vx-font);
      color: var(--vx-text);
      background: var(--vx-surface-overlay);
      border-radius: var(--vx-radius-2);
      box-shadow: var(--vx-shadow-2);
    }
    a:not(:focus) {
      clip-path: inset(50%);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SkipLinksComponent {
  readonly content = input.required<HTMLElement>();
  /**
   * Without a slip its link isn't rendered at all.
   */
  readonly slip = input<HTMLElement>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected jump(event: Event, part: HTMLElement | null): void {
    // Otherwise the browser would follow `#`, changing the address and going to the top.
    event.preventDefault();
    // Only the search for the footer can come back empty; the click then has no effect.
    if (!part) return;
    focusPart(part);
    // With 'nearest' the page moves just as far as needed, and not at all if the part is already
    // in view.
    part.scrollIntoView({ block: 'nearest' });
  }

  /** It belongs to the shell, whatever layout is in it. */
  protected footer(): HTMLElement | null {
    // Climbs to the desktop layout first and searches down from there, as the footer isn't inside
    // this component. Outside of that layout the result is null.
    return this.host.closest('wz-desktop-app-layout')?.querySelector('footer') ?? null;
  }
}
