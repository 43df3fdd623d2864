/*
 * Passes the id and name from its address to the shared menu with isGrid set. The host has no box
 * of its own, so the menu takes part in the outer layout directly.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { VirtualMenuComponent } from './virtual-menu.component';

/** A group of virtual games, with their names. */
@Component({
  selector: 'wz-virtual-grid-menu-page',
  imports: [VirtualMenuComponent],
  template: `<wz-virtual-grid-menu isGrid [id]="id()" [name]="name()" />`,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VirtualGridMenuPage {
  readonly id = input.required<string>();
  readonly name = input.required<string>();
}
