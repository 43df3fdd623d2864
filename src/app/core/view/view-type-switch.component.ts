import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, resource, Type } from '@angular/core';
import { ViewTypeService } from './view-type.service';

/** Loads one half of a switch, so that a phone never downloads what only a desktop shows. */
export type ComponentLoader = () => Promise<Type<unknown>>;

/** Shows the desktop or the mobile component by the current view type, and hands its inputs to it. */
@Component({
  selector: 'wz-view-type-switch',
  imports: [NgComponentOutlet],
  template: `<ng-container *ngComponentOutlet="shown.value() ?? null; inputs: inputs()" />`,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ViewTypeSwitchComponent {
  readonly desktop = input.required<ComponentLoader>();
  readonly mobile = input.required<ComponentLoader>();
  readonly inputs = input<Record<string, unknown>>();

  private readonly viewType = inject(ViewTypeService);
  private readonly loader = computed(() => {
    switch (this.viewType.getViewTypeValue()) {
      case 'DESKTOP':
        return this.desktop();
      case 'MOBILE':
        return this.mobile();
      default:
        return undefined;
    }
  });
  protected readonly shown = resource({
    params: this.loader,
    loader: ({ params: load }) => load(),
  });
}
