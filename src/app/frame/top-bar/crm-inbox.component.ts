/*
 * Draws the icon button that opens and closes the CRM's inbox, and gives the CRM's badge element a
 * place beside it. A click goes straight to toggleCrmInbox, and the component keeps no state of
 * its own. The badge is put in by hand whenever the page with this bar comes into view, so Angular
 * neither renders nor updates it.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import mailOutline from 'icons/mail-outline.svg';
import { crmBadge, toggleCrmInbox } from '../../core/outside/crm-inbox';
import { IconComponent } from '../../core/ui/icon.component';
import { pageShown } from '../../core/view/while-shown';

/** The way to the messages of the operator's CRM, which draws the inbox itself. */
@Component({
  selector: 'wz-crm-inbox',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="icon-button"
      [attr.aria-label]="'fasttrack.inbox' | translate"
      (click)="toggleInbox()"
    >
      <wz-icon [svg]="icon" />
    </button>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
    /* Not of this template: the CRM writes into it. */
    :host ::ng-deep #ft-crm-inbox-badge:not(:empty) {
      position: absolute;
      inset-block-start: 2px;
      inset-inline-start: 24px;
      min-width: 18px;
      padding-inline: var(--vx-space-1);
      font: var(--vx-weight-strong) 0.6875rem/1.125rem var(--vx-font);
      color: var(--vx-on-accent);
      text-align: center;
      background: var(--vx-accent);
      border-radius: var(--vx-radius-full);
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CrmInboxComponent {
  protected readonly icon = mailOutline;
  protected readonly toggleInbox = toggleCrmInbox;

  constructor() {
    // The host element exists here already, though its button does not. The badge becomes a child
    // of the host, outside the template, and its absolute position makes its order among the
    // children unimportant.
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    // The bar in front has the badge.
    pageShown()
      .pipe(takeUntilDestroyed())
      .subscribe((isShown) => {
        // In the DOM, append moves a node that already has a parent, so a page going out of view
        // has nothing to remove.
        if (isShown) nativeElement.append(crmBadge());
      });
  }
}
