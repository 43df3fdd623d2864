/*
 * Passes the id and name from its address to the shared menu without isGrid, so entries that
 * aren't on offer are left out instead of keeping their places.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { VirtualMenuComponent } from './virtual-menu.component';

/** A group of virtual games, by pictures that say all. */
@Component({
  selector: 'wz-virtual-stack-menu-page',
  imports: [VirtualMenuComponent],
  template: `<wz-virtual-stack-menu [id]="id()" [name]="name()" />`,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VirtualStackMenuPage {
  readonly id = input.required<string>();
  readonly name = input.required<string>();
}
